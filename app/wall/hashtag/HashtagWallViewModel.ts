import { computed, observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { PAGE_SIZE, WALL_NAME } from '../../core/constants/socialConstants';
import { UserStore } from '../../core/stores/UserStore';
import { I18n } from '../../core/texts/I18n';
import { WallService } from '../WallService';
import { WallViewModel } from '../WallViewModel';

const NEWEST_FIRST = 1;
const MOST_COMMENTS = 2;

const LONGEST_TAG = 10;

/** The posts with one hashtag. */
export class HashtagWallViewModel extends WallViewModel {
  @observable accessor sortType = NEWEST_FIRST;

  constructor(readonly hashtag: string) {
    super({ name: WALL_NAME.Connect });
  }

  protected override queryStories(page: number) {
    const extra = { sort_type: this.sortType };
    const { memberID } = UserStore.profile ?? {};
    // Without recommendations: they would be left out here, and missing at home.
    return WallService.queryWall(memberID, 'hashtag', extra, PAGE_SIZE.CONNECT_WALL_LIST, page, false, this.hashtag);
  }

  @computed get title(): string {
    const { hashtag: tag } = this;
    if (!tag) return '';
    const shown = tag.length > LONGEST_TAG ? `${tag.slice(0, LONGEST_TAG - 1)}...` : tag;
    return `#${shown} (${this.parsedTotal})`;
  }

  /** "999", "1.3K", "2.5M". */
  get parsedTotal(): string {
    const { total } = this.list;
    const short = (unit: number) => String(Math.round((total / unit) * 10) / 10);
    if (total > 1_000_000) return `${short(1_000_000)}M`;
    return total > 1000 ? `${short(1000)}K` : String(total);
  }

  get sortTypeOption() {
    return [
      { ID: NEWEST_FIRST, name: I18n.t('social_post_sorting_new2old') },
      { ID: MOST_COMMENTS, name: I18n.t('social_post_sorting_comment_count') },
    ];
  }

  onSortPress = () => {
    const options = this.sortTypeOption;
    AppManager.showActionSheet(options, (index) => {
      const option = options[index];
      if (option) this.onSortClick(option);
    });
  };

  /** Another order begins anew; the one in force goes on with its next page. */
  onSortClick = ({ ID }: { ID: number }) => {
    if (ID === this.sortType) return this.list.more();
    runInAction(() => {
      this.sortType = ID;
    });
    return this.list.restart();
  };
}
