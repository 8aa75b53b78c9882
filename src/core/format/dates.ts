import type { Translate } from '@/i18n';
import { dayNumber, localDay, nearDay, noonOf } from './days';
import { DAY_MS, zoneHere } from './zones';

/** Whatever a date can be built from: the service's timestamps, milliseconds or a date. */
type DateValue = string | number | Date;

const forms = {
  time: { hour: '2-digit', minute: '2-digit' },
  date: { day: '2-digit', month: '2-digit', year: 'numeric' },
  shortDate: { day: '2-digit', month: '2-digit', year: '2-digit' },
  dayAndMonth: { day: '2-digit', month: '2-digit' },
  weekdayAlone: { weekday: 'short' },
  /** 03/03/2027, as short as the language writes it. */
  plain: {},
  /** lundi 3 mars */
  weekday: { weekday: 'long', day: 'numeric', month: 'long' },
  /** lun. 3 septembre */
  weekdayAndMonth: { weekday: 'short', day: 'numeric', month: 'long' },
  /** lun. 3 sept. */
  shortWeekday: { weekday: 'short', day: 'numeric', month: 'short' },
  /** 3 septembre */
  month: { day: 'numeric', month: 'long' },
  /** 3 sept. */
  shortMonth: { day: 'numeric', month: 'short' },
  /** 3 mars 2027 */
  year: { day: 'numeric', month: 'long', year: 'numeric' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

export type DateForm = keyof typeof forms;

/** A language as it is written where the phone is at home, if it is the phone's own; other English begins with the day. */
function localeOf(language: string): string {
  const own = new Intl.DateTimeFormat().resolvedOptions().locale.replace(/-u-.*/, '');
  // Some countries count the years in their own way, but what a page tells of is the same day for everybody.
  if (own.startsWith(`${language}-`)) return `${own}-u-ca-gregory`;
  return language === 'en' ? 'en-GB' : language;
}

/** Arabic dates come with some between their parts, but not in every form: days and months would change places. */
const DIRECTION_MARKS = /[\u200E\u200F\u061C]/g;

const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * Dates and times follow the phone's own habits, not the language chosen in the app, unless a language is given. Making
 * a formatter takes far longer than using it, and each stays in the time zone in which it was made.
 */
function write(date: Date, form: DateForm | Intl.DateTimeFormatOptions, language = ''): string {
  const key = [typeof form === 'string' ? form : JSON.stringify(form), language, zoneHere()].join();
  let formatter = formatters.get(key);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat(language ? localeOf(language) : [], typeof form === 'string' ? forms[form] : form);
    formatters.set(key, formatter);
  }
  return formatter.format(date).replace(DIRECTION_MARKS, '');
}

/** Null is the first moment of 1970 to the engine; nothing here is as old as that. */
const dateOf = (value: DateValue): Date | null => {
  const date = new Date(value);
  return date.getTime() ? date : null;
};

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/**
 * A day in words, in the language of the page around it. A day without a time is that day everywhere; an instant falls
 * on the day it has here.
 */
export function dayText(value: string, form: DateForm, language = 'fr-FR'): string {
  const date = dateOf(DAY.test(value) ? noonOf(value) : value);
  return date ? write(date, form, language) : '';
}

/** For pages that follow a language or the clocks of a place in place of the phone. */
export function dateIn(language: string, value: DateValue, form: Intl.DateTimeFormatOptions): string {
  const date = dateOf(value);
  return date ? write(date, form, language) : '';
}

/** Like every formatter here, empty for a date that cannot be read. */
export function formatTime(value: DateValue): string {
  const date = dateOf(value);
  return date ? write(date, 'time') : '';
}

export function formatDateTime(value: DateValue): string {
  const date = dateOf(value);
  if (!date) return '';
  return `${write(date, 'date')} ${write(date, 'time')}`;
}

const isSameYear = (day: string, other: string) => day.slice(0, 4) === other.slice(0, 4);

export function formatMessageTimestamp(value: DateValue, now: Date): string {
  const date = dateOf(value);
  if (!date) return '';
  if (dayNumber(date.getTime()) === dayNumber(now.getTime())) return write(date, 'time');
  return write(date, isSameYear(localDay(date), localDay(now)) ? 'dayAndMonth' : 'shortDate');
}

/** A day as people speak of it: today, yesterday, or its weekday and date. */
export function formatDay(value: DateValue, t: Translate, now: Date): string {
  const date = dateOf(value);
  if (!date) return '';
  const [day, today] = [localDay(date), localDay(now)];
  const near = nearDay(day, today);
  if (near) return t(`dayPanel.${near}`);
  return write(date, isSameYear(day, today) ? 'weekday' : 'year');
}

/** When a conversation last moved. Counts periods of 24 hours, not calendar days; "Hier" is French in every language. */
export function formatActivityTime(value: DateValue, now: Date): string {
  const date = dateOf(value);
  if (!date) return '';
  // A phone's clock can be a little behind the service's.
  const days = Math.trunc((now.getTime() - date.getTime()) / DAY_MS);
  if (days === 0) return write(date, 'time');
  if (days === 1) return 'Hier';
  return write(date, days < 7 ? 'weekdayAlone' : 'dayAndMonth');
}

export function formatRelativeTime(value: DateValue, t: Translate, now: Date): string {
  const date = dateOf(value);
  if (!date) return '';
  const minutes = Math.round((now.getTime() - date.getTime()) / 60_000);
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
