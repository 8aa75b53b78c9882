import type { NutritionProfile } from './records';
import { readNumber } from '@/core/format/numbers';
import { EDITABLE_PROFILE_KEYS } from './profileTables';

const NUMBER_KEYS = ['birth_year', 'height_cm', 'weight_kg', 'waist_cm', 'daily_calories'] as const;

export type NumberKey = (typeof NUMBER_KEYS)[number];

/** The record being edited, its numbers as typed: "82," is on its way to one. */
export type ProfileForm = Omit<NutritionProfile, NumberKey> & { [Key in NumberKey]?: string | null };

const isHeld = (value: unknown): boolean => value !== null && value !== undefined;

export function formOf(profile: NutritionProfile | null | undefined): ProfileForm {
  const numbers = NUMBER_KEYS.filter((key) => isHeld(profile?.[key])).map((key) => [key, String(profile![key])]);
  return { ...profile, ...Object.fromEntries(numbers) };
}

/** A number field that holds something that is none. */
export const isUnreadable = (form: ProfileForm, key: NumberKey): boolean =>
  Boolean(form[key]?.trim()) && readNumber(form[key]!) === null;

/** With numbers in place of texts: an emptied field clears what is stored, one that can't be read says nothing. */
export function recordOf(form: ProfileForm): NutritionProfile {
  const numbers = NUMBER_KEYS.filter((key) => isHeld(form[key])).map((key) => [
    key,
    isUnreadable(form, key) ? undefined : readNumber(form[key]!),
  ]);
  return { ...form, ...Object.fromEntries(numbers) };
}

/** Only what the record holds: defaults that the page shows are not the user's word. */
export function changesOf(form: ProfileForm): NutritionProfile {
  const record = recordOf(form);
  return Object.fromEntries(
    EDITABLE_PROFILE_KEYS.filter((key) => record[key] !== undefined).map((key) => [key, record[key]]),
  );
}

export const withTag = (tags: readonly string[] | null | undefined, tag: string, isOn: boolean): string[] => {
  const others = (tags ?? []).filter((one) => one !== tag);
  return isOn ? [...others, tag] : others;
};
