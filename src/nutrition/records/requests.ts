import { formEncoded, onlyGiven } from '@/core/api/query';
import { json, request, segment } from '@/core/api/request';
import { list, maybe, number, optional, record, text } from '@/core/api/shapes';
import { upload } from '../shared/upload';
import { BloodAnalysis } from './blood/records';
import { BodyPhotoSession } from './body/records';
import { BoussoleFood, BoussoleFoodDetail, BoussoleOrgan, BoussoleOrganFood } from './compass/records';
import { type DeficiencyChanges, DeficiencyDeclaration, DoctorReport } from './doctor/records';
import { NaturalDrink } from './drinks/records';
import { FoodBadgeGuide, FoodCompositionEntry } from './foods/records';
import { DietPlan, DietPlanDay, GeneratedDietPlan, MealTexts } from './plan/records';
import { NutritionProfile, VoiceInsights } from './profile/records';
import { Supplement } from './supplements/records';

const PLAN = '/nutrition/diet-plan';

const COMPASS = '/nutrition/boussole';

export const dietPlans = {
  generateComprehensiveDietPlan: (
    token: string,
    dietTypes: string | readonly string[],
    intensity?: number | null,
    targetWeeks?: number | null,
    weightLossGoal?: number | null,
    budget?: string | null,
    cookingLevel?: string | null,
  ) =>
    request(
      `${PLAN}/generate`,
      json('POST', {
        diet_types: typeof dietTypes === 'string' ? [dietTypes] : dietTypes,
        intensity: intensity ?? 3,
        target_weeks: targetWeeks ?? 2,
        weight_loss_goal: weightLossGoal && weightLossGoal > 0 ? weightLossGoal : undefined,
        budget: budget && budget !== 'standard' ? budget : undefined,
        cooking_level: cookingLevel || undefined,
      }),
      token,
      GeneratedDietPlan,
    ),
  getActiveDietPlan: (token: string) => request(`${PLAN}/active`, {}, token, record({ plan: maybe(DietPlan) })),
  getDietPlanDay: (token: string, date: string) =>
    request(`${PLAN}/day?date=${encodeURIComponent(date)}`, {}, token, DietPlanDay),
  replaceDietDay: (token: string, planId: number, date: string) =>
    request(
      `${PLAN}/${segment(planId)}/replace-day`,
      json('POST', { date }),
      token,
      record({ menu: optional(MealTexts) }),
    ),
  logActualMeal: (token: string, planId: number, date: string, mealType: string, description: string) =>
    request(`${PLAN}/${segment(planId)}/log-actual`, json('POST', { date, meal_type: mealType, description }), token),
  replaceMeal: (token: string, planId: number, date: string, mealType: string) =>
    request(`${PLAN}/${segment(planId)}/replace-meal`, json('POST', { date, meal_type: mealType }), token),
  substituteFood: (token: string, planId: number, date: string, mealType: string, food: string) =>
    request(`${PLAN}/${segment(planId)}/substitute-food`, json('POST', { date, meal_type: mealType, food }), token),
  getPrograms: (token: string) => request('/nutrition/programs', {}, token),
  generateProgram: (token: string) => request('/nutrition/programs/generate', json('POST', {}), token),
};

export const foods = {
  /** A single letter is no search yet: it lists every food. */
  searchFoods: (token: string, q = '', limit = 30, offset = 0, filter?: keyof FoodBadgeGuide | null) => {
    const query = formEncoded({ q: q.length >= 2 ? q : undefined, limit, offset, ...onlyGiven({ filter }) });
    return request(
      `/nutrition/foods?${query}`,
      {},
      token,
      record({ foods: optional(list(FoodCompositionEntry)), total: optional(number) }),
    );
  },
  getFoodsGuide: (token: string) =>
    request('/nutrition/foods/guide', {}, token, record({ guide: maybe(FoodBadgeGuide) })),
  boussoleOrgans: (token: string) =>
    request(`${COMPASS}/organs`, {}, token, record({ organs: optional(list(BoussoleOrgan)) })),
  boussoleOrganDetail: (token: string, organKey: string) =>
    request(
      `${COMPASS}/organs/${segment(organKey)}`,
      {},
      token,
      record({ impacts: optional(list(BoussoleOrganFood)) }),
    ),
  boussoleFoods: (token: string) => request(`${COMPASS}/foods`, {}, token),
  boussoleFoodDetail: (token: string, foodKey: string) =>
    request(`${COMPASS}/foods/${segment(foodKey)}`, {}, token, BoussoleFoodDetail),
  boussoleFoodSearch: (token: string, q: string) =>
    request(
      `${COMPASS}/foods/search?q=${encodeURIComponent(q)}`,
      {},
      token,
      record({ foods: optional(list(BoussoleFood)) }),
    ),
};

