/** The language the browser prefers. Asking expo-localization takes a tenth of a second: it formats numbers to learn how. */
export function deviceLanguageTag(): string {
  return globalThis.navigator?.language || 'en';
}

export function timeZones(): readonly string[] {
  return require('./timeZoneNames.json');
}

void ({ deviceLanguageTag, timeZones } satisfies typeof import('./deviceLocale'));
