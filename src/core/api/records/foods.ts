/*
 * Declares foods seen from two sides: their nutrients, and their effect on the organs of the body.
 * An impact entry can name a food or an organ, and both kinds share the fields of `Impact`, so
 * direction and strength are expressed the same either way.
 */
import { given, list, maybe, needed, number, optional, orNull, record, text, textId, type Of } from '../shapes';

/** One food with its nutrients per 100 g. */
export type FoodCompositionEntry = Of<typeof FoodCompositionEntry>;
/**
 * Each suffix gives the unit, so values must be converted before milligrams and micrograms are
 * compared: 200 mcg is 0.2 mg. A portion has to be scaled: 150 g of a food with 12 g of protein
 * holds 12 × 150 / 100 = 18 g. A null is no figure at all, which is not a zero.
 */
export const FoodCompositionEntry = record({
  ciqual_code: given<number | string>(),
  name_fr: needed(text),
  group_name: maybe(text),
  energy_kcal: orNull(number),
  proteins_g: orNull(number),
  carbs_g: orNull(number),
  fat_g: orNull(number),
  fiber_g: orNull(number),
  iron_mg: orNull(number),
  calcium_mg: orNull(number),
  magnesium_mg: orNull(number),
  zinc_mg: orNull(number),
  potassium_mg: orNull(number),
  vitb6_mg: orNull(number),
  vitd_mcg: orNull(number),
  vitb12_mcg: orNull(number),
  folates_mcg: orNull(number),
});

/** Names of foods, or words in them. */
export type FoodBadgeGuide = Of<typeof FoodBadgeGuide>;
export const FoodBadgeGuide = record({
  favor: optional(list(text)),
  moderate: optional(list(text)),
  avoid: optional(list(text)),
});

export type BoussoleOrgan = Of<typeof BoussoleOrgan>;
export const BoussoleOrgan = record({
  key: textId,
  emoji: text,
  label_fr: needed(text),
  description_fr: maybe(text),
});

type Impact = Of<typeof Impact>;
const Impact = record({
  /** "positif", "conditionnel" or "négatif". */
  impact: text,
  /** "fort", "modéré" or anything weaker. */
  intensity: text,
});

type OrganImpact = Of<typeof OrganImpact>;
/**
 * Adds the organ to an impact; both the short list on `BoussoleFood` and the fuller
 * `BoussoleFoodImpact` are built on it.
 */
const OrganImpact = record({
  ...Impact.fields,
  organ_key: text,
  organ_emoji: text,
  organ_label: text,
});

export type BoussoleOrganFood = Of<typeof BoussoleOrganFood>;
export const BoussoleOrganFood = record({
  ...Impact.fields,
  food_key: text,
  food_label: text,
  image_emoji: text,
  mechanism_fr: text,
  advice_fr: maybe(text),
});

export type BoussoleFood = Of<typeof BoussoleFood>;
export const BoussoleFood = record({
  key: textId,
  image_emoji: text,
  label_fr: text,
  category: maybe(text),
  impacts: optional(list(OrganImpact)),
});

export type BoussoleFoodImpact = Of<typeof BoussoleFoodImpact>;
export const BoussoleFoodImpact = record({
  ...OrganImpact.fields,
  mechanism_fr: text,
  advice_fr: maybe(text),
  /** "élevé", "modéré" or anything weaker. */
  evidence_level: text,
  source_fr: maybe(text),
});

export type BoussoleFoodDetail = Of<typeof BoussoleFoodDetail>;
/**
 * The food has no key here, so code that needs one has to keep it from elsewhere, such as a
 * `BoussoleFood`.
 */
export const BoussoleFoodDetail = record({
  food: record({ image_emoji: text, label_fr: text, description_fr: maybe(text) }),
  impacts: optional(list(BoussoleFoodImpact)),
});
