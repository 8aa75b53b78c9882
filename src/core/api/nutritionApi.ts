/*
 * Joins the groups of nutrition calls into one flat object.
 */
import { clientOfCoach, coachApplication, coachChat, coachOffice } from './nutrition/coaching';
import { dietPlans, foods } from './nutrition/diet';
import { bodyRecords, remedies } from './nutrition/health';
import { meals } from './nutrition/meals';
import { dailyLog, entry } from './nutrition/tracking';

/**
 * A later spread replaces an earlier function of the same name, so names must be unique across all
 * groups.
 */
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
