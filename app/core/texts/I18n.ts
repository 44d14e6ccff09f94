import dayjs from 'dayjs';
import { createAtom } from 'mobx';
import { type Catalogue, type CatalogueName, ENGLISH, GAME_LABELS, TEXTS } from '../../i18n/catalogues';
import { deviceLanguageTag } from '../../platform/deviceLocale';

/** The regions the member can choose among, in the order in which the language setting lists them. */
export const LOCALE_CODE = {
  EN_GLOBAL: 'en_GLOBAL',
  EN_US: 'en_US',
  EN_CA: 'en_CA',
  EN_UK: 'en_GB',
  EN_PH: 'en_PH',
  EN_IN: 'en_IN',
  EN_NZ: 'en_NZ',
  EN_AU: 'en_AU',
  EN_SG: 'en_SG',
  EN_HK: 'en_HK',
  EN_MY: 'en_MY',
  ZH_TW: 'zh_TW',
  ZH_HK: 'zh_HK',
  PT_BR: 'pt_BR',
  RU_RU: 'ru_RU',
  TH_TH: 'th_TH',
  DE_DE: 'de_DE',
  DE_AT: 'de_AT',
  ES_MX: 'es_MX',
  ES_CL: 'es_CL',
  ES_CO: 'es_CO',
  FR_FR: 'fr_FR',
  FR_CA: 'fr_CA',
  VI_VN: 'vi_VN',
  JA_JP: 'ja_JP',
  TR_TR: 'tr_TR',
} as const;

interface TagEntry {
  catalogue: CatalogueName;
  /** Where a device with this tag starts. */
  code: string;
}

const entry = (catalogue: CatalogueName, code: string): TagEntry => ({ catalogue, code });
const inTaiwan = entry('zh-Hant', LOCALE_CODE.ZH_TW);
const inHongKong = entry('zh-Hant', LOCALE_CODE.ZH_HK);

/** By full tag or by the language in front of its first "-". iOS writes "zh-Hant-TW", Android also "zh-TW_#Hant". */
const TAGS: Readonly<Record<string, TagEntry>> = {
  'zh-Hant-HK': inHongKong,
  'zh-HK_#Hant': inHongKong,
  ...Object.fromEntries(
    ['TW', 'US', 'CN', 'SG', 'MY', 'MO'].flatMap((region) => [
      [`zh-Hant-${region}`, inTaiwan],
      [`zh-${region}_#Hant`, inTaiwan],
    ]),
  ),
  'zh-Hant-JP': inTaiwan,
  'zh-Hant': inTaiwan,
  'zh-TW': inTaiwan,
  'zh-US': inTaiwan,
  'zh-HK': inTaiwan,
  'zh-MO': inTaiwan,
  'th-TH': entry('th', LOCALE_CODE.TH_TH),
  'vi-VN': entry('vi', LOCALE_CODE.VI_VN),
  en: entry('en', LOCALE_CODE.EN_GLOBAL),
  fr: entry('fr', LOCALE_CODE.FR_FR),
  ja: entry('ja', LOCALE_CODE.JA_JP),
  ru: entry('ru', LOCALE_CODE.RU_RU),
  pt: entry('pt-BR', LOCALE_CODE.PT_BR),
  es: entry('es-419', LOCALE_CODE.ES_MX),
  de: entry('de', LOCALE_CODE.DE_DE),
  tr: entry('tr', LOCALE_CODE.TR_TR),
};

/** What earlier versions stored in place of a locale code. */
const FORMER_CODES: Readonly<Record<string, string>> = {
  en: LOCALE_CODE.EN_GLOBAL,
  'zh-TW': LOCALE_CODE.ZH_TW,
  'pt-BR': LOCALE_CODE.PT_BR,
  ru: LOCALE_CODE.RU_RU,
  'th-TH': LOCALE_CODE.TH_TH,
  'de-DE': LOCALE_CODE.DE_DE,
  'es-LA': LOCALE_CODE.ES_MX,
  'vi-VN': LOCALE_CODE.VI_VN,
  fr: LOCALE_CODE.FR_FR,
  ja: LOCALE_CODE.JA_JP,
  tr: LOCALE_CODE.TR_TR,
};

/** What dayjs calls the language, and where its texts lie. English is built in. */
const DATE_LOCALES: Readonly<Record<string, [name: string, load: () => Promise<unknown>]>> = {
  zh: ['zh-tw', () => import('dayjs/locale/zh-tw')],
  pt: ['pt-br', () => import('dayjs/locale/pt-br')],
  th: ['th', () => import('dayjs/locale/th')],
  vi: ['vi', () => import('dayjs/locale/vi')],
  fr: ['fr', () => import('dayjs/locale/fr')],
  ja: ['ja', () => import('dayjs/locale/ja')],
  ru: ['ru', () => import('dayjs/locale/ru')],
  es: ['es', () => import('dayjs/locale/es')],
  de: ['de', () => import('dayjs/locale/de')],
  tr: ['tr', () => import('dayjs/locale/tr')],
};

