import { onlyGiven, percentEncoded, withQuery } from '../query';
import type { CoachApplication, CoachRecruitCheckResult } from '../records/coaching';
import type {
  ActivityEntry,
  ActivityFields,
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

export const entry = {
  dashboard: (token: string, date?: string) =>
    request<NutritionDashboard>(
      withQuery('/nutrition/dashboard', percentEncoded(onlyGiven({ date }))),
      {},
      token,
    ),
  getProfile: (token: string) =>
    request<{ profile?: NutritionProfile | null; defaults?: { default_birth_year?: number } }>(
      '/nutrition/profile',
      {},
      token,
    ),
  updateProfile: (token: string, fields: NutritionProfile) =>
    request('/nutrition/profile', json('PUT', fields), token),
  getTosStatus: (token: string) => request<NutritionTosStatus>('/nutrition/tos/status', {}, token),
  acceptTos: (token: string, version: NutritionTerms['version']) => request('/nutrition/tos/accept', json('POST', { version }), token),
  getTos: () => request<NutritionTerms>('/public/mini-apps/nutrition/tos/current'),
  dismissOnboarding: (token: string) => request('/nutrition/onboarding/dismiss', { method: 'PATCH' }, token),
  getRoom: (token: string) => request<{ room: NutritionRoom }>('/nutrition/room', {}, token),
  getCroquettes: (token: string) => request<CroquettesSummary>('/nutrition/croquettes', {}, token),
  dismissBloodCheckPopup: (token: string) => request('/nutrition/blood-check/dismiss', { method: 'POST' }, token),
  getCoachApplicationStatus: (token: string) =>
    request<{ application?: CoachApplication | null }>('/nutrition/coach/application-status', {}, token),
  checkCoachRecruit: (token: string, trigger: string) =>
    request<CoachRecruitCheckResult>('/nutrition/coach-recruit/check', json('POST', { trigger }), token),
  dismissCoachRecruit: (token: string, trigger: string) =>
    request('/nutrition/coach-recruit/dismiss', json('POST', { trigger }), token),
};

export const dailyLog = {
  getCheckIns: (token: string) => request<{ check_ins?: DailyCheckIn[] }>('/nutrition/check-ins', {}, token),
  upsertCheckIn: (token: string, checkIn: DailyCheckIn) =>
    request('/nutrition/check-ins', json('POST', checkIn), token),
  getStats: (token: string, days: number) =>
    request<NutritionStatsReport>(`/nutrition/stats?days=${days}`, {}, token),
  generateWeeklyAnalysis: (token: string) =>
    request<{ analysis: WeeklyAnalysis }>('/nutrition/stats/weekly-analysis', json('POST', {}), token),
  /** The activities of one date, else of the last days, else all. */
  getActivities: (token: string, date?: string | null, days?: number) =>
    request<{ activities?: ActivityEntry[] }>(
      withQuery('/nutrition/activities', percentEncoded(onlyGiven(date ? { date } : { days }))),
      {},
      token,
    ),
  addActivity: (token: string, activity: ActivityFields) =>
    request<{ activity: ActivityEntry }>('/nutrition/activities', json('POST', activity), token),
  deleteActivity: (token: string, activityId: number) =>
    request(`/nutrition/activities/${segment(activityId)}`, { method: 'DELETE' }, token),
  putSteps: (token: string, steps: number, stepDate: string) =>
    request('/nutrition/steps', json('PUT', { steps, step_date: stepDate }), token),
  getSessions: (token: string) => request<{ sessions?: NutritionSession[] }>('/nutrition/sessions', {}, token),
  getActiveSession: (token: string) => request('/nutrition/sessions/active', {}, token),
  createSession: (token: string, session: Partial<NutritionSession>) =>
    request('/nutrition/sessions', json('POST', session), token),
  updateSession: (token: string, sessionId: number, fields: Partial<NutritionSession>) =>
    request(`/nutrition/sessions/${segment(sessionId)}`, json('PUT', fields), token),
  logQuickDrink: (token: string, drinkType: string, logDate: string) =>
    request<{ croquettes_delta?: number; entry?: QuickDrinkEntry }>(
      '/nutrition/quick-drink-log',
      json('POST', { drink_type: drinkType, log_date: logDate }),
      token,
    ),
  getDayDrinks: (token: string, date: string) =>
    request<DayDrinks>(
      `/nutrition/quick-drink-log/${segment(date)}`,
      {},
      token,
    ),
  deleteQuickDrink: (token: string, logId: number) =>
    request(`/nutrition/quick-drink-log/${segment(logId)}`, { method: 'DELETE' }, token),
};
