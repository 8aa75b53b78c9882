/*
 * Holds the rules behind the dashboard's cards as plain functions: which message, mark, week of
 * sums or calorie figure belongs to given values. Today's date and the weight are passed in, so
 * the results depend on the arguments alone. A missing streak, history or number of minutes gets a
 * default and no error.
 */
import type { CroquettesSummary } from '../records';
import { addDays } from '@/core/format/days';
import { judgementColors } from '../../../shared/judgement';

const challengeMessages = [
  '🏆 Challenge démarré ! Première semaine en cours — tu fais le bon choix 💪',
  "⚡ Semaine 1 validée ! Ton corps commence à s'adapter — continue !",
  '🔥 2 semaines au compteur ! La discipline paye — tu le ressens ?',
  '💪 Semaine 3 ! Tu es à 75 % du 1er objectif — presque là !',
];

/**
 * Weeks 0 to 3 have a message of their own; a number outside the list, such as 4, finds nothing
 * and gets the closing one.
 */
export const challengeMessage = (weeks: number | null | undefined): string =>
  challengeMessages[weeks ?? 0] ?? '🎉 Challenge accompli ! Tu es un exemple de persévérance. Continue à maintenir !';

const WEEKDAY_LETTERS = ['D', 'L', 'M', 'M', 'J', 'V', 'S'];
const MOST_BARS = 8;

export interface CroquettesDay {
  day: string;
  letter: string;
  /** What the day brought or took; null for a day without any entry. */
  sum: number | null;
  bars: number;
}

/** The last seven days up to today. */
export function croquettesWeek(history: CroquettesSummary['history'], today: string): CroquettesDay[] {
  // Entries of one date are added up, so 5 and 7 give 12. A date that sums to 0 stays in the map
  // and thus differs from one without entries.
  const sums = new Map<string, number>();
  for (const { date, gain } of Array.isArray(history) ? history : []) sums.set(date, (sums.get(date) ?? 0) + gain);
  return [-6, -5, -4, -3, -2, -1, 0].map((days) => {
    const day = addDays(today, days);
    const sum = sums.get(day) ?? null;
    // A bare date is read as midnight UTC, so its weekday must be read in UTC as well; west of it,
    // local time would give the day before. The bars lose the sign and stop at eight: -3 gives 3,
    // 12 gives 8.
    return {
      day,
      letter: WEEKDAY_LETTERS[new Date(day).getUTCDay()]!,
      sum,
      bars: Math.min(Math.abs(Math.round(sum ?? 0)), MOST_BARS),
    };
  });
}

/**
 * Seven hours or more are good, six up to seven fair, less than six poor.
 */
export function sleepMark(hours: number): { sign: string; color: string } {
  if (hours >= 7) return { sign: '✓', color: judgementColors.good };
  return hours < 6 ? { sign: '⚠', color: judgementColors.poor } : { sign: '~', color: judgementColors.fair };
}

const WALKING_KCAL_PER_KG_AND_HOUR = 3.5;
const USUAL_WEIGHT_KG = 70;

/**
 * 73 minutes at 80 kg make 3.5 × 80 × 73 / 60, rounded to 341. A weight of 0 counts as unknown and
 * is replaced by 70, which gives 298.
 */
export const walkingCalories = (minutes: number | null, weight: number): number =>
  Math.round((WALKING_KCAL_PER_KG_AND_HOUR * (weight || USUAL_WEIGHT_KG) * (minutes ?? 0)) / 60);
