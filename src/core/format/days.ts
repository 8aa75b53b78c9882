import { DAY_MS, instantHere, wallTimeHere } from './zones';

const HOUR_MS = 3_600_000;

const digits = (value: number, length: number) => String(value).padStart(length, '0');

const written = (date: Date): string =>
  `${digits(date.getUTCFullYear(), 4)}-${digits(date.getUTCMonth() + 1, 2)}-${digits(date.getUTCDate(), 2)}`;

/** The same for all instants of a calendar day on this phone, and one more on the next. */
export const dayNumber = (instant: number): number => Math.floor(wallTimeHere(instant) / DAY_MS);

/** The calendar day on this phone, "YYYY-MM-DD". */
export const localDay = (date: Date): string => written(new Date(wallTimeHere(date.getTime())));

/** The moment of a day at which clocks here show a full hour. */
export const hourOf = (day: string, hour: number): Date =>
  new Date(instantHere(Date.parse(`${day}T00:00:00Z`) + hour * HOUR_MS));

/** Noon exists on every day, also when the clocks change. */
export const noonOf = (day: string): Date => hourOf(day, 12);

export const addDays = (day: string, days: number): string =>
  written(new Date(Date.parse(`${day}T00:00:00Z`) + days * DAY_MS));

/** Which of the two days that have a name of their own. */
export function nearDay(day: string, today: string): 'today' | 'yesterday' | null {
  if (day === today) return 'today';
  return day === addDays(today, -1) ? 'yesterday' : null;
}
