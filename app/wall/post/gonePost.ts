import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';

/** Whether an event says that this post was deleted, or that the member has hidden it. Listen to `Wall` and `Block`. */
export function isPostGone(event: AppEvent, storyId: number | string): boolean {
  if (event instanceof Event.Wall.RemovePost) return String(event.payload.postId) === String(storyId);
  if (!(event instanceof Event.Block.AddBlock)) return false;
  const { ref, refId } = event.payload;
  return ref === 'story' && String(refId) === String(storyId);
}
