import { AppManager } from '../../core/app/AppManager';
import { WALL_NAME } from '../../core/constants/socialConstants';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { DetailedError } from '../../core/requests/errors';
import { I18n } from '../../core/texts/I18n';
import { failureText } from '../../ui/list/PagedListView';
import type { PostViewModel } from '../post/PostViewModel';
import { WallService } from '../WallService';
import { WallViewModel } from '../WallViewModel';

type Id = number | string;

/** A wall with one post, read anew each time its page comes to the front. */
export class SinglePostViewModel extends WallViewModel {
  /** The comments have been opened for the one that a notification was about. */
  commentAutoOpened = false;

  constructor(
    readonly postId: Id,
    private readonly openToComment?: Id,
  ) {
    super({ name: WALL_NAME.SinglePost });
  }

  protected override async queryStories() {
    const story = await WallService.querySinglePost(this.postId);
    if (!story) throw new DetailedError(I18n.t('wall_post_deleted'));
    return { posts: [story], current: 1, pages: 1, total: 1 };
  }

  get post(): PostViewModel | undefined {
    return this.posts[0] as PostViewModel | undefined;
  }

  override checkUpdate = async () => {
    await this.query();
  };

  /** False when the post can't be shown; the member has been told why. */
  query = async (): Promise<boolean> => {
    if (this.list.loading) return true;
    await this.list.refresh();
    const { failure } = this.list;
    if (failure) AppManager.showToast(failureText(failure));
    return !failure;
  };

  onEnter = async (): Promise<boolean> => {
    const isShown = await this.query();
    const { post, openToComment } = this;
    if (!isShown || !post || openToComment == null || this.commentAutoOpened) return isShown;
    this.commentAutoOpened = true;
    await NavigationManager.whenSettled(NAV.AppStack);
    openPage(APP_STACK.Comment, { contentViewModel: post, toCommentId: openToComment });
    return true;
  };
}
