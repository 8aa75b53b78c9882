import type { NutritionProfile } from './records';

export const GENDER_CHOICES = [
  { key: 'male', label: 'Homme' },
  { key: 'female', label: 'Femme' },
  { key: 'other', label: 'Autre' },
];

/** With what each level multiplies the energy spent at rest. */
export const ACTIVITY_LEVELS = [
  { key: 'sedentary', label: 'Sédentaire', factor: 1.2 },
  { key: 'light', label: 'Légèrement actif', factor: 1.375 },
  { key: 'moderate', label: 'Modérément actif', factor: 1.55 },
  { key: 'active', label: 'Très actif', factor: 1.725 },
  { key: 'very_active', label: 'Extrêmement actif', factor: 1.9 },
];

/** Each tag is stored as it is shown. */
export const DIETARY_TAGS = [
  { group: 'Régime', tags: ['Végétarien', 'Vegan', 'Paléo', 'Keto'] },
  { group: 'Culture', tags: ['Halal', 'Casher', 'Sans porc'] },
  {
    group: 'Intolérance',
    tags: ['Sans gluten', 'Sans lactose', 'Sans œufs', 'Sans fruits de mer', 'Sans noix / arachides', 'Sans soja'],
  },
  { group: 'Santé', tags: ['Faible en sel', 'Faible en sucre', 'Sans caféine'] },
];

export const WEIGH_TIMES = [
  { key: 'morning', label: '🌅 Matin (7h)', hint: 'À jeun, au réveil' },
  { key: 'evening', label: '🌙 Soir (20h)', hint: 'Après la journée' },
];

export const EDITABLE_PROFILE_KEYS = [
  'birth_year',
  'gender',
  'height_cm',
  'weight_kg',
  'waist_cm',
  'daily_calories',
  'activity_level',
  'dietary_tags',
  'allergies',
  'notify_nutrition',
  'weigh_time_preference',
  'progressive_goal_enabled',
  'progressive_achievements_public',
] as const satisfies readonly (keyof NutritionProfile)[];
