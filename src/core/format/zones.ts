const twoDigits = '2-digit';
const parts = {
  day: twoDigits,
  month: twoDigits,
  year: 'numeric',
  hour: twoDigits,
  minute: twoDigits,
  second: twoDigits,
  hourCycle: 'h23',
} as const;
const writers = new Map<string, Intl.DateTimeFormat>();

function writerOf(zone: string): Intl.DateTimeFormat {
  const known = writers.get(zone);
  if (known) return known;
  const writer = new Intl.DateTimeFormat('en-GB', { ...parts, timeZone: zone });
  writers.set(zone, writer);
  return writer;
}

/** What clocks and calendars of a zone show, written as if it were UTC. */
export function wallTime(instant: number, zone: string): number {
  const [day, month, year, hours, minutes, seconds] = writerOf(zone).format(instant).match(/\d+/g)!.map(Number);
  return Date.UTC(year!, month! - 1, day, hours, minutes, seconds);
}

/** The instant at which clocks of a zone show this. */
export function instantOf(wall: number, zone: string): number {
  const guess = wall - (wallTime(wall, zone) - wall);
  return guess - (wallTime(guess, zone) - wall);
}

export const DAY_MS = 86_400_000;

/** The midnight of a zone's day, some days from an instant. */
export const midnightIn = (zone: string, instant: number, daysOn = 0): number =>
  instantOf((Math.floor(wallTime(instant, zone) / DAY_MS) + daysOn) * DAY_MS, zone);

const MINUTE_MS = 60_000;
/** Less than a minute, so that each reading at a full one finds a new zone. */
const LOOK_AGAIN_MS = 50_000;
/** Clocks are changed at full or half hours. */
const HALF_HOUR_MS = 30 * MINUTE_MS;

let zone: string | undefined;
let startedIn: string | undefined;
let lookedAt = -Infinity;
const offsets = new Map<number, number>();

/** Some phones name zones that the engine can't write in. */
function isKnown(name: string): boolean {
  try {
    return Boolean(writerOf(name));
  } catch {
    return false;
  }
}

/** The time zone that the phone is in now. */
export function zoneHere(): string | undefined {
  const now = Date.now();
  if (now - lookedAt > LOOK_AGAIN_MS || now < lookedAt) {
    lookedAt = now;
    const found = new Intl.DateTimeFormat().resolvedOptions().timeZone;
    if (found !== zone && (startedIn === undefined || isKnown(found))) {
      zone = found;
      offsets.clear();
    }
    startedIn ??= zone;
  }
  return zone;
}

export const lookForNewZone = (): void => void (lookedAt = -Infinity);

/** How far the clocks here are ahead of UTC. A phone's `Date` stays in the zone in which the app was started. */
function offsetHere(instant: number): number {
  const here = zoneHere();
  const begin = Math.floor(instant / HALF_HOUR_MS) * HALF_HOUR_MS;
  const known = offsets.get(begin);
  if (known !== undefined) return known;
  const isOwn = here === startedIn || !here || !Number.isFinite(instant);
  const offset = isOwn ? -new Date(instant).getTimezoneOffset() * MINUTE_MS : wallTime(begin, here) - begin;
  offsets.set(begin, offset);
  return offset;
}

/** What clocks and calendars show where the phone is, written as if it were UTC. */
export const wallTimeHere = (instant: number): number => instant + offsetHere(instant);

/** The instant at which clocks here show this. */
export const instantHere = (wall: number): number => wall - offsetHere(wall - offsetHere(wall));
