/** Those that the app speaks. */
export const LANGUAGES = ['fr', 'en', 'es', 'ru', 'he', 'ar'] as const;

type Language = (typeof LANGUAGES)[number];

/** One text in each of them. */
export type Phrase = Record<Language, string>;

export const phrase = (fr: string, en: string, es: string, ru: string, he: string, ar: string): Phrase => ({ fr, en, es, ru, he, ar });

export const inLanguage = (said: Phrase, language: string | undefined): string =>
  said[(Object.hasOwn(said, language ?? '') ? language : 'fr') as Language];
