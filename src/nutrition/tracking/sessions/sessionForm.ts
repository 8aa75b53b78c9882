import type { NutritionSession } from './records';
import { readNumber } from '@/core/format/numbers';

export const GOALS = [
  { key: 'lose', label: '🏃 Perdre du poids' },
  { key: 'gain', label: '💪 Prendre du muscle' },
  { key: 'maintain', label: '⚖️ Maintenir mon poids' },
  { key: 'health', label: '🌿 Améliorer ma santé' },
] as const;

export interface SessionForm {
  goal: (typeof GOALS)[number]['key'];
  title: string;
  targetWeight: string;
  calories: string;
  targetDate: string;
}

export const emptySession: SessionForm = { goal: 'lose', title: '', targetWeight: '', calories: '', targetDate: '' };

/** The mask of a day, run at every keystroke: YYYY-MM-DD. A date that begins with the day is turned round once it is whole. */
export function maskedDay(typed: string): string {
  // A day or a month of one digit ends with the sign after it, which the mask doesn't keep.
  const padded = typed.replace(/^\d\D/, '0$&').replace(/^(\d\d)\D?(\d\D(?:\d{4})?)$/, '$1/0$2');
  const written = padded.replace(/\D/g, '').slice(0, 8);
  const [, dayFirst, year] = /^((?:0[1-9]|[12]\d|3[01])(?:0[1-9]|1[0-2]))(20\d\d)$/.exec(written) ?? [];
  const digits = dayFirst ? `${year}${dayFirst.slice(2)}${dayFirst.slice(0, 2)}` : written;
  return [digits.slice(0, 4), digits.slice(4, 6), digits.slice(6)].filter(Boolean).join('-');
}

export function sessionOf({ goal, title, targetWeight, calories, targetDate }: SessionForm): Partial<NutritionSession> {
  return {
    goal,
    ...(title.trim() && { title: title.trim() }),
    ...(targetWeight && { target_weight_kg: readNumber(targetWeight) }),
    ...(calories && { daily_calories: Number.parseInt(calories, 10) }),
    ...(targetDate && { target_date: targetDate }),
  };
}

export const sessionName = ({ title, goal }: NutritionSession): string =>
  title || GOALS.find(({ key }) => key === goal)?.label || 'Session sans titre';
