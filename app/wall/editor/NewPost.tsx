import { observer } from 'mobx-react';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { within } from '../../core/utils/async';
import { Mode, type NewPostViewModel } from './NewPostViewModel';
import { newMemberPost } from './newMemberPost';
import { PostEditorPage } from './PostEditorPage';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    /** Without a view model the post goes onto the member's own wall. */
    [APP_STACK.NewPost]: { viewModel?: NewPostViewModel };
  }
}

const PATIENCE_MS = 5000;

const sent = () => I18n.t('me_player_card_accomplishment_commpleted');

/** Writes a new post, which has to have a topic. */
@observer
export class NewPost extends PostEditorPage<NewPostViewModel> {
  protected makeViewModel() {
    return newMemberPost();
  }

  protected draftKey() {
    return `post:${this.viewModel.wallType}:${this.viewModel.targetId}`;
  }

  protected get canSend() {
    return this.viewModel.canCreate && this.viewModel.isTopicCodeSelected;
  }

  protected get leavingQuestion() {
    const { canCreate, addMode } = this.viewModel;
    return canCreate || addMode === Mode.Video ? I18n.t('wall_post_discard_hint') : null;
  }

  protected reportEnter() {
    ScreenTracker.send('addPost', { root: '' });
  }

  componentDidMount() {
    super.componentDidMount();
    if (this.viewModel.isDraftInDoubt) AppManager.whileBusy(() => within(PATIENCE_MS, this.settleDraft()));
  }

  private async settleDraft() {
    if (await this.viewModel.settleDraft()) AppManager.showToast(sent());
  }

  protected async send() {
    await this.viewModel.createPost();
    return sent();
  }
}
