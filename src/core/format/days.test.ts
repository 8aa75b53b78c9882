import { addDays, localDay } from './days';

test('a step over a change of the clocks or a year is one calendar day', () => {
  expect(localDay(new Date(2026, 2, 5))).toBe('2026-03-05');
  expect([addDays('2026-03-29', -1), addDays('2026-03-28', 1)]).toEqual(['2026-03-28', '2026-03-29']);
  expect([addDays('2026-10-24', 1), addDays('2026-10-25', 1)]).toEqual(['2026-10-25', '2026-10-26']);
  expect(addDays('2026-12-31', 1)).toBe('2027-01-01');
});
