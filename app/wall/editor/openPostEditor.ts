import { TARGET_TYPE } from '../../core/constants/socialConstants';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { PostViewModel } from '../post/PostViewModel';

const EDITABLE: readonly string[] = Object.values(TARGET_TYPE);

/** Opens the editor with a post that is there already. `analyzePrefix` is the list's word in the paths of analytics. */
export async function openPostEditor(post: PostViewModel, analyzePrefix?: string): Promise<void> {
  if (!EDITABLE.includes(post.targetType)) return;
  const { EditPostViewModel } = await import('./EditPostViewModel');
  const viewModel = new EditPostViewModel(post, analyzePrefix);
  NavigationManager.navigate(NAV.AppStack, APP_STACK.EditPost, { viewModel });
}
