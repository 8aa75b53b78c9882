import type { Translate } from '@/i18n';

export const DATING_GENDERS = ['man', 'woman', 'other'] as const;
export const DATING_ORIENTATIONS = ['hetero', 'bi', 'homo', 'other'] as const;
export const DATING_RELIGIONS = ['jewish', 'muslim', 'christian', 'other', 'none'] as const;
export const DATING_RELIGIOSITY_LEVELS = ['secular', 'traditional', 'orthodox', 'haredi'] as const;
export const DATING_INTENTS = ['serious', 'casual', 'friendship'] as const;

const hobbyIcons = {
  travel: '✈️',
  music: '🎵',
  sport: '⚽',
  cinema: '🎬',
  cooking: '🍳',
  reading: '📚',
  gaming: '🎮',
  art: '🎨',
  dance: '💃',
  nature: '🌿',
  photography: '📷',
  fitness: '💪',
  yoga: '🧘',
  animals: '🐾',
  fashion: '👗',
  tech: '💻',
  volunteering: '🤝',
  nightlife: '🌃',
} as const;

type Hobby = keyof typeof hobbyIcons;

export const DATING_HOBBIES = Object.keys(hobbyIcons) as Hobby[];

type Label = (t: Translate, value: string) => string;

/** The service may know more values than this version has words for. */
const labelIn =
  (table: 'gender' | 'orientation' | 'religion' | 'religiosity' | 'intent' | 'hobby'): Label =>
  (t, value) =>
    t(`dating.${table}.${value}` as 'dating.gender.man', { defaultValue: value });

export const datingGenderLabel = labelIn('gender');
export const datingOrientationLabel = labelIn('orientation');
export const datingReligionLabel = labelIn('religion');
export const datingReligiosityLabel = labelIn('religiosity');
export const datingIntentLabel = labelIn('intent');
export const datingHobbyLabel = labelIn('hobby');

export const datingHobbyIcon = (value: string): string =>
  Object.hasOwn(hobbyIcons, value) ? hobbyIcons[value as Hobby] : '•';

export const choicesOf = <Value extends string>(t: Translate, values: readonly Value[], label: Label) =>
  values.map((key) => ({ key, label: label(t, key) }));
