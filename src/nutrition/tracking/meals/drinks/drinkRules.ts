import type { DayDrinks, QuickDrinkEntry } from '../records';

const GLASS_CL = 25;

export interface Drink {
  key: string;
  icon: string;
  label: string;
  /** In a glass. */
  calories: number;
  /** What a glass usually earns or costs; the service has the last word. */
  points: number;
}

const drink = (key: string, icon: string, label: string, calories: number, points: number): Drink => ({
  key,
  icon,
  label,
  calories,
  points,
});

export const DRINKS: readonly Drink[] = [
  drink('water', '💧', 'Eau', 0, 1),
  drink('soda', '🥤', 'Soda', 104, -2),
  drink('coffee', '☕', 'Café', 5, 1),
  drink('cafe_lait', '☕', 'Café au lait', 100, 0),
  drink('tea', '🍵', 'Thé', 2, 1),
  drink('detox', '🌿', 'Détox', 0, 3),
  drink('alcool', '🍸', 'Alcool', 180, -5),
  drink('biere', '🍺', 'Bière', 110, -3),
  drink('vin', '🍷', 'Vin', 85, -3),
];

export const glassesOf = ({ entries = [] }: DayDrinks, key: string): QuickDrinkEntry[] =>
  entries.filter(({ drink_type }) => drink_type === key);

export const drinkCalories = (day: DayDrinks): number =>
  DRINKS.reduce((sum, { key, calories }) => sum + calories * glassesOf(day, key).length, 0);

export const drunkCl = ({ totals = {} }: DayDrinks): number =>
  Object.values(totals).reduce((sum, volume) => sum + Number(volume), 0);

export const lastGlass = (day: DayDrinks, key: string): QuickDrinkEntry | undefined =>
  [...glassesOf(day, key)].sort((one, other) => other.id - one.id)[0];

/** A glass that the service has stored without naming it: its number is lower than any real one. */
export const countedGlass = ({ entries = [] }: DayDrinks, drink_type: string): QuickDrinkEntry => ({
  id: Math.min(0, ...entries.map(({ id }) => id)) - 1,
  drink_type,
});

export const isOnlyCounted = ({ id }: QuickDrinkEntry): boolean => id < 0;

/** The day as it is once a glass has come or gone, until the service tells it itself. */
export function withGlass(day: DayDrinks, glass: QuickDrinkEntry): DayDrinks {
  const { entries = [], totals = {} } = day;
  if (entries.some(({ id }) => id === glass.id)) return day;
  const { drink_type } = glass;
  return { entries: [...entries, glass], totals: { ...totals, [drink_type]: (totals[drink_type] ?? 0) + GLASS_CL } };
}

export function withoutGlass(day: DayDrinks, glass: QuickDrinkEntry): DayDrinks {
  const { entries = [], totals = {} } = day;
  if (!entries.some(({ id }) => id === glass.id)) return day;
  const { drink_type } = glass;
  return {
    entries: entries.filter(({ id }) => id !== glass.id),
    totals: { ...totals, [drink_type]: (totals[drink_type] ?? 0) - GLASS_CL },
  };
}
