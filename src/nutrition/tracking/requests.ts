import { onlyGiven, percentEncoded, withQuery } from '@/core/api/query';
import { json, request, segment } from '@/core/api/request';
import { flag, list, maybe, number, optional, partial, record, text } from '@/core/api/shapes';
import { CoachApplication, CoachRecruitCheckResult } from '../coaching/records';
import { NutritionProfile } from '../records/profile/records';
import { formWith, formWithVoice, upload } from '../shared/upload';
import { ActivityEntry, type ActivityFields, DailyCheckIn } from './checkin/records';
import { CroquettesSummary, NutritionDashboard, NutritionRoom } from './dashboard/records';
import { NutritionTerms, NutritionTosStatus } from './gate/records';
import { DayDrinks, MealEntry, NutritionLabelReading, QuickDrinkEntry } from './meals/records';
import { NutritionSession } from './sessions/records';
import { NutritionStatsReport, WeeklyAnalysis } from './stats/records';

const LABEL_TIMEOUT_MS = 20_000;

export const meals = {
  getMeals: (token: string, date?: string) =>
    request(
      withQuery('/nutrition/meals', percentEncoded(onlyGiven({ date }))),
      {},
      token,
      record({ meals: optional(list(MealEntry)) }),
    ),
  getTodayMeals: (token: string) =>
    request('/nutrition/meals/today', {}, token, record({ meals: optional(list(MealEntry)) })),
  createMeal: (token: string, form: FormData) => upload('/nutrition/meals', token, form, record({ meal: MealEntry })),
  updateMeal: (token: string, mealId: number, fields: Partial<MealEntry>) =>
    request(`/nutrition/meals/${segment(mealId)}`, json('PATCH', fields), token),
  deleteMeal: (token: string, mealId: number) =>
    request(`/nutrition/meals/${segment(mealId)}`, { method: 'DELETE' }, token),
  reanalyzeMeal: (token: string, mealId: number) =>
    request(
      `/nutrition/meals/${segment(mealId)}/reanalyze`,
      { method: 'POST' },
      token,
      record({ meal: optional(MealEntry), skipped: optional(flag) }),
    ),
  async describeMealPhoto(token: string, uri: string) {
    const form = await formWith('photo', { uri, name: 'dish.jpg', mimeType: 'image/jpeg' });
    return upload('/nutrition/meals/describe-photo', token, form, record({ description: optional(text) }));
  },
  /** Somebody waits in front of the scanner: given up after 20 seconds. */
  async readNutritionLabel(token: string, uri: string) {
    const form = await formWith('photo', { uri, name: 'label.jpg', mimeType: 'image/jpeg' });
    const options = { method: 'POST', body: form, timeoutMs: LABEL_TIMEOUT_MS } as const;
    return request('/nutrition/meals/read-label', options, token, partial(NutritionLabelReading));
  },
  async transcribeMeal(token: string, uri: string) {
    return upload('/nutrition/transcribe', token, await formWithVoice(uri), record({ transcript: optional(text) }));
  },
};

export const entry = {
  dashboard: (token: string, date?: string) =>
    request(withQuery('/nutrition/dashboard', percentEncoded(onlyGiven({ date }))), {}, token, NutritionDashboard),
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
  updateProfile: (token: string, fields: NutritionProfile) => request('/nutrition/profile', json('PUT', fields), token),
  getTosStatus: (token: string) => request('/nutrition/tos/status', {}, token, NutritionTosStatus),
  acceptTos: (token: string, version: NutritionTerms['version']) =>
    request('/nutrition/tos/accept', json('POST', { version }), token),
  getTos: () => request('/public/mini-apps/nutrition/tos/current', {}, null, NutritionTerms),
  dismissOnboarding: (token: string) => request('/nutrition/onboarding/dismiss', { method: 'PATCH' }, token),
  getRoom: (token: string) => request('/nutrition/room', {}, token, record({ room: NutritionRoom })),
  getCroquettes: (token: string) => request('/nutrition/croquettes', {}, token, CroquettesSummary),
  dismissBloodCheckPopup: (token: string) => request('/nutrition/blood-check/dismiss', { method: 'POST' }, token),
  getCoachApplicationStatus: (token: string) =>
    request('/nutrition/coach/application-status', {}, token, record({ application: maybe(CoachApplication) })),
  checkCoachRecruit: (token: string, trigger: string) =>
    request('/nutrition/coach-recruit/check', json('POST', { trigger }), token, CoachRecruitCheckResult),
  dismissCoachRecruit: (token: string, trigger: string) =>
    request('/nutrition/coach-recruit/dismiss', json('POST', { trigger }), token),
};

export const dailyLog = {
  getCheckIns: (token: string) =>
    request('/nutrition/check-ins', {}, token, record({ check_ins: optional(list(DailyCheckIn)) })),
  upsertCheckIn: (token: string, checkIn: DailyCheckIn) =>
    request('/nutrition/check-ins', json('POST', checkIn), token),
  getStats: (token: string, days: number) => request(`/nutrition/stats?days=${days}`, {}, token, NutritionStatsReport),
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
  addActivity: (token: string, activity: ActivityFields) =>
    request('/nutrition/activities', json('POST', activity), token, record({ activity: ActivityEntry })),
  deleteActivity: (token: string, activityId: number) =>
    request(`/nutrition/activities/${segment(activityId)}`, { method: 'DELETE' }, token),
  putSteps: (token: string, steps: number, stepDate: string) =>
    request('/nutrition/steps', json('PUT', { steps, step_date: stepDate }), token),
  getSessions: (token: string) =>
    request('/nutrition/sessions', {}, token, record({ sessions: optional(list(NutritionSession)) })),
  getActiveSession: (token: string) => request('/nutrition/sessions/active', {}, token),
  createSession: (token: string, session: Partial<NutritionSession>) =>
    request('/nutrition/sessions', json('POST', session), token),
  updateSession: (token: string, sessionId: number, fields: Partial<NutritionSession>) =>
    request(`/nutrition/sessions/${segment(sessionId)}`, json('PUT', fields), token),
  logQuickDrink: (token: string, drinkType: string, logDate: string) =>
    request(
      '/nutrition/quick-drink-log',
      json('POST', { drink_type: drinkType, log_date: logDate }),
      token,
      record({ croquettes_delta: optional(number), entry: optional(QuickDrinkEntry) }),
    ),
  getDayDrinks: (token: string, date: string) =>
    request(`/nutrition/quick-drink-log/${segment(date)}`, {}, token, DayDrinks),
  deleteQuickDrink: (token: string, logId: number) =>
    request(`/nutrition/quick-drink-log/${segment(logId)}`, { method: 'DELETE' }, token),
};
