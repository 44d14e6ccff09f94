import { ApiRequest } from './ApiRequest';

class GetRefreshToken extends ApiRequest<{ refresh: { token: string } }> {
  constructor(accessToken: string) {
    super('post', '/api/token001');
    this.addHeader('Authorization', `Bearer ${accessToken}`);
  }
}

class GetNewAccessToken extends ApiRequest<{ access?: { token?: string } } | null> {
  constructor(accessToken: string | null, refreshToken: string) {
    super('post', '/api/token002', false, false, true);
    this.addData({ access_token: accessToken, refresh_token: refreshToken });
  }
}

export const TokenApi = { GetRefreshToken, GetNewAccessToken };
