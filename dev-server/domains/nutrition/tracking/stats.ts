/*
 * Sums up a user's meals, check-ins and activities over a number of days. reportOf gathers the
 * figures, and the statistics route returns them as they are. The weekly analysis takes the same
 * report for seven days, compares it with the calorie goal and the minutes of activity, and fits
 * the results into mostly fixed sentences.
 */
import type { NutritionStatsReport, WeeklyAnalysis } from '../../../../src/nutrition/tracking/stats/records';
import { dayFrom } from '../../../days';
import { numberField } from '../../../fields';
import type { Service } from '../../../service';
import { activitiesOf } from './activities';
import { checkInsOf } from './checkIns';
import { mealsOf, mealsOn, totalsOf } from './meals/meals';
import { profileOf } from './profile';

/**
 * The distribution is built from this list, so a letter that no meal has still appears, with 0.
 */
const LETTERS = ['a', 'b', 'c', 'd', 'e'] as const;

function reportOf(service: Service, userId: number, days: number): NutritionStatsReport {
  // Oldest day first, ending today: for 7 days the offsets run from -6 to 0. The filters below
  // rely on period[0] being the first day.
  const period = Array.from({ length: days }, (_, index) => dayFrom(service.now(), index + 1 - days));
  const daily = period.map((day) => ({ day, ...totalsOf(mealsOn(service, userId, day)) }));
  // Days without a meal stay in the daily list but not in the averages: 400 and 300 on two days of
  // seven average 350, not 100.
  const withData = daily.filter(({ meal_count }) => meal_count);
  // Some totals arrive as texts, hence Number. Dividing by at least 1 gives 0 instead of NaN when
  // nothing was noted.
  const average = (name: 'calories_total' | 'protein_total' | 'carbs_total' | 'fat_total') =>
    Math.round(withData.reduce((sum, day) => sum + Number(day[name]), 0) / Math.max(1, withData.length));
  // Days are written year first, so comparing them as texts puts them in date order.
  const eaten = mealsOf(service).of(userId).filter(({ eaten_at }) => eaten_at.slice(0, 10) >= period[0]!);
  // Meals without a group are left out of the percentage: one meal in group 4 among three graded
  // ones gives 33, however many are ungraded. With none graded the result is null, not 0.
  const graded = eaten.filter(({ nova_group }) => nova_group);
  const processed = graded.filter(({ nova_group }) => nova_group === 4).length;
  return {
    days_requested: days,
    days_with_data: withData.length,
    summary: {
      total_meals: eaten.length,
      avg_calories: average('calories_total'),
      avg_protein: average('protein_total'),
      avg_carbs: average('carbs_total'),
      avg_fat: average('fat_total'),
    },
    daily: daily.map(({ day, calories_total, protein_total, carbs_total, fat_total }) => ({
      day,
      calories_total,
      protein_total,
      carbs_total,
      fat_total,
    })),
    check_ins: checkInsOf(service, userId)
      .filter(({ check_in_date }) => check_in_date >= period[0]!)
      .map(({ check_in_date, weight_kg, energy_level, mood_level }) => ({
        check_in_date,
        weight_kg,
        energy_level,
        mood_level,
      })),
    ultra_processed_pct: graded.length ? Math.round((100 * processed) / graded.length) : null,
    nutri_score_distribution: Object.fromEntries(
      LETTERS.map((letter) => [letter, eaten.filter(({ nutri_score }) => nutri_score === letter).length]),
    ),
  };
}

export function stats(service: Service): void {
  service.route('GET', '/nutrition/stats', 'user', ({ userId, query }) =>
    reportOf(service, userId, numberField(query, 'days', 1, 365)),
  );

  service.route('POST', '/nutrition/stats/weekly-analysis', 'user', ({ userId }): { analysis: WeeklyAnalysis } => {
    const { summary, days_with_data, check_ins = [] } = reportOf(service, userId, 7);
    const calories = Number(summary?.avg_calories ?? 0);
    // Comes from profileOf, so a running challenge is already taken off; 2000 stands in when there
    // is no profile or no goal.
    const target = profileOf(service, userId)?.daily_calories ?? 2000;
    // Within 15 percent either way, limits included: for a goal of 2000, from 1700 to 2300.
    const isClose = Math.abs(calories - target) <= target * 0.15;
    // Check-ins without a weight become 0 and drop out. The trend sentence takes the last weight
    // as the start and the first as the end, so it depends on checkInsOf giving the newest first.
    const weights = check_ins.map(({ weight_kg }) => Number(weight_kg ?? 0)).filter(Boolean);
    const minutes = activitiesOf(service)
      .of(userId)
      .filter(({ activity_date }) => activity_date > dayFrom(service.now(), -7))
      .reduce((sum, { duration_minutes }) => sum + duration_minutes, 0);
    // Fewer than 3 days with meals give a C whatever the rest says. An A needs both a close
    // average and 90 minutes; an average of 1800 for a goal of 2000 with 60 minutes gives a B.
    return {
      analysis: {
        week_grade: days_with_data < 3 ? 'C' : isClose && minutes >= 90 ? 'A' : 'B',
        motivation_message: 'Chaque jour noté te rapproche de ton objectif.',
        highlights: [
          `${days_with_data} jours de repas enregistrés`,
          ...(minutes > 0 ? [`${minutes} minutes d'activité`] : []),
        ],
        concerns: days_with_data < 7 ? ['Certains jours manquent : la moyenne reste approximative.'] : [],
        weight_trend:
          weights.length > 1
            ? `De ${weights.at(-1)} kg à ${weights[0]} kg sur la semaine.`
            : 'Pèse-toi deux fois dans la semaine pour voir une tendance.',
        calorie_analysis: `Environ ${calories} kcal par jour pour un objectif de ${target} kcal.`,
        activity_analysis: minutes >= 150 ? 'Le volume recommandé est atteint.' : 'Vise 150 minutes sur la semaine.',
        sleep_energy_analysis: 'Un coucher régulier aide à garder ton énergie stable.',
        next_week_plan: {
          nutrition_goal: 'Un légume à chaque repas principal',
          calorie_target: target,
          activity_goal: 'Trois séances de 30 minutes',
          focus_foods: ['Légumineuses', 'Poissons gras', 'Fruits entiers'],
          foods_to_reduce: ['Boissons sucrées', 'Biscuits industriels'],
          daily_tips: ["Commence la journée par un grand verre d'eau.", 'Marche dix minutes après le dîner.'],
        },
      },
    };
  });
}
