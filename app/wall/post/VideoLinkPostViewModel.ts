import { ListItemType } from '../../core/constants/socialConstants';
import type { StoryModel } from '../records/StoryModel';
import { PostViewModel } from './PostViewModel';
import type { PostList } from './StoryViewModel';

export class VideoLinkPostViewModel extends PostViewModel {
  readonly type = ListItemType.VideoLink;
  readonly textContent: string;
  /** The video's own picture, at the address that came with it. */
  readonly coverUrl: string | null;
  readonly videoUrl: string | null;
  readonly width?: number | null;
  readonly height?: number | null;

  constructor(story: StoryModel, wallViewModel: PostList | null = null) {
    super(story, wallViewModel);
    const video = story.videos?.[0];
    this.textContent = story.textContent ?? '';
    this.coverUrl = video?.thn_uri ?? null;
    this.videoUrl = video?.uri ?? null;
    this.width = video?.width;
    this.height = video?.height;
  }
}
