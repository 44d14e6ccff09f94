export interface AccountSettingsJSON {
  birthday?: string;
  can_modify_birthday?: boolean;
  is_birthday_show?: boolean;
  country_code?: string;
  can_modify_country_code?: boolean;
  currency_code?: string;
  can_modify_currency_code?: boolean;
  gender?: string;
  can_modify_gender?: boolean;
  is_gender_show?: boolean;
  email?: string;
  contact_email?: string;
  language_list?: readonly string[];
  nickname?: string;
  nickname_modify_times?: number;
  region_code?: string;
  third_party_login_type?: string;
  username?: string;
  orvane_language_code?: string;
}

/** The settings of the signed-in member's account. */
export class AccountSettings {
  /** YYYYMMDD, empty when not set. */
  readonly birthday?: string;
  readonly birthdayEditable?: boolean;
  readonly isBirthdayShow?: boolean;
  readonly countryCode?: string;
  readonly countryCodeEditable?: boolean;
  readonly currencyCode?: string;
  readonly currencyCodeEditable?: boolean;
  /** "male", "female", or empty when not set. */
  readonly gender?: string;
  readonly genderEditable?: boolean;
  readonly isGenderShow?: boolean;
  /** The address of the sign-in. */
  readonly email?: string;
  readonly contactEmail?: string;
  readonly languages?: readonly string[];
  readonly nickname?: string;
  /** How many changes of the nickname are left. */
  readonly nicknameModifyTimes?: number;
  readonly regionCode?: string;
  /** "self" for an account with a password, else the provider. */
  readonly thirdPartyLoginType?: string;
  readonly username?: string;
  readonly orvaneLanguageCode?: string;

  constructor(fields: Partial<AccountSettings>) {
    Object.assign(this, fields);
  }

  static fromJSON(json: AccountSettingsJSON): AccountSettings {
    return new AccountSettings({
      birthday: json.birthday,
      birthdayEditable: json.can_modify_birthday,
      isBirthdayShow: json.is_birthday_show,
      countryCode: json.country_code,
      countryCodeEditable: json.can_modify_country_code,
      currencyCode: json.currency_code,
      currencyCodeEditable: json.can_modify_currency_code,
      gender: json.gender,
      genderEditable: json.can_modify_gender,
      isGenderShow: json.is_gender_show,
      email: json.email,
      contactEmail: json.contact_email,
      languages: json.language_list,
      nickname: json.nickname,
      nicknameModifyTimes: json.nickname_modify_times,
      regionCode: json.region_code,
      thirdPartyLoginType: json.third_party_login_type,
      username: json.username,
      orvaneLanguageCode: json.orvane_language_code,
    });
  }
}
