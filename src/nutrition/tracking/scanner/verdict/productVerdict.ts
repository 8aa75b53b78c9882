/*
 * Turns a product's grades and macros, and the state of the eater's day, into the French lines
 * that the product sheet shows. The dashboard is first reduced to an Eater; the points for and
 * against are then worked out from that and the portion, without state or side effects. Both lists
 * draw on the same remaining budget, so a portion can't be said to fit it and to exceed it at
 * once.
 */
import type { NutritionDashboard } from '../../dashboard/records';
import { amountOf } from '../../../shared/amounts';
import { macroTargets } from '../../dashboard/macros';
import type { FoodQuality, ScanConfirmation } from '../product';

interface Verdict {
  icon: string;
  text: string;
  /**
   * Six hex digits, since the sheet appends two more for a see-through background.
   */
  color: string;
}

const good = (text: string): Verdict => ({ icon: '✅', text, color: '#16a34a' });

/** One line about a product; its Nutri-Score decides where it has one. */
export function verdictOn({ nutriScore, novaGroup }: Partial<FoodQuality> = {}): Verdict {
  if (nutriScore === 'a' || nutriScore === 'b') return good('Bon choix nutritionnel');
  if (nutriScore === 'd' || nutriScore === 'e') return { icon: '🚫', text: 'Déconseillé', color: '#dc2626' };
  if (nutriScore === 'c') return { icon: '⚠️', text: 'Acceptable', color: '#d97706' };
  // Reached only without a Nutri-Score, so a C with Nova 4 has already returned Acceptable. Nova 3
  // falls through to the last line.
  if (novaGroup === 4) return { icon: '⚠️', text: 'Ultra-transformé', color: '#ea580c' };
  if (novaGroup === 1 || novaGroup === 2) return good('Non transformé');
  return { icon: 'ℹ️', text: 'Pas de score qualité', color: '#6b7280' };
}

/** What a portion is judged by: the user's goal and what the day has seen so far. */
export interface Eater {
  /**
   * Only 'lose' and 'gain' change the points; another value, or none, gets the neutral ones.
   */
  goal?: string | null;
  /** The saved goal in kcal; 0 without one. */
  calorieGoal: number;
  caloriesEaten: number;
  proteinEaten: number;
  /** In grams; 0 without one. */
  proteinTarget: number;
  hasDeficiencies: boolean;
}

/**
 * Profile and today's stats may both be absent; the amounts go through amountOf because the
 * dashboard can hold them as texts or null.
 */
export const eaterOf = ({ profile, today_stats }: NutritionDashboard, hasDeficiencies: boolean): Eater => ({
  goal: profile?.goal,
  calorieGoal: amountOf(profile?.daily_calories),
  caloriesEaten: amountOf(today_stats?.calories_total),
  proteinEaten: amountOf(today_stats?.protein_total),
  proteinTarget: macroTargets(profile)?.protein ?? 0,
  hasDeficiencies,
});

/**
 * A condition that fails leaves false or undefined in its place, and this drops it while keeping
 * the order of the rest.
 */
const linesOf = (...lines: (string | false | undefined)[]): string[] => lines.filter((line) => typeof line === 'string');

/**
 * Stops at 0 once the day is over its goal. It is 0 without a goal too, so callers check
 * calorieGoal first.
 */
const budgetOf = ({ calorieGoal, caloriesEaten }: Eater): number => Math.max(0, calorieGoal - caloriesEaten);

function budgetPoint(calories: number, eater: Eater): string | false {
  const budget = budgetOf(eater);
  if (!(eater.calorieGoal > 0 && calories > 0 && calories <= budget)) return false;
  const left = Math.round(budget - calories);
  if (eater.goal === 'lose') return `S'intègre dans votre budget : il restera ${left} kcal`;
  // Light means at most 30% of what is left today, not of the daily goal: with 1000 kcal left, 250
  // gets the line and 350 gets none.
  return calories <= 0.3 * budget && `Léger (${Math.round(calories)} kcal) — il reste ${left} kcal`;
}

