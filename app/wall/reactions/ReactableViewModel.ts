import { action, computed, observable, observableRef } from 'mobx';
import type { TrackedPost } from '../../core/analytics/tracker';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { ServerError } from '../../core/requests/errors';
import { I18n } from '../../core/texts/I18n';
import type { PictureSource } from '../../ui/Picture';
import type { ReactionCounts } from '../records/StoryModel';
import type { ContentRef } from '../WallApi';
import { WallService } from '../WallService';
import { isReaction, type Reaction, Reactions } from './Reactions';

type Id = number | string;

export interface ReactableContent {
  id: Id;
  ref: ContentRef;
  myReaction?: string | null;
  reactions?: ReactionCounts | null;
}

/**
 * The reactions to a post or a comment, and the member's own. A tap shows at once; when the server refuses it, the
 * reaction of before comes back.
 */
export class ReactableViewModel {
  readonly ref: ContentRef;
  readonly refId: Id;
  @observable accessor myReaction: string | null;
  @observableRef private accessor _reactions: Readonly<Record<Reaction, number>>;
  /** What the server holds. The member may have tapped again since it was asked. */
  private confirmed: string | null;
  private isSending = false;

  constructor(content: ReactableContent) {
    if (!content) throw new Error('ReactableViewModel.constructor() empty content');
    this.ref = content.ref;
    this.refId = content.id;
    this.myReaction = content.myReaction || null;
    this.confirmed = this.myReaction;
    this._reactions = Object.fromEntries(
      Reactions.ORDER.map((kind) => [kind, content.reactions?.[kind] ?? 0]),
    ) as Record<Reaction, number>;
  }

  /** The kinds that somebody has given, in their order. */
  @computed get reactions(): Partial<Record<Reaction, number>> {
    return Object.fromEntries(Object.entries(this._reactions).filter(([, count]) => count > 0));
  }

  @computed get reactionCount(): number {
    return Object.values(this.reactions).reduce((sum, count) => sum + count, 0);
  }

  @computed get reactionIcons(): readonly PictureSource[] {
    return (Object.keys(this.reactions) as Reaction[]).map((kind) => Reactions.META[kind].icon);
  }

  get myReactionIcon(): PictureSource {
    return (isReaction(this.myReaction) ? Reactions.META[this.myReaction] : Reactions.NO_REACT_ICON).icon;
  }

  /** Says the button that shows it. */
  get myReactionLabel(): string {
    return I18n.t(isReaction(this.myReaction) ? `a11y_reaction_${this.myReaction}` : 'a11y_react');
  }

  onReactsBoardClicked = () => {
    openPage(APP_STACK.ReactList, { ref: this.ref, refId: this.refId });
  };

  /** A tap gives no kind: it takes the member's reaction back, or gives the plain one. */
  onReactClicked = async (kind?: string | null) => {
    const chosen = kind || this.myReaction || Reactions.KEY.DEFAULTS;
    this.show(chosen === this.myReaction ? null : chosen);
    if (this.isSending) return; // Goes out when the reply to the one before is here.
    this.isSending = true;
    try {
      while (this.myReaction !== this.confirmed) await this.send(this.myReaction);
    } catch (error) {
      this.show(this.confirmed);
      if (error instanceof ServerError) AppManager.showToast(error.toMessage());
    } finally {
      this.isSending = false;
    }
  };

  private async send(wanted: string | null) {
    const { reaction } = await WallService.updateReaction(this.ref, this.refId, wanted ?? '');
    this.confirmed = reaction || null;
    // The server decides, unless the member has decided otherwise meanwhile.
    if (this.myReaction === wanted) this.show(this.confirmed);
    const post = this._getPostTrackInfo();
    if (reaction && post) tracker.reactComment({ ...post, emotion: reaction });
  }

  /** The same post or comment got it elsewhere in the app. */
  protected onReacted(reaction: string | null) {
    if (this.isSending) return;
    this.confirmed = reaction;
    this.show(reaction);
  }

  /** The post that is reacted to, or that the comment belongs to, as analytics want it. */
  _getPostTrackInfo(): TrackedPost | null {
    return null;
  }

  @action private show(reaction: string | null) {
    const counts = { ...this._reactions };
    if (isReaction(this.myReaction)) counts[this.myReaction] = Math.max(0, counts[this.myReaction] - 1);
    if (isReaction(reaction)) counts[reaction] += 1;
    this._reactions = counts;
    this.myReaction = reaction;
  }
}
