import { computeCalorieGoalOptions } from './calorieTargets';
import { changesOf, formOf, isUnreadable, withTag } from './profileForm';

const YEAR = 2026;
const goals = (gender: string, weight_kg: number | string, height_cm: number, age: number, activity_level?: string) => {
  const targets = computeCalorieGoalOptions({ gender, weight_kg, height_cm, birth_year: YEAR - age, activity_level }, YEAR);
  return targets && ('options' in targets ? targets.options.map(({ kcal }) => kcal) : targets.missing);
};

test.each([
  [goals('male', 80, 180, 30, 'moderate'), [2759, 2259, 2009]],
  [goals('female', '60', 165, 40, 'sedentary'), [1524, 1200, 1200]],
  [goals('female', 70, 175, 35), [2260, 1760, 1510]],
  [goals('male', 150, 200, 20, 'very_active'), [4500, 4000, 3750]],
  [goals('female', 50, 150, 90, 'sedentary'), [1200, 1200, 1200]],
  [goals('male', 40, 140, 10, 'light')?.length, 3],
  [goals('male', 70, 170, 100)?.length, 3],
  [goals('male', 40, 140, 9), null],
  [goals('male', 70, 170, 101), null],
  [goals('other', 70, 170, 30), ['• Genre (Homme ou Femme)']],
  [goals('', 0, Number.NaN, YEAR), ['• Poids (kg)', '• Taille (cm)', '• Année de naissance', '• Genre (Homme ou Femme)']],
])('daily goals %j', (found, expected) => expect(found).toEqual(expected));

const stored = formOf({ weight_kg: '82.40', waist_cm: 90, voice_memoir: 'Je cours', gender: null });

test.each([
  ['82,', 82],
  ['82,5', 82.5],
  ['82.5', 82.5],
  ['', null],
  ['8,2,5', undefined],
])('a weight typed as "%s" is sent as %p', (text, sent) => {
  const form = { ...stored, weight_kg: text };
  expect(JSON.parse(JSON.stringify(changesOf(form)))).toEqual({ gender: null, waist_cm: 90, ...(sent === undefined ? {} : { weight_kg: sent }) });
  expect(isUnreadable(form, 'weight_kg')).toBe(sent === undefined);
});

test('tags keep the order in which they were switched on', () => {
  expect(withTag(withTag(withTag(null, 'Halal', true), 'Keto', true), 'Halal', false)).toEqual(['Keto']);
});
