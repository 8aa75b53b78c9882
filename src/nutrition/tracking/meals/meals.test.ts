import type { MealEntry } from './records';
import { drinkCalories, drunkCl, lastGlass, withGlass, withoutGlass } from './drinks/drinkRules';
import { caloriesOf, feedbackOf, hasFailed, lastReachableDay, mealFields, needsAnalysis } from './mealRules';

const meal = (fields: Partial<MealEntry>): MealEntry => ({
  id: 1,
  meal_type: 'lunch',
  description: 'Riz',
  calories: null,
  protein_g: null,
  carbs_g: null,
  fat_g: null,
  ...fields,
});

test.each<[Partial<MealEntry>, 'waits' | 'failed' | 'neither']>([
  [{}, 'waits'],
  [{ analysis_status: 'failed', calories: 0 }, 'waits'],
  [{ description: '' }, 'neither'],
  [{ analysis_status: 'processing' }, 'neither'],
  [{ analysis_status: 'done' }, 'failed'],
  [{ analysis_status: 'done', calories: 0 }, 'neither'],
  [{ analysis_status: 'failed', calories: 120 }, 'neither'],
])('the analysis of %j: %s', (fields, state) => {
  expect([needsAnalysis(meal(fields)), hasFailed(meal(fields))]).toEqual([state === 'waits', state === 'failed']);
});

test.each<[Partial<MealEntry>, string | null]>([
  [{ analysis_status: 'done', ai_analysis: { feedback: 'Bien' } }, 'Bien'],
  [{ analysis_status: 'done', ai_analysis: '{"feedback":"Bien"}' }, 'Bien'],
  [{ analysis_status: 'done', ai_analysis: 'Bien' }, null],
  [{ analysis_status: 'done', ai_analysis: 'null' }, null],
  [{ analysis_status: 'processing', ai_analysis: { feedback: 'Bien' } }, null],
])('what is said about %j', (fields, feedback) => expect(feedbackOf(meal(fields))).toBe(feedback));

test('the day adds up, meals of an unknown type included', () => {
  expect(caloriesOf([meal({ calories: 300 }), meal({}), meal({ meal_type: 'brunch', calories: 50 })])).toBe(350);
});

test('a plan leads into the days to come and never keeps anybody from today', () => {
  const days = [null, '2026-03-01', '2026-03-20'].map((end) => lastReachableDay(end, '2026-03-10'));
  expect(days).toEqual(['2026-03-10', '2026-03-10', '2026-03-20']);
});

test('a scanned meal sends what is known and nothing else', () => {
  const macros = { calories: 186, protein_g: 6.8, carbs_g: 29.4, fat_g: 0 };
  const scan = { description: 'Avoine 50g', macros, foodQuality: { novaGroup: 1 as const, additivesTags: [] } };
  expect(mealFields({ type: 'snack', day: '2026-03-10', description: scan.description, scan })).toEqual({
    meal_type: 'snack',
    description: 'Avoine 50g',
    eaten_at: '2026-03-10T12:00:00',
    calories: '186',
    protein_g: '6.8',
    carbs_g: '29.4',
    fat_g: '0',
    nova_group: '1',
  });
});

test('glasses come and go one by one, the latest first', () => {
  const day = { entries: [{ id: 9, drink_type: 'soda' }, { id: 4, drink_type: 'soda' }, { id: 12, drink_type: 'mate' }], totals: { cl: 75 } };
  expect([drinkCalories(day), drunkCl(day), lastGlass(day, 'soda')?.id, lastGlass(day, 'tea')]).toEqual([208, 75, 9, undefined]);
  const more = withGlass(withGlass(day, { id: 13, drink_type: 'soda' }), { id: 13, drink_type: 'soda' });
  expect([drinkCalories(more), drunkCl(more)]).toEqual([312, 100]);
  expect(drunkCl(withoutGlass(more, { id: 13, drink_type: 'soda' }))).toBe(75);
});
