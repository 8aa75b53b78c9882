const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The local calendar day, "YYYY-MM-DD", some days from an instant. */
export function dayFrom(instant: number, days = 0): string {
  const date = new Date(instant);
  date.setDate(date.getDate() + days);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** A day that the calendar knows: no 31st of February. */
export function isDay(value: unknown): value is string {
  if (typeof value !== 'string' || !/^\d{4}-\d{2}-\d{2}$/.test(value)) return false;
  const date = new Date(`${value}T00:00:00Z`);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(value);
}
