import { attempt } from '../core/utils/kinds';
import type { PostViewModel } from './post/PostViewModel';
import type { PostList } from './post/StoryViewModel';
import { POST_KINDS } from './postKinds';
import type { StoryModel } from './records/StoryModel';

export const PostViewModelFactory = {
  /** Null for a kind of post that this version of the app doesn't know, and for one with unusable parts. */
  get(story: StoryModel, wallViewModel: PostList | null = null): PostViewModel | null {
    const kind = POST_KINDS.find(({ contentTypes }) => contentTypes.includes(story.type));
    return kind ? (attempt(() => new kind.ViewModel(story, wallViewModel), story)?.value ?? null) : null;
  },
};
