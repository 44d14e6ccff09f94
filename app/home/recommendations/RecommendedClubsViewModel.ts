import { runInAction } from 'mobx';
import { ClubService } from '../../club/ClubService';
import { ClubCardViewModel } from '../../club/card/ClubCardViewModel';
import { INITIAL_PAGE_NO, ListItemType } from '../../core/constants/socialConstants';
import { EXPLORE_MORE_TAB } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { RecommendationBlock, showInExplore } from './RecommendationBlock';

const LIMIT = 5;

export class RecommendedClubsViewModel extends RecommendationBlock<{ data: ClubCardViewModel }> {
  readonly type = ListItemType.RecommendedClubs;
  readonly title = 'home_recommend_club';

  constructor() {
    super('Recommended Club|');
  }

  protected async readEntries() {
    const clubs = await ClubService.getRecommendedList(LIMIT, INITIAL_PAGE_NO);
    return clubs
      .filter(({ id }) => !GlobalStore.clubBlockList.has(String(id)))
      .map((club) => ({ data: new ClubCardViewModel(club) }));
  }

  moreClick = () => showInExplore(EXPLORE_MORE_TAB.Club);

  /** Somebody followed or left it on another page. */
  onFollowStatusUpdated = (clubId: number | string, isFollow: boolean) => {
    const club = this.list.find(({ data }) => String(data.id) === String(clubId))?.data;
    if (!club) return;
    runInAction(() => {
      club.isFollower = isFollow;
    });
  };
}
