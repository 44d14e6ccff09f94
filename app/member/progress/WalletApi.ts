import { ApiRequest } from '../../core/requests/ApiRequest';

interface Balance {
  balance: number;
}

class QueryVeroZuzs extends ApiRequest<{ member_verozuz: Balance }> {
  constructor() {
    super('get', '/api/member-wallet/verozuz/balance', true);
  }
}

class QueryVediDados extends ApiRequest<{ member_vedidado: Balance }> {
  constructor() {
    super('get', '/api/member-wallet/vedidado/balance', true);
  }
}

export const WalletApi = { QueryVeroZuzs, QueryVediDados };
