import { useSyncExternalStore } from 'react';
import { layoutDirection } from '@/platform/layout/layoutDirection';
import { deviceLanguageCode } from '@/platform/phone/locale';
import type { Catalogue } from './catalogue.types';
import { createLanguageEngine, type Texts } from './engine';
import { LANGUAGE_CODES, type LanguageCode, languageDefinition } from './languages';

export { LANGUAGES, LANGUAGE_CODES, languageDefinition, type LanguageDefinition } from './languages';
export type { TextKey, TextValues } from './catalogue.types';
export type { Translate } from './engine';

type CatalogueModule = { default: Catalogue };

const catalogueFiles: Record<LanguageCode, () => Promise<CatalogueModule>> = {
  fr: () => import('./catalogues/fr.json') as Promise<unknown> as Promise<CatalogueModule>,
  en: () => import('./catalogues/en.json') as Promise<unknown> as Promise<CatalogueModule>,
  es: () => import('./catalogues/es.json') as Promise<unknown> as Promise<CatalogueModule>,
  ru: () => import('./catalogues/ru.json') as Promise<unknown> as Promise<CatalogueModule>,
  he: () => import('./catalogues/he.json') as Promise<unknown> as Promise<CatalogueModule>,
  ar: () => import('./catalogues/ar.json') as Promise<unknown> as Promise<CatalogueModule>,
};

/** Android still reports Hebrew by its old code. */
export function detectDeviceLanguage(): string {
  const code = deviceLanguageCode();
  const language = code === 'iw' ? 'he' : code;
  return language && LANGUAGE_CODES.includes(language) ? language : 'en';
}

const i18n = createLanguageEngine(async (language) => {
  const load = Object.hasOwn(catalogueFiles, language) ? catalogueFiles[language as LanguageCode] : undefined;
  return load ? (await load()).default : null;
}, detectDeviceLanguage());

export default i18n;

/** The texts in the current language; the screen is drawn again when the language changes. */
export function useTranslation(): Texts {
  return useSyncExternalStore(i18n.subscribe, i18n.getSnapshot, i18n.getSnapshot);
}

// The platform reads its direction once at start, so the last one asked for is kept here.
let rightToLeft = layoutDirection.startedRightToLeft;
let directionLanguage = '';

export function applyAppLanguage(language: string): void {
  void i18n.changeLanguage(language);
  const wanted = languageDefinition(language).isRTL === true;
  if (wanted === rightToLeft && language === directionLanguage) return;
  rightToLeft = wanted;
  directionLanguage = language;
  layoutDirection.set(wanted, language);
}
