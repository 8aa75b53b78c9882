/*
 * Generates a diet plan and answers what to eat on a given day, keeping one plan per user in
 * memory. Menus are not stored: menuOf computes them from the date, the plan's diets and the
 * counts of replacements, so the same state gives the same menu. The routes that replace a menu or
 * log a meal first go through dayOfPlan, which checks the plan id and the date. Generating again
 * drops the former plan together with its replacements and logged meals.
 */
import type { DietPlan, MealTexts } from '../../../../src/nutrition/records/plan/records';
import { dayFrom } from '../../../days';
import { choiceField, dayField, listField, numberField, optional, trimmedField } from '../../../fields';
import { Refusal, type Call, type Service } from '../../../service';
import { diets } from './dietMenus.seed';
import { takeTime } from './thinking';

const DAY = 24 * 60 * 60 * 1000;
const MEALS = ['breakfast', 'lunch', 'dinner', 'snack'] as const;
const MAX_DIETS = 4;
/**
 * In kilos per week: 12 kilos in 6 weeks make 2 and bring a warning, 9 in 6 make exactly 1.5 and
 * do not.
 */
const FAST_PACE = 1.5;

interface StoredPlan {
  plan: DietPlan;
  /** How often the user asked for another menu, by day or by day and meal. */
  replaced: Map<string, number>;
  /** What was eaten, by day. */
  eaten: Map<string, MealTexts>;
}

/**
 * 0 on the first day. It is negative before the start, where the modulo indexes below would find
 * no dish, so callers check isWithin first.
 */
const dayNumber = (plan: DietPlan, date: string) => Math.round((Date.parse(date) - Date.parse(plan.start_date)) / DAY);

/**
 * Both ends count. Comparing as text follows the calendar as long as days are written year first,
 * with padded months and days.
 */
const isWithin = (plan: DietPlan, date: string) => date >= plan.start_date && date <= plan.end_date;

/**
 * Diets take turns by week: with 3 of them, day 23 lies in week 3 counted from 0, and 3 % 3 picks
 * the first again.
 */
const dietOf = (plan: DietPlan, date: string) =>
  plan.diet_types[Math.floor(dayNumber(plan, date) / 7) % plan.cycle_weeks]!;

function menuOf({ plan, replaced }: StoredPlan, date: string): MealTexts {
  const diet = diets[dietOf(plan, date)]!;
  const dishes = { breakfast: diet.breakfasts, lunch: diet.lunches, dinner: diet.dinners, snack: diet.snacks };
  // A replacement moves on to the following dishes. For balanced on day 8, breakfast is 8 % 3 = 2
  // and lunch 8 % 5 = 3; after one replaced day the turn is 9, which gives 0 and 4. Other dates
  // keep their menus.
  const turn = dayNumber(plan, date) + (replaced.get(date) ?? 0);
  return Object.fromEntries(
    MEALS.map((meal) => {
      // The space in the key keeps a meal's count apart from the day's; the two add up.
      const own = turn + (replaced.get(`${date} ${meal}`) ?? 0);
      return [meal, dishes[meal][own % dishes[meal].length]!];
    }),
  );
}

export function dietPlans(service: Service): void {
  const plans = new Map<number, StoredPlan>();

  service.route('POST', '/nutrition/diet-plan/generate', 'user', async ({ userId, body }) => {
    const types = listField(body, 'diet_types', (fields, name) => choiceField(fields, name, Object.keys(diets)));
    const weeks = numberField(body, 'target_weeks', 1, 12);
    const intensity = numberField(body, 'intensity', 1, 5);
    const kilos = optional(numberField, body, 'weight_loss_goal', 0, 100) ?? 0;
    const cheap = optional(trimmedField, body, 'budget') === 'économique';
    // No more diets than weeks, so that each entry in the cycle gets at least one week.
    if (types.length === 0 || types.length > Math.min(MAX_DIETS, weeks)) {
      throw new Refusal(400, 'Un type de régime par semaine, quatre au plus');
    }
    await takeTime(service, 4000);
    const known = types.map((type) => diets[type]!);
    const note = cheap ? 'Choisis les légumes de saison et les marques du magasin.' : undefined;
    // end_date is the last day included: a plan of 2 weeks ends 13 days after its start.
    const plan: DietPlan = {
      id: service.world.nextId(),
      total_weeks: weeks,
      cycle_weeks: types.length,
      diet_types: types,
      overview: `${known.map(({ overview }) => overview).join(' ')} Intensité ${intensity} sur 5.`,
      start_date: dayFrom(service.now()),
      end_date: dayFrom(service.now(), weeks * 7 - 1),
      tips: known.flatMap(({ tips }) => tips),
      shopping_lists: Object.fromEntries(types.map((type) => [type, { note, ...diets[type]!.shopping }])),
      ai_provider: null,
    };
    plans.set(userId, { plan, replaced: new Map(), eaten: new Map() });
    const tooFast = kilos / weeks > FAST_PACE;
    return {
      plan,
      ...(tooFast ? { warning: 'Ce rythme est trop rapide : le plan vise une perte plus lente que ton objectif.' } : {}),
    };
  });

  service.route('GET', '/nutrition/diet-plan/active', 'user', ({ userId }) => {
    // A finished plan is hidden here but stays stored, so the day route still answers for its
    // dates.
    const plan = plans.get(userId)?.plan;
    return { plan: plan && plan.end_date >= dayFrom(service.now()) ? plan : null };
  });

  service.route('GET', '/nutrition/diet-plan/day', 'user', ({ userId, query }) => {
    const date = dayField(query, 'date');
    const stored = plans.get(userId);
    if (!stored || !isWithin(stored.plan, date)) return { plan: null };
    return {
      plan: { id: stored.plan.id, end_date: stored.plan.end_date },
      menu: menuOf(stored, date),
      actual: stored.eaten.get(date) ?? {},
      diet_type: diets[dietOf(stored.plan, date)]!.name,
    };
  });

  function dayOfPlan({ userId, params, body }: Call): { stored: StoredPlan; date: string } {
    const stored = plans.get(userId);
    // Without a plan the left side is undefined, and an id that is no number becomes NaN; both
    // comparisons differ and end in 404.
    if (stored?.plan.id !== Number(params.id)) throw new Refusal(404, "Ce plan n'existe plus");
    const date = dayField(body, 'date');
    if (!isWithin(stored.plan, date)) throw new Refusal(400, "Ce jour n'est pas dans le plan");
    return { stored, date };
  }

  service.route('POST', '/nutrition/diet-plan/:id/replace-day', 'user', async (call) => {
    const { stored, date } = dayOfPlan(call);
    await takeTime(service, 2000);
    stored.replaced.set(date, (stored.replaced.get(date) ?? 0) + 1);
    return { menu: menuOf(stored, date) };
  });

  service.route('POST', '/nutrition/diet-plan/:id/replace-meal', 'user', (call) => {
    const { stored, date } = dayOfPlan(call);
    const place = `${date} ${choiceField(call.body, 'meal_type', MEALS)}`;
    stored.replaced.set(place, (stored.replaced.get(place) ?? 0) + 1);
    return { menu: menuOf(stored, date) };
  });

  service.route('POST', '/nutrition/diet-plan/:id/log-actual', 'user', (call) => {
    const { stored, date } = dayOfPlan(call);
    const meal = choiceField(call.body, 'meal_type', MEALS);
    // Keeps the other meals of that day; logging the same meal again replaces its text.
    stored.eaten.set(date, { ...stored.eaten.get(date), [meal]: trimmedField(call.body, 'description') });
    return {};
  });
}
