import { attempt } from '../../core/utils/kinds';
import { PhotoTextPostViewModel } from './PhotoTextPostViewModel';
import { type PostViewModel, TextPostViewModel } from './PostViewModel';
import { CONTENT_TYPE, type StoryModel } from './StoryModel';
import type { PostList } from './StoryViewModel';
import { VideoLinkPostViewModel } from './VideoLinkPostViewModel';
import { VotePostViewModel } from './VotePostViewModel';

const KINDS: Readonly<Record<string, new (story: StoryModel, wall: PostList | null) => PostViewModel>> = {
  [CONTENT_TYPE.Text]: TextPostViewModel,
  [CONTENT_TYPE.SharedLink]: TextPostViewModel,
  [CONTENT_TYPE.TextAndImages]: PhotoTextPostViewModel,
  [CONTENT_TYPE.Images]: PhotoTextPostViewModel,
  [CONTENT_TYPE.Video]: VideoLinkPostViewModel,
  [CONTENT_TYPE.TextAndVideo]: VideoLinkPostViewModel,
  [CONTENT_TYPE.Poll]: VotePostViewModel,
};

export const PostViewModelFactory = {
  /** Null for a kind of post that this version of the app doesn't know, and for one with unusable parts. */
  get(story: StoryModel, wallViewModel: PostList | null = null): PostViewModel | null {
    const Kind = Object.hasOwn(KINDS, story.type) ? KINDS[story.type] : undefined;
    return Kind ? (attempt(() => new Kind(story, wallViewModel), story)?.value ?? null) : null;
  },
};
