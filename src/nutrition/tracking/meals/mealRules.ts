import type { MealEntry } from './records';
import { dayText } from '@/core/format/dates';
import { nearDay } from '@/core/format/days';
import { amountOf } from '../../shared/amounts';
import type { ScanConfirmation } from '../scanner/product';

export const MEAL_TYPES = [
  { key: 'breakfast', heading: '🌅 Petit-déjeuner', label: 'Matin' },
  { key: 'lunch', heading: '☀️ Déjeuner', label: 'Midi' },
  { key: 'dinner', heading: '🌙 Dîner', label: 'Soir' },
  { key: 'snack', heading: '🍎 Collation', label: 'Snack' },
] as const;

export type MealType = (typeof MEAL_TYPES)[number]['key'];

export function dayLabel(day: string, today: string): string {
  const near = nearDay(day, today);
  if (near) return near === 'today' ? "Aujourd'hui" : 'Hier';
  return dayText(day, 'weekday');
}

/** A plan leads into the days to come; one that has ended doesn't keep anybody from today. */
export const lastReachableDay = (planEnd: string | null, today: string): string =>
  planEnd && planEnd > today ? planEnd : today;

export const caloriesOf = (meals: readonly MealEntry[]): number =>
  meals.reduce((sum, { calories }) => sum + amountOf(calories), 0);

export const isBeingAnalysed = ({ analysis_status }: MealEntry): boolean => analysis_status === 'processing';

/** Its analysis never ran or was left unfinished. */
export const needsAnalysis = ({ description, calories, analysis_status }: MealEntry): boolean =>
  Boolean(description) && !amountOf(calories) && analysis_status !== 'done' && analysis_status !== 'processing';

/** It has run and found nothing; 0 kcal is a result. */
export const hasFailed = ({ description, calories, analysis_status }: MealEntry): boolean =>
  analysis_status === 'done' && calories === null && Boolean(description);

export function feedbackOf({ analysis_status, ai_analysis }: MealEntry): string | null {
  if (analysis_status !== 'done' || !ai_analysis) return null;
  let analysis: { feedback?: unknown } | null = null;
  try {
    analysis = typeof ai_analysis === 'string' ? JSON.parse(ai_analysis) : ai_analysis;
  } catch {
    return null;
  }
  return typeof analysis?.feedback === 'string' && analysis.feedback ? analysis.feedback : null;
}

/** Where the text of a new one is kept; it goes along to whichever day is opened. */
export const MEAL_DRAFT = 'meal';

export interface NewMeal {
  type: MealType;
  day: string;
  description: string;
  /** What the scanner knows of a product; without it the service works out the values. */
  scan?: ScanConfirmation;
}

/** The fields of the form that stores a meal. */
export function mealFields({ type, day, description, scan }: NewMeal): Record<string, string> {
  const { nutriScore, novaGroup, additivesTags } = scan?.foodQuality ?? {};
  const fields = {
    meal_type: type,
    description,
    // Local noon, whenever it is noted.
    eaten_at: `${day}T12:00:00`,
    ...scan?.macros,
    nutri_score: nutriScore,
    nova_group: novaGroup,
    additives_json: additivesTags?.length ? JSON.stringify(additivesTags) : undefined,
  };
  return Object.fromEntries(
    Object.entries(fields).flatMap(([name, value]) => (value === undefined ? [] : [[name, String(value)]])),
  );
}
