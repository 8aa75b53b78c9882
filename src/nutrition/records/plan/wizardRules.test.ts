import {
  firstChoices,
  healthyWeeks,
  isImpossible,
  loweredKilos,
  paceLevel,
  paceMessage,
  paceOf,
  raisedKilos,
  readKilos,
  withChosenIntensity,
  withDietType,
  withKilos,
  withWeeks,
} from './wizardRules';

test.each([
  ['10', 4, 'danger', 5, 'au moins 7 semaines'],
  ['8', 4, 'warning', 5, '(2.0 kg/sem.)'],
  ['6', 4, 'caution', 4, 'Ambitieux'],
  ['2', 2, 'ok', 3, 'réaliste'],
  ['4,5', 3, 'caution', 4, '(1.5 kg/sem.)'],
  ['-3', 2, undefined, 3, ''],
  ['', 2, undefined, 3, ''],
])('%s kilos in %i weeks', (kilosText, weeks, level, intensity, words) => {
  const choices = withWeeks(withKilos(firstChoices, kilosText), weeks);
  const pace = paceOf(choices);
  expect(paceLevel(pace)?.name).toBe(level);
  expect(isImpossible(pace)).toBe(level === 'danger');
  expect(paceMessage(readKilos(kilosText), pace)).toContain(words);
  expect(withWeeks({ ...firstChoices, kilosText }, weeks).intensity).toBe(intensity);
});

test('an intensity lowered by hand stays until kilos or weeks change', () => {
  const fast = withKilos(firstChoices, '3');
  expect(fast.intensity).toBe(4);
  const lowered = withChosenIntensity(fast, 2);
  expect(withDietType(lowered, 'keto').intensity).toBe(2);
  expect(withWeeks(lowered, 2).intensity).toBe(4);
  expect(withKilos(withChosenIntensity(firstChoices, 5), '3').intensity).toBe(5);
});

test('what was chosen holds again once the pace asks for no more', () => {
  const typed = ['4', '4.', '4.5'].reduce(withKilos, firstChoices);
  expect(typed.intensity).toBe(5);
  expect(withWeeks(typed, 8).intensity).toBe(3);
  expect(withWeeks(withChosenIntensity(typed, 2), 8).intensity).toBe(2);
});

test.each([
  ['', '0.5', ''],
  ['0.5', '1', ''],
  ['2.3', '3', '2'],
  ['4,5', '5', '4'],
])('from %s kilos up to %s and down to %s', (text, raised, lowered) => {
  expect([raisedKilos(text), loweredKilos(text)]).toEqual([raised, lowered]);
});

test('diet types rotate in the order chosen, as many as there are weeks, four at most', () => {
  const choose = (weeks: number, ...keys: string[]) => keys.reduce(withDietType, withWeeks(firstChoices, weeks)).dietTypes;
  expect(choose(6, 'keto', 'oriental', 'low_carb', 'aleatoire')).toEqual(['balanced', 'keto', 'oriental', 'low_carb']);
  expect(choose(6, 'keto', 'balanced', 'keto')).toEqual(['keto']);
  expect(choose(1, 'keto', 'oriental')).toEqual(['oriental']);
  const four = { ...firstChoices, weeks: 4, dietTypes: ['keto', 'oriental', 'balanced'] };
  expect(withWeeks(four, 2).dietTypes).toEqual(['keto', 'oriental']);
  expect(healthyWeeks(3)).toBe(4);
});
