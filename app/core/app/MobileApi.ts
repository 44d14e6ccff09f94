import { ApiRequest } from '../requests/ApiRequest';

class SetLocale extends ApiRequest {
  /** Without a code it names the region that is shown now. */
  constructor(code?: string) {
    super('post', '/api/mobile/locale', true);
    if (code) this.addData({ locale_code: code });
    else this.addLocaleCodeData();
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
