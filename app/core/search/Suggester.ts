import { action } from 'mobx';
import { Trie } from './Trie';

export const SEARCH_RESULT_TYPE = { HISTORY: 'history', SUGGESTION: 'suggestion' } as const;

export interface Suggestion {
  id: string;
  type: (typeof SEARCH_RESULT_TYPE)[keyof typeof SEARCH_RESULT_TYPE];
  text: string;
}

export interface SuggesterOptions {
  type: string;
  /** The stored list, oldest first. It is changed in place, so that the store keeps every change. */
  recentSearches?: string[] | null;
  caseSensitive?: boolean;
  maxSuggestions?: number;
  maxRecentSearches?: number;
}

/** Remembers what the member searched for in one kind of search, and completes what they type from it. */
export class Suggester {
  readonly type: string;
  readonly recentSearches: string[];
  readonly caseSensitive: boolean;
  readonly maxSuggestions: number;
  readonly maxRecentSearches: number;
  readonly tries = new Trie();

  constructor({
    type,
    recentSearches,
    caseSensitive = false,
    maxSuggestions = 5,
    maxRecentSearches = 100,
  }: SuggesterOptions) {
    this.type = type;
    this.recentSearches = recentSearches ?? [];
    this.caseSensitive = caseSensitive;
    this.maxSuggestions = maxSuggestions;
    this.maxRecentSearches = maxRecentSearches;
    for (const keyword of this.recentSearches) this.tries.addWord(keyword);
  }

  async getSuggestions(keyword: string | null | undefined): Promise<Suggestion[]> {
    const key = this.keyOf(keyword ?? '');
    if (!key) return [];
    let suggestions = this.tries.suggestCompleteWords(key).map(remembered);
    const missing = this.maxSuggestions - suggestions.length;
    if (missing > 0) {
      suggestions = this._getUniqueSuggestions(suggestions, await this._getRemoteSuggestions(key, missing));
    }
    return suggestions.slice(0, this.maxSuggestions);
  }

  /** Suggestions of another source. */
  async _getRemoteSuggestions(_key: string, _count: number): Promise<Suggestion[]> {
    throw new Error('_getSuggestions should be overriden');
  }

  _getUniqueSuggestions(_local: Suggestion[], _remote: Suggestion[]): Suggestion[] {
    throw new Error('_getUniqueSuggestions should be overriden');
  }

  @action addToRecentSearch(keyword: string | null | undefined): void {
    const key = this.keyOf(keyword ?? '');
    if (!key) return;
    const index = this.recentSearches.indexOf(key);
    if (index >= 0) {
      this.recentSearches.splice(index, 1);
    } else if (this.recentSearches.length >= this.maxRecentSearches) {
      this.tries.deleteWord(this.recentSearches.shift() ?? '');
    }
    this.recentSearches.push(key);
    this.tries.addWord(key);
  }

  @action clearRecentSearches(): void {
    this.recentSearches.length = 0;
    this.tries.clearAll();
  }

  /** Newest first. */
  getRecentSearches(): Suggestion[] {
    return this.recentSearches.slice(-this.maxSuggestions).reverse().map(remembered);
  }

  private keyOf(keyword: string): string {
    const key = keyword.trim();
    return this.caseSensitive ? key : key.toLowerCase();
  }
}

const remembered = (keyword: string): Suggestion => ({ id: keyword, type: SEARCH_RESULT_TYPE.HISTORY, text: keyword });
