import type { Context, Hono } from 'hono';
import { checksum } from '../core/pictures';
import { isRecord, type Received } from '../core/received';

/** The names in an answer that Steam vouches for, in the order in which they are signed. */
const SIGNED = 'signed,op_endpoint,claimed_id,identity,return_to,response_nonce,assoc_handle';

const PREFIX = 'openid.';

/** Stands in for the secret that only Steam has. */
const signatureOf = (answer: Readonly<Record<string, unknown>>) =>
  String(checksum(`steam ${SIGNED.split(',').map((name) => answer[PREFIX + name])}`));

const confirmed = new Set<unknown>();
let answers = 0;

/** What Steam's page sends back for an account. */
export function steamAnswer(id: string, request: Readonly<Record<string, string>>): Record<string, string> {
  const identity = `https://steamcommunity.com/openid/id/${id}`;
  answers += 1;
  const answer = {
    'openid.ns': 'http://specs.openid.net/auth/2.0',
    'openid.mode': 'id_res',
    'openid.op_endpoint': 'https://steamcommunity.com/openid/login',
    'openid.claimed_id': identity,
    'openid.identity': identity,
    'openid.return_to': request['openid.return_to'] ?? '',
    'openid.response_nonce': `${new Date().toISOString()}${answers}`,
    'openid.assoc_handle': '1234567890',
    'openid.signed': SIGNED,
  };
  return { ...answer, 'openid.sig': signatureOf(answer) };
}

/** Steam confirms each of its answers once. */
export function addSteamCheck(app: Hono, receivedBy: (context: Context) => Received) {
  app.post('/providers/steam/openid/login', (context) => {
    const { body } = receivedBy(context);
    const answer = isRecord(body) ? body : {};
    const nonce = answer['openid.response_nonce'];
    const isValid =
      answer['openid.mode'] === 'check_authentication' &&
      answer['openid.sig'] === signatureOf(answer) &&
      !confirmed.has(nonce);
    confirmed.add(nonce);
    return context.text(`ns:http://specs.openid.net/auth/2.0\nis_valid:${isValid}\n`);
  });
}
