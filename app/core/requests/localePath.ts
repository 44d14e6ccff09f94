const LOCALES_WITH_PAGES = [
  ...['en_GLOBAL', 'en_US', 'en_CA', 'en_GB', 'en_PH', 'en_IN', 'en_NZ', 'en_AU', 'en_SG', 'en_HK', 'en_MY'],
  ...['zh_TW', 'zh_HK', 'pt_BR', 'ru_RU', 'th_TH', 'de_DE', 'de_AT', 'es_MX', 'es_CL', 'es_CO', 'fr_FR', 'fr_CA'],
  ...['vi_VN', 'ja_JP', 'tr_TR', 'es_ES', 'en_BD', 'en_KR', 'en_LK', 'en_MM', 'en_MN', 'en_ID'],
];

/** What the main site's pages have in front of their path, by locale code: "/TW/zh", but nothing for "en_US". */
export const NORVIK_LOCAL_PATH_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  LOCALES_WITH_PAGES.map((code) => {
    const [language, region] = code.split('_');
    return [code, code === 'en_US' ? '' : `/${region}/${language}`];
  }),
);

export function localePath(code: string | null): string {
  return (code && NORVIK_LOCAL_PATH_MAP[code]) || '';
}