const BLOOD = '/nutrition/blood-analyses';

const PHOTOS = '/nutrition/body-photos';

export const bodyRecords = {
  getBloodAnalyses: (token: string) => request(BLOOD, {}, token, record({ analyses: optional(list(BloodAnalysis)) })),
  uploadBloodAnalysis: (token: string, form: FormData) => upload(BLOOD, token, form),
  getBloodAnalysisDownload: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}/download`, {}, token),
  deleteBloodAnalysis: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}`, { method: 'DELETE' }, token),
  patchBloodAnalysis: (token: string, analysisId: number, fields: Partial<BloodAnalysis>) =>
    request(`${BLOOD}/${segment(analysisId)}`, json('PATCH', fields), token),
  generateDietPlan: (token: string, analysisId: number, dietType: string) =>
    request(`${BLOOD}/${segment(analysisId)}/diet-plan`, json('POST', { diet_type: dietType }), token),
  getBodyPhotos: (token: string) => request(PHOTOS, {}, token, record({ photos: optional(list(BodyPhotoSession)) })),
  uploadBodyPhoto: (token: string, form: FormData) => upload(PHOTOS, token, form),
  uploadBodyPhotoSide: (token: string, photoId: number, form: FormData) =>
    upload(`${PHOTOS}/${segment(photoId)}/side`, token, form),
  getBodyPhotoDownloadToken: (token: string, photoId: number) =>
    request(`${PHOTOS}/${segment(photoId)}/download`, {}, token),
  deleteBodyPhoto: (token: string, photoId: number) =>
    request(`${PHOTOS}/${segment(photoId)}`, { method: 'DELETE' }, token),
  /** What was heard fills the profile too. */
  uploadVoiceMemoir: (token: string, form: FormData) =>
    upload(
      '/nutrition/voice-memoir',
      token,
      form,
      record({ memoir: optional(text), insights: maybe(VoiceInsights), profile_updates: maybe(NutritionProfile) }),
    ),
};

export const remedies = {
  getDrinks: (token: string) =>
    request('/nutrition/drinks', {}, token, record({ drinks: optional(list(NaturalDrink)) })),
  generateDrinks: (token: string) =>
    request('/nutrition/drinks/generate', { method: 'POST' }, token, record({ drinks: optional(list(NaturalDrink)) })),
  selectDrink: (token: string, slug: string, selected: boolean) =>
    request(`/nutrition/drinks/${segment(slug)}/select`, json('PATCH', { selected }), token),
  getSupplements: (token: string) =>
    request('/nutrition/supplements', {}, token, record({ supplements: optional(list(Supplement)) })),
  logSupplement: (token: string, supplementKey: string, direction: 'increment' | 'decrement') =>
    request(
      '/nutrition/supplements/log',
      json('POST', { supplement_key: supplementKey, direction: direction === 'increment' ? 'up' : 'down' }),
      token,
      record({ today_count: optional(number) }),
    ),
  getDeficiencyDeclaration: (token: string) =>
    request('/nutrition/deficiency-declaration', {}, token, DeficiencyDeclaration),
  updateDeficiencyDeclaration: (token: string, fields: DeficiencyChanges) =>
    request('/nutrition/deficiency-declaration', json('PATCH', fields), token, DeficiencyDeclaration),
  /** Written by the service while the request waits. */
  getDoctorReport: (token: string) => request('/nutrition/doctor-report', {}, token, DoctorReport),
  sendDoctorReport: (token: string, message: object) =>
    request('/nutrition/doctor-report/send', json('POST', message), token),
};
