import { observer } from 'mobx-react';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import type { EditPostViewModel } from './EditPostViewModel';
import { PostEditorPage } from './PostEditorPage';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.EditPost]: { viewModel: EditPostViewModel };
  }
}

/** Changes a post that is there already. */
@observer
export class EditPost extends PostEditorPage<EditPostViewModel> {
  protected makeViewModel(): never {
    throw new Error('A post is edited through the view model of its own.');
  }

  protected draftKey() {
    return `edit:${this.viewModel.postViewModel.id}`;
  }

  protected get canSend() {
    return this.viewModel.canUpdate;
  }

  protected get leavingQuestion() {
    return I18n.t('social_post_switch_type_desc');
  }

  analyze() {
    return [this.viewModel.analyzePrefix, 'postMostInfo/editPost'].filter(Boolean).join('/');
  }

  protected reportEnter() {
    this.viewModel.onEnter();
  }

  protected async discard() {
    await ScreenTracker.send('discardPost');
    super.discard();
  }

  protected async send() {
    const post = await this.viewModel.updatePost();
    return post && I18n.t('social_post_update_toast');
  }
}
