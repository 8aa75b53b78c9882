import type { ActivityEntry } from './records';
import { activityTotals, durationText } from './activityRules';
import { checkInOf, formOf } from './checkInForm';

const DAY = '2026-06-01';
const empty = formOf(undefined);

test('an untouched form sends the energy only, and a loaded check-in goes back as it came', () => {
  expect(checkInOf(DAY, empty)).toEqual({ check_in_date: DAY, energy_level: 3 });
  const stored = {
    check_in_date: DAY,
    weight_kg: '72.50',
    energy_level: 8,
    steps_range: '10000+',
    quick_sport_types: ['velo'],
    morning_drink_taken: false,
    sleep_hours: '7.25',
    notes: 'bien',
  };
  expect(checkInOf(DAY, formOf(stored))).toEqual({ ...stored, weight_kg: 72.5, sleep_hours: 7.25 });
});

test.each([
  ['72,5', 72.5],
  [' 72.5 ', 72.5],
  ['', undefined],
  ['72,5,1', null],
  ['lourd', null],
])('a weight typed as "%s"', (weight, expected) => {
  const checkIn = checkInOf(DAY, { ...empty, weight });
  expect(checkIn && checkIn.weight_kg).toBe(expected);
});

test('activities add up by kind, the longest first', () => {
  const entry = (activity_type: string, duration_minutes: number) =>
    ({ id: 1, activity_type, duration_minutes, activity_date: DAY }) satisfies ActivityEntry;
  const week = [entry('marche', 45), entry('course', 30), entry('marche', 30), entry('escalade', 75)];
  expect(activityTotals(week).map(({ label, duration }) => `${label} ${duration}`)).toEqual([
    '🚶 Marche 1h15min',
    'escalade 1h15min',
    '🏃 Course 30 min',
  ]);
  expect([45, 60, 125].map(durationText)).toEqual(['45 min', '1h', '2h5min']);
});
