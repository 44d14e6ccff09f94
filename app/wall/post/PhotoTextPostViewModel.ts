import { AppManager } from '../../core/app/AppManager';
import { ListItemType } from '../../core/constants/socialConstants';
import type { PhotoRecord } from '../../ui/photo/PhotoRecord';
import type { StoryModel } from '../records/StoryModel';
import { PostViewModel } from './PostViewModel';
import type { PostList } from './StoryViewModel';

/** With the size that the picture has, when the server knows it. */
export interface PostPhoto extends PhotoRecord {
  id: number;
  coverUrl: string;
  imageUrl: string;
  width?: number | null;
  height?: number | null;
}

export class PhotoTextPostViewModel extends PostViewModel {
  readonly type = ListItemType.PhotoText;
  readonly textContent: string;
  readonly photoList: readonly PostPhoto[];

  constructor(story: StoryModel, wallViewModel: PostList | null = null) {
    super(story, wallViewModel);
    this.textContent = story.textContent ?? '';
    this.photoList = (story.images ?? []).map(({ image_id, uri, width, height }) => {
      const address = AppManager.getAbsoluteURL(uri);
      return { id: image_id, coverUrl: address, imageUrl: address, width, height };
    });
  }
}
