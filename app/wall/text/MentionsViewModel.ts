import { observableRef } from 'mobx';
import type { Mention } from './encodePostText';
import type { MentionCandidate } from './MentionHelper';
import { MentionSuggestions, type MentionTarget } from './MentionSuggestions';

/** The base of all that write a text which can mention members. */
export abstract class MentionsViewModel implements MentionTarget {
  abstract readonly targetType: string;
  abstract readonly targetId: number | string;
  /** The members who were picked. Whose name was deleted again isn't sent. */
  @observableRef accessor mentions: readonly Mention[] = [];
  private readonly suggestions = new MentionSuggestions(this);

  get suggestionQuery(): boolean {
    return this.suggestions.loading;
  }

  get suggestionsData(): readonly MentionCandidate[] {
    return this.suggestions.members;
  }

  queryMentionSuggestions = (keyword: string, fresh = false) => this.suggestions.query(keyword, fresh);

  onMentionTyped = (keyword: string) => this.queryMentionSuggestions(keyword, true);

  onMentionEndReached = () => this.suggestions.more();
}
