import type { ColorTable } from '@/core/theme/colors';
import type { NutritionStatsReport } from './records';
import { amountOf } from '../../shared/amounts';

const USUAL_CALORIES = 2000;

interface CalorieBar {
  day: string;
  value: string;
  /** Of the longest bar, in percent. */
  filled: number;
  color: keyof ColorTable;
}

/** Grey without any meal, and marked where a day is far from the average. */
export function calorieBars({ daily = [], summary }: NutritionStatsReport): CalorieBar[] {
  const scale = Math.max(1, ...daily.map(({ calories_total }) => amountOf(calories_total)));
  const average = amountOf(summary?.avg_calories) || USUAL_CALORIES;
  return daily.map(({ day, calories_total }) => {
    const calories = amountOf(calories_total);
    const ratio = calories / average;
    return {
      day,
      value: calories > 0 ? String(calories_total) : '—',
      filled: Math.round((calories / scale) * 100),
      color: calories === 0 ? 'textSecondary' : ratio >= 0.7 && ratio <= 1.3 ? 'primary' : 'danger',
    };
  });
}

export function processedColors(percent: number): { background: string; ink: string } {
  if (percent > 50) return { background: '#fef2f2', ink: '#ef4444' };
  return percent > 25 ? { background: '#fffbeb', ink: '#f59e0b' } : { background: '#f0fdf4', ink: '#10b981' };
}

export const daysText = (days: number): string => `${days} jour${days > 1 ? 's' : ''}`;
