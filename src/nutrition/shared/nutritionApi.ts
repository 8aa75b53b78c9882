/*
 * Merges the request groups of coaching, records and tracking into one object; if two groups share
 * a name, the later spread wins.
 */
import { clientOfCoach, coachApplication, coachChat, coachOffice } from '../coaching/requests';
import { bodyRecords, dietPlans, foods, remedies } from '../records/requests';
import { dailyLog, entry, meals } from '../tracking/requests';

export const nutritionApi = {
  ...entry,
  ...meals,
  ...dailyLog,
  ...bodyRecords,
  ...remedies,
  ...dietPlans,
  ...foods,
  ...coachChat,
  ...clientOfCoach,
  ...coachOffice,
  ...coachApplication,
};
