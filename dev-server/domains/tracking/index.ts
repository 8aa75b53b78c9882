/*
 * Gathers the tracking domains in one list, from profile, entries, check-ins and activities to
 * sessions, the dashboard, statistics and the three that deal with meals, so that a caller can
 * import them together.
 */
import type { Domain } from '../../service';
import { activities } from './activities';
import { checkIns } from './checkIns';
import { croquettes } from './croquettes';
import { dashboard } from './dashboard';
import { entry } from './entry';
import { mealJournal } from './meals/mealJournal';
import { products } from './meals/products';
import { quickDrinks } from './meals/quickDrinks';
import { profile } from './profile';
import { sessions } from './sessions';
import { stats } from './stats';

export const trackingDomains: Domain[] = [
  profile,
  entry,
  checkIns,
  activities,
  croquettes,
  sessions,
  dashboard,
  stats,
  mealJournal,
  quickDrinks,
  products,
];
