/*
 * Keeps the activities of each user, estimates the calories they burn and turns the steps of a day
 * into a walk. Activities typed in by hand earn croquettes and a word of feedback; walks from the
 * step counter earn neither. Calories are not stored with an activity but worked out on demand
 * from the weight in the profile, so a new weight also changes the figures for past days.
 */
import type { ActivityEntry } from '../../../../src/nutrition/tracking/checkin/records';
import { dayFrom } from '../../../days';
import { dayField, numberField, optional, trimmedField } from '../../../fields';
import { addRecordRoutes, OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { rewardCroquettes } from './croquettes';
import { profileOf } from './profile';

export const activitiesOf = perService((service) => new OwnedRecords<ActivityEntry>(service));

/** kcal that one kilogram of body weight spends in an hour. */
const efforts: Record<string, number> = {
  marche: 3.5,
  course: 9,
  natation: 7,
  sport_collectif: 7.5,
  hiit: 9,
  velo: 6.5,
  tai_chi: 3,
};
/**
 * The type is free text of up to 40 characters, so types missing from the table are to be expected
 * and count with this value.
 */
const OTHER_EFFORT = 5;
const USUAL_WEIGHT = 70;
const STEPS_PER_MINUTE = 110;

/**
 * Effort times weight times hours: 30 minutes of "course" at 70 kg give 9 × 70 × 30 / 60 = 315
 * kcal. Rounding comes after the sum, so small errors do not add up over several activities. No
 * activities give 0.
 */
export function caloriesBurned(service: Service, userId: number, activities: readonly ActivityEntry[]): number {
  const weight = Number(profileOf(service, userId)?.weight_kg ?? USUAL_WEIGHT);
  return Math.round(
    activities.reduce(
      (total, one) => total + ((efforts[one.activity_type] ?? OTHER_EFFORT) * weight * one.duration_minutes) / 60,
      0,
    ),
  );
}

function feedbackOn(minutes: number): string {
  if (minutes >= 45) return 'Belle séance ! Pense à bien boire et à manger des protéines dans les deux heures.';
  return minutes >= 20 ? 'Très bien : cette régularité compte plus que la durée.' : 'Chaque minute compte, bravo !';
}

export function activities(service: Service): void {
  const stored = activitiesOf(service);

  addRecordRoutes(service, '/nutrition/activities', stored, {
    needs: 'user',
    one: 'activity',
    many: 'activities',
    matches: ({ activity_date }, query) => {
      // A date wins over a number of days; with neither, everything matches.
      const date = optional(dayField, query, 'date');
      if (date) return activity_date === date;
      const days = optional(numberField, query, 'days', 1, 365);
      // The comparison is strict, so the day lying exactly that many days back is left out: 7 days
      // mean today and the six before it.
      return days === null || activity_date > dayFrom(service.now(), -days);
    },
    create: ({ userId, body }) => {
      const duration_minutes = numberField(body, 'duration_minutes', 1, 24 * 60);
      rewardCroquettes(service, userId, 2);
      return {
        activity_type: trimmedField(body, 'activity_type', 40),
        duration_minutes,
        activity_date: dayField(body, 'activity_date'),
        notes: optional(trimmedField, body, 'notes'),
        ai_feedback: feedbackOn(duration_minutes),
      };
    },
    canDelete: true,
  });

  // Sent again and again through the day: the latest count of a day is that day's count.
  service.route('PUT', '/nutrition/steps', 'user', ({ userId, body }) => {
    const steps = numberField(body, 'steps', 0, 200_000);
    const activity_date = optional(dayField, body, 'step_date') ?? dayFrom(service.now());
    // 5500 steps make 50 minutes. Below 55 steps this rounds to 0, and no new walk is stored.
    const duration_minutes = Math.round(steps / STEPS_PER_MINUTE);
    // The source keeps this walk apart from a "marche" typed in for the same day, which must not
    // be overwritten.
    const walk = stored.of(userId).find((one) => one.source === 'pedometer' && one.activity_date === activity_date);
    // An existing walk is changed in place, even down to 0 minutes, so repeated counts never add
    // up to several walks.
    if (walk) Object.assign(walk, { duration_minutes, notes: `${steps} pas` });
    else if (duration_minutes > 0) {
      stored.add(userId, { activity_type: 'marche', duration_minutes, activity_date, source: 'pedometer', notes: `${steps} pas` });
    }
    return { steps };
  });
}
