import type { Amount } from '@/core/api/records/amount';
import type { CoachProfile } from '../records';

const COACH_LANGUAGE_LABELS: Partial<Record<string, string>> = {
  fr: '🇫🇷 Français',
  en: '🇬🇧 English',
  he: '🇮🇱 עברית',
  es: '🇪🇸 Español',
  ru: '🇷🇺 Русский',
  ar: '🇸🇦 العربية',
};

export const languageLabel = (code: string): string => COACH_LANGUAGE_LABELS[code] ?? code;

/** One language other than the user's is enough, even beside the user's own. */
export const needsTranslation = (languages: readonly string[] | undefined, appLanguage: string): boolean =>
  (languages ?? []).some((code) => code !== (appLanguage.split('-', 1)[0] || 'en'));

/** How many of the five stars are full. */
export const fullStars = (rating: Amount | null | undefined): number => Math.round(Number(rating)) || 0;

/** Null for a coach without a price. */
export const priceOf = ({ monthly_price_eur }: Pick<CoachProfile, 'monthly_price_eur'>): string | null =>
  monthly_price_eur ? Number(monthly_price_eur).toFixed(2) : null;
