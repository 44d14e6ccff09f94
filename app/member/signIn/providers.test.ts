import { useLocalServices } from '../../../local/testing';
import { AppService } from '../../core/app/AppService';
import { getConfig } from '../../core/config';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../MemberService';
import { isSignInAnswer, readAnswer, readClaims } from './providerPages';
import { SocialAuth } from './SocialAuth';

const local = useLocalServices();

beforeEach(async () => {
  await AppService.getRemoteConfig();
});

/** Does what a member does on a provider's page, and gives the address at which the web view would stop. */
async function choose(person: string, page: string): Promise<string> {
  const html = await (await fetch(page)).text();
  const link = [...html.matchAll(/href="([^"]+)">([^<]+)/g)].find(([, , text]) => text?.startsWith(person));
  const address = link?.[1]?.replaceAll('&amp;', '&') ?? '';
  return address.includes('#') ? address : (await fetch(address)).url;
}

it('leads through the pages of Twitch, Discord and Apple to a proved identity', async () => {
  const twitch = await choose('Tom on air', MemberService.getTwitchAuthorizationUri());
  expect(isSignInAnswer(twitch, 'id_token')).toBe(true);
  const twitchToken = readAnswer(twitch, 'access_token');
  const { sub = '' } = readClaims(readAnswer(twitch, 'id_token'));
  expect(await AppService.getTwitchUserInfo(twitchToken)).toMatchObject({ display_name: 'Tom on air' });
  expect(await MemberService.loginWith3rdParty(sub, twitchToken, 'Twitch')).toMatchObject({ isActivated: true });

  const discord = await choose('新しい人', MemberService.getDiscordAuthorizationUri());
  expect(isSignInAnswer(discord, 'access_token')).toBe(true);
  const user = await AppService.getDiscordUserInfo(readAnswer(discord, 'access_token'));
  expect(user).toMatchObject({ id: '80002', email: 'atarashii@example.com' });

  const apple = await choose('Nova Newbie', MemberService.getAppleAuthorizationUri());
  expect(isSignInAnswer(apple, 'id_token')).toBe(true);
  expect(readAnswer(apple, 'sub')).toBe('80001');
  expect(readClaims(readAnswer(apple, 'id_token')).email).toBe('nova.newbie@example.com');

  const cancelled = await choose('Cancel', MemberService.getTwitchAuthorizationUri());
  expect(isSignInAnswer(cancelled, 'id_token')).toBe(false);
});

it.each([
  ['Twitch', 'id_token', MemberService.getTwitchAuthorizationUri],
  ['Discord', 'access_token', MemberService.getDiscordAuthorizationUri],
  ['Apple', 'id_token', MemberService.getAppleAuthorizationUri],
])('takes an answer of %s that was asked for here, and no other', async (_, token, getPage) => {
  const address = await choose('Tom on air', getPage());
  expect(readAnswer(address, token)).toBeTruthy();
  // What a stranger got at home, and leads the member's window to.
  const strange = await choose('Tom on air', getPage().replace(/(nonce|state)=[^&]+/g, '$1=theirs'));
  expect(isSignInAnswer(strange, token as 'id_token')).toBe(true);
  expect(() => readAnswer(strange, token)).toThrow('belongs to a stranger');
});

it.each([
  ['https://evil.example/auth?a=1&id_token=x&', false],
  ['https://server.example.evil.example/?a=1&id_token=x&', false],
  ['https://server.example@evil.example/?a=1&id_token=x&', false],
  ['http://server.example/?a=1&id_token=x&', false],
  ['https://server.example:8443/?a=1&id_token=x&', false],
  ['https://server.example/auth/twitch?a=1&id_token=x&', true],
  ['https://pages.example/auth/twitch?a=1&id_token=x&', true],
  ['https://server.example/auth/twitch?a=1', false],
  ['about:blank?a=1&id_token=x&', false],
  ['no address&id_token=x&', false],
])('%s ends a sign-in: %s', (address, expected) => {
  const config = getConfig();
  const { server, signInOrigins } = config;
  Object.assign(config, { server: { ADDR: 'https://server.example' }, signInOrigins: ['https://pages.example'] });
  expect(isSignInAnswer(address, 'id_token')).toBe(expected);
  Object.assign(config, { server, signInOrigins });
});

it('reads claims that are no plain letters', () => {
  const payload = Buffer.from(JSON.stringify({ sub: '7?>~', email: 'zoë@例え.jp' })).toString('base64url');
  expect(readClaims(`e30.${payload}.x`)).toEqual({ sub: '7?>~', email: 'zoë@例え.jp' });
  expect(() => readAnswer('https://a.b/?x=1&id_token=cut', 'id_token')).toThrow('lacks');
});

describe('the addresses of the pages', () => {
  const server = () => local.url;
  /** Without what is another value each time. */
  const queryOf = (page: string) => page.split('?')[1]?.replace(/[0-9a-f]{32}/, '');

  it.each(['en_US', 'zh_TW'] as const)('name the way back, in %s', async (locale) => {
    await I18n.switchLanguage(locale);
    const path = locale === 'en_US' ? '' : '/TW/zh';
    const state = (record: object) => encodeURIComponent(JSON.stringify({ ...record }));
    const back = { web_state: {}, api_redirect_uri: server() };

    expect(queryOf(SocialAuth.authenicateWithTwitch())).toBe(
      `client_id=local-twitch&redirect_uri=${server()}/api/third-party/twitch/redirect&response_type=code` +
        `&scope=openid+user:read:email&state=${state({ locale: path, ...back })}&nonce=`,
    );
    expect(queryOf(SocialAuth.authenicateWithAppleOthers())).toBe(
      `state=${state({ locale: '/TW/zh', src_type: 'app', ...back })}&client_id=local-apple` +
        `&redirect_uri=${server()}/api/third-party/apple/redirect&response_type=code%20id_token` +
        '&scope=email&response_mode=form_post&nonce=',
    );
    expect(queryOf(SocialAuth.authenicateWithDiscord())).toBe(
      'response_type=token&client_id=local-discord&scope=identify%20email%20connections&state=mobilelogin-' +
        `&redirect_uri=${server()}/auth/discord&prompt=none`,
    );
    expect(SocialAuth.authenicateWithSteam()).toContain(
      `&openid.return_to=${server()}${path}/auth/steam&openid.realm=${server()}&`,
    );
  });

  it('are not made without the client id, and the reason can be shown', async () => {
    await I18n.switchLanguage('en_US');
    GlobalStore.discordClientID = null;
    expect(() => SocialAuth.authenicateWithDiscord()).toThrow('Signing in with Discord is not set up');
  });
});
