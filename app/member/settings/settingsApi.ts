import { ApiRequest } from '../../core/requests/ApiRequest';
import type { DataMap } from '../../core/requests/HttpRequest';
import { ContentType, MultipartRequest } from '../../core/requests/MultipartRequest';
import { I18n } from '../../core/texts/I18n';
import type { AccountSettingsJSON } from './AccountSettings';

export class QueryAccountSettings extends ApiRequest<AccountSettingsJSON> {
  constructor() {
    super('get', '/api/v2/member/account/setting', true);
  }
}

const MODIFY_KEY = {
  NICKNAME: 'nickname',
  EMAIL: 'email',
  CURRENCY_CODE: 'currency_code',
  COUNTRY_CODE: 'country_code',
  REGION_CODE: 'region_code',
  LANGUAGES: 'language_list',
  IS_GENNDER_SHOW: 'is_gender_show',
  GENDER: 'gender',
  IS_BIRTHDAY_SHOW: 'is_birthday_show',
  BIRTHDAY: 'birthday',
  CURRENNT_PASSWORD: 'the_former_ps',
  NEW_PASSWORD: 'the_ps',
  CONFIRM_NEW_PASSWORD: 'the_ps_check',
  ORVANE_LANGUAGE_CODE: 'orvane_language_code',
} as const;

/** Changes one setting of the account. */
export class UpdateAccountSetting extends ApiRequest {
  static readonly MODIFY_KEY = MODIFY_KEY;

  static readonly MODIFY_TYPE = {
    NICKNAME: 'nickname',
    PASSWORD: 'password',
    BIRTHDAY: 'birthday',
    IS_BIRTHDAY_SHOW: 'is_birthday_show',
    GENDER: 'gender',
    IS_GENNDER_SHOW: 'is_gender_show',
    LANGUAGES: 'language_list',
    COUNTRY_CODE: 'country_code',
    CURRENCY_CODE: 'currency_code',
    EMAIL: 'email',
    ORVANE_SETTING: 'orvane_setting',
  } as const;

  /** The keys that the data of each type needs. */
  static readonly REQUIRED_KEYS: ReadonlyMap<string, readonly string[]> = new Map([
    ['nickname', [MODIFY_KEY.NICKNAME]],
    ['password', [MODIFY_KEY.CURRENNT_PASSWORD, MODIFY_KEY.NEW_PASSWORD, MODIFY_KEY.CONFIRM_NEW_PASSWORD]],
    ['birthday', [MODIFY_KEY.BIRTHDAY]],
    ['is_birthday_show', [MODIFY_KEY.IS_BIRTHDAY_SHOW]],
    ['gender', [MODIFY_KEY.GENDER]],
    ['is_gender_show', [MODIFY_KEY.IS_GENNDER_SHOW]],
    ['language_list', [MODIFY_KEY.LANGUAGES]],
    ['country_code', [MODIFY_KEY.COUNTRY_CODE, MODIFY_KEY.REGION_CODE]],
    ['currency_code', [MODIFY_KEY.CURRENCY_CODE]],
    ['email', [MODIFY_KEY.EMAIL]],
    ['orvane_setting', [MODIFY_KEY.ORVANE_LANGUAGE_CODE]],
  ]);

  constructor(type: string, data: DataMap) {
    super('post', '/api/v2/member/account/setting', true);
    this.addData({ modify_type: type, ...data });
  }
}

/** Changes the player card: each key of `changes` names a section and a member in it. */
export class UpdateMemberSettings extends MultipartRequest {
  static readonly MODIFY_TYPE = {
    PROFILE_AVATAR_ACTION: 'profile.member_avatar_action',
    PROFILE_SOCIAL_MEDIA_LIST: 'profile.social_media_list',
    ABOUT_PERSONAL_GOAL: 'about.personal_goal',
    ABOUT_MEMBER_ROLE_LIST: 'about.member_role_list',
    ABOUT_ABOUT_ME: 'about.about_me',
  } as const;

  constructor(changes: DataMap, imagePath?: string | null) {
    super('post', '/api/v2/member/setting/general', true);
    const sections: Record<string, DataMap> = {};
    for (const [key, value] of Object.entries(changes)) {
      const [section = '', member = ''] = key.split('.');
      sections[section] = { ...sections[section], [member]: value };
    }
    this.addPart('req', ContentType.Json, JSON.stringify(sections));
    if (imagePath) this.addPart('image', ContentType.File, imagePath, 'image');
  }
}

export class UpdateTraitList extends ApiRequest {
  constructor(traits: readonly string[]) {
    super('post', '/api/v2/member/trait-list', true, true);
    this.addData({ trait_list: traits, locale_code: I18n.apiLocale });
  }
}

export class LikeTrait extends ApiRequest {
  constructor(username: string, text: string, isLike: boolean) {
    super('post', '/api/v2/member/trait/like', true);
    this.addData({ username, text, is_like: isLike });
  }
}
