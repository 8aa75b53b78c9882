import type { DailyCheckIn } from './records';
import { readNumber } from '@/core/format/numbers';
import { amountOf } from '../../shared/amounts';

export const ENERGY_LEVELS = ['😴 Épuisé', '😕 Fatigué', '😐 Neutre', '😊 En forme', '🤩 Au top'];

export const STEPS_RANGES = [
  { key: '0-1000', label: '< 1 000 pas' },
  { key: '1000-3000', label: '1 000–3 000' },
  { key: '3000-6000', label: '3 000–6 000' },
  { key: '6000-10000', label: '6 000–10 000' },
  { key: '10000+', label: '10 000+ 🔥' },
] as const;

export const SLEEP_HOURS = ['5', '5.5', '6', '6.5', '7', '7.5', '8', '8.5', '9', '9.5', '10'].map((key) => ({
  key,
  label: `${key}h`,
}));

/** What the fields hold, as typed. */
interface CheckInForm {
  weight: string;
  energy: number;
  notes: string;
  stepsRange: string | null;
  sportTypes: string[];
  morningDrink: boolean | null;
  sleep: string | null;
}

const NEUTRAL_ENERGY = 3;

const typed = (value: DailyCheckIn['weight_kg']) => (amountOf(value) ? String(amountOf(value)) : '');

export const formOf = (checkIn: DailyCheckIn | undefined): CheckInForm => ({
  weight: typed(checkIn?.weight_kg),
  energy: checkIn?.energy_level || NEUTRAL_ENERGY,
  notes: checkIn?.notes ?? '',
  stepsRange: checkIn?.steps_range ?? null,
  sportTypes: checkIn?.quick_sport_types ?? [],
  morningDrink: checkIn?.morning_drink_taken ?? null,
  sleep: typed(checkIn?.sleep_hours) || null,
});

/** What the service gets, without the fields that hold nothing; null when the weight is no number. */
export function checkInOf(day: string, form: CheckInForm): DailyCheckIn | null {
  const weight = readNumber(form.weight);
  if (form.weight.trim() && weight === null) return null;
  const notes = form.notes.trim();
  return {
    check_in_date: day,
    energy_level: form.energy,
    ...(weight !== null && { weight_kg: weight }),
    ...(notes && { notes }),
    ...(form.stepsRange && { steps_range: form.stepsRange }),
    ...(form.sportTypes.length > 0 && { quick_sport_types: form.sportTypes }),
    ...(form.morningDrink !== null && { morning_drink_taken: form.morningDrink }),
    ...(form.sleep && { sleep_hours: Number(form.sleep) }),
  };
}
