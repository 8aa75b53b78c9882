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
