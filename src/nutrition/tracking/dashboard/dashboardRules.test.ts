/*
 * Pins down the rules of the dashboard: macro targets and gauges, the goal stepper,
 * micronutrients, glycaemia, the week of points and the marks on the cards. Nothing is rendered;
 * the functions get plain values, some amounts as numbers and some as text. The expected colours
 * come from the shared judgement colours, so a new palette does not break the tests. The stepper
 * gets a save function that the test answers by hand.
 */
import { judgementColors } from '../../shared/judgement';
import { createGoalStepper } from './calorieGoal';
import { challengeMessage, croquettesWeek, sleepMark, walkingCalories } from './cards/cardRules';
import { antiInflammatory, glycemiaOf, macroGauges, micronutrientGauges } from './indicators/indicatorRules';
import { macroColor, macroTargets } from './macros';

const { good, fair, poor, unknown } = judgementColors;

// The grams are protein, carbs and fat. For 2500 kcal and "gain", 156 g and 313 g are 25 % and 50
// % at 4 kcal a gram, and 69 g is 25 % at 9. Grams of the profile's own count only as a full set:
// with carbs at 0 all three are worked out from the calories. Without calories or grams there are
// no targets.
test.each([
  [{ daily_calories: 1800, goal: 'lose' }, [135, 180, 60]],
  [{ daily_calories: 2500, goal: 'gain' }, [156, 313, 69]],
  [{ daily_calories: 2000 }, [100, 250, 67]],
  [{ daily_protein_g: '120.6', daily_carbs_g: 200, daily_fat_g: '55.4' }, [121, 200, 55]],
  [{ daily_calories: 2000, daily_protein_g: 120, daily_carbs_g: 0, daily_fat_g: 55 }, [100, 250, 67]],
  [{ goal: 'lose' }, null],
])('the macros of %j', (profile, grams) => {
  const targets = macroTargets(profile);
  expect(targets && [targets.protein, targets.carbs, targets.fat]).toEqual(grams);
});

test('too little protein and too much fat are judged apart', () => {
  // Of 125 g, these are 56 %, 64 % and 80 %; nothing eaten yet gets no colour.
  expect([70, 80, 100, 0].map((grams) => macroColor('protein', grams, 125))).toEqual([poor, fair, good, undefined]);
  // Of 67 g, these are about 104 %, 119 % and 134 %.
  expect([70, 80, 90].map((grams) => macroColor('fat', grams, 67))).toEqual([good, fair, poor]);
});

// A null means that nothing is saved, as the goal is already at its limit. A step from 4480 would
// reach 4530 and is held at 4500.
test.each([
  [4480, 1, 4500],
  [4500, 1, null],
  [1230, -1, 1200],
  [1200, -1, null],
] as const)('a goal of %i moved by %i', async (goal, direction, expected) => {
  const save = jest.fn(async () => {});
  await createGoalStepper(() => {})(goal, direction, save);
  expect(save.mock.calls).toEqual(expected === null ? [] : [[expected]]);
});

test('quick presses add up, and are saved one at a time, the latest last; a refusal leaves nothing behind', async () => {
  const sent: number[] = [];
  const shown: (number | null)[] = [];
  // Belongs to the request sent last, so the test decides when and how that one ends.
  let answer: { resolve: () => void; reject: (reason: Error) => void };
  const save = (goal: number) =>
    new Promise<void>((resolve, reject) => {
      sent.push(goal);
      answer = { resolve, reject };
    });
  const step = createGoalStepper((goal) => void shown.push(goal));
  const done = step(2000, 1, save);
  // These presses still pass 2000, the goal shown at first, yet they add to the goal that is
  // wanted: 2100, then 2150.
  void step(2000, 1, save);
  void step(2000, 1, save);
  expect(sent).toEqual([2050]);
  answer!.reject(new Error('no network'));
  // Lets the waiting promise callbacks run first, so that the stepper has taken the refusal and
  // sent the next goal.
  await new Promise(setImmediate);
  expect(sent).toEqual([2050, 2150]);
  answer!.resolve();
  await done;
  // 2100 is told but never sent, because 2150 had replaced it before the first request ended.
  expect(shown).toEqual([2050, 2100, 2150, null]);
});

