/** Those that the app speaks. */
export { LANGUAGE_CODES as LANGUAGES } from '../src/i18n/languages';

type Language = 'fr' | 'en' | 'es' | 'ru' | 'he' | 'ar';

/** One text in each of them; French stands in for any other language. */
export type Phrase = Record<Language, string>;

export const phrase = (fr: string, en: string, es: string, ru: string, he: string, ar: string): Phrase => ({ fr, en, es, ru, he, ar });

export const inLanguage = (said: Phrase, language: string | undefined): string =>
  said[(Object.hasOwn(said, language ?? '') ? language : 'fr') as Language];
