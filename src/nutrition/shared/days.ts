import { type DateForm, dayText } from '@/core/format/dates';
import { addDays, localDay } from '@/core/format/days';

/** A calendar day as the service keeps it, in words, whatever time stands behind it. */
export const storedDayText = (day: string, form: DateForm, language?: string): string =>
  dayText(day.slice(0, 10), form, language);

/** Which of the two days that have a name of their own. */
export function nearDay(day: string, today = localDay()): 'today' | 'yesterday' | null {
  if (day === today) return 'today';
  return day === addDays(today, -1) ? 'yesterday' : null;
}
