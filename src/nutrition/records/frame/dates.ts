import { localDay } from '@/core/format/days';
import { dayText } from '@/nutrition/shared/days';

/** The day on this phone of an instant, in words: 5 mars 2026. Empty for what is no date. */
export function frenchDate(instant: string | null | undefined): string {
  const date = new Date(instant ?? '');
  return Number.isNaN(date.getTime()) ? '' : dayText(localDay(date), 'year');
}

/** The day that uploads carry: the one in UTC. */
export const utcDay = (): string => new Date().toISOString().slice(0, 10);
