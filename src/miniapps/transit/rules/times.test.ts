/*
 * Checks service-day times, the departure times on offer and the grouping of steps. Instants are
 * given in UTC and expected on the network's clock, so the cases do not depend on the zone of the
 * machine that runs them.
 */
import { atTime, defaultDepartureTime, isDepartureNow, offeredDays, offeredTimes, onDay } from './departureTime';
import { groupItinerarySteps } from './itineraries';
import { formatClockTime, formatServiceTime, itineraryMinutes, rideMinutes } from './times';

// Seconds wrap around the day both ways: 90,000 − 86,400 is 3,600, one o'clock, and −60 becomes
// 86,340.
test.each([
  [0, '00:00'],
  [86_399, '23:59'],
  [90_000, '01:00'],
  [-60, '23:59'],
])('%d seconds into the service day it is %s', (seconds, time) => {
  expect(formatServiceTime(seconds)).toBe(time);
});

test('a ride over midnight takes the minutes it takes', () => {
  // 300 − 86,300 is −86,000, which wraps to 400 seconds and rounds to 7 minutes.
  expect(rideMinutes({ departure_sec: 86_300, arrival_sec: 300 })).toBe(7);
  expect(rideMinutes({ departure_sec: 86_100, arrival_sec: 87_900 })).toBe(30);
  expect([itineraryMinutes({ durationSec: 90 }), itineraryMinutes({})]).toEqual([2, '?']);
  const times = ['2026-05-06T07:30:00Z', 'soon', null].map(formatClockTime);
  expect(times).toEqual(['10:30', '?', '?']);
});

/** In the network's summer time, three hours before the world's. */
const local = (hours: number, minutes: number, seconds = 0) => Date.UTC(2026, 4, 6, hours - 3, minutes, seconds);

// 10:45:40 plus a quarter is 11:00:40. Seconds are dropped before rounding up, so 11:00 is offered
// and not 11:15.
test.each([
  [local(10, 7, 30), local(10, 30)],
  [local(10, 0), local(10, 15)],
  [local(10, 45, 40), local(11, 0)],
  [local(23, 50), local(24, 15)],
])('the first departure offered is the quarter after the next fifteen minutes', (now, departure) => {
  expect(defaultDepartureTime(now)).toBe(departure);
});

test('today offers what is still to come, any other day all of it', () => {
  expect(offeredTimes(local(0, 0), local(23, 50))).toEqual([]);
  expect(offeredTimes(local(0, 0), local(23, 30))).toEqual(['23:30', '23:45']);
  expect(offeredTimes(local(24, 0), local(23, 50))).toHaveLength(96);
  // 12:01 is within two minutes of now and 12:03 is not; 12:15 is the default departure.
  expect([local(12, 1), local(12, 3), local(12, 15)].map((value) => isDepartureNow(value, local(12, 0)))).toEqual([true, false, false]);
});

test('the night in which clocks are set back neither loses nor repeats an hour', () => {
  // 01:10 local time for the second time that night, ten minutes after the clocks went back.
  const repeatedHour = Date.parse('2026-10-24T23:10:00Z');
  const evening = Date.parse('2026-10-24T18:00:00Z');
  const days = offeredDays(evening);
  // The second day on begins at 22:00 UTC and no longer at 21:00, since winter time is two hours
  // ahead. 21:00 and 08:15 keep their local reading across the change.
  const shown = [defaultDepartureTime(repeatedHour), days[2]!, onDay(evening, days[2]!), atTime(days[1]!, '08:15')];
  expect(shown.map((time) => new Date(time).toISOString())).toEqual([
    '2026-10-24T23:30:00.000Z',
    '2026-10-25T22:00:00.000Z',
    '2026-10-26T19:00:00.000Z',
    '2026-10-25T06:15:00.000Z',
  ]);
});

test('walks in a row are one walk, rides in a row stay two', () => {
  const steps = ['WALK', 'walk', 'transit', 'transit', 'walk'].map((mode) => ({ mode }));
  expect(groupItinerarySteps(steps).map((group) => (group.kind === 'walk' ? group.steps.length : 'ride'))).toEqual([
    2,
    'ride',
    'ride',
    1,
  ]);
});
