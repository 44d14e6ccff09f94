import { ApiRequest } from '../requests/ApiRequest';

class SetLocale extends ApiRequest {
  constructor() {
    super('post', '/api/mobile/locale', true);
    this.addLocaleCodeData();
  }
}

class SetFCMToken extends ApiRequest {
  constructor(platform: string, deviceId: string, token: string) {
    super('post', '/api/mobile/fcm/token', true);
    this.addData({ src_device: platform, device_id: deviceId, fcm_token: token });
  }
}

export interface OrvaneRegistration {
  /** The member's token for the translation server. */
  token?: string;
  error_code?: string;
  message?: string;
  user_name?: string;
}

class OrvaneCheck extends ApiRequest<OrvaneRegistration | null> {
  constructor(
    memberId: number,
    username: string,
    email: string,
    gender: string | null = null,
    birthday: string | null = null,
  ) {
    super('post', '/api/mobile/orvane/register-check', true);
    this.addData({ member_id: memberId, user_name: username, email, gender, birthday });
  }
}

/** What the server has to know about this device. */
export const MobileApi = { SetLocale, SetFCMToken, OrvaneCheck };
