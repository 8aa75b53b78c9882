import { nutritionApi } from '../../shared/nutritionApi';
import type { Amount } from '@/core/api/records/amount';

/** Which of the user's records a plan can go by. */
export interface DietPlanDataProbe {
  bloodCount: number;
  photosCount: number;
  checkInsCount: number;
  activitiesCount: number;
  hasProfile: boolean;
  weightKg: number | null;
  targetWeightKg: number | null;
}

const RECENT_DAYS = 30;

const weightOf = (value: Amount | null | undefined): number | null => Number.parseFloat(String(value ?? '')) || null;

/** A record that can't be read counts as missing. */
export async function probeDietPlanData(token: string): Promise<DietPlanDataProbe> {
  const orNothing = <Answer>(asked: Promise<Answer>): Promise<Partial<Answer>> => asked.catch(() => ({}));
  const [blood, { profile }, body, days, sport] = await Promise.all([
    orNothing(nutritionApi.getBloodAnalyses(token)),
    orNothing(nutritionApi.getProfile(token)),
    orNothing(nutritionApi.getBodyPhotos(token)),
    orNothing(nutritionApi.getCheckIns(token)),
    orNothing(nutritionApi.getActivities(token, undefined, RECENT_DAYS)),
  ]);
  return {
    bloodCount: blood.analyses?.length ?? 0,
    photosCount: body.photos?.length ?? 0,
    checkInsCount: days.check_ins?.length ?? 0,
    activitiesCount: sport.activities?.length ?? 0,
    hasProfile: Boolean(weightOf(profile?.weight_kg) || weightOf(profile?.height_cm)),
    weightKg: weightOf(profile?.weight_kg),
    targetWeightKg: weightOf(profile?.target_weight_kg),
  };
}

/** What the profile says there is to lose, to one decimal; null when it says nothing of it. */
export function kilosToTarget({ weightKg, targetWeightKg }: DietPlanDataProbe): number | null {
  if (!weightKg || !targetWeightKg || weightKg <= targetWeightKg) return null;
  return Math.round((weightKg - targetWeightKg) * 10) / 10;
}

export const dataSources = (probe: DietPlanDataProbe) => [
  { emoji: '🩸', name: 'Analyses de sang', isThere: probe.bloodCount > 0 },
  { emoji: '⚖️', name: 'Poids et profil', isThere: probe.hasProfile },
  { emoji: '📸', name: 'Photos corporelles', isThere: probe.photosCount > 0 },
  { emoji: '📋', name: 'Check-ins', isThere: probe.checkInsCount > 0 },
  { emoji: '🏃', name: 'Activités', isThere: probe.activitiesCount > 0 },
];
