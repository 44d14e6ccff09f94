import { AppManager } from '../../core/app/AppManager';
import { Reading } from '../../core/lists/Reading';
import { showUserCard } from '../../core/navigation/commonPages';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { MemberService } from '../../member/MemberService';

/** What the member has and where it leads. All but the balances is read from the profile, which every answer renews. */
export class MeViewModel {
  /** Both figures or neither: one alone would be taken for a payment that is under way. */
  private readonly balances = new Reading<{ veroZuzs?: number; coins?: number }>({}, async () => {
    const [gems, coins] = await Promise.all([MemberService.queryVeroZuzs(), MemberService.queryVediDados()]);
    return { veroZuzs: gems.balance, coins: coins.balance };
  });

  get veroZuzs() {
    return this.balances.value.veroZuzs;
  }

  get coins() {
    return this.balances.value.coins;
  }

  get avatar(): string | null {
    const { avatar } = MemberService.myProfile;
    return AppManager.addressOf(avatar);
  }

  get username() {
    return MemberService.myProfile.username;
  }

  get nickname() {
    return MemberService.myProfile.nickname;
  }

  get memberId() {
    return MemberService.myProfile.memberID;
  }

  /** Shown at the avatar; empty without a battle pass. */
  get level(): number | string {
    return MemberService.myProfile.battlePass?.memberLevel ?? '';
  }

  onEnter = () => {
    void this.queryPersonalData();
  };

  /** Each load tells of its own failure, and neither waits for the other. */
  queryPersonalData = async () => {
    await Promise.all([this.loadBalances(), this.loadBattlePassPersonalInfo()]);
  };

  loadBalances = () => this.balances.readOrFail().catch((error) => AppManager.showError(error));

  loadBattlePassPersonalInfo = async () => {
    try {
      await MemberService.getBattlePassPersonalInfo();
    } catch (error) {
      AppManager.showError(error);
    }
  };

  onViewPlayCardClicked = () => {
    if (this.username) void showUserCard(this.username);
  };

  onBattlePassClicked = () => NavigationManager.push(NAV.AppStack, APP_STACK.MissionList, {});
  onAccountSettingClicked = () => openPage(APP_STACK.AccountSetting);
  onMyConnectionClicked = () => openPage(APP_STACK.MyConnections, { memberId: this.memberId });
  onEventClicked = () => openPage(APP_STACK.Schedule);
  onSettingClicked = () => openPage(APP_STACK.MoreSetting);
  onHelpSupportClicked = () => openPage(APP_STACK.HelpSupport);
}
