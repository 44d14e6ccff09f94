import { getConfig } from '../../core/config';
import { isGoodStatus, transfer } from '../../core/requests/transfer';
import { WebUrl } from '../../core/requests/WebUrl';

/** How Steam names an account: its 64-bit id follows. */
const IDENTITY = /^https:\/\/steamcommunity\.com\/openid\/id\/(\d{1,20})$/;

/** What Steam has to vouch for. Anything else in the address may have been added on the way. */
const SIGNED = ['claimed_id', 'identity', 'return_to', 'response_nonce'];

/** What the answer says, when the address is the one that Steam was told to return to; else null. */
function readSteamAnswer(address: string): URLSearchParams | null {
  const returnTo = new WebUrl.SteamOpenIDReturnTo().absoluteUri;
  try {
    const { origin, pathname, searchParams } = new URL(address);
    // Of a name that stands there twice, Steam would vouch for one value and the app read the other.
    const names = [...searchParams.keys()];
    if (new Set(names).size < names.length) return null;
    const isOurs = `${origin}${pathname}` === returnTo && searchParams.get('openid.return_to') === returnTo;
    return isOurs && searchParams.get('openid.mode') === 'id_res' ? searchParams : null;
  } catch {
    return null;
  }
}

/** Whether Steam's page has reached its end. Any other page can name an account in its address too. */
export const isSteamAnswer = (address: string): boolean => readSteamAnswer(address) !== null;

/**
 * The id of the Steam account, once Steam has confirmed that it gave this answer. It does so a single time: a forged or
 * repeated one fails.
 */
export async function confirmSteamAccount(address: string): Promise<string> {
  const answer = readSteamAnswer(address);
  const [, id] = IDENTITY.exec(answer?.get('openid.claimed_id') ?? '') ?? [];
  const signed = answer?.get('openid.signed')?.split(',') ?? [];
  if (!answer || !id || !SIGNED.every((name) => signed.includes(name))) throw new Error('no answer of Steam');
  answer.set('openid.mode', 'check_authentication');
  const { status, text } = await transfer(`${getConfig().providers.steam}/openid/login`, {
    method: 'post',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: answer.toString(),
    isWrite: true,
  });
  if (!isGoodStatus(status) || !/^is_valid:true\s*$/m.test(text)) throw new Error('Steam knows nothing of this answer');
  return toAccountId(id);
}

/** Games know an account by the lower half of its id. */
export const toAccountId = (id64: string): string => BigInt.asUintN(32, BigInt(id64)).toString();