test('the macro gauges say how far the day has come', () => {
  const stats = { calories_total: 1800, protein_total: '50', carbs_total: 252, fat_total: 201 };
  // Without targets the grams follow from the 2000 kcal. Fat is at 300 % of its 67 g, yet the
  // figure stops at 150 %.
  const gauges = macroGauges(stats, 2000, null);
  expect(gauges.map(({ value, color, detail }) => [value, color, detail])).toEqual([
    ['✓ 90%', good, '1800 / 2000 kcal'],
    ['↓ 40%', poor, '50 / 125 g'],
    ['↑ 112%', fair, '252 / 225 g'],
    ['↑ 150%', fair, '201 / 67 g'],
  ]);
});

test('micronutrients show when foods were looked up, five at most', () => {
  const all = {
    iron_mg_total: '3.456',
    calcium_mg_total: 1250,
    magnesium_mg_total: 150,
    vitd_mcg_total: 1,
    vitb12_mcg_total: 1,
    zinc_mg_total: 1,
  };
  // The totals are there, but with no food matched they are not shown.
  expect(micronutrientGauges({ ...all, ciqual_matched_count: 0 })).toEqual([]);
  const gauges = micronutrientGauges({ ...all, ciqual_matched_count: 2 });
  expect(gauges).toHaveLength(5);
  // 3.456 of 14 mg is about a quarter and poor; 150 of 300 mg is half and fair.
  expect(gauges.slice(0, 3).map(({ value, color }) => [value, color])).toEqual([
    ['3.5 / 14 mg', poor],
    ['1250 / 1000 mg', good],
    ['150 / 300 mg', fair],
  ]);
});

test('glycaemia needs a meal, and shows one index of the last blood test', () => {
  // An average index of 0 means no meal, and the blood value alone does not bring the card's
  // content back.
  expect(glycemiaOf({ avg_glycemic_index: 0, homa_ir: 1.8 })).toBeNull();
  const judged = glycemiaOf({
    avg_glycemic_index: 56,
    total_glycemic_load: 19.5,
    tyg_index: '8.734',
    tyg_status: 'borderline',
  });
  expect(judged?.day.map(({ value, color }) => [value, color])).toEqual([
    ['56', fair],
    ['19.5', poor],
    ['—', unknown],
  ]);
  expect(judged?.resistance).toMatchObject({ label: 'Index TyG', value: '8.73', color: fair });
});

// Zero and positive scores carry a plus sign; a missing score is a dash and not a zero.
test.each([
  [0, '+0', fair],
  [2.5, '+2.5', good],
  [-1.2, '-1.2', poor],
  [null, '—', unknown],
])('an anti-inflammatory score of %p', (score, value, color) => {
  expect(antiInflammatory(score)).toMatchObject({ value, color });
});

test('the week of points: a day whose points cancel out is no day without points', () => {
  const history = [
    { date: '2026-06-07', gain: 5 },
    { date: '2026-06-07', gain: 7 },
    { date: '2026-06-05', gain: 2 },
    { date: '2026-06-05', gain: -2 },
    { date: '2026-05-31', gain: 9 },
  ];
  // 7 June 2026 is a Sunday, so the week starts on Monday 1 June and the 9 points of 31 May fall
  // outside it.
  const week = croquettesWeek(history, '2026-06-07');
  expect(week.map(({ letter, sum, bars }) => `${letter} ${sum} ${bars}`)).toEqual([
    'L null 0',
    'M null 0',
    'M null 0',
    'J null 0',
    'V 0 0',
    'S null 0',
    'D 12 8',
  ]);
});

test('sleep, walking and the challenge in a word', () => {
  expect([7, 6.5, 5.9, 0].map((hours) => sleepMark(hours).sign)).toEqual(['✓', '~', '⚠', '⚠']);
  expect([walkingCalories(73, 80), walkingCalories(73, 0), walkingCalories(null, 80)]).toEqual([341, 298, 0]);
  expect(challengeMessage(undefined)).toContain('démarré');
  // Both numbers lie outside the list of messages.
  expect([4, -1].map((weeks) => challengeMessage(weeks).includes('accompli'))).toEqual([true, true]);
});
