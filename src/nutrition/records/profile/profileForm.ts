import type { NutritionProfile } from '@/core/api/records/nutrition';
import { readNumber } from '@/core/format/numbers';
import { EDITABLE_PROFILE_KEYS } from './profileTables';

export type NumberKey = 'birth_year' | 'height_cm' | 'weight_kg' | 'waist_cm' | 'daily_calories';

/** The record being edited, and what was typed into its number fields: "82," is on its way to a number. */
export interface ProfileForm {
  record: NutritionProfile;
  typed: Partial<Record<NumberKey, string>>;
}

/** A number field that holds something that is none. */
export const isUnreadable = ({ typed }: ProfileForm, key: NumberKey): boolean =>
  Boolean(typed[key]?.trim()) && readNumber(typed[key]!) === null;

export const shownNumber = ({ record, typed }: ProfileForm, key: NumberKey): string =>
  typed[key] ?? String(record[key] ?? '');

/** An emptied field clears what is stored; one that can't be read says nothing. */
export function withNumber({ record, typed }: ProfileForm, key: NumberKey, text: string): ProfileForm {
  const value = text.trim() ? (readNumber(text) ?? undefined) : null;
  return { record: { ...record, [key]: value }, typed: { ...typed, [key]: text } };
}

/** Values from elsewhere take the place of what was typed for them. */
export function withFields({ record, typed }: ProfileForm, fields: NutritionProfile): ProfileForm {
  const left = Object.entries(typed).filter(([key]) => !(key in fields));
  return { record: { ...record, ...fields }, typed: Object.fromEntries(left) };
}

/** Only what the record holds: defaults that the page shows are not the user's word. */
export const changesOf = ({ record }: ProfileForm): NutritionProfile =>
  Object.fromEntries(EDITABLE_PROFILE_KEYS.filter((key) => record[key] !== undefined).map((key) => [key, record[key]]));

export const withTag = (tags: readonly string[] | null | undefined, tag: string, isOn: boolean): string[] => {
  const others = (tags ?? []).filter((one) => one !== tag);
  return isOn ? [...others, tag] : others;
};
