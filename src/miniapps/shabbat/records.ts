import { flag, maybe, number, type Of, orNull, record, text } from '@/core/api/shapes';

export type ShabbatSettings = Of<typeof ShabbatSettings>;
export const ShabbatSettings = record({
  shabbat_lat: maybe(number),
  shabbat_lng: maybe(number),
  shabbat_location_label: orNull(text),
  shabbat_reminder_enabled: flag,
  shabbat_reminder_days_before: number,
});

export type ShabbatUpcoming = Of<typeof ShabbatUpcoming>;
export const ShabbatUpcoming = record({
  candleLighting: text,
  havdalah: maybe(text),
  parasha: maybe(text),
  parashaHebrew: maybe(text),
  /** The time zone of the saved place. */
  tzid: text,
});

export type ShabbatChange =
  | { reminderEnabled: boolean }
  | { reminderDaysBefore: number }
  | { lat: number; lng: number; locationLabel: string | null; source: 'auto' | 'manual' };
