import type { DietPlan } from '../records';
import { dietTypeOfWeek } from './weeks';

test.each([
  [{ cycle_weeks: 3, diet_types: ['keto', 'oriental', 'balanced'] }, ['keto', 'oriental', 'balanced', 'keto']],
  [{ cycle_weeks: 2, diet_types: ['keto'] }, ['keto', undefined, 'keto', undefined]],
  [{ cycle_weeks: 0, diet_types: ['keto'] }, [undefined, undefined, undefined, undefined]],
  [{ cycle_weeks: 1 }, [undefined, undefined, undefined, undefined]],
])('the weeks of %j', (plan, types) => {
  expect([0, 1, 2, 3].map((week) => dietTypeOfWeek(plan as DietPlan, week))).toEqual(types);
});
