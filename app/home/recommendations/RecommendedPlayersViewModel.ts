import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { computed, observable, runInAction } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { INITIAL_PAGE_NO, ListItemType } from '../../core/constants/socialConstants';
import { showUserCard } from '../../core/navigation/commonPages';
import { EXPLORE_MORE_TAB } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { takingTurns } from '../../core/utils/async';
import type { RecommendedPlayer } from '../../member/connections/RecommendedPlayer';
import { MemberService } from '../../member/MemberService';
import { RecommendationBlock, showInExplore } from './RecommendationBlock';

const LIMIT = 5;

export class RecommendedPlayerItemViewModel {
  readonly memberId: number;
  readonly username: string;
  readonly nickname: string;
  readonly logo: string | null;
  readonly cover: string | null;
  private readonly otherFollowers: number;
  readonly isBan: boolean;
  @observable accessor isFollowing: boolean;

  constructor(player: RecommendedPlayer) {
    this.memberId = player.memberId;
    this.username = player.username ?? player.urlKey;
    this.nickname = player.nickname ?? '';
    this.logo = AppManager.addressOf(player.logo);
    this.cover = AppManager.addressOf(player.cover);
    this.isBan = player.isEnabled === false;
    this.isFollowing = player.isFollowing ?? false;
    this.otherFollowers = Math.max(0, (player.followerCount ?? 0) - Number(this.isFollowing));
  }

  get followers(): number {
    return this.otherFollowers + Number(this.isFollowing);
  }

  @computed get followButton() {
    return this.isFollowing
      ? { text: 'social_club_btn_followed', suffixIcon: Check, isBorder: true, onClick: this.unfollow }
      : { text: 'social_club_btn_follow', isBorder: false, onClick: this.follow };
  }

  onCardClick = () => showUserCard(this.username);

  private readonly inTurn = takingTurns();
  follow = () => this.inTurn(() => this.change(true));
  unfollow = () => this.inTurn(() => this.change(false));

  private async change(isFollow: boolean) {
    const { username, nickname } = this;
    try {
      await (isFollow ? MemberService.follow(username) : MemberService.unfollow(username));
    } catch (error) {
      AppManager.showError(error);
      return;
    }
    runInAction(() => {
      this.isFollowing = isFollow;
    });
    const hint = isFollow ? 'social_club_followed_hint' : 'social_club_unfollowed_hint';
    AppManager.showSuccessToast(format(I18n.t(hint), nickname));
    const report = isFollow ? tracker.followPlayer : tracker.unfollowPlayer;
    report(MemberService.myProfile.username, username);
  }
}

export class RecommendedPlayersViewModel extends RecommendationBlock<{ data: RecommendedPlayerItemViewModel }> {
  readonly type = ListItemType.RecommendedPlayers;
  readonly title = 'home_recommend_player';

  constructor() {
    super('Recommended Player|');
  }

  protected async readEntries() {
    const players = await MemberService.getRecommendedPlayer(LIMIT, INITIAL_PAGE_NO);
    return players
      .filter(({ memberId }) => !GlobalStore.memberBlockList.has(String(memberId)))
      .map((player) => ({ data: new RecommendedPlayerItemViewModel(player) }));
  }

  moreClick = () => showInExplore(EXPLORE_MORE_TAB.Player);
}
