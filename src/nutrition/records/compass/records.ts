/*
 * Describes the shape of the compass data, once as records and once as the types taken from them.
 * Small records lend their fields to larger ones, so an impact reads the same on a food and on an
 * organ.
 */
import { list, maybe, needed, type Of, optional, record, text, textId } from '@/core/api/shapes';

/**
 * Type and record share a name, which TypeScript allows because types and values live apart. An
 * import brings both, an "import type" can be used just as the type.
 */
export type BoussoleOrgan = Of<typeof BoussoleOrgan>;
export const BoussoleOrgan = record({
  key: textId,
  emoji: text,
  label_fr: needed(text),
  description_fr: maybe(text),
});

type Impact = Of<typeof Impact>;
/**
 * Read by exact words elsewhere, and a word outside the list is not refused: it falls to a default
 * look or into no group.
 */
const Impact = record({
  /** "positif", "conditionnel" or "négatif". */
  impact: text,
  /** "fort", "modéré" or anything weaker. */
  intensity: text,
});

type OrganImpact = Of<typeof OrganImpact>;
/**
 * The organ as seen from a food. organ_key is what gets compared with the priority organs.
 */
const OrganImpact = record({
  ...Impact.fields,
  organ_key: text,
  organ_emoji: text,
  organ_label: text,
});

export type BoussoleOrganFood = Of<typeof BoussoleOrganFood>;
/**
 * The food as seen from an organ. food_key opens its details, and the mechanism is shown in the
 * row.
 */
export const BoussoleOrganFood = record({
  ...Impact.fields,
  food_key: text,
  food_label: text,
  image_emoji: text,
  mechanism_fr: text,
  advice_fr: maybe(text),
});

export type BoussoleFood = Of<typeof BoussoleFood>;
/**
 * A search result. Impacts may be missing, which organsByImpact treats as an empty list.
 */
export const BoussoleFood = record({
  key: textId,
  image_emoji: text,
  label_fr: text,
  category: maybe(text),
  impacts: optional(list(OrganImpact)),
});

export type BoussoleFoodImpact = Of<typeof BoussoleFoodImpact>;
/**
 * Adds the reasons to an organ's impact: these are needed in the food sheet, while search results
 * do without them.
 */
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
 * The food carries no key here; the sheet already has it from the caller.
 */
export const BoussoleFoodDetail = record({
  food: record({ image_emoji: text, label_fr: text, description_fr: maybe(text) }),
  impacts: optional(list(BoussoleFoodImpact)),
});
