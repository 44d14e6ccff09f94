import { TARGET_TYPE } from '../core/constants/socialConstants';
import type { PostViewModel } from './PostViewModel';

const EDITABLE: readonly string[] = Object.values(TARGET_TYPE);

/** Opens the editor with a post that is there already. */
export async function openPostEditor(post: PostViewModel, _analyzePrefix?: string): Promise<void> {
  if (!EDITABLE.includes(post.targetType)) return;
}
