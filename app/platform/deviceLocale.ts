import { getLocales } from 'expo-localization';

/** The language the device prefers, such as "en-US" or "zh-Hant-TW". */
export function deviceLanguageTag(): string {
  return getLocales()[0]?.languageTag ?? 'en';
}

/** Names of all time zones. The phones' JavaScript engine can't list them, so the list comes with the app. */
export function timeZones(): readonly string[] {
  return require('./timeZoneNames.json');
}
