/*
 * Gathers the nutrition features from coaching, records and tracking into one exported list of
 * domains. The ones that register routes do so when called with a service, so this module only
 * imports and lists them, and runs none itself.
 */
import type { Domain } from '../../service';
import { applications } from './coaching/applications';
import { coaches } from './coaching/coaches';
import { conversation } from './coaching/conversation';
import { followUp } from './coaching/followUp';
import { bloodAnalyses } from './records/bloodAnalyses';
import { bodyPhotos } from './records/bodyPhotos';
import { compass } from './records/compass';
import { deficiencies } from './records/deficiencies';
import { dietPlans } from './records/dietPlans';
import { drinks } from './records/drinks';
import { foods } from './records/foodTable';
import { supplements } from './records/supplements';
import { voiceMemoir } from './records/voiceMemoir';
import { activities } from './tracking/activities';
import { checkIns } from './tracking/checkIns';
import { croquettes } from './tracking/croquettes';
import { dashboard } from './tracking/dashboard';
import { entry } from './tracking/entry';
import { mealJournal } from './tracking/meals/mealJournal';
import { products } from './tracking/meals/products';
import { quickDrinks } from './tracking/meals/quickDrinks';
import { profile } from './tracking/profile';
import { sessions } from './tracking/sessions';
import { stats } from './tracking/stats';

/**
 * Importing a domain is not enough: it must also stand in this array to be part of the export.
 * Helpers that domains share, such as the stores followUp reads, are imported directly between
 * modules and don't pass through here.
 */
export const nutritionDomains: Domain[] = [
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
  voiceMemoir,
  bloodAnalyses,
  deficiencies,
  supplements,
  drinks,
  bodyPhotos,
  foods,
  compass,
  dietPlans,
  coaches,
  followUp,
  conversation,
  applications,
];
