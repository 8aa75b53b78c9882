import type { TextKey } from '@/i18n';

interface QualificationType {
  key: string;
  icon: string;
  needsDiploma: boolean;
  text: TextKey;
}

/** What an applicant can be; the key is what travels. */
export const COACH_QUALIFICATION_TYPES: readonly QualificationType[] = [
  { key: 'nutritionniste', icon: '🥗', needsDiploma: true, text: 'nutrition.coachQualType_nutritionniste' },
  { key: 'dieteticien', icon: '🥦', needsDiploma: true, text: 'nutrition.coachQualType_dieteticien' },
  { key: 'medecin', icon: '🩺', needsDiploma: true, text: 'nutrition.coachQualType_medecin' },
  { key: 'coach_sportif', icon: '🏋\uFE0F', needsDiploma: false, text: 'nutrition.coachQualType_coach_sportif' },
  { key: 'coach_alimentaire', icon: '🌿', needsDiploma: false, text: 'nutrition.coachQualType_coach_alimentaire' },
  { key: 'kinesitherapeute', icon: '🤸', needsDiploma: false, text: 'nutrition.coachQualType_kinesitherapeute' },
];

export const needDiploma = (keys: readonly string[]): boolean =>
  COACH_QUALIFICATION_TYPES.some(({ key, needsDiploma }) => needsDiploma && keys.includes(key));
