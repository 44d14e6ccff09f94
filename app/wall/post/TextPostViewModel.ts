import { ListItemType } from '../../core/constants/socialConstants';
import type { LinkRecord } from '../links/linkRecords';
import type { StoryModel } from '../records/StoryModel';
import { PostViewModel } from './PostViewModel';
import type { PostList } from './StoryViewModel';

/** A text, and perhaps a link: the card shows what stands behind the first address in it. */
export class TextPostViewModel extends PostViewModel {
  readonly type = ListItemType.Text;
  readonly textContent: string;
  /** The text with what its author's phone found behind the link. */
  readonly linkMessage: { message: string; link: LinkRecord | null };

  constructor(story: StoryModel, wallViewModel: PostList | null = null) {
    super(story, wallViewModel);
    this.textContent = story.textContent ?? '';
    const link = story.links?.[0];
    this.linkMessage = {
      message: this.textContent,
      link: link ? { url: link.uri, title: link.title, description: link.descr, image: link.thn_uri } : null,
    };
  }
}
