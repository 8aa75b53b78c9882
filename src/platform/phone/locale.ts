import { getLocales } from 'expo-localization';

/** Language code of the device's first preferred locale, lower case, or null. */
export function deviceLanguageCode(): string | null {
  return getLocales()[0]?.languageCode?.toLowerCase() ?? null;
}
