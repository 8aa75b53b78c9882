import type { DatingProfileChange, DatingProfileRecord } from '@/core/api/records/dating';
import type { DatingIntent } from '@/core/api/records/people';
import { ddmmyyyyToIso } from '@/core/format/dates';
import type { TextKey } from '@/i18n';

export const BIO_LENGTH = 500;

/** The profile as it stands in the fields; numbers and the date as typed. */
export interface DatingForm {
  gender: string | null;
  orientation: string | null;
  seekingGenders: readonly string[];
  religion: string | null;
  religiosityLevel: string | null;
  smoker: boolean;
  hobbies: readonly string[];
  relationshipIntent: DatingIntent | null;
  bio: string;
  datingPhotoUrl: string | null;
  /** One field: a city belongs to its position. */
  place: Pick<DatingProfileChange, 'latitude' | 'longitude' | 'cityLabel'>;
  isVisible: boolean;
  minAge: string;
  maxAge: string;
  maxDistance: string;
  dateOfBirth: string;
}

const emptyForm: DatingForm = {
  gender: null,
  orientation: null,
  seekingGenders: [],
  religion: null,
  religiosityLevel: null,
  smoker: false,
  hobbies: [],
  relationshipIntent: null,
  bio: '',
  datingPhotoUrl: null,
  place: { latitude: null, longitude: null, cityLabel: null },
  isVisible: true,
  minAge: '18',
  maxAge: '99',
  maxDistance: '100',
  dateOfBirth: '',
};

export function formOf(profile: DatingProfileRecord | null | undefined): DatingForm {
  if (!profile) return emptyForm;
  return {
    gender: profile.gender,
    orientation: profile.orientation,
    seekingGenders: profile.seeking_genders,
    religion: profile.religion,
    religiosityLevel: profile.religiosity_level,
    smoker: profile.smoker,
    hobbies: profile.hobbies,
    relationshipIntent: profile.relationship_intent,
    bio: profile.bio ?? '',
    datingPhotoUrl: profile.dating_photo_url,
    place: { latitude: profile.latitude, longitude: profile.longitude, cityLabel: profile.city_label },
    isVisible: profile.is_visible,
    minAge: String(profile.min_age_pref),
    maxAge: String(profile.max_age_pref),
    maxDistance: String(profile.max_distance_km),
    dateOfBirth: '',
  };
}

const numberOr = (text: string, usual: number) => Number.parseInt(text, 10) || usual;

/** The first thing that is missing, or the profile to send. */
export function readDatingForm(
  form: DatingForm,
  needsBirthDate: boolean,
): { problem: TextKey } | { problem: null; profile: DatingProfileChange } {
  const { gender, orientation, religion, relationshipIntent, religiosityLevel } = form;
  if (!gender || !orientation || !religion || !relationshipIntent || form.seekingGenders.length === 0) {
    return { problem: 'dating.errorIncomplete' };
  }
  if (religion !== 'none' && !religiosityLevel) return { problem: 'dating.errorReligiosityRequired' };
  const dateOfBirth = needsBirthDate ? ddmmyyyyToIso(form.dateOfBirth.trim()) : undefined;
  if (dateOfBirth === null) return { problem: 'profile.errorInvalidDob' };
  const { smoker, datingPhotoUrl, place, isVisible } = form;
  return {
    problem: null,
    profile: {
      gender,
      orientation,
      seekingGenders: [...form.seekingGenders],
      religion,
      religiosityLevel: religion === 'none' ? null : religiosityLevel,
      smoker,
      hobbies: [...form.hobbies],
      relationshipIntent,
      bio: form.bio.trim() || null,
      datingPhotoUrl,
      ...place,
      isVisible,
      minAgePref: numberOr(form.minAge, 18),
      maxAgePref: numberOr(form.maxAge, 99),
      maxDistanceKm: numberOr(form.maxDistance, 100),
      dateOfBirth,
    },
  };
}
