import { formatDay, formatMessageTimestamp } from './dates';
import { addDays, hourOf, localDay, noonOf } from './days';
import { stayHome, travelTo } from './testing/travelTo';

afterEach(stayHome);

test('a step over a change of the clocks or a year is one calendar day', () => {
  expect(localDay(new Date(2026, 2, 5))).toBe('2026-03-05');
  expect([addDays('2026-03-29', -1), addDays('2026-03-28', 1)]).toEqual(['2026-03-28', '2026-03-29']);
  expect([addDays('2026-10-24', 1), addDays('2026-10-25', 1)]).toEqual(['2026-10-25', '2026-10-26']);
  expect(addDays('2026-12-31', 1)).toBe('2027-01-01');
});

test.each([
  // Half past seven in the evening, when the next day has begun in UTC.
  ['America/New_York', '2026-10-02T23:30:00Z', '2026-10-02'],
  ['America/New_York', '2026-10-03T03:59:00Z', '2026-10-02'],
  ['America/New_York', '2026-12-03T04:59:00Z', '2026-12-02'],
  ['Asia/Jerusalem', '2026-10-02T21:05:00Z', '2026-10-03'],
  ['Pacific/Auckland', '2026-10-02T11:30:00Z', '2026-10-03'],
])('after a flight the days are those of %s: %s', (zone, instant, day) => {
  travelTo(zone);
  expect(localDay(new Date(instant))).toBe(day);
  expect([localDay(noonOf(day)), localDay(hourOf(day, 0)), localDay(hourOf(day, 23))]).toEqual([day, day, day]);
});

test('a message of last evening is called so where the reader is', () => {
  travelTo('America/New_York');
  const [written, read] = [new Date('2026-10-02T23:30:00Z'), new Date('2026-10-03T13:00:00Z')];
  expect(formatDay(written, (key) => key, read)).toBe('dayPanel.yesterday');
  expect(formatMessageTimestamp(written, written)).toContain(':');
  expect(formatMessageTimestamp(written, read)).not.toContain(':');
});
