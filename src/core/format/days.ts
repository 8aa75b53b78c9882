const digits = (value: number, length: number) => String(value).padStart(length, '0');

/** The calendar day on this phone, "YYYY-MM-DD". */
export const localDay = (date = new Date()): string =>
  `${digits(date.getFullYear(), 4)}-${digits(date.getMonth() + 1, 2)}-${digits(date.getDate(), 2)}`;

/** Noon exists on every day, also when the clocks change. */
export const noonOf = (day: string): Date => new Date(`${day}T12:00:00`);

export function addDays(day: string, days: number): string {
  const date = noonOf(day);
  date.setDate(date.getDate() + days);
  return localDay(date);
}

/** Which of the two days that have a name of their own. */
export function nearDay(day: string, today = localDay()): 'today' | 'yesterday' | null {
  if (day === today) return 'today';
  return day === addDays(today, -1) ? 'yesterday' : null;
}
