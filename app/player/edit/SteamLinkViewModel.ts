import { observable } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { GameRegistry } from '../../core/games/GameRegistry';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { MemberService } from '../../member/MemberService';

/** Lets a member prove which Steam account is theirs. */
export abstract class SteamLinkViewModel {
  /** Steam's sign-in page; null for games that don't need it. */
  @observable accessor linkUrl: string | null = null;

  abstract get gameCode(): string;

  abstract updateSteamID(id: string): void;

  onLinkClicked = async () => {
    const { linkUrl: source, gameCode, isBackConditionsMatched, onAuthWebURLChanged: onURLChanged } = this;
    if (!source) return;
    if (gameCode) await ScreenTracker.send(`linkToSteam_${GameRegistry.getGameName(gameCode)}`);
    openPage(APP_STACK.AuthWebView, { source, isBackConditionsMatched, onURLChanged });
  };

  isBackConditionsMatched = (address: string): boolean => MemberService.isSteamAnswer(address);

  onAuthWebURLChanged = (address: string) =>
    AppManager.whileBusy(async () => this.updateSteamID(await MemberService.confirmSteamAccount(address)));
}
