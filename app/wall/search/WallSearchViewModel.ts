import { tracker } from '../../core/analytics/tracker';
import { INITIAL_PAGE_NO, PAGE_SIZE, type WALL_TYPE } from '../../core/constants/socialConstants';
import type { SearchOptions } from '../../core/search/SearchViewModel';
import { PostViewModelFactory } from '../PostViewModelFactory';
import { WallService } from '../WallService';
import { PostSearchViewModel } from './PostSearchViewModel';

type Id = number | string;

export interface WallSearchOptions extends SearchOptions {
  wallType: (typeof WALL_TYPE)[keyof typeof WALL_TYPE];
  /** Whose wall it is. */
  targetId?: Id;
  analysisScreenName?: string;
}

/** Searches the posts of one wall. */
export class WallSearchViewModel extends PostSearchViewModel {
  constructor(private readonly wall: WallSearchOptions) {
    super(wall);
    this.analysisScreenName = wall.analysisScreenName;
  }

  protected override async find(page: number) {
    const { keyword } = this;
    if (!keyword) return { rows: [], pages: 0 };
    const { targetId, wallType } = this.wall;
    const found = await WallService.queryWall(targetId, wallType, { ss: keyword }, PAGE_SIZE.SEARCH_POST_LIST, page);
    const { posts, ...meta } = found;
    if (page === INITIAL_PAGE_NO && !meta.failed) tracker.searchPost(keyword);
    const rows = posts.flatMap((story) =>
      story.storyType === 'post' ? (PostViewModelFactory.get(story, this) ?? []) : [],
    );
    return { ...meta, rows };
  }
}
