import { CLUB_CONTACT } from '../constants/socialConstants';

// The patterns run on every key press. None of them can split the same run of characters in more than one way, so each
// is decided in one pass, whatever is typed.

const WORDS = /^\w+(?:[.-]\w+)*$/;
const LAST_LABEL = /\.\w{2,3}$/;

/** Runs of letters joined by single "." or "-", an at sign, and the same again with a last label of two or three. */
export function isEmail(text: string): boolean {
  const at = text.indexOf('@');
  const domain = text.slice(at + 1);
  return at > 0 && WORDS.test(text.slice(0, at)) && WORDS.test(domain) && LAST_LABEL.test(domain);
}

const ADDRESS = /^(?:https?:\/\/)?([a-z\d.-]+)(?::\d+)?(?:\/[-a-z\d%_.~+]*)*(?:\?[;&a-z\d%_.~+=-]*)?(?:#[-a-z\d_]*)?$/i;
const LABEL = /^[a-z\d]+(?:-+[a-z\d]+)*$/i;
const NUMBERS = /^\d{1,3}(?:\.\d{1,3}){3}$/;

/** A web address, with or without its scheme. */
export function isWebAddress(text: string): boolean {
  const host = ADDRESS.exec(text)?.[1];
  if (!host) return false;
  if (NUMBERS.test(host)) return true;
  const labels = host.split('.');
  return (
    labels.length > 1 && /^[a-z]{2,}$/i.test(labels[labels.length - 1]) && labels.every((label) => LABEL.test(label))
  );
}

const PROFILE_PREFIXES = [
  'https://www.facebook.com/',
  'https://m.facebook.com/',
  'https://twitter.com/',
  'https://mobile.twitter.com/',
  'https://m.twitter.com/',
  'https://www.twitch.tv/',
  'https://m.twitch.tv/',
  'https://www.instagram.com/',
  'https://m.instagram.com/',
  'https://www.youtube.com/channel/',
  'https://m.youtube.com/channel/',
];

export const isProfileAddress = (text: string) => PROFILE_PREFIXES.some((prefix) => text.startsWith(prefix));

const CONTACT_FORMS: Readonly<Record<string, (text: string) => boolean>> = {
  [CLUB_CONTACT.DISCORD]: startsLike(/^https:\/\/discord\.gg\/\w/),
  [CLUB_CONTACT.EMAIL]: isEmail,
  [CLUB_CONTACT.FACEBOOK]: startsLike(/^https:\/\/(?:www\.|m\.)?facebook\.com\/\w/),
  [CLUB_CONTACT.INSTAGRAM]: startsLike(/^https:\/\/(?:www\.|m\.)?instagram\.com\/\w/),
  [CLUB_CONTACT.LINK]: startsLike(/^https:\/\/\w/),
  [CLUB_CONTACT.TWITTER]: startsLike(/^https:\/\/(?:mobile\.|m\.)?twitter\.com\/\w/),
  [CLUB_CONTACT.YOUTUBE]: startsLike(/^https:\/\/(?:(?:www\.|m\.)?youtube\.com|youtu\.be)\/\w/),
};

function startsLike(pattern: RegExp) {
  return (text: string) => pattern.test(text);
}

/** Whether the text is a contact of that kind. */
export const isClubContact = (text: string, kind: string | null) => CONTACT_FORMS[kind ?? '']?.(text) ?? false;
