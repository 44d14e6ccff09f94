import { action, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { INITIAL_PAGE_NO, PAGE_SIZE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { Reading } from '../../core/lists/Reading';
import { showUserCard } from '../../core/navigation/commonPages';
import { readList } from '../../core/utils/kinds';
import { type Reaction, Reactions } from '../../wall/reactions/Reactions';
import { WallService } from '../../wall/WallService';

export interface ReactListParams {
  ref: 'story' | 'comment';
  refId: string | number;
}

export interface ReactionTabData {
  id: Reaction;
  cnt: number;
}

export interface ReactedMember {
  id: number;
  username: string;
  nickname: string;
  avatar: string | null;
}

const { REACTION_LIST } = PAGE_SIZE;

/** Who reacted to a post or a comment: a tab for each kind of reaction, and the members who gave it. */
export class ReactListViewModel {
  private readonly tabs = new Reading<readonly ReactionTabData[]>([], async () => {
    const { DEFAULTS } = Reactions.KEY;
    const reply = await WallService.getReactedUsers(this.ref, this.refId, DEFAULTS, 5, INITIAL_PAGE_NO);
    const counts = reply.reaction_count;
    if (!counts) throw new Error('the reply tells no reactions');
    return Reactions.ORDER.flatMap((id) => (counts[id] ? [{ id, cnt: Number(counts[id]) }] : []));
  });
  @observableRef private accessor picked: ReactionTabData | null = null;
  private isInitial = true;

  readonly list = new PagedList<ReactedMember>(async (page) => {
    if (!this.curTab) return { rows: [], pages: 0 };
    const { members } = await WallService.getReactedUsers(this.ref, this.refId, this.curTab.id, REACTION_LIST, page);
    const rows = readList(members, ({ avatar }: NonNullable<typeof members>[number]) => ({
      id: avatar.id,
      username: avatar.url_key || avatar.name,
      nickname: avatar.name,
      avatar: AppManager.addressOf(avatar.logo_image),
    }));
    return { rows, pages: (members?.length ?? 0) < REACTION_LIST ? page : page + 1 };
  });

  private readonly ref: ReactListParams['ref'];
  private readonly refId: ReactListParams['refId'];

  constructor({ ref, refId }: ReactListParams) {
    this.ref = ref;
    this.refId = refId;
  }

  get reacts(): readonly ReactionTabData[] {
    return this.tabs.value;
  }

  /** The counts are on their way. */
  get loadingReacts(): boolean {
    return this.tabs.isLoading;
  }

  get curTab(): ReactionTabData | null {
    return this.picked ?? this.reacts[0] ?? null;
  }

  /** Coming back from a member's card finds the list as it was. */
  onEnter = async () => {
    if (!this.isInitial) return;
    this.isInitial = false;
    await this._queryReacts();
    if (this.curTab) await this.list.start();
  };

  @action onReactClicked = (tab: ReactionTabData) => {
    this.picked = tab;
    return this.list.restart();
  };

  onUserClicked = ({ username }: ReactedMember) => showUserCard(username);

  _queryReacts = () => this.tabs.readOrFail().catch(AppManager.showError);
}
