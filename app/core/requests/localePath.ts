import { LOCALE_CODE, pagePrefix } from '../texts/I18n';

/** Regions that the main site has pages for, but that the app doesn't offer. */
const SITE_ONLY = ['es_ES', 'en_BD', 'en_KR', 'en_LK', 'en_MM', 'en_MN', 'en_ID'];

/** What the main site's pages have in front of their path, by locale code. */
export const NORVIK_LOCAL_PATH_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  [...Object.values(LOCALE_CODE), ...SITE_ONLY].map((code) => [code, pagePrefix(code)]),
);

export function localePath(code: string | null): string {
  return (code && NORVIK_LOCAL_PATH_MAP[code]) || '';
}
