/*
 * Builds the requests for the entrance to the nutrition area and for the daily log. On the
 * entrance side, the terms are read first and their version is then passed back to accept them. In
 * the daily log, days are strings chosen by the caller, so the caller decides which day an entry
 * belongs to. Optional query fields run through `onlyGiven`, `percentEncoded` and `withQuery`,
 * which together leave absent ones out. No state is held between calls.
 */
import { onlyGiven, percentEncoded, withQuery } from '../query';
import { CoachApplication, CoachRecruitCheckResult } from '../records/coaching';
import {
  ActivityEntry,
  type ActivityFields,
  CroquettesSummary,
  DailyCheckIn,
  DayDrinks,
  NutritionDashboard,
  NutritionProfile,
  NutritionRoom,
  NutritionSession,
  NutritionStatsReport,
  NutritionTerms,
  NutritionTosStatus,
  QuickDrinkEntry,
  WeeklyAnalysis,
} from '../records/nutrition';
import { json, request, segment } from '../request';
import { list, maybe, number, optional, record } from '../shapes';

export const entry = {
  dashboard: (token: string, date?: string) =>
    request(withQuery('/nutrition/dashboard', percentEncoded(onlyGiven({ date }))), {}, token, NutritionDashboard),
  // `profile` and `defaults` stand side by side, so a missing profile does not rule out a default
  // birth year; that one can be missing at both levels.
  getProfile: (token: string) =>
    request(
      '/nutrition/profile',
      {},
      token,
      record({
        profile: maybe(NutritionProfile),
        defaults: optional(record({ default_birth_year: optional(number) })),
      }),
    ),
  // PUT means replacing the whole, so start from the profile that `getProfile` returned and change
  // it, instead of sending the new fields alone.
  updateProfile: (token: string, fields: NutritionProfile) => request('/nutrition/profile', json('PUT', fields), token),
  getTosStatus: (token: string) => request('/nutrition/tos/status', {}, token, NutritionTosStatus),
  // Pass the version that came with the text from `getTos`, so that what is accepted is what was
  // shown.
  acceptTos: (token: string, version: NutritionTerms['version']) =>
    request('/nutrition/tos/accept', json('POST', { version }), token),
  // Works without a signed-in user. The null has to be written out, because the shape is the
  // fourth argument.
  getTos: () => request('/public/mini-apps/nutrition/tos/current', {}, null, NutritionTerms),
  dismissOnboarding: (token: string) => request('/nutrition/onboarding/dismiss', { method: 'PATCH' }, token),
  getRoom: (token: string) => request('/nutrition/room', {}, token, record({ room: NutritionRoom })),
  getCroquettes: (token: string) => request('/nutrition/croquettes', {}, token, CroquettesSummary),
  dismissBloodCheckPopup: (token: string) => request('/nutrition/blood-check/dismiss', { method: 'POST' }, token),
  getCoachApplicationStatus: (token: string) =>
    request('/nutrition/coach/application-status', {}, token, record({ application: maybe(CoachApplication) })),
  // Use the same `trigger` here and in `dismissCoachRecruit`, as it is the only thing that links
  // the two calls.
  checkCoachRecruit: (token: string, trigger: string) =>
    request('/nutrition/coach-recruit/check', json('POST', { trigger }), token, CoachRecruitCheckResult),
  dismissCoachRecruit: (token: string, trigger: string) =>
    request('/nutrition/coach-recruit/dismiss', json('POST', { trigger }), token),
};

export const dailyLog = {
  getCheckIns: (token: string) =>
    request('/nutrition/check-ins', {}, token, record({ check_ins: optional(list(DailyCheckIn)) })),
  // Carries no id, so new and changed check-ins take the same call.
  upsertCheckIn: (token: string, checkIn: DailyCheckIn) =>
    request('/nutrition/check-ins', json('POST', checkIn), token),
  // `days` is written into the query directly, so a 0 is sent too, whereas `getActivities` drops a
  // 0 and then asks without a limit.
  getStats: (token: string, days: number) => request(`/nutrition/stats?days=${days}`, {}, token, NutritionStatsReport),
  // Sends an empty JSON object as its body. `analysis` is a required field of the answer, not an
  // optional one.
  generateWeeklyAnalysis: (token: string) =>
    request('/nutrition/stats/weekly-analysis', json('POST', {}), token, record({ analysis: WeeklyAnalysis })),
  /** The activities of one date, else of the last days, else all. */
  getActivities: (token: string, date?: string | null, days?: number) =>
    request(
      withQuery('/nutrition/activities', percentEncoded(onlyGiven(date ? { date } : { days }))),
      {},
      token,
      record({ activities: optional(list(ActivityEntry)) }),
    ),
  // Answers with the stored activity, so a list can be extended without reading it again.
  addActivity: (token: string, activity: ActivityFields) =>
    request('/nutrition/activities', json('POST', activity), token, record({ activity: ActivityEntry })),
  deleteActivity: (token: string, activityId: number) =>
    request(`/nutrition/activities/${segment(activityId)}`, { method: 'DELETE' }, token),
  // Sends the count for the whole day, not an addition: after 3000 and 500 more steps, pass 3500.
  putSteps: (token: string, steps: number, stepDate: string) =>
    request('/nutrition/steps', json('PUT', { steps, step_date: stepDate }), token),
  getSessions: (token: string) =>
    request('/nutrition/sessions', {}, token, record({ sessions: optional(list(NutritionSession)) })),
  getActiveSession: (token: string) => request('/nutrition/sessions/active', {}, token),
  createSession: (token: string, session: Partial<NutritionSession>) =>
    request('/nutrition/sessions', json('POST', session), token),
  updateSession: (token: string, sessionId: number, fields: Partial<NutritionSession>) =>
    request(`/nutrition/sessions/${segment(sessionId)}`, json('PUT', fields), token),
  // Both fields may be missing. `croquettes_delta` is a change to be added to a balance, not the
  // balance itself.
  logQuickDrink: (token: string, drinkType: string, logDate: string) =>
    request(
      '/nutrition/quick-drink-log',
      json('POST', { drink_type: drinkType, log_date: logDate }),
      token,
      record({ croquettes_delta: optional(number), entry: optional(QuickDrinkEntry) }),
    ),
  // Shares its path pattern with `deleteQuickDrink`, but the last segment is a date here and the
  // id of one entry there.
  getDayDrinks: (token: string, date: string) =>
    request(`/nutrition/quick-drink-log/${segment(date)}`, {}, token, DayDrinks),
  deleteQuickDrink: (token: string, logId: number) =>
    request(`/nutrition/quick-drink-log/${segment(logId)}`, { method: 'DELETE' }, token),
};
