import { byName, either, given, id, list, maybe, number, type Of, optional, record, text } from '@/core/api/shapes';

export type WeeklyFoodItem = string | { emoji?: string | null; food: string; note?: string | null };

export type WeeklyFoods = Of<typeof WeeklyFoods>;
export const WeeklyFoods = record({
  eat_daily: optional(list(given<WeeklyFoodItem>())),
  eat_weekly: optional(list(given<WeeklyFoodItem>())),
  limit: optional(list(given<WeeklyFoodItem>())),
});

/** The meals of one day as texts. Plans of a blood test say "snack", the others "snacks". */
export type ExampleDay = Of<typeof ExampleDay>;
export const ExampleDay = record({
  breakfast: optional(text),
  lunch: optional(text),
  dinner: optional(text),
  snack: optional(text),
  snacks: optional(text),
});

/** One diet without weeks. */
export type DietPlanDetail = Of<typeof DietPlanDetail>;
export const DietPlanDetail = record({
  rotation: optional(given<false>()),
  diet_name: optional(text),
  overview: optional(text),
  key_principles: optional(list(text)),
  /** By weekday: "monday". */
  example_days: optional(byName(ExampleDay)),
  weekly_foods: optional(WeeklyFoods),
  tips: optional(list(text)),
});

/** What to buy, by kind of food. */
export type ShoppingList = Of<typeof ShoppingList>;
export const ShoppingList = record({
  note: optional(text),
  fruits_legumes: optional(list(text)),
  proteines: optional(list(text)),
  feculents_cereales: optional(list(text)),
  produits_laitiers: optional(list(text)),
  epicerie_huiles: optional(list(text)),
});

export type DietPlan = Of<typeof DietPlan>;
export const DietPlan = record({
  id,
  total_weeks: number,
  cycle_weeks: number,
  diet_types: list(text),
  overview: text,
  start_date: text,
  end_date: text,
  tips: optional(list(text)),
  /** By diet type; when it is missing, `shopping_list` serves the whole plan. */
  shopping_lists: maybe(byName(ShoppingList)),
  shopping_list: maybe(ShoppingList),
  ai_provider: maybe(text),
});

type DietRotationWeek = Of<typeof DietRotationWeek>;
const DietRotationWeek = record({
  week_number: number,
  diet_type: text,
  diet_name: text,
  key_points: optional(list(text)),
  example_days: optional(byName(ExampleDay)),
  weekly_foods: optional(WeeklyFoods),
});

export type DietRotationPlan = Of<typeof DietRotationPlan>;
export const DietRotationPlan = record({
  rotation: given<true>(),
  cycle_weeks: number,
  rotation_overview: text,
  weeks: optional(list(DietRotationWeek)),
  tips: optional(list(text)),
});

/** When both forms are there, `plan` counts. */
export type GeneratedDietPlan = Of<typeof GeneratedDietPlan>;
export const GeneratedDietPlan = record({
  plan: maybe(DietPlan),
  diet_plan: maybe(either(DietPlanDetail, DietRotationPlan)),
  warning: maybe(text),
});

export type MealTexts = Of<typeof MealTexts>;
export const MealTexts = byName(text);

export type DietPlanDay = Of<typeof DietPlanDay>;
export const DietPlanDay = record({
  plan: maybe(record({ id, end_date: text })),
  /** What is planned, by type of meal. */
  menu: maybe(MealTexts),
  /** What was eaten, by type of meal. */
  actual: maybe(MealTexts),
  diet_type: maybe(text),
});
