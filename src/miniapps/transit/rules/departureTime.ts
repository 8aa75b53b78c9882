import { localClock } from './times';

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

/** The local midnight of an instant's day, some days on. */
export function startOfDay(instant: number, daysOn = 0): number {
  const date = new Date(instant);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysOn).getTime();
}

export const offeredDays = (now: number): number[] =>
  Array.from({ length: DAYS_OFFERED }, (_, index) => startOfDay(now, index));

/** Day and month, as the list of days names them. */
export function dayAndMonth(instant: number): string {
  const date = new Date(instant);
  return [date.getDate(), date.getMonth() + 1].map((part) => String(part).padStart(2, '0')).join('/');
}

const everySlot = Array.from({ length: 96 }, (_, index) =>
  [Math.floor(index / 4), (index % 4) * 15].map((part) => String(part).padStart(2, '0')).join(':'),
);

/** The quarters of a day; of today those that are still to come. */
export const offeredTimes = (day: number, now: number): string[] =>
  startOfDay(day) === startOfDay(now) ? everySlot.filter((slot) => slot >= localClock(new Date(now))) : everySlot;

/** Keeps the time of day. */
export function onDay(value: number, day: number): number {
  const time = new Date(value);
  const date = new Date(day);
  return new Date(
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    time.getHours(),
    time.getMinutes(),
    time.getSeconds(),
    time.getMilliseconds(),
  ).getTime();
}

/** Keeps the day. */
export function atTime(value: number, slot: string): number {
  const [hours, minutes] = slot.split(':').map(Number);
  return new Date(value).setHours(hours!, minutes, 0, 0);
}
