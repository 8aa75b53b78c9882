import { type DateForm, dayText } from '@/core/format/dates';

/** A calendar day as the service stores it, in words, whatever time stands behind it. */
export const storedDayText = (day: string, form: DateForm, language?: string): string =>
  dayText(day.slice(0, 10), form, language);
