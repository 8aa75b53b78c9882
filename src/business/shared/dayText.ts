import { noonOf } from '@/core/format/days';

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/** A day without a time is that day everywhere; an instant falls on the day it has here. Empty for what is no date. */
export function dayText(value: string, locale: string, form?: Intl.DateTimeFormatOptions): string {
  const date = DAY.test(value) ? noonOf(value) : new Date(value);
  return Number.isNaN(date.getTime()) ? '' : date.toLocaleDateString(locale, form);
}
