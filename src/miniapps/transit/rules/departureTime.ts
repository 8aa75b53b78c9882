import { DAY_MS, instantOf, midnightIn, wallTime } from '@/core/format/zones';
import { NETWORK_ZONE, networkClock } from './times';

const MINUTE_MS = 60_000;
const SLOT_MS = 15 * MINUTE_MS;
const DAYS_OFFERED = 14;

/**
 * A quarter of an hour from now, on the next quarter. Counted on the time line: every clock in the world stands on a
 * quarter at the same moments, also in the hour that a clock change repeats.
 */
export function defaultDepartureTime(now: number): number {
  const soon = Math.floor((now + SLOT_MS) / MINUTE_MS) * MINUTE_MS;
  return Math.ceil(soon / SLOT_MS) * SLOT_MS;
}

export const isDefaultDeparture = (value: number, now: number): boolean =>
  Math.abs(value - defaultDepartureTime(now)) < MINUTE_MS;

/** The planned time says "now": close to it, and chosen. */
export const isDepartureNow = (value: number, now: number): boolean =>
  startOfDay(value) === startOfDay(now) && Math.abs(value - now) < 2 * MINUTE_MS && !isDefaultDeparture(value, now);

/** The midnight that began an instant's day, some days on. */
export const startOfDay = (instant: number, daysOn = 0): number => midnightIn(NETWORK_ZONE, instant, daysOn);

export const offeredDays = (now: number): number[] =>
  Array.from({ length: DAYS_OFFERED }, (_, index) => startOfDay(now, index));

/** Day and month, as the list of days names them. */
export function dayAndMonth(instant: number): string {
  const date = new Date(wallTime(instant, NETWORK_ZONE));
  return [date.getUTCDate(), date.getUTCMonth() + 1].map((part) => String(part).padStart(2, '0')).join('/');
}

const everySlot = Array.from({ length: 96 }, (_, index) =>
  [Math.floor(index / 4), (index % 4) * 15].map((part) => String(part).padStart(2, '0')).join(':'),
);

/** The quarters of a day; of today those that are still to come. */
export const offeredTimes = (day: number, now: number): string[] =>
  startOfDay(day) === startOfDay(now) ? everySlot.filter((slot) => slot >= networkClock(now)) : everySlot;

const withTime = (day: number, time: number): number =>
  instantOf(Math.floor(wallTime(day, NETWORK_ZONE) / DAY_MS) * DAY_MS + time, NETWORK_ZONE);

/** Keeps the time of day. */
export const onDay = (value: number, day: number): number => withTime(day, wallTime(value, NETWORK_ZONE) % DAY_MS);

/** Keeps the day. */
export function atTime(value: number, slot: string): number {
  const [hours, minutes] = slot.split(':').map(Number);
  return withTime(value, (hours! * 60 + minutes!) * MINUTE_MS);
}
