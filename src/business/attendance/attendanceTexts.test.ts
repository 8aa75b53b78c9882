import { ApiError } from '@/core/api/ApiError';
import { absenceWindow, formatWorkedTime, loadFailureText } from './attendanceTexts';

const at = (time: string) => `2026-03-05T${time}Z`;

test.each([
  ['08:00:00', '15:25:20', 30, '6h55'],
  ['08:00:00', '08:59:40', undefined, '1h'],
  ['08:00:00', '08:30:00', 0, '0h30'],
  ['08:00:00', '08:30:00', 45, '0h'],
])('from %s to %s with a break of %s: %s', (from, to, break_minutes, text) => {
  expect(formatWorkedTime({ id: 1, clock_in: at(from), clock_out: at(to), break_minutes })).toBe(text);
});

test.each([
  [403, 'attendance.notActivated'],
  [404, 'attendance.notActivated'],
  [500, 'common.unknownError'],
  [0, 'common.unknownError'],
])('a failure with status %i is told as %s', (status, text) => {
  expect(loadFailureText(new ApiError('', status))).toBe(text);
});

test('a record that is still open has no worked time', () => {
  expect(formatWorkedTime({ id: 1, clock_in: at('08:00:00'), clock_out: null })).toBe('—');
});

test('three months before 31 May is the beginning of March', () => {
  expect(absenceWindow('2025-05-31')).toEqual({ from: '2025-03-03', to: '2025-05-31' });
  expect(absenceWindow('2024-05-31').from).toBe('2024-03-02');
});
