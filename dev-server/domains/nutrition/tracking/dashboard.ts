/*
 * Gathers what the nutrition section knows of a user on one day into a single answer: meals,
 * drinks, activities, check-ins, pace towards a target weight and a reminder of a blood test. It
 * stores almost nothing itself and computes the rest from the other trackers on each request.
 * Other domains register parts through addToDashboard, and these are laid over the dashboard's own
 * values last.
 */
import type { GlycemicSummary, NutritionDashboard, PaceInfo } from '../../../../src/nutrition/tracking/dashboard/records';
import { dayFrom } from '../../../days';
import { dayField, optional } from '../../../fields';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { activitiesOf, caloriesBurned } from './activities';
import { checkInsOf, type StoredCheckIn } from './checkIns';
import { mealsOn, totalsOf, type StoredMeal } from './meals/meals';
import { drunkCalories } from './meals/quickDrinks';
import { profileOf } from './profile';
import { activeSession } from './sessions';

/**
 * A part returns just the fields it has something to say about; the others keep their value.
 */
type Part = (userId: number, day: string) => Partial<NutritionDashboard>;

const KCAL_PER_KG = 7700;
const DAY = 24 * 60 * 60 * 1000;
const GREATEST_DEFICIT = 1000;
const LOSS_FOR_BLOOD_CHECK = 5;

const parts = perService((): Part[] => []);
const bloodChecksDone = perService(() => new Set<number>());

/** For what other domains have to say there: unread messages, the running programme, the last blood test. */
export const addToDashboard = (service: Service, part: Part): void => void parts(service).push(part);

/**
 * Leaves out unknown values instead of counting them as 0: 40, undefined and 50 give 45. With
 * nothing known the mean is null, which also avoids dividing by zero.
 */
const mean = (values: (number | undefined)[], digits = 0): number | null => {
  const known = values.filter((value) => value !== undefined);
  return known.length ? Number((known.reduce((sum, value) => sum + value, 0) / known.length).toFixed(digits)) : null;
};

function glycemiaOf(meals: StoredMeal[]): GlycemicSummary {
  // Index times grams of carbohydrate over 100: an index of 40 with 30 g adds 12. A meal without
  // an index or carbohydrates adds nothing.
  const load = meals.reduce((sum, meal) => sum + ((meal.glycemic_index ?? 0) * Number(meal.carbs_g ?? 0)) / 100, 0);
  return {
    avg_glycemic_index: mean(meals.map(({ glycemic_index }) => glycemic_index)),
    total_glycemic_load: Math.round(load),
    avg_insulin_index: mean(meals.map(({ insulin_index }) => insulin_index)),
    avg_anti_inflammatory: mean(meals.map(({ anti_inflammatory }) => anti_inflammatory), 1),
  };
}

export function dashboard(service: Service): void {
  function paceOf(userId: number): PaceInfo | null {
    const session = activeSession(service, userId);
    const weight = Number(profileOf(service, userId)?.weight_kg ?? 0);
    const target = Number(session?.target_weight_kg ?? 0);
    // No pace without a session, a date and a target, nor once the target is reached. A missing
    // weight counts as 0 and so ends here too.
    if (!session?.target_date || !target || weight <= target) return null;
    const days_remaining = Math.round((Date.parse(session.target_date) - Date.parse(dayFrom(service.now()))) / DAY);
    if (days_remaining <= 0) return null;
    const kg_to_lose = Number((weight - target).toFixed(1));
    // 3 kg in 30 days need 3 × 7700 / 30 = 770 kcal a day, within the limit; 10 kg in 60 days need
    // 1283 and are marked unsafe. The check above keeps the divisor positive.
    const daily_deficit_kcal = Math.round((kg_to_lose * KCAL_PER_KG) / days_remaining);
    const unsafe = daily_deficit_kcal > GREATEST_DEFICIT;
    const { target_date } = session;
    return { target_weight_kg: target, daily_deficit_kcal, kg_to_lose, days_remaining, target_date, unsafe, warning: null };
  }

  function bloodCheckOf(userId: number, weighed: StoredCheckIn[]): NutritionDashboard['blood_check_popup'] {
    // The list runs from the latest day to the earliest, so this is first weight minus latest:
    // from 80 to 74.5 kg gives 5.5 and shows the reminder. A gain comes out negative, and an empty
    // list gives 0.
    const lost = Number(weighed.at(-1)?.weight_kg ?? 0) - Number(weighed[0]?.weight_kg ?? 0);
    return {
      show: lost >= LOSS_FOR_BLOOD_CHECK && !bloodChecksDone(service).has(userId),
      weight_lost: Number(lost.toFixed(1)),
    };
  }

  service.route('GET', '/nutrition/dashboard', 'user', ({ userId, query }): NutritionDashboard => {
    const today = dayFrom(service.now());
    // The day asked for governs meals, drinks, activities and sleep, in spite of the "today" in
    // their names. Pace and the weekly weighing go by the real current day.
    const day = optional(dayField, query, 'date') ?? today;
    const meals = mealsOn(service, userId, day);
    // Covers the meals alone; the calories of quick drinks are added to its total further down.
    const eaten = totalsOf(meals);
    const checkIns = checkInsOf(service, userId);
    const weighed = checkIns.filter(({ weight_kg }) => weight_kg);
    const activities = activitiesOf(service).of(userId).filter(({ activity_date }) => activity_date === day);
    const own: NutritionDashboard = {
      profile: profileOf(service, userId) ?? null,
      today_stats: { ...eaten, calories_total: Number(eaten.calories_total) + drunkCalories(service, userId, day) },
      glycemic_summary: glycemiaOf(meals),
      today_calories_burned: caloriesBurned(service, userId, activities),
      today_sleep_hours: checkIns.find(({ check_in_date }) => check_in_date === day)?.sleep_hours ?? null,
      today_activities: activities,
      recent_check_ins: checkIns
        .slice(0, 7)
        .map(({ id, check_in_date, weight_kg = null }) => ({ id, check_in_date, weight_kg })),
      unread_messages: 0,
      unread_coach_notes: 0,
      pace_info: paceOf(userId),
      needs_weekly_weight: !weighed.some(({ check_in_date }) => check_in_date > dayFrom(service.now(), -7)),
      active_program: null,
      blood_check_popup: bloodCheckOf(userId, weighed),
    };
    // Parts run in the order they were registered, and a later one wins over an earlier one for
    // the same field. The zeros and nulls above stand where no part fills them in.
    return Object.assign(own, ...parts(service).map((part) => part(userId, day)));
  });

  service.route('POST', '/nutrition/blood-check/dismiss', 'user', ({ userId }) => {
    bloodChecksDone(service).add(userId);
    return {};
  });
}
