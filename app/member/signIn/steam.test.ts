import { useLocalServices } from '../../../local/testing';
import { MemberService } from '../MemberService';
import { toAccountId } from './steam';

const local = useLocalServices();

/** Where Steam's page leads when the first of its members is chosen. */
async function signInAtSteam(): Promise<string> {
  const page = await (await fetch(MemberService.getSteamAuthorizationUri())).text();
  const [, link = ''] = /class="choice" href="([^"]+)"/.exec(page) ?? [];
  return link.replaceAll('&amp;', '&');
}

it('takes the account that Steam confirms, a single time', async () => {
  const address = await signInAtSteam();
  expect(MemberService.isSteamAnswer(MemberService.getSteamAuthorizationUri())).toBe(false);
  expect(MemberService.isSteamAnswer(address)).toBe(true);
  expect(await MemberService.confirmSteamAccount(address)).toBe(toAccountId('76561197960280001'));
  await expect(MemberService.confirmSteamAccount(address)).rejects.toThrow();
});

const OTHER_ACCOUNT = 'openid.claimed_id=https%3A%2F%2Fsteamcommunity.com%2Fopenid%2Fid%2F76561197960280002';

it.each([
  ['another account', (address: string) => address.replaceAll('80001', '80002'), true],
  ['a second account beside the right one', (address: string) => address.replace('?', `?${OTHER_ACCOUNT}&`), false],
  ['a part that Steam has not signed', (address: string) => address.replace('%2Cclaimed_id', ''), true],
  ['another site', (address: string) => address.replace(local.url, 'https://evil.example'), false],
  ['another page', (address: string) => `${local.url}/news?next=${encodeURIComponent(address)}`, false],
  ['a sign-in that was cancelled', (address: string) => address.replace('id_res', 'cancel'), false],
])('binds nothing for %s', async (_, forge, isAnswer) => {
  const address = forge(await signInAtSteam());
  expect(MemberService.isSteamAnswer(address)).toBe(isAnswer);
  await expect(MemberService.confirmSteamAccount(address)).rejects.toThrow();
});

it.each([
  ['76561197960265728', '0'],
  ['76561198000000001', '39734273'],
])('account %s is known to games as %s', (id64, id) => expect(toAccountId(id64)).toBe(id));
