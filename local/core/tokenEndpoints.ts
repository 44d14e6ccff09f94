import type { TokenApi } from '../../app/core/requests/TokenApi';
import type { Answer, Endpoints } from './endpoints';
import { Refusal } from './Refusal';
import { issueToken, ownerOf, signedIn } from './tokens';

export const tokenEndpoints: Endpoints = {
  'POST /api/token001': (call): Answer<typeof TokenApi.GetRefreshToken> => ({
    refresh: { token: issueToken(call.world, 'refresh', signedIn(call).username) },
  }),

  'POST /api/token002': (call): Answer<typeof TokenApi.GetNewAccessToken> => {
    const owner = ownerOf(call.world, 'refresh', call.text('refresh_token'));
    const isTheirs = owner === ownerOf(call.world, 'access', call.optionalText('access_token') ?? '');
    if (call.services.refuseRenewal || !owner || !isTheirs) {
      throw new Refusal('M2004', 'the refresh token is not valid');
    }
    return { access: { token: issueToken(call.world, 'access', owner.username) } };
  },
};
