import { addDays, localDay, noonOf } from '@/core/format/days';

const forms = {
  /** lundi 3 mars */
  weekday: { weekday: 'long', day: 'numeric', month: 'long' },
  /** lun. 3 mars */
  shortWeekday: { weekday: 'short', day: 'numeric', month: 'short' },
  /** 3 mars, in full */
  month: { day: 'numeric', month: 'long' },
  /** 3 sept. */
  shortMonth: { day: 'numeric', month: 'short' },
  /** 3 mars 2027 */
  year: { day: 'numeric', month: 'long', year: 'numeric' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

const formatters = new Map<string, Intl.DateTimeFormat>();

/** A calendar day in words, in French where the page around it is; empty for a day that cannot be read. */
export function dayText(day: string, form: keyof typeof forms, language = 'fr'): string {
  const date = noonOf(day.slice(0, 10));
  if (Number.isNaN(date.getTime())) return '';
  const key = `${language} ${form}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(language, forms[form]);
  formatters.set(key, formatter);
  return formatter.format(date);
}

/** Which of the two days that have a name of their own. */
export function nearDay(day: string, today = localDay()): 'today' | 'yesterday' | null {
  if (day === today) return 'today';
  return day === addDays(today, -1) ? 'yesterday' : null;
}
