/*
 * Pins the texts that a product and its eater lead to, mostly at the edges of the thresholds. Two
 * builders fill in neutral zeros, so a case names just the numbers that matter to it. The tables
 * then compare the verdict, and the full lists of points for and against, with the exact wording.
 */
import type { FoodQuality, PortionMacros, ScanConfirmation } from '../product';
import { eaterOf, pointsAgainst, pointsFor, verdictOn, type Eater } from './productVerdict';

/**
 * The foodQuality key is left out altogether when no quality is given, as for a product without
 * grades.
 */
const portion = (macros: Partial<PortionMacros>, foodQuality?: Partial<FoodQuality>): ScanConfirmation => ({
  description: 'Gaufres',
  macros: { calories: 0, protein_g: 0, carbs_g: 0, fat_g: 0, ...macros },
  ...(foodQuality && { foodQuality: { additivesTags: [], ...foodQuality } }),
});
/**
 * Zeros here mean no goal in kcal and no protein target, which turns off the budget and protein
 * points unless a case sets them.
 */
const eater = (changes: Partial<Eater>): Eater => ({
  calorieGoal: 0,
  caloriesEaten: 0,
  proteinEaten: 0,
  proteinTarget: 0,
  hasDeficiencies: false,
  ...changes,
});

// The first two rows pair a Nutri-Score with Nova 4 to show that the score wins. Nova 3 has no
// verdict of its own and reads like a product without grades.
test.each<[Partial<FoodQuality> | undefined, string]>([
  [{ nutriScore: 'b', novaGroup: 4 }, 'Bon choix nutritionnel'],
  [{ nutriScore: 'c', novaGroup: 4 }, 'Acceptable'],
  [{ nutriScore: 'e' }, 'Déconseillé'],
  [{ novaGroup: 4 }, 'Ultra-transformé'],
  [{ novaGroup: 3 }, 'Pas de score qualité'],
  [{ novaGroup: 2 }, 'Non transformé'],
  [undefined, 'Pas de score qualité'],
])('%j: %s', (quality, text) => expect(verdictOn(quality).text).toBe(text));

const deficiencies = 'Vérifiez la composition complète vis-à-vis de vos carences déclarées ⚕️';

// Worked numbers: 1800 - 1200 leaves 600, and 150 of it leaves 450. On a fresh day 500 is over a
// quarter of 1800 (450) and is 28% of it, while 45 g of carbs is not yet above 45. With 1000 left,
// light ends at 300, so 250 counts and 350 does not. 18 g is exactly 15% of 120, and 3.6 g of
// fibre fails although it would round to 4.
test.each<[string, ScanConfirmation, Partial<Eater>, string[], string[]]>([
  [
    'a good product within the budget',
    portion({ calories: 150, protein_g: 8, carbs_g: 10 }, { nutriScore: 'b', novaGroup: 1 }),
    { goal: 'lose', calorieGoal: 1800, caloriesEaten: 1200, proteinTarget: 135, proteinEaten: 80, hasDeficiencies: true },
    ['Nutri-Score B — composition équilibrée', 'Non transformé (Nova 1)', "S'intègre dans votre budget : il restera 450 kcal"],
    [],
  ],
  [
    'more than is left',
    portion({ calories: 250 }),
    { goal: 'lose', calorieGoal: 1800, caloriesEaten: 1700, hasDeficiencies: true },
    [],
    ['Dépasse votre budget restant : 250 kcal pour ~100 kcal restants', deficiencies],
  ],
  [
    'much of a fresh day',
    portion({ calories: 500, carbs_g: 45 }),
    { goal: 'lose', calorieGoal: 1800 },
    ["S'intègre dans votre budget : il restera 1300 kcal"],
    ['Représente 28% de votre total journalier'],
  ],
  ['a light one', portion({ calories: 250 }), { calorieGoal: 2000, caloriesEaten: 1000 }, ['Léger (250 kcal) — il reste 750 kcal'], []],
  ['neither light nor heavy', portion({ calories: 350 }), { calorieGoal: 2000, caloriesEaten: 1000 }, [], []],
  [
    'rich, without a goal in kcal',
    portion({ calories: 450 }),
    { goal: 'lose' },
    [],
    ['Riche en calories (450 kcal) pour un objectif de perte'],
  ],
  ['just not rich', portion({ calories: 400 }), { goal: 'lose' }, [], []],
  [
    'protein, on the line',
    portion({ protein_g: 18, fiber_g: 4 }),
    { proteinTarget: 120, proteinEaten: 50 },
    [
      'Bonne source de protéines : 18g (objectif 120g/j)',
      'Aide à atteindre votre objectif protéines (consommé : 50g/120g)',
      'Riche en fibres : 4g',
    ],
    [],
  ],
  ['protein, just below', portion({ protein_g: 17.9, fiber_g: 3.6 }), { proteinTarget: 120, proteinEaten: 60 }, [], []],
  [
    'to gain weight',
    portion({ calories: 350, protein_g: 20 }),
    { goal: 'gain' },
    ['Contribue à votre objectif de prise de masse'],
    [],
  ],
  [
    'empty calories',
    portion({ calories: 250, protein_g: 3 }, { nutriScore: 'e', novaGroup: 4 }),
    { goal: 'gain' },
    [],
    [
      'Nutri-Score E — mauvaise composition nutritionnelle',
      'Ultra-transformé (Nova 4) — additifs multiples',
      'Pauvre en protéines pour un objectif de prise de masse',
    ],
  ],
])('%s', (_, product, who, good, bad) => {
  // Whole lists are compared, so an extra line or another order fails as much as a missing line.
  expect(pointsFor(product, eater(who))).toEqual(good);
  expect(pointsAgainst(product, eater(who))).toEqual(bad);
});

// The text '1200' has to come out as a number and null as 0. The 135 is worked out by macroTargets
// from this profile, so a change there shows up here too.
test('who eats is read from the dashboard, where numbers may be texts', () => {
  const record = { profile: { daily_calories: 1800, goal: 'lose' }, today_stats: { calories_total: '1200', protein_total: null } };
  expect(eaterOf(record, true)).toEqual({
    goal: 'lose',
    calorieGoal: 1800,
    caloriesEaten: 1200,
    proteinEaten: 0,
    proteinTarget: 135,
    hasDeficiencies: true,
  });
});