const DATE_PICKER_LOCALES: Readonly<Record<string, string>> = { zh: 'zh_TW', th: 'th_TH', vi: 'vi_VN' };

const GAME_LABEL = /_(ranking|position)_/;

const findTag = (tag: string): TagEntry => TAGS[tag] ?? TAGS[tag.split('-')[0]] ?? TAGS.en;

/** Catalogues of one kind, each loaded at its first use. What is drawn meanwhile is drawn again when it arrives. */
class Catalogues {
  private readonly loaded: Partial<Record<CatalogueName, Catalogue>>;
  private readonly loading: Partial<Record<CatalogueName, Promise<void>>> = {};
  private readonly arrival = createAtom('catalogue arrived');

  constructor(
    private readonly loaders: typeof TEXTS,
    english?: Catalogue,
  ) {
    this.loaded = english ? { en: english } : {};
  }

  load(name: CatalogueName): Promise<void> {
    this.loading[name] ??= this.fetch(name);
    return this.loading[name];
  }

  private async fetch(name: CatalogueName) {
    if (this.loaded[name]) return;
    try {
      this.loaded[name] = ((await this.loaders[name]?.())?.default ?? {}) as Catalogue;
    } catch {
      this.loaded[name] = {}; // English stands in
    }
    this.arrival.reportChanged();
  }

  /** Undefined when neither this language nor English has the text, null while one of them is still under way. */
  find(key: string, name: CatalogueName): string | null | undefined {
    const own = this.loaded[name] ?? this.request(name);
    const english = this.loaded.en ?? this.request('en');
    const text = own?.[key] ?? english?.[key];
    return text === undefined && !(own && english) ? null : text;
  }

  private request(name: CatalogueName): undefined {
    this.arrival.reportObserved();
    void this.load(name);
  }
}

/** Every text that a member sees, and the region they chose. */
class TextLookup {
  private code = '';
  private tag: string | null = null;
  private readonly texts = new Catalogues(TEXTS, ENGLISH);
  private readonly gameLabels = new Catalogues(GAME_LABELS);

  /**
   * The text in the member's language, else in English, else `defaultValue`. `params` fill its named placeholders, such
   * as "%{team_name}".
   */
  t(key: string, params?: Readonly<Record<string, unknown>> | null, defaultValue?: string): string {
    const catalogues = GAME_LABEL.test(key) ? this.gameLabels : this.texts;
    const text = catalogues.find(key, findTag(this.locale).catalogue);
    if (text === null && catalogues === this.gameLabels) return '';
    if (text == null) return defaultValue ?? `[missing "${this.locale}.${key}" translation]`;
    return params ? text.replace(/%\{(\w+)\}/g, (_, name) => String(params[name] ?? '')) : text;
  }

  /** Loads the names of game tiers and positions, for code that can't wait for a second drawing. */
  async loadGameLabels(): Promise<void> {
    await Promise.all([this.gameLabels.load('en'), this.gameLabels.load(findTag(this.locale).catalogue)]);
  }

  /** The language tag whose texts are shown: the device's until a region is chosen. */
  get locale(): string {
    this.tag ??= deviceLanguageTag();
    return this.tag;
  }

  /** The region in which this device starts. */
  get deviceLocale(): string {
    return findTag(deviceLanguageTag()).code;
  }

  /** Yields the code that took effect; nothing when there was none to switch to. */
  async switchLanguage(wanted: string | null | undefined): Promise<string | undefined> {
    if (!wanted) return undefined;
    const code = FORMER_CODES[wanted] ?? wanted;
    const tag = code === LOCALE_CODE.EN_GLOBAL ? 'en' : code.replace('_', '-');
    const [dateLocale, loadDateLocale] = DATE_LOCALES[languageOf(code)] ?? ['en'];
    const dates = loadDateLocale?.().catch(() => {}); // Without its names, dates keep those they have.
    await Promise.all([this.texts.load(findTag(tag).catalogue), dates]);
    this.tag = tag;
    this.code = code;
    dayjs.locale(dateLocale);
    return code;
  }

  /** What the main server is told; empty until a region is chosen. */
  get apiLocale(): string {
    return this.code;
  }

  /** What stands in front of the paths of the main site's pages; empty until a region is chosen. */
  get webLocale(): string {
    return this.code && pagePrefix(this.code);
  }

  get datepickerLocale(): string {
    const language = languageOf(this.code);
    return DATE_PICKER_LOCALES[language] ?? (language in DATE_LOCALES ? language : 'en');
  }
}

const languageOf = (code: string) => code.split('_')[0];

/** What the main site's pages for a region have in front of their path: "/TW/zh" for "zh_TW", nothing for "en_US". */
export function pagePrefix(code: string): string {
  const [language, region] = code.split('_');
  return code === LOCALE_CODE.EN_US ? '' : `/${region}/${language}`;
}

export const I18n = new TextLookup();
