import i18n from '@/i18n';
import { activityText, periodText, weighedDays } from './reportTexts';

beforeAll(() => i18n.changeLanguage('fr'));

test.each([
  [45, 1, '45 min'],
  [60, 1, '1h'],
  [95, 3, '1h35m (3×)'],
])('%i minutes in %i sessions read "%s"', (total_minutes, sessions, text) =>
  expect(activityText({ activity_type: 'marche', total_minutes, sessions }, i18n.t)).toBe(text),
);

test('a week is named by its days, whatever the time zone', () =>
  expect(periodText({ id: 1, period_start: '2026-06-01', period_end: '2026-06-07' }, 'fr')).toBe('1 juin – 7 juin'));

test('days without a weight are left out before five are taken', () => {
  const days = [null, 80, 79.8, null, 79.5, 79.9, 79.2, 79].map((weight_kg, index) => ({
    check_in_date: `2026-06-0${index + 1}`,
    weight_kg,
  }));
  expect(weighedDays(days).map(({ weight_kg }) => weight_kg)).toEqual([80, 79.8, 79.5, 79.9, 79.2]);
});
