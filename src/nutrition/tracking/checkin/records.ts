import { amount, flag, id, list, maybe, number, type Of, record, text } from '@/core/api/shapes';

export type ActivityFields = Of<typeof ActivityFields>;
export const ActivityFields = record({
  activity_type: text,
  duration_minutes: number,
  activity_date: text,
  notes: maybe(text),
});

export type ActivityEntry = Of<typeof ActivityEntry>;
export const ActivityEntry = record({
  ...ActivityFields.fields,
  id,
  /** "pedometer" for walking recorded by the step counter. */
  source: maybe(text),
  ai_feedback: maybe(text),
});

/** The fields that the check-in form writes; `check_in_date` decides whether one is created or replaced. */
export type DailyCheckIn = Of<typeof DailyCheckIn>;
export const DailyCheckIn = record({
  check_in_date: text,
  weight_kg: maybe(amount),
  energy_level: maybe(number),
  steps_range: maybe(text),
  quick_sport_types: maybe(list(text)),
  morning_drink_taken: maybe(flag),
  sleep_hours: maybe(amount),
  notes: maybe(text),
  mood_level: maybe(number),
});
