import type { Call } from '../core/Call';
import type { Member } from '../core/members';
import { worldPart } from '../core/World';

export interface Mail {
  to: string;
  subject: string;
  text: string;
  link: string;
}

/** What the server would have sent, newest first; the local page shows it. */
export const mails = worldPart((): Mail[] => []);

/** Mailed links work until they are used or the account's address changes. */
export const mailedTokens = worldPart(() => new Map<string, { purpose: 'confirm' | 'reset'; email: string }>());

export function mailConfirmation(call: Call, { username, email }: Member) {
  const link = `${call.origin}/confirm-email?token=${newToken(call, 'confirm', email)}`;
  const text = `Welcome, ${username}! Open this link to confirm your e-mail address.`;
  mails(call.world).unshift({ to: email, subject: 'Confirm your e-mail address', text, link });
}

export function mailPasswordReset(call: Call, { username, email }: Member) {
  const link = `${call.origin}/reset-password?token=${newToken(call, 'reset', email)}`;
  const text = `Hello ${username}, open this link to choose a new password.`;
  mails(call.world).unshift({ to: email, subject: 'Reset your password', text, link });
}

function newToken(call: Call, purpose: 'confirm' | 'reset', email: string): string {
  const tokens = mailedTokens(call.world);
  const token = `${purpose}-${tokens.size + 1}`;
  tokens.set(token, { purpose, email });
  return token;
}
