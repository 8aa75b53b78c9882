import { useSyncExternalStore } from 'react';
import { localDay } from '@/core/format/days';
import { lookForNewZone, zoneHere } from '@/core/format/zones';
import { createListeners } from '@/core/store';
import { appForeground } from '@/platform/phone/appState';

const MINUTE_MS = 60_000;

const readers = createListeners();

let returns = 0;
/** How often the app has come back to the front. */
export const returnsSoFar = (): number => returns;

appForeground.onChange((isInForeground) => {
  if (!isInForeground) return;
  returns += 1;
  lookForNewZone();
});

let following = 0;
let stopFollowing = () => {};

/** Tells the readers at each full minute, and when the app comes back: the day or the time zone may be another one. */
function follow(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(timer);
    if (appForeground.isInForeground()) timer = setTimeout(next, MINUTE_MS - (Date.now() % MINUTE_MS));
  };
  function next(): void {
    readers.tell();
    wait();
  }
  wait();
  const leave = appForeground.onChange(next);
  return () => {
    clearTimeout(timer);
    leave();
  };
}

function subscribe(listener: () => void): () => void {
  if (following === 0) stopFollowing = follow();
  following += 1;
  const leave = readers.subscribe(listener);
  return () => {
    leave();
    following -= 1;
    if (following === 0) stopFollowing();
  };
}

interface Moment {
  minute: number;
  returns: number;
  now: Date;
}

let latest: Moment | undefined;

/** One for all who ask before the next full minute or return. */
function moment(): Moment {
  const minute = Math.floor(Date.now() / MINUTE_MS);
  if (latest?.minute !== minute || latest.returns !== returns) latest = { minute, returns, now: new Date() };
  return latest;
}

/** React asks several times for each drawing, and writing a date takes a phone long. */
const readings = new WeakMap<object, { at: Moment; value: unknown }>();

/**
 * Whatever a screen takes from the clock or the time zone, drawn again when it changes: a day, an age, a time of day.
 * Read in the body of a component, it would stay as it was first drawn.
 *
 *     const sent = useClock((now) => formatMessageTimestamp(message.created_at, now));
 */
export function useClock<Value extends string | number | boolean | null>(read: (now: Date) => Value): Value {
  function readNow(): Value {
    const at = moment();
    const known = readings.get(read);
    if (known?.at === at) return known.value as Value;
    const value = read(at.now);
    readings.set(read, { at, value });
    return value;
  }
  return useSyncExternalStore(subscribe, readNow, readNow);
}

/** The current day. */
export const useToday = (): string => useClock(localDay);

let shown: { at?: Moment; day: string; now: Date } = { day: '', now: new Date() };

function momentOfToday(): Date {
  const at = moment();
  if (shown.at !== at) {
    const day = `${localDay(at.now)} ${zoneHere()}`;
    shown = { at, day, now: day === shown.day ? shown.now : at.now };
  }
  return shown.now;
}

/**
 * Some moment of the current day, another one only when the day or the time zone changes. Rows that know nothing
 * shorter than a day format with it: at each minute there is nothing for them to work out.
 */
export const useMomentOfToday = (): Date => useSyncExternalStore(subscribe, momentOfToday, momentOfToday);
