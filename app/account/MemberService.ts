import { tracker } from '../core/analytics/tracker';
import { startUpServices } from '../core/app/startUpServices';
import { ApiRequest } from '../core/requests/ApiRequest';
import { BaseService } from '../core/requests/BaseService';
import { pathSegment } from '../core/requests/pathSegment';
import { TokenApi } from '../core/requests/TokenApi';
import { BattlePassInfo, type BattlePassJSON } from '../core/stores/BattlePassInfo';
import { BoundGameId, type BoundGameIdJSON } from '../core/stores/BoundGameId';
import { GlobalStore } from '../core/stores/GlobalStore';
import type { ImageInfoJSON } from '../core/stores/ImageInfo';
import { type SignInReplyJSON, UserProfile } from '../core/stores/UserProfile';
import { LoginState, UserStore } from '../core/stores/UserStore';
import { appVersion, osName } from '../platform/device';

class MemberServiceClass extends BaseService {
  login = async (username: string, password: string) => {
    const request = new ApiRequest<SignInReplyJSON & { access_token: string }>('post', '/api/v2/account/login');
    request.addData({ username, password, src_device: osName(), version: appVersion() });
    const reply = await this.runRequest(request);
    const refresh = await this.runRequest(new TokenApi.GetRefreshToken(reply.access_token)).catch(() => null);
    UserStore.updateLoginState({
      accessToken: reply.access_token,
      refreshToken: refresh?.refresh.token ?? null,
      loginStatus: LoginState.LoggedIn,
      userProfile: UserProfile.fromJSON(reply),
    });
  };

  queryAccountSettings = async () => {
    const reply = await this.runRequest(
      new ApiRequest<Record<string, string>>('get', '/api/v2/member/account/setting', true),
    );
    UserStore.profile?.updateAccountSettings({
      gender: reply.gender,
      nickname: reply.nickname,
      countryCode: reply.country_code,
    });
  };

  loadMyInterestedGames = async () => {
    if (!UserStore.profile) return;
    const base = `/api/v2/member/${pathSegment(UserStore.profile.username ?? '')}`;
    const [games, covers] = await Promise.all([
      this.runRequest(new ApiRequest<{ game_list: BoundGameIdJSON[] }>('get', `${base}/game-list`)),
      this.runRequest(
        new ApiRequest<{ custom_picture: Record<string, ImageInfoJSON> }>('get', `${base}/game/custom-picture`),
      ),
    ]);
    UserStore.profile.updateInterestedGames(
      games.game_list.slice(0, 5).map((game) => BoundGameId.fromJSON(game, covers.custom_picture?.[game.game_code])),
    );
  };

  getBattlePassPersonalInfo = async () => {
    const reply = await this.runRequest(
      new ApiRequest<{ member_pass_info: BattlePassJSON }>('get', '/api/v2/member/pass/personal-info', true),
    );
    UserStore.profile?.updateBattlePass(BattlePassInfo.fromJSON(reply.member_pass_info));
  };

  validateResetPasswordToken = async (token: string) => {
    const request = new ApiRequest('post', '/api/v2/account/reset-password-token-validation');
    request.addData({ token });
    await this.runRequest(request);
  };

  updateAccountInfo = async (name: string, value: unknown) => {
    const request = new ApiRequest('post', '/api/member/account-info/modify', true);
    request.addData({ attribute_name: name, attribute_value: value });
    await this.runRequest(request);
  };

  logout = async () => {
    const services = startUpServices();
    await services.stopPush().catch(() => {});
    await services.unregisterChat().catch(() => {});
    await UserStore.reset();
    GlobalStore.clearWhileLogout();
    await tracker.destory();
  };
}

export const MemberService = new MemberServiceClass();
