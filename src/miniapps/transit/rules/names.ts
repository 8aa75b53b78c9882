import type { DirectTrip, TransitCity, TransitStop } from '../records';
import { isolated } from '@/core/format/direction';

type Text = string | null | undefined;

/** Names come in Hebrew first, and not in every language. */
export function pickText(language: string, hebrew: Text, english: Text, arabic: Text): string {
  if (language === 'he') return hebrew || english || arabic || '';
  if (language === 'ar') return arabic || english || hebrew || '';
  return english || hebrew || arabic || '';
}

export const stopName = (language: string, stop: Pick<TransitStop, 'name' | 'name_en' | 'name_ar'>): string =>
  pickText(language, stop.name, stop.name_en, stop.name_ar);

export const headsignText = (
  language: string,
  sign: Pick<DirectTrip, 'headsign' | 'headsign_en' | 'headsign_ar'>,
): string => pickText(language, sign.headsign, sign.headsign_en, sign.headsign_ar);

const cityFields = { he: 'name', en: 'name_en', fr: 'name_fr', ru: 'name_ru', ar: 'name_ar' } as const;

export function pickCityText(language: string, city: TransitCity): string {
  const field = Object.hasOwn(cityFields, language) ? cityFields[language as keyof typeof cityFields] : undefined;
  return (field && city[field]) || city.name_en || city.name || '';
}

/** Lines name the cities at their ends in Hebrew. */
export function routeCityName(name: Text, cities: readonly TransitCity[] | undefined, language: string): string | null {
  if (!name) return null;
  const city = cities?.find((one) => one.name === name);
  return city ? pickCityText(language, city) : name;
}

/** The names may be written the other way than the page. */
export const lineEnds = (from: string, to: string): string => `(${isolated(from)} ↔ ${isolated(to)})`;

export const RAIL = 2;

export const vehicleIcon = (routeType: number): string => (routeType === RAIL ? '🚆' : '🚌');

/** The number that riders know a stop by. */
export const withCode = (name: string, code: string | number | null | undefined): string =>
  code ? `${name} #${code}` : name;
