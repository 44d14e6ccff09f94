import { computed, observableRef, runInAction } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { ListItemType } from '../../core/constants/socialConstants';
import type { PostChange } from '../../core/events/Event';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { UserProfile } from '../../core/stores/UserProfile';
import { UserStore } from '../../core/stores/UserStore';
import type { StoryModel } from '../records/StoryModel';
import { WallService } from '../WallService';
import { PostViewModel } from './PostViewModel';
import type { PostList } from './StoryViewModel';

type Id = number | string;

export interface PollVoter {
  key: Id;
  /** The username. */
  name: string;
  /** Absolute address of the picture. */
  icon: string | null;
}

export interface PollOptionRecord {
  key: Id;
  title: string;
  description: null;
  people: readonly PollVoter[];
}

/** A poll. Members may vote for as many of its options as they like. */
export class VotePostViewModel extends PostViewModel {
  readonly type = ListItemType.Vote;
  readonly pollQuestion: string;
  @observableRef accessor pollOptionsList: readonly PollOptionRecord[];
  /** Options whose vote is on its way to the server. */
  private readonly sending = new Set<Id>();

  constructor(story: StoryModel, wallViewModel: PostList | null = null) {
    super(story, wallViewModel);
    this.pollQuestion = story.textContent ?? '';
    this.pollOptionsList = story.pollOptions.map(({ option_id, option_title, voters }) => ({
      key: option_id,
      title: option_title,
      description: null,
      people: voters.map(({ id, name, logo }) => ({
        key: id,
        name,
        icon: AppManager.addressOf(logo?.uri),
      })),
    }));
  }

  get textContent(): string {
    return this.pollQuestion;
  }

  get profile(): Readonly<Partial<UserProfile>> {
    return UserStore.profile ?? {};
  }

  /** The votes for the option that leads, whose bar is full. */
  @computed get totalPollCount(): number {
    return Math.max(0, ...this.pollOptionsList.map(({ people }) => people.length));
  }

  override get isAsRead(): boolean {
    const isUntouched = ({ people }: PollOptionRecord, at: number) =>
      people.length === this.story.pollOptions[at]?.voters.length;
    return super.isAsRead && this.pollOptionsList.every(isUntouched);
  }

  protected override get canBeEdited(): boolean {
    return this.totalPollCount === 0;
  }

  onInfoClick = (option: PollOptionRecord) => {
    openPage(APP_STACK.VotedUser, { ...option });
  };

  /** A tap shows at once. Further ones on the same option go out when the reply to the one before is here. */
  onToggle = async ({ key }: Pick<PollOptionRecord, 'key'>) => {
    const option = this.pollOptionsList.find((each) => each.key === key);
    if (!option) return;
    let confirmed = this.hasMyVote(option);
    this.setVote(key, !confirmed);
    if (this.sending.has(key)) return;
    this.sending.add(key);
    const isFirst = !confirmed && this.check2sendTrack(this.pollOptionsList);
    try {
      while (this.isVotedFor(key) !== confirmed) {
        const wanted = !confirmed;
        await WallService.updatePoll(this.storyId, key, wanted);
        confirmed = wanted;
      }
      if (isFirst && confirmed) tracker.joinPoll(this._getPostTrackInfo());
    } catch (error) {
      this.setVote(key, confirmed);
      AppManager.showError(error);
    } finally {
      this.sending.delete(key);
    }
  };

  private isVotedFor = (key: Id): boolean =>
    this.pollOptionsList.some((option) => option.key === key && this.hasMyVote(option));

  /** Whether the member takes part with a single vote. */
  check2sendTrack(options: readonly PollOptionRecord[]): boolean {
    return options.filter(this.hasMyVote).length === 1;
  }

  override onChanged(change: PostChange) {
    super.onChanged(change);
    const { vote } = change;
    // While a tap waits for its reply, what it shows is newer.
    if (vote && !this.sending.has(vote.optionId)) this.setVote(vote.optionId, vote.state);
  }

  hasMyVote = ({ people }: PollOptionRecord): boolean => people.some(({ name }) => name === this.profile.username);

  private setVote(key: Id, isVote: boolean) {
    const { memberID, username = '', avatar } = this.profile;
    const me = { key: memberID ?? username, name: username, icon: AppManager.addressOf(avatar) };
    runInAction(() => {
      this.pollOptionsList = this.pollOptionsList.map((option) => {
        if (option.key !== key || this.hasMyVote(option) === isVote) return option;
        const people = isVote ? [...option.people, me] : option.people.filter(({ name }) => name !== username);
        return { ...option, people };
      });
    });
  }
}
