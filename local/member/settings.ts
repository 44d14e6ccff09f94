import type { QueryAccountSettings } from '../../app/member/settings/settingsApi';
import { postOffice } from '../account/mails';
import { newEmail, newPassword } from '../account/signIn';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import type { Member } from '../core/members';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { isRecord } from '../core/received';
import { signedIn } from '../core/tokens';
import { storePicture } from '../images/uploads';
import { type Profile, profileOf } from './profiles';

/** The changes of the account settings by their `modify_type`. */
const changes: Record<string, (call: Call, member: Member, profile: Profile) => void> = {
  nickname: (call, member, profile) => {
    const nickname = call.text('nickname').trim();
    if (!nickname) throw new Refusal(UNUSABLE_REQUEST, 'a nickname has to be given');
    if (profile.nicknameChangesLeft < 1) throw new Refusal('M1013', 'no change of the nickname is left');
    member.nickname = nickname;
    profile.nicknameChangesLeft -= 1;
  },
  password: (call, member) => {
    if (member.password !== call.text('the_former_ps')) throw new Refusal('M2009', 'password error');
    member.password = newPassword(call, 'the_ps', 'the_ps_check');
  },
  birthday: (call, member) => {
    const birthday = call.text('birthday');
    if (!/^\d{8}$/.test(birthday)) throw new Refusal(UNUSABLE_REQUEST, '"birthday" has to be like 20011231');
    member.birthday = birthday;
  },
  gender: (call, member) => {
    member.gender = call.text('gender') as Member['gender'];
  },
  country_code: (call, member, profile) => {
    member.country = call.text('country_code');
    profile.regionCode = call.text('region_code');
  },
  email: (call, member) => {
    const email = newEmail(call);
    member.email = email;
    if (!member.isActivated) postOffice(call.world).send('confirm', member);
  },
  orvane_setting: (call, _, profile) => {
    profile.translationLanguage = call.text('orvane_language_code');
  },
  is_birthday_show: (call, _, profile) => {
    profile.isBirthdayShown = call.flag('is_birthday_show');
  },
  is_gender_show: (call, _, profile) => {
    profile.isGenderShown = call.flag('is_gender_show');
  },
  language_list: (call, member) => {
    member.languages = call.list('language_list');
  },
  currency_code: (call, _, profile) => {
    profile.currencyCode = call.text('currency_code');
  },
};

/** Single attributes, as the translation service and older settings change them. */
const ATTRIBUTES: Record<string, (member: Member, profile: Profile, value: string) => void> = {
  country_id: () => {},
  prefer_locale_code: () => {},
  country_code: (member, _, value) => Object.assign(member, { country: value }),
  day_of_birth: (member, _, value) => Object.assign(member, { birthday: value }),
  gender: (member, _, value) => Object.assign(member, { gender: value }),
  email: (member, _, value) => Object.assign(member, { email: value }),
  orvane_language_code: (_, profile, value) => Object.assign(profile, { translationLanguage: value }),
  prefer_currency_code: (_, profile, value) => Object.assign(profile, { currencyCode: value }),
};

export const settingsEndpoints: Endpoints = {
  'GET /api/v2/member/account/setting': (call): Answer<typeof QueryAccountSettings> => {
    const member = signedIn(call);
    const profile = profileOf(call.world, member);
    return {
      username: member.username,
      nickname: member.nickname,
      nickname_modify_times: profile.nicknameChangesLeft,
      email: member.email,
      contact_email: profile.contactEmail,
      birthday: member.birthday,
      can_modify_birthday: true,
      is_birthday_show: profile.isBirthdayShown,
      gender: member.gender,
      can_modify_gender: true,
      is_gender_show: profile.isGenderShown,
      country_code: member.country,
      can_modify_country_code: true,
      region_code: profile.regionCode,
      currency_code: profile.currencyCode,
      can_modify_currency_code: true,
      language_list: member.languages,
      third_party_login_type: member.auth,
      orvane_language_code: profile.translationLanguage,
    };
  },

  'POST /api/v2/member/account/setting': (call) => {
    const member = signedIn(call);
    const change = changes[call.text('modify_type')];
    if (!change)
      throw new Refusal(UNUSABLE_REQUEST, `"modify_type" has to be one of ${Object.keys(changes).join(', ')}`);
    change(call, member, profileOf(call.world, member));
  },

  'POST /api/member/account-info/modify': (call) => {
    const member = signedIn(call);
    const change = ATTRIBUTES[call.text('attribute_name')];
    if (!change) throw new Refusal(UNUSABLE_REQUEST, 'there is no such attribute');
    change(member, profileOf(call.world, member), call.id('attribute_value'));
  },

  'POST /api/v2/member/setting/general': (call) => {
    const member = signedIn(call);
    const mine = profileOf(call.world, member);
    const profile = call.has('profile') ? call.record('profile') : {};
    const about = call.has('about') ? call.record('about') : {};
    const [image] = call.files('image');
    if (profile.member_avatar_action === 'delete') member.avatar = null;
    if (profile.member_avatar_action === 'update') {
      if (!image) throw new Refusal(UNUSABLE_REQUEST, '"image" has to be a file');
      member.avatar = storePicture(call.world, image);
    }
    if (Array.isArray(profile.social_media_list))
      mine.links = profile.social_media_list.filter(isRecord) as Profile['links'];
    if (about.personal_goal !== undefined) mine.goal = about.personal_goal as Profile['goal'];
    if (Array.isArray(about.member_role_list)) mine.roles = about.member_role_list;
    if (typeof about.about_me === 'string') mine.aboutMe = about.about_me;
  },

  'POST /api/v2/member/trait-list': (call) => {
    const mine = profileOf(call.world, signedIn(call));
    call.text('locale_code');
    const known = new Map(mine.traits.map((trait) => [trait.text, trait]));
    mine.traits = call.list('trait_list').map((text) => known.get(text) ?? { text, likes: new Set() });
  },
};
