import type { DietPlanDetail, ExampleDay, WeeklyFoods } from './health';

/** What to buy, by kind of food. */
export type ShoppingList = { note?: string } & Partial<
  Record<'fruits_legumes' | 'proteines' | 'feculents_cereales' | 'produits_laitiers' | 'epicerie_huiles', string[]>
>;

export interface DietPlan {
  id: number;
  total_weeks: number;
  cycle_weeks: number;
  diet_types: string[];
  overview: string;
  start_date: string;
  end_date: string;
  tips?: string[];
  /** By diet type; when it is missing, `shopping_list` serves the whole plan. */
  shopping_lists?: Record<string, ShoppingList> | null;
  shopping_list?: ShoppingList | null;
  ai_provider?: string | null;
}

interface DietRotationWeek {
  week_number: number;
  diet_type: string;
  diet_name: string;
  key_points?: string[];
  example_days?: Record<string, ExampleDay>;
  weekly_foods?: WeeklyFoods;
}

export interface DietRotationPlan {
  rotation: true;
  cycle_weeks: number;
  rotation_overview: string;
  weeks?: DietRotationWeek[];
  tips?: string[];
}

/** When both forms are there, `plan` counts. */
export interface GeneratedDietPlan {
  plan?: DietPlan | null;
  diet_plan?: DietPlanDetail | DietRotationPlan | null;
  warning?: string | null;
}

export type MealTexts = Partial<Record<string, string>>;

export interface DietPlanDay {
  plan?: { id: number; end_date: string } | null;
  /** What is planned, by type of meal. */
  menu?: MealTexts | null;
  /** What was eaten, by type of meal. */
  actual?: MealTexts | null;
  diet_type?: string | null;
}
