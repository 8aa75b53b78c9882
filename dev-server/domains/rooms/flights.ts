/*
 * Works out a flight's status from the timetable, the day and the clock, storing nothing, so the
 * same flight at the same moment always gets the same answer. roomStatus is the way in: it finds
 * the flight by the room's title and hands it to showStatus, a short loop of fixed scenes, or to
 * flightStatus, which draws delay, gate and belt from a hash.
 */
import type { ActiveFlight, RoomFlightStatus } from '../../../src/core/api/records/rooms';
import { dayFrom } from '../../days';
import type { Service } from '../../service';
import type { RoomRecord } from '../../world';
import { airlines, airports, timetable } from './flights.seed';

const MINUTE = 60_000;
const REFRESH = MINUTE;
const SHOW_FLIGHT = 'LY386';
/**
 * Each scene lasts 40 seconds, so the five of them make a loop of 200 seconds.
 */
const SCENE = 40_000;

interface Flight {
  number: string;
  from: string;
  to: string;
  /**
   * Hours and minutes in UTC: flightStatus adds the seconds and the Z. The minutes below are the
   * time in the air.
   */
  departure: string;
  minutes: number;
}

const flights = new Map(
  timetable.map(([number, from, to, departure, minutes]) => [number, { number, from, to, departure, minutes }]),
);

/** Typed as "ly 386" or "LY-386", it is the same flight. */
export const flightNumberOf = (typed: string) => typed.toUpperCase().replace(/[\s-]/g, '');

/**
 * The match is exact: "ly 386" finds nothing until flightNumberOf has made it "LY386".
 */
export const findFlight = (number: string): Flight | undefined => flights.get(number);

/**
 * Throws for a code that airports lacks, so both ends of each timetable row need an entry there.
 */
export const cityOf = (airport: string) => airports[airport]![0];

/** A number that looks drawn by lot but stays the same for the same day's flight. */
function lotOf(text: string): number {
  // The remainder keeps the number below 1,000,003, so the products stay exact. "AB" gives 7 * 31
  // + 65 = 282, then 282 * 31 + 66 = 8808.
  let lot = 7;
  for (const letter of text) lot = (lot * 31 + letter.charCodeAt(0)) % 1_000_003;
  return lot;
}

export function activeFlight({ number, from, to }: Flight): ActiveFlight {
  return {
    flightNumber: number,
    departureIata: from,
    departureCity: cityOf(from),
    arrivalIata: to,
    arrivalCity: cityOf(to),
    airlineName: airlines[number.slice(0, 2)] ?? null,
  };
}

/** Today's show flight goes through all of a departure again and again, so that there is always something to watch. */
function showStatus(flight: Flight, now: number): RoomFlightStatus {
  // Counted from the epoch, not from a first request, so everyone sees the same scene. At
  // 1,000,000 ms it is scene 25, and 25 % 5 picks the first row.
  const scene = Math.floor(now / SCENE);
  const [status, delay, gate, belt] = (
    [
      ['scheduled', 0, 'A4', null],
      ['scheduled', 25, 'A4', null],
      ['scheduled', 25, 'B12', null],
      ['boarding', 0, 'B12', null],
      ['landed', 0, null, '7'],
    ] as const
  )[scene % 5]!;
  // Tied to the start of the loop, so the planned time stands still through all five scenes.
  const planned = (scene - (scene % 5)) * SCENE + 45 * MINUTE;
  return {
    status,
    gate,
    baggage_belt: belt,
    delay_minutes: delay,
    scheduled_departure: new Date(planned).toISOString(),
    estimated_departure: new Date(planned + delay * MINUTE).toISOString(),
    departure_airport_iata: flight.from,
    departure_terminal: '1',
    last_fetched_at: new Date(scene * SCENE).toISOString(),
  };
}

/** What the airport would say now: one flight in four is late, one in forty does not leave. */
function flightStatus(flight: Flight, date: string, now: number): RoomFlightStatus {
  // The date is part of the text, so a flight has other luck on another day. A lot of 8, for
  // example, gives a delay of 15 + 3 * 15 = 60 minutes, gate C9, belt 9 and terminal 3.
  const lot = lotOf(flight.number + date);
  const planned = Date.parse(`${date}T${flight.departure}:00Z`);
  const delay = lot % 4 === 0 ? 15 + (lot % 5) * 15 : 0;
  const departure = planned + delay * MINUTE;
  const arrival = departure + flight.minutes * MINUTE;
  // Until three hours before the planned time, gate, delay, estimate and cancellation are held
  // back; afterwards this stays true.
  const isNear = now > planned - 180 * MINUTE;
  const phase = (): string => {
    // Asked first, so that a cancelled flight never goes on to board or land. A lot that leaves 1
    // here also leaves 1 when divided by 4, so such a flight has no delay.
    if (isNear && lot % 40 === 1) return 'cancelled';
    if (now > arrival) return 'landed';
    if (now > departure) return 'en route';
    return now > departure - 40 * MINUTE ? 'boarding' : 'scheduled';
  };
  return {
    status: phase(),
    gate: isNear ? `${'ABCDEF'[lot % 6]}${1 + (lot % 28)}` : null,
    baggage_belt: now > arrival ? String(1 + (lot % 12)) : null,
    delay_minutes: isNear ? delay : 0,
    scheduled_departure: new Date(planned).toISOString(),
    estimated_departure: isNear ? new Date(departure).toISOString() : null,
    departure_airport_iata: flight.from,
    departure_terminal: String(1 + (lot % 3)),
    last_fetched_at: new Date(now - (now % REFRESH)).toISOString(),
  };
}

/** Null where the room is no flight. */
export function roomStatus({ lively, now }: Service, { context_type, title, date }: RoomRecord): RoomFlightStatus | null {
  const flight = context_type === 'flight' ? findFlight(title) : undefined;
  if (!flight) return null;
  // The same flight on another day, or in a service that is not lively, gets the ordinary status.
  const isShow = lively && title === SHOW_FLIGHT && date === dayFrom(now());
  return isShow ? showStatus(flight, now()) : flightStatus(flight, date, now());
}
