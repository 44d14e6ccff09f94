import { useLocalServices } from '../../../local/testing';
import { UserStore } from '../../core/stores/UserStore';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../MemberService';

const local = useLocalServices();
const SETTING = '/api/v2/member/account/setting';
const CARD = '/api/v2/member/setting/general';

beforeEach(() => {
  local.signIn('newcomer');
});

const sent = (path: string) =>
  local
    .calls(path)
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => body);

it('brings the profile up to date with the settings, and only that of the member who asked', async () => {
  const profile = UserStore.profile;
  await MemberService.updateCountry('NZ');
  const settings = await MemberService.queryAccountSettings();
  expect(settings).toMatchObject({ countryCode: 'NZ', regionCode: 'All', thirdPartyLoginType: 'self' });
  expect(profile).toMatchObject({ countryCode: 'NZ', nickname: settings.nickname, gender: settings.gender });

  const asked = MemberService.queryAccountSettings();
  const next = local.signIn('gustav');
  await expect(asked).rejects.toThrow('signed out');
  expect([UserStore.profile, next.countryCode]).toEqual([next, undefined]);
});

it.each([
  [{ modify_type: 'nickname', nickname: 'Kes' }, () => MemberService.updateNickname('Kes')],
  [
    { modify_type: 'password', the_former_ps: 'Vantora123', the_ps: 'Another456', the_ps_check: 'Another456' },
    () => MemberService.changePassword('Vantora123', 'Another456'),
  ],
  [{ modify_type: 'gender', gender: 'male' }, () => MemberService.updateGender('male')],
  [
    { modify_type: 'country_code', country_code: 'AT', region_code: 'Tyrol' },
    () => MemberService.updateCountry('AT', 'Tyrol'),
  ],
  [{ modify_type: 'birthday', birthday: '20001231' }, () => MemberService.updateBirthday('20001231')],
  [{ modify_type: 'email', email: 'new@example.com' }, () => MemberService.updateEmail('new@example.com')],
  [
    { modify_type: 'orvane_setting', orvane_language_code: 'fr_FR' },
    () => MemberService.updateOrvaneLanguageCode('fr_FR'),
  ],
])('changes one setting with %j', async (body, change) => {
  await change();
  expect(sent(SETTING)).toEqual([body]);
});

it('sends no change that lacks its data', async () => {
  await expect(MemberService.updateAccountSetting('password', { the_former_ps: 'a', the_ps: 'b' })).rejects.toThrow(
    'the_former_ps,the_ps,the_ps_check',
  );
  await expect(MemberService.updateAccountSetting('profile.social_media_list', {})).rejects.toThrow('invalid modify');
  expect(sent(SETTING)).toEqual([]);
});

it('changes the picture, the links and the texts of the card', async () => {
  await MemberService.updateAvatar('data:text/plain,a picture');
  expect(local.calls(CARD)[0]?.files).toEqual({ image: [expect.objectContaining({ name: 'image', size: 9 })] });
  await MemberService.deleteAvatar();
  await MemberService.updateSocialMediaList([{ platformCode: 'twitch', link: 'https://twitch.tv/kes' }]);
  await MemberService.updateSocialMediaList();
  await MemberService.updatePersonalGoal('leisure');
  await MemberService.updateRoleList(['coach']);
  await MemberService.updateAboutMe('Hello');
  expect(sent(CARD)).toEqual([
    { profile: { member_avatar_action: 'update' } },
    { profile: { member_avatar_action: 'delete' } },
    { profile: { social_media_list: [{ platform_code: 'twitch', link_url: 'https://twitch.tv/kes' }] } },
    { profile: { social_media_list: [] } },
    { about: { personal_goal: 'leisure' } },
    { about: { member_role_list: ['coach'] } },
    { about: { about_me: 'Hello' } },
  ]);
});

it('sends traits in the language of the app, and likes those of others', async () => {
  await I18n.switchLanguage('de_DE');
  await MemberService.updateTraits(['calm']);
  const [call] = local.calls('/api/v2/member/trait-list');
  expect([call?.query, call?.body]).toEqual([{ _locale: 'de_DE' }, { trait_list: ['calm'], locale_code: 'de_DE' }]);
  await MemberService.likeTrait('gustav', 'calm', true).catch(() => {});
  expect(sent('/api/v2/member/trait/like')).toEqual([{ username: 'gustav', text: 'calm', is_like: true }]);
});
