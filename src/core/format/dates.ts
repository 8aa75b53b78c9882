import type { Translate } from '@/i18n';

/** Whatever a date can be built from: the service's timestamps, milliseconds or a date. */
export type DateValue = string | number | Date;

// Dates and times follow the phone's own habits, not the language chosen in the app.
const deviceLocale: string[] = [];

const dateOf = (value: DateValue): Date | null => {
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? null : date;
};

const timeText = (date: Date) => date.toLocaleTimeString(deviceLocale, { hour: '2-digit', minute: '2-digit' });

/** Like every formatter here, empty for a date that cannot be read. */
export function formatTime(value: DateValue): string {
  const date = dateOf(value);
  return date ? timeText(date) : '';
}

export function formatDateTime(value: DateValue): string {
  const date = dateOf(value);
  if (!date) return '';
  const day = date.toLocaleDateString(deviceLocale, { day: '2-digit', month: '2-digit', year: 'numeric' });
  return `${day} ${timeText(date)}`;
}

export function formatMessageTimestamp(value: DateValue): string {
  const date = dateOf(value);
  if (!date) return '';
  const today = new Date();
  if (date.toDateString() === today.toDateString()) return timeText(date);
  const sameYear = date.getFullYear() === today.getFullYear();
  return date.toLocaleDateString(deviceLocale, {
    day: '2-digit',
    month: '2-digit',
    ...(sameYear ? undefined : { year: '2-digit' }),
  });
}

/** A day as people speak of it: today, yesterday, or its weekday and date. */
export function formatDay(value: DateValue, t: Translate): string {
  const date = dateOf(value);
  if (!date) return '';
  const now = new Date();
  const daysAgo = (days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).toDateString();
  if (date.toDateString() === daysAgo(0)) return t('dayPanel.today');
  if (date.toDateString() === daysAgo(1)) return t('dayPanel.yesterday');
  const sameYear = date.getFullYear() === now.getFullYear();
  return date.toLocaleDateString(deviceLocale, {
    day: 'numeric',
    month: 'long',
    ...(sameYear ? { weekday: 'long' } : { year: 'numeric' }),
  });
}

export function formatRelativeTime(value: DateValue, t: Translate): string {
  const date = dateOf(value);
  if (!date) return '';
  const minutes = Math.round((Date.now() - date.getTime()) / 60_000);
  if (minutes < 1) return t('friendGroupSettings.justNow');
  if (minutes < 60) return t('friendGroupSettings.minutesAgo', { count: minutes });
  const hours = Math.round(minutes / 60);
  if (hours < 24) return t('friendGroupSettings.hoursAgo', { count: hours });
  return t('friendGroupSettings.daysAgo', { count: Math.round(hours / 24) });
}

/** The mask of a date field, run at every keystroke. */
export function formatDateInputDDMMYYYY(typed: string): string {
  const digits = typed.replace(/\D/g, '').slice(0, 8);
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)].filter(Boolean).join('/');
}

export function ddmmyyyyToIso(text: string): string | null {
  const [, day = '', month = '', year] = /^(\d{2})\/(\d{2})\/(\d{4})$/.exec(text) ?? [];
  const inCalendar = Number(month) >= 1 && Number(month) <= 12 && Number(day) >= 1 && Number(day) <= 31;
  return inCalendar ? `${year}-${month}-${day}` : null;
}

export function isoToDdmmyyyy(text: string | null | undefined): string {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(text ?? '') ?? [];
  return year ? `${day}/${month}/${year}` : '';
}
