/** One text in the six languages of the app. */
export type Phrase = Record<'fr' | 'en' | 'es' | 'ru' | 'he' | 'ar', string>;

export const phrase = (fr: string, en: string, es: string, ru: string, he: string, ar: string): Phrase => ({ fr, en, es, ru, he, ar });

export const inLanguage = (said: Phrase, language: string | undefined): string =>
  said[(Object.hasOwn(said, language ?? '') ? language : 'fr') as keyof Phrase];
