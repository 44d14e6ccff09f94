import type { Member } from '../core/members';
import { members } from '../core/members';
import { type World, worldPart } from '../core/World';

export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** The path of the link in it: the server's address differs by who reads it. */
  path: string;
}

interface MailedToken {
  purpose: 'confirm' | 'reset';
  email: string;
}

/** What the server would have sent, newest first, and the links that still work. */
class PostOffice {
  readonly mails: Mail[] = [];
  private readonly tokens = new Map<string, MailedToken>();

  send(purpose: MailedToken['purpose'], { username, email }: Member) {
    const token = `${purpose}-${this.mails.length + 1}`;
    this.tokens.set(token, { purpose, email });
    const [path, subject, text] =
      purpose === 'confirm'
        ? ['confirm-email', 'Confirm your e-mail address', `Welcome, ${username}! This link confirms your address.`]
        : ['reset-password', 'Reset your password', `Hello ${username}, this link lets you choose a new password.`];
    this.mails.unshift({ to: email, subject, text, path: `/${path}?token=${token}` });
  }

  /** The mails as somebody reads them who reaches the server at that address. */
  readAt(origin: string) {
    return this.mails.map(({ path, ...mail }) => ({ ...mail, link: `${origin}${path}` }));
  }

  /** To which address the link was sent; null for an unknown or used one. */
  addressOf(purpose: MailedToken['purpose'], token: string): string | null {
    const sent = this.tokens.get(token);
    return sent?.purpose === purpose ? sent.email : null;
  }

  use(token: string) {
    this.tokens.delete(token);
  }
}

export const postOffice = worldPart((world: World) => {
  const office = new PostOffice();
  for (const member of members(world).list) if (!member.isActivated) office.send('confirm', member);
  return office;
});

/** What the link in a confirmation mail does; false when it leads nowhere. */
export function confirmEmail(world: World, token: string): boolean {
  const email = postOffice(world).addressOf('confirm', token);
  const member = email && members(world).byEmail(email);
  if (!member) return false;
  member.isActivated = true;
  return true;
}
