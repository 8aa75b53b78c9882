import type { DietPlan } from '../records';

/** Weeks count from 0 here; the diets come round again after a cycle. */
export const dietTypeOfWeek = ({ cycle_weeks, diet_types }: DietPlan, week: number): string | undefined =>
  cycle_weeks ? diet_types?.[week % cycle_weeks] : undefined;
