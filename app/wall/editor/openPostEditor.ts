import { TARGET_TYPE } from '../../core/constants/socialConstants';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { PostViewModel } from '../post/PostViewModel';

const EDITABLE: readonly string[] = Object.values(TARGET_TYPE);

/** Opens the editor with a post that is there already. `analyzePrefix` is the list's word in the paths of analytics. */
export async function openPostEditor(post: PostViewModel, analyzePrefix?: string): Promise<void> {
  if (!EDITABLE.includes(post.targetType)) return;
  const { EditPostViewModel } = await import('./EditPostViewModel');
  const viewModel = new EditPostViewModel(post, analyzePrefix);
  openPage(APP_STACK.EditPost, { viewModel });
}
