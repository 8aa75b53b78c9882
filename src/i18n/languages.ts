export interface LanguageDefinition {
  code: string;
  label: string;
  flag: string;
  isRTL?: true;
  speechLocale: string;
}

const offered = [
  { code: 'fr', label: 'Français', flag: '🇫🇷', speechLocale: 'fr-FR' },
  { code: 'en', label: 'English', flag: '🇬🇧', speechLocale: 'en-US' },
  { code: 'es', label: 'Español', flag: '🇪🇸', speechLocale: 'es-ES' },
  { code: 'ru', label: 'Русский', flag: '🇷🇺', speechLocale: 'ru-RU' },
  { code: 'he', label: 'עברית', flag: '🇮🇱', isRTL: true, speechLocale: 'he-IL' },
  { code: 'ar', label: 'العربية', flag: '🇸🇦', isRTL: true, speechLocale: 'ar-SA' },
] as const satisfies readonly LanguageDefinition[];

export type LanguageCode = (typeof offered)[number]['code'];

export const LANGUAGES: readonly LanguageDefinition[] = offered;

export const LANGUAGE_CODES: readonly string[] = LANGUAGES.map(({ code }) => code);

export function languageDefinition(code: string | null | undefined): LanguageDefinition {
  return LANGUAGES.find((language) => language.code === code) ?? LANGUAGES[0]!;
}
