import { AppService } from '../../core/app/AppService';
import { INITIAL_PAGE_NO, ListItemType } from '../../core/constants/socialConstants';
import { WebUrl } from '../../core/requests/WebUrl';
import type { BlogPost } from '../../wall/records/BlogPost';
import { WallService } from '../../wall/WallService';
import { RecommendationBlock } from './RecommendationBlock';

const LIMIT = 5;

/** The newest articles of the makers' blog. */
export class DailyBlogViewModel extends RecommendationBlock<BlogPost> {
  readonly type = ListItemType.Daily;
  readonly title = 'home_daily_blog_title';

  constructor() {
    super('Daily-');
  }

  protected readEntries() {
    return WallService.queryRecommendedDailys(INITIAL_PAGE_NO, LIMIT);
  }

  moreClick = () => void AppService.openInAppBrowser(new WebUrl.BlogHome().absoluteLocalUri);

  onCardClick = ({ urlKey }: BlogPost) =>
    void AppService.openInAppBrowser(new WebUrl.BlogDetail(urlKey).absoluteLocalUri);
}
