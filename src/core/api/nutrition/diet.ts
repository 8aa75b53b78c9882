/*
 * Builds the requests for diet plans and for looking up foods. A plan is generated or read as the
 * active one, and its id then goes into the calls that change a day or a meal, together with the
 * date. Many calls end with a shape, which describes the answer and gives it its type; those
 * without one leave the answer undescribed. Nothing is cached here, so a caller keeps the plan and
 * its id itself.
 */
import { formEncoded, onlyGiven } from '../query';
import { DietPlan, DietPlanDay, GeneratedDietPlan, MealTexts } from '../records/diet';
import {
  BoussoleFood,
  BoussoleFoodDetail,
  BoussoleOrgan,
  BoussoleOrganFood,
  FoodBadgeGuide,
  FoodCompositionEntry,
} from '../records/foods';
import { json, request, segment } from '../request';
import { list, maybe, number, optional, record } from '../shapes';

const PLAN = '/nutrition/diet-plan';
const COMPASS = '/nutrition/boussole';

export const dietPlans = {
  // Fills in defaults and leaves out what says nothing. A single diet type becomes a list of one.
  // A null intensity becomes 3 and null weeks become 2, but a 0 is sent as 0, because `??`
  // replaces only null and undefined. A weight loss goal of 0 or -2, the budget "standard" and an
  // empty cooking level turn into undefined, which JSON serialization drops from the body.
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
  // Having no active plan is an ordinary answer, hence `maybe`; check `plan` before using its id.
  getActiveDietPlan: (token: string) => request(`${PLAN}/active`, {}, token, record({ plan: maybe(DietPlan) })),
  // Takes a date and no plan id, unlike the calls below that change a day. The date stands in the
  // query, so it is encoded here.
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
  // `food` is the food to be replaced or matched by the service; date and meal type say where in
  // the plan it stands.
  substituteFood: (token: string, planId: number, date: string, mealType: string, food: string) =>
    request(`${PLAN}/${segment(planId)}/substitute-food`, json('POST', { date, meal_type: mealType, food }), token),
  getPrograms: (token: string) => request('/nutrition/programs', {}, token),
  generateProgram: (token: string) => request('/nutrition/programs/generate', json('POST', {}), token),
};

export const foods = {
  /** A single letter is no search yet: it lists every food. */
  searchFoods: (token: string, q = '', limit = 30, offset = 0, filter?: keyof FoodBadgeGuide | null) => {
    // `filter` passes through `onlyGiven` because `formEncoded` would write a null as the text
    // "null". `offset` must not, or its 0 would be dropped. So "a" gives `limit=30&offset=0`, and
    // "green tea" gives `q=green+tea&limit=30&offset=0`.
    const query = formEncoded({ q: q.length >= 2 ? q : undefined, limit, offset, ...onlyGiven({ filter }) });
    // Limit and offset keep the query from ever being empty, so the "?" can be written out without
    // `withQuery`.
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
  // Has no minimum length, unlike `searchFoods`: a single letter or an empty text is sent as it
  // is.
  boussoleFoodSearch: (token: string, q: string) =>
    request(
      `${COMPASS}/foods/search?q=${encodeURIComponent(q)}`,
      {},
      token,
      record({ foods: optional(list(BoussoleFood)) }),
    ),
};
