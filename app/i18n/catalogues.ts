import english from './en.json';

/** Key to text. */
export type Catalogue = Readonly<Record<string, string>>;
export type CatalogueName = 'en' | 'zh-Hant' | 'th' | 'vi' | 'fr' | 'ja' | 'ru' | 'pt-BR' | 'es-419' | 'de' | 'tr';

type Loader = () => Promise<{ default: unknown }>;

/** English stands in wherever another language lacks a text, so it is always there. */
export const ENGLISH: Catalogue = english;

export const TEXTS: Readonly<Partial<Record<CatalogueName, Loader>>> = {
  'zh-Hant': () => import('./zh-Hant.json'),
  th: () => import('./th.json'),
  vi: () => import('./vi.json'),
  fr: () => import('./fr.json'),
  ja: () => import('./ja.json'),
  ru: () => import('./ru.json'),
  'pt-BR': () => import('./pt-BR.json'),
  'es-419': () => import('./es-419.json'),
  de: () => import('./de.json'),
  tr: () => import('./tr.json'),
};

/** Names of the tiers and positions of every game. */
export const GAME_LABELS: Readonly<Partial<Record<CatalogueName, Loader>>> = {
  en: () => import('./games.en.json'),
};
