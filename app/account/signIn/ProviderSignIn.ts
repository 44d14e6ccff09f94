import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { ServerError } from '../../core/requests/errors';
import { loadMemberService } from '../../member/loadMemberService';
import { AUTH_METHOD } from '../../member/signIn/authMethods';
import { isSignInAnswer, readAnswer, readClaims } from '../../member/signIn/providerPages';
import type { ProviderProfile } from '../../member/signIn/SocialAuth';
import { SocialLoginError } from '../../platform/SocialLoginError';
import { ActivationWait } from './ActivationWait';

const DOUBLE_TAP = 1000;

type Service = Awaited<ReturnType<typeof loadMemberService>>;

/**
 * The ways in through Facebook, Google, Apple, Discord and Twitch. The provider says who somebody is, in a dialog of its
 * own or at the end of its web page; the main server says whether that person is a member.
 */
export class ProviderSignIn extends ActivationWait {
  /** The address that ends a web page may be reported more than once. */
  isHandlingURLCHanged = false;
  private askedAt = 0;

  loginWithFacebook = () => this.askDialog((service) => service.loginWithFacebook());
  loginWithGoogle = () => this.askDialog((service) => service.loginWithGoogle());

  loginWithApple = async () => {
    const canAskDialog = await loadMemberService().then(
      (service) => service.canLoginAppleWithSDK(),
      () => false,
    );
    if (canAskDialog) return this.askDialog((service) => service.loginWithApple());
    return this.openPage((service) => service.getAppleAuthorizationUri(), {
      isBackConditionsMatched: this.isAppleBackConditionsMatched,
      onURLChanged: this.onAuthAppleURLChanged,
    });
  };

  loginWithTwitch = () =>
    this.openPage((service) => service.getTwitchAuthorizationUri(), {
      isBackConditionsMatched: this.isTwitchBackConditionsMatched,
      onURLChanged: this.onAuthTwitchURLChanged,
    });

  loginWithDiscord = () =>
    this.openPage((service) => service.getDiscordAuthorizationUri(), {
      isBackConditionsMatched: this.isDiscordBackConditionsMatched,
      onURLChanged: this.onAuthDiscordURLChanged,
    });

  private async askDialog(ask: (service: Service) => Promise<ProviderProfile>) {
    // The dialog takes a moment to open, and a provider refuses to be asked twice at once.
    if (Date.now() - this.askedAt < DOUBLE_TAP) return;
    this.askedAt = Date.now();
    try {
      await this.socialSignInOrSignUp(await ask(await loadMemberService()));
    } catch (error) {
      if (error instanceof SocialLoginError && error.isCancelled) return;
      AppManager.showError(error);
    } finally {
      this.askedAt = 0;
    }
  }

  private async openPage(getAddress: (service: Service) => string, params: object) {
    try {
      const source = getAddress(await loadMemberService());
      openPage(APP_STACK.AuthWebView, { source, ...params });
    } catch (error) {
      AppManager.showError(error);
    }
  }

  // ── The end of the providers' web pages ──

  isTwitchBackConditionsMatched = (url: string) => isSignInAnswer(url, 'id_token');
  isAppleBackConditionsMatched = (url: string) => isSignInAnswer(url, 'id_token');
  isDiscordBackConditionsMatched = (url: string) => isSignInAnswer(url, 'access_token');

  onAuthTwitchURLChanged = (url: string) => this.handleAnswer(() => this.readTwitchProfile(url));
  onAuthDiscordURLChanged = (url: string) => this.handleAnswer(() => this.readDiscordProfile(url));
  onAuthAppleURLChanged = (url: string) => this.handleAnswer(async () => readAppleProfile(url));

  protected async readTwitchProfile(url: string): Promise<ProviderProfile> {
    const identity = readTwitchIdentity(url);
    const { display_name: displayName } = await AppService.getTwitchUserInfo(identity.accessToken);
    return { ...identity, displayName };
  }

  protected async readDiscordProfile(url: string): Promise<ProviderProfile> {
    const accessToken = readAnswer(url, 'access_token');
    const { id, email } = await AppService.getDiscordUserInfo(accessToken);
    return { socialID: id, email: email ?? undefined, accessToken, authMethodCode: AUTH_METHOD.DISCORD };
  }

  private async handleAnswer(read: () => Promise<ProviderProfile>): Promise<true | undefined> {
    if (this.isHandlingURLCHanged) return undefined;
    this.isHandlingURLCHanged = true;
    // Twitch and Discord are asked first who it is, and that may take a while.
    await AppManager.whileBusy(async () => this.socialSignInOrSignUp(await read()));
    this.isHandlingURLCHanged = false;
    return true;
  }

  // ── The main server ──

  /** An identity without an account is led through a short sign-up first. */
  socialSignInOrSignUp = async (profile: ProviderProfile) => {
    const { socialID, accessToken, authMethodCode } = profile;
    try {
      await this.loginWith3rdParty(socialID, accessToken, authMethodCode);
    } catch (error) {
      const code = error instanceof ServerError ? error.errorCode : null;
      if (code === 'M2007') this.showDeleteAccountMessage();
      else if (code !== 'M2005') this.giveUp(error);
      else if (await this.signUp(profile)) {
        await this.loginWith3rdParty(socialID, accessToken, authMethodCode).catch(this.giveUp);
      }
    }
  };

  /** Completes with true once the member has an account, with false when the page was left without one. */
  private async signUp(profile: ProviderProfile): Promise<boolean> {
    // The provider's page may still be on its way out, and no other page opens meanwhile.
    await NavigationManager.whenSettled(NAV.AppStack);
    return new Promise((resolve) => {
      openPage(APP_STACK.SocialSignUp, { profile, resolve });
    });
  }

  private giveUp = (error: unknown) => {
    this.cancelSignup();
    AppManager.showError(error);
  };

  loginWith3rdParty = async (socialID: string, accessToken: string, authMethodCode: string) => {
    AppManager.showBusyCursor();
    try {
      const service = await loadMemberService();
      const { isActivated } = await service.loginWith3rdParty(socialID, accessToken, authMethodCode);
      await this.finish(isActivated, authMethodCode, authMethodCode === AUTH_METHOD.APPLE);
    } finally {
      AppManager.hideBusyCursor();
    }
  };
}

export function readTwitchIdentity(url: string): ProviderProfile {
  const accessToken = readAnswer(url, 'access_token');
  const { sub = '' } = readClaims(readAnswer(url, 'id_token'));
  return { socialID: sub, accessToken, authMethodCode: AUTH_METHOD.TWITCH };
}

function readAppleProfile(url: string): ProviderProfile {
  const accessToken = readAnswer(url, 'id_token');
  const { email } = readClaims(accessToken);
  return { socialID: readAnswer(url, 'sub'), accessToken, authMethodCode: AUTH_METHOD.APPLE, email };
}
