import type * as React from 'react';
import { PhotoTextPostViewModel } from './post/PhotoTextPostViewModel';
import type { PostViewModel } from './post/PostViewModel';
import type { PostList } from './post/StoryViewModel';
import { TextPostViewModel } from './post/TextPostViewModel';
import { VideoLinkPostViewModel } from './post/VideoLinkPostViewModel';
import { VotePostViewModel } from './post/VotePostViewModel';
import { CONTENT_TYPE, type StoryModel } from './records/StoryModel';

interface PostKind {
  /** What the server calls it. */
  contentTypes: readonly string[];
  ViewModel: new (story: StoryModel, wall: PostList | null) => PostViewModel;
  /** Loads what draws it. */
  // biome-ignore lint/suspicious/noExplicitAny: each kind of card draws a row of its own
  loadCard: () => React.ComponentType<any>;
}

const { Text, SharedLink, TextAndImages, Images, Video, TextAndVideo, Poll } = CONTENT_TYPE;

/** One more kind of post is one more row here, its view model and its card. */
export const POST_KINDS: readonly PostKind[] = [
  {
    contentTypes: [Text, SharedLink],
    ViewModel: TextPostViewModel,
    loadCard: () => require('./cards/TextCard').TextCard,
  },
  {
    contentTypes: [TextAndImages, Images],
    ViewModel: PhotoTextPostViewModel,
    loadCard: () => require('./cards/PhotoTextCard').PhotoTextCard,
  },
  {
    contentTypes: [Video, TextAndVideo],
    ViewModel: VideoLinkPostViewModel,
    loadCard: () => require('./cards/VideoLinkCard').VideoLinkCard,
  },
  { contentTypes: [Poll], ViewModel: VotePostViewModel, loadCard: () => require('./cards/VoteCard').VoteCard },
];
