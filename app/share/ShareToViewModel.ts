import { action, observableRef } from 'mobx';
import { AppManager } from '../core/app/AppManager';
import { PAGE_SIZE, TARGET_TYPE, WALL_TYPE } from '../core/constants/socialConstants';
import { PagedList, type RowPage } from '../core/lists/PagedList';
import type { ClubRole } from '../member/connections/ClubRole';
import type { ConnectionInfo } from '../member/connections/ConnectionInfo';
import { MemberService, QUERY_CLUB_FILTER } from '../member/MemberService';
import { closeSharePage } from '../platform/shareHost';
import { NewPostViewModel } from '../wall/editor/NewPostViewModel';
import { SelectTopicScreenViewModel } from '../wall/topics/SelectTopicScreenViewModel';

type WallType = (typeof WALL_TYPE)[keyof typeof WALL_TYPE];

/** One wall that the member can post to. */
export interface SharingTarget {
  id: string;
  entry: ConnectionInfo;
  wallType: WallType;
}

/** The walls of the member's clubs and teams, and the post that is written for one of them. */
export class ShareToViewModel {
  /** Set while the editor is open. */
  @observableRef accessor newPostViewModel: NewPostViewModel | null = null;
  /** Set while a topic is chosen. */
  @observableRef accessor SelectTopicScreenViewModel: SelectTopicScreenViewModel | null = null;
  readonly list = new PagedList<SharingTarget>((page) => this._query(page));
  private clubPages = 1;
  /** The last post for each wall, by its row. */
  private readonly posts = new Map<string, NewPostViewModel>();

  /** The clubs page by page, and after them all teams as one more page. */
  private async _query(page: number): Promise<RowPage<SharingTarget>> {
    const { memberID = 0 } = MemberService.myProfile;
    if (page > this.clubPages) {
      const { connections, failed } = await MemberService.queryTeamConnections(memberID, -1, 1);
      return { rows: toTargets(connections), pages: page, failed };
    }
    const { MEMBER } = QUERY_CLUB_FILTER;
    const clubs = await MemberService.queryClubConnections(memberID, MEMBER, PAGE_SIZE.MY_CLUB_LIST, page);
    if (!clubs.failed) this.clubPages = Math.max(1, clubs.pages);
    return { rows: toTargets(clubs.connections), pages: this.clubPages + 1, failed: clubs.failed };
  }

  @action _onItemClicked = ({ id: key, entry, wallType }: SharingTarget) => {
    // A second tap, before the editor covers the list, would put an empty post in place of the one with what was shared.
    if (this.newPostViewModel) return;
    const { id, urlKey, logo, name } = entry;
    const targetType = wallType === WALL_TYPE.Team ? TARGET_TYPE.Team : TARGET_TYPE.Club;
    const header = { avatar: AppManager.getAbsoluteURL(logo), name };
    const post = new NewPostViewModel(wallType, targetType, id, urlKey, header);
    const earlier = this.posts.get(key);
    if (earlier) post.inheritDoubt(earlier);
    this.posts.set(key, post);
    this.newPostViewModel = post;
  };

  @action onSelectTopicClick = () => {
    const post = this.newPostViewModel;
    if (!post) return;
    this.SelectTopicScreenViewModel = new SelectTopicScreenViewModel({
      selectedTopic: post.topicCode,
      onSelected: post.onTopicCodeSelect,
      onClose: this._onSelectTopicClose,
    });
  };

  @action _onSelectTopicClose = () => {
    this.SelectTopicScreenViewModel = null;
  };

  @action _onNewPostClose = () => {
    this.newPostViewModel = null;
  };

  _onCreatePost = () => {
    this._onNewPostClose();
    closeSharePage();
  };

  _onCancel = () => closeSharePage();
}

/** Whoever leads a club also writes on its public home. Banned clubs and teams take no posts. */
const toTargets = (connections: readonly ConnectionInfo[]): SharingTarget[] =>
  connections
    .filter(({ isEnabled }) => isEnabled)
    .flatMap((entry) =>
      wallTypesOf(entry).map((wallType) => ({ id: `${entry.type}-${entry.id}-${wallType}`, entry, wallType })),
    );

function wallTypesOf({ type, role }: ConnectionInfo): WallType[] {
  if (type === TARGET_TYPE.Team) return [WALL_TYPE.Team];
  if (type !== TARGET_TYPE.Club) return [];
  const { isOwner, isAdmin } = (role ?? {}) as Partial<ClubRole>;
  return isOwner || isAdmin ? [WALL_TYPE.ClubForum, WALL_TYPE.ClubHome] : [WALL_TYPE.ClubForum];
}
