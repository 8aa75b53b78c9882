/*
 * Keeps one nutrition profile for each user and serves it for reading and editing. The calorie
 * challenge runs without a timer: only its start and its first goal are stored, and profileOf
 * works out today's goal from the clock at each read. Edits by the user pass through the table of
 * field checks, while other code writes through changeProfile, which checks nothing itself.
 * Readers should go through profileOf, since the stored record may hold an outdated goal.
 */
import type { NutritionProfile } from '../../../../src/nutrition/records/profile/records';
import {
  choiceField,
  flagField,
  listField,
  numberField,
  optional,
  sentFields,
  textField,
  trimmedField,
  type Fields,
} from '../../../fields';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';

const WEEK = 7 * 24 * 60 * 60 * 1000;
/**
 * Taken off the daily goal for each full week of the challenge.
 */
const CHALLENGE_STEP = 100;
/**
 * Both the lowest goal a user may set and the floor at which the challenge stops lowering it.
 */
const LEAST_CALORIES = 1200;
const MOST_CALORIES = 4500;

interface StoredProfile extends NutritionProfile {
  /** When the calorie challenge began, and the goal that it began with. */
  challenge?: { since: number; calories: number };
}

const profiles = perService(() => new Map<number, StoredProfile>());

/** The profile as it stands today; undefined for somebody who never saved one. */
export function profileOf(service: Service, userId: number): NutritionProfile | undefined {
  const stored = profiles(service).get(userId);
  if (!stored) return undefined;
  const { challenge, ...profile } = stored;
  if (!challenge) return profile;
  // Only full weeks count: 15 days make 2, so a goal of 2000 becomes 1800. From 2000 the floor of
  // 1200 is reached after 8 weeks, while the streak goes on counting.
  const weeks = Math.floor((service.now() - challenge.since) / WEEK);
  return {
    ...profile,
    progressive_streak_days: weeks,
    daily_calories: Math.max(LEAST_CALORIES, challenge.calories - CHALLENGE_STEP * weeks),
  };
}

/** For what else writes into it: goals, what was told aloud, the human coach. */
export function changeProfile(service: Service, userId: number, changes: NutritionProfile): void {
  const stored = profiles(service);
  // Creates the profile if there is none. Fields that are not named keep their value, and so does
  // a running challenge.
  stored.set(userId, { ...stored.get(userId), ...changes });
}

export function checkedCalories(fields: Fields, name: string): number {
  const calories = numberField(fields, name);
  // The limits are compared before rounding, so 1199.6 is refused rather than rounded up to 1200;
  // 1200 and 4500 themselves are accepted.
  if (calories < LEAST_CALORIES) throw new Refusal(400, 'Cible calorique trop basse', 'calories_too_low');
  if (calories > MOST_CALORIES) throw new Refusal(400, 'Cible calorique trop élevée', 'calories_too_high');
  return Math.round(calories);
}

/** What a user may change; null clears a field. */
const changes = {
  birth_year: (fields: Fields, name: string) => optional(numberField, fields, name, 1900, 2100),
  gender: (fields: Fields, name: string) => optional(choiceField, fields, name, ['male', 'female', 'other']),
  height_cm: (fields: Fields, name: string) => optional(numberField, fields, name, 50, 260),
  weight_kg: (fields: Fields, name: string) => optional(numberField, fields, name, 20, 400),
  waist_cm: (fields: Fields, name: string) => optional(numberField, fields, name, 30, 300),
  daily_calories: (fields: Fields, name: string) => optional(checkedCalories, fields, name),
  activity_level: (fields: Fields, name: string) => optional(trimmedField, fields, name, 40),
  dietary_tags: (fields: Fields, name: string) => optional(listField<string>, fields, name, textField),
  allergies: (fields: Fields, name: string) => (fields as Record<string, unknown>)[name],
  notify_nutrition: (fields: Fields, name: string) => optional(flagField, fields, name),
  weigh_time_preference: (fields: Fields, name: string) => optional(choiceField, fields, name, ['morning', 'evening']),
  progressive_goal_enabled: (fields: Fields, name: string) => optional(flagField, fields, name),
  progressive_achievements_public: (fields: Fields, name: string) => optional(flagField, fields, name),
};

export function profile(service: Service): void {
  service.route('GET', '/nutrition/profile', 'user', ({ userId }) => {
    const birth = service.world.users.get(userId)?.date_of_birth;
    return {
      profile: profileOf(service, userId) ?? null,
      defaults: birth ? { default_birth_year: Number(birth.slice(0, 4)) } : {},
    };
  });

  service.route('PUT', '/nutrition/profile', 'user', ({ userId, body }) => {
    const now = service.now();
    const before = profileOf(service, userId);
    const sent = sentFields(body, changes) as NutritionProfile;
    // The order matters: the new onboarded_at gives way to one saved earlier, and what was sent
    // wins over both. The earlier profile comes from profileOf, so it carries today's lowered goal
    // and no challenge.
    const after: StoredProfile = { onboarded_at: new Date(now).toISOString(), ...before, ...sent };
    // The challenge goes on only if the goal is still today's. After two weeks at 1800, sending
    // just a weight keeps its start; sending 1700 begins a new one from 1700.
    const running = after.daily_calories === before?.daily_calories && profiles(service).get(userId)?.challenge;
    if (after.progressive_goal_enabled) {
      after.challenge = running || { since: now, calories: after.daily_calories ?? 2000 };
    }
    // Replaces the whole record. With the challenge switched off, none is carried over, so the
    // goal stays where it had sunk to.
    profiles(service).set(userId, after);
    return { profile: profileOf(service, userId) };
  });
}
