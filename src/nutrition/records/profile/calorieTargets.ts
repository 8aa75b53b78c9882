import type { NutritionProfile } from './records';
import { ACTIVITY_LEVELS } from './profileTables';

export interface CalorieGoalOption {
  title: string;
  kcal: number;
  /** None for the app's own colour. */
  color?: string;
  desc: string;
}

type BodyData = Pick<NutritionProfile, 'weight_kg' | 'height_cm' | 'birth_year' | 'gender' | 'activity_level'>;

/** What the calculator found: data to fill in first, goals to choose from, or nothing for an age out of bounds. */
type CalorieTargets = { missing: string[] } | { options: CalorieGoalOption[] } | null;

const LEAST = 1200;
const MOST = 4500;
const USUAL_FACTOR = 1.55;
const YOUNGEST = 10;
const OLDEST = 100;

function goalsFor(kcal: number): CalorieGoalOption[] {
  const moderate = Math.max(LEAST, kcal - 500);
  const fast = Math.max(LEAST, kcal - 750);
  return [
    {
      title: '🔄 Maintien',
      kcal,
      desc: `${kcal} kcal/j — couvre exactement votre dépense réelle. Poids stable.`,
    },
    {
      title: '📉 Perte modérée',
      kcal: moderate,
      color: '#f97316',
      desc: `${moderate} kcal/j — déficit 500 kcal/j → environ −0,5 kg/semaine. Standard OMS, perte durable.`,
    },
    {
      title: '⚡ Perte rapide',
      kcal: fast,
      color: '#ef4444',
      desc: `${fast} kcal/j — déficit 750 kcal/j → environ −0,75 kg/semaine. Plus exigeant, hydratation impérative.`,
    },
  ];
}

/** Three daily goals by Mifflin and St Jeor's equation and the user's activity. */
export function computeCalorieGoalOptions(record: BodyData, year: number): CalorieTargets {
  const weight = Number(record.weight_kg) || 0;
  const height = Number(record.height_cm) || 0;
  const birthYear = Number(record.birth_year) || 0;
  const { gender } = record;
  const hasGender = Boolean(gender) && gender !== 'other';
  const missing = [
    !weight && '• Poids (kg)',
    !height && '• Taille (cm)',
    !birthYear && '• Année de naissance',
    !hasGender && '• Genre (Homme ou Femme)',
  ].filter((line) => line !== false);
  if (missing.length > 0) return { missing };

  const age = year - birthYear;
  if (age < YOUNGEST || age > OLDEST) return null;
  const atRest = 10 * weight + 6.25 * height - 5 * age + (gender === 'male' ? 5 : -161);
  const factor = ACTIVITY_LEVELS.find(({ key }) => key === record.activity_level)?.factor ?? USUAL_FACTOR;
  return { options: goalsFor(Math.min(Math.max(Math.round(atRest * factor), LEAST), MOST)) };
}
