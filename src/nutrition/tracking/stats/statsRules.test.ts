import { calorieBars, processedColors } from './statsRules';

const day = (calories_total: number | string) => ({ day: '2026-06-01', calories_total });

test('bars are drawn to the longest one and judged by the average', () => {
  const report = { days_requested: 7, days_with_data: 2, daily: [day('1800'), day(0), day(3600)] };
  const summary = { total_meals: 4, avg_calories: '1800', avg_protein: 0, avg_carbs: 0, avg_fat: 0 };
  const drawn = (more: object) =>
    calorieBars({ ...report, ...more }).map(({ value, filled, color }) => `${value} ${filled} ${color}`);
  expect(drawn({ summary })).toEqual(['1800 50 primary', '— 0 textSecondary', '3600 100 danger']);
  expect(drawn({ summary: { ...summary, avg_calories: 0 }, daily: [day(2600), day(2601)] })).toEqual([
    '2600 100 primary',
    '2601 100 danger',
  ]);
});

test('ultra-processed food is judged by its share', () => {
  expect([25, 26, 50, 51].map((percent) => processedColors(percent).ink)).toEqual([
    '#10b981',
    '#f59e0b',
    '#f59e0b',
    '#ef4444',
  ]);
});
