import type { DirectTrip, TransitItinerary } from '../records';
import { wallTime, wallTimeHere } from '@/core/format/zones';

const DAY_SECONDS = 86_400;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const clock = (hours: number, minutes: number) => `${twoDigits(hours)}:${twoDigits(minutes)}`;
const withinDay = (seconds: number) => ((seconds % DAY_SECONDS) + DAY_SECONDS) % DAY_SECONDS;

/** Seconds since the midnight that began the service day, which ends after the last night bus. */
export function formatServiceTime(seconds: number): string {
  const time = withinDay(seconds);
  return clock(Math.floor(time / 3600), Math.floor((time % 3600) / 60));
}

/** The timetable's own clocks and calendar, wherever the phone is. */
export const NETWORK_ZONE = 'Asia/Jerusalem';

export const networkClock = (instant: number): string => formatServiceTime(wallTime(instant, NETWORK_ZONE) / 1000);

/** The phone's clock shows another time than the stops do. */
export const isElsewhere = (now: number): boolean =>
  Math.abs(wallTime(now, NETWORK_ZONE) - wallTimeHere(now)) >= 60_000;

export function formatClockTime(text: string | null | undefined): string {
  const instant = Date.parse(text || '');
  return Number.isNaN(instant) ? '?' : networkClock(instant);
}

export const rideMinutes = ({ departure_sec, arrival_sec }: Pick<DirectTrip, 'departure_sec' | 'arrival_sec'>): number =>
  Math.round(withinDay(arrival_sec - departure_sec) / 60);

export const itineraryMinutes = ({ durationSec }: Pick<TransitItinerary, 'durationSec'>): number | '?' =>
  durationSec === undefined || durationSec === null ? '?' : Math.round(durationSec / 60);