export function pointsFor({ macros, foodQuality }: ScanConfirmation, eater: Eater): string[] {
  const { calories, protein_g: protein, fiber_g: fiber = 0 } = macros;
  const { nutriScore, novaGroup } = foodQuality ?? {};
  const { proteinTarget, proteinEaten } = eater;
  // Also keeps the division below from running with a target of 0.
  const aimsAtProtein = protein > 0 && proteinTarget > 0;
  return linesOf(
    (nutriScore === 'a' || nutriScore === 'b') && `Nutri-Score ${nutriScore.toUpperCase()} — composition équilibrée`,
    novaGroup === 1 && 'Non transformé (Nova 1)',
    novaGroup === 2 && 'Peu transformé (Nova 2)',
    budgetPoint(calories, eater),
    aimsAtProtein &&
      (protein / proteinTarget) * 100 >= 15 &&
      `Bonne source de protéines : ${Math.round(protein)}g (objectif ${proteinTarget}g/j)`,
    aimsAtProtein &&
      proteinEaten < 0.5 * proteinTarget &&
      protein >= 10 &&
      `Aide à atteindre votre objectif protéines (consommé : ${Math.round(proteinEaten)}g/${proteinTarget}g)`,
    fiber >= 4 && `Riche en fibres : ${Math.round(fiber)}g`,
    eater.goal === 'gain' && calories >= 300 && protein >= 15 && 'Contribue à votre objectif de prise de masse',
  );
}

function excessPoint(calories: number, eater: Eater): string | false {
  const { goal, calorieGoal } = eater;
  // Without a goal in kcal there is no budget to exceed, so a fixed limit stands in, for those who
  // want to lose weight: 401 kcal is rich, 400 is not.
  if (!(calorieGoal > 0 && calories > 0)) {
    return (
      goal === 'lose' &&
      calories > 400 &&
      `Riche en calories (${Math.round(calories)} kcal) pour un objectif de perte`
    );
  }
  const budget = budgetOf(eater);
  if (calories > budget) {
    return `Dépasse votre budget restant : ${Math.round(calories)} kcal pour ~${Math.round(budget)} kcal restants`;
  }
  // Measured against the whole day's goal, so a portion can fit the budget and still be listed
  // here: 500 of 1800 kcal gives 28%.
  return (
    goal === 'lose' &&
    calories > 0.25 * calorieGoal &&
    `Représente ${Math.round((calories / calorieGoal) * 100)}% de votre total journalier`
  );
}

export function pointsAgainst({ macros, foodQuality }: ScanConfirmation, eater: Eater): string[] {
  const { calories, protein_g: protein, carbs_g: carbs } = macros;
  const { nutriScore, novaGroup } = foodQuality ?? {};
  // One good grade from either system is enough to leave out the reminder about deficiencies; a
  // product without grades gets it.
  const isWellGraded = nutriScore === 'a' || nutriScore === 'b' || novaGroup === 1 || novaGroup === 2;
  return linesOf(
    nutriScore === 'd' && 'Nutri-Score D — trop riche en sucres, sel ou graisses saturées',
    nutriScore === 'e' && 'Nutri-Score E — mauvaise composition nutritionnelle',
    novaGroup === 4 && 'Ultra-transformé (Nova 4) — additifs multiples',
    novaGroup === 3 && 'Produit transformé (Nova 3)',
    excessPoint(calories, eater),
    eater.goal === 'lose' && carbs > 45 && `Élevé en glucides : ${Math.round(carbs)}g`,
    eater.goal === 'gain' && protein < 5 && calories >= 200 && 'Pauvre en protéines pour un objectif de prise de masse',
    eater.hasDeficiencies &&
      !isWellGraded &&
      'Vérifiez la composition complète vis-à-vis de vos carences déclarées ⚕️',
  );
}
