import { asText, attempt } from '../utils/kinds';
import { Country, type CountryJSON } from './Country';
import { Language, type LanguageJSON } from './Language';

type LocaleFields = Pick<Locale, 'ID' | 'code' | 'countryName' | 'languageName' | 'country' | 'language'>;
type StoredLocale = ReturnType<Locale['serialize']>;

export interface LocaleJSON {
  locale_id: number;
  locale_code: string;
  localed_country_name: string;
  localed_language_name: string;
  country?: CountryJSON | null;
  language?: LanguageJSON | null;
}

/** A region with its language, as the server knows it. */
export class Locale {
  readonly ID: number;
  /** One of `LOCALE_CODE`. */
  readonly code: string;
  readonly countryName: string;
  readonly languageName: string;
  readonly country: Country | null;
  readonly language: Language | null;

  constructor({ ID, code, countryName, languageName, country, language }: LocaleFields) {
    this.ID = ID;
    this.code = asText(code);
    this.countryName = countryName;
    this.languageName = languageName;
    this.country = country;
    this.language = language;
  }

  serialize() {
    return {
      ...this,
      country: this.country?.serialize() ?? null,
      language: this.language?.serialize() ?? null,
    };
  }

  static deserialize(stored: StoredLocale): Locale {
    return new Locale({
      ...stored,
      country: attempt(Country.deserialize, stored.country)?.value ?? null,
      language: attempt(Language.deserialize, stored.language)?.value ?? null,
    });
  }

  static fromJSON(json: LocaleJSON): Locale {
    return new Locale({
      ID: json.locale_id,
      code: json.locale_code,
      countryName: json.localed_country_name,
      languageName: json.localed_language_name,
      country: attempt(Country.fromJSON, json.country)?.value ?? null,
      language: attempt(Language.fromJSON, json.language)?.value ?? null,
    });
  }
}
