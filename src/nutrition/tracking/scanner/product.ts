import { withoutLanguage } from './additives';

export const UNKNOWN_PRODUCT = 'Produit inconnu';
export const USUAL_PORTION_G = 100;
const PORTION_MIN_G = 10;
const PORTION_MAX_G = 600;
const PORTION_STEP_G = 5;

export type NutriScore = 'a' | 'b' | 'c' | 'd' | 'e';
export type NovaGroup = 1 | 2 | 3 | 4;

interface Per100g {
  calories: number;
  protein: number;
  carbs: number;
  fat: number;
  fiber?: number;
}

export interface ScannedProduct {
  name: string;
  /** As the database writes it: there may be several. */
  brand?: string;
  quantity?: string;
  imageUrl?: string;
  /** Empty for what was read from a label. */
  barcode: string;
  per100g: Per100g;
  servingSizeG?: number;
  isKosher?: true;
  nutriScore?: NutriScore;
  novaGroup?: NovaGroup;
  additivesTags: string[];
  allergensTags: string[];
  isOrganic?: true;
  isVegan?: true;
}

export interface PortionMacros {
  calories: number;
  protein_g: number;
  carbs_g: number;
  fat_g: number;
  fiber_g?: number;
}

export type FoodQuality = Pick<ScannedProduct, 'nutriScore' | 'novaGroup' | 'additivesTags'>;

/** A portion of a product, as the scanner hands it over. */
export interface ScanConfirmation {
  description: string;
  macros: PortionMacros;
  /** Absent where nothing is known of it. */
  foodQuality?: FoodQuality;
}

const oneDecimal = (value: number): number => Math.round(value * 10) / 10;

/** As a scale would say it: sums of decimals bring long tails with them. */
export const weighed = (grams: number): number => Math.round(grams * 100) / 100;

/** A quantity from outside, as a number or as its text; undefined for anything else. */
function quantityOf(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) && number >= 0 ? number : undefined;
}

/** The first of these that is given counts, also when it is 0. */
export const firstQuantity = (...values: unknown[]): number | undefined =>
  values.map(quantityOf).find((quantity) => quantity !== undefined);

/** Null where there is neither energy nor anything else to reckon with. */
export function readPer100g(values: Record<keyof Per100g, unknown>): Per100g | null {
  const per100g: Per100g = {
    calories: Math.round(quantityOf(values.calories) ?? 0),
    protein: oneDecimal(quantityOf(values.protein) ?? 0),
    carbs: oneDecimal(quantityOf(values.carbs) ?? 0),
    fat: oneDecimal(quantityOf(values.fat) ?? 0),
  };
  if (!per100g.calories && !per100g.protein && !per100g.carbs && !per100g.fat) return null;
  const fiber = quantityOf(values.fiber);
  return fiber === undefined ? per100g : { ...per100g, fiber: oneDecimal(fiber) };
}

export function computeMacros({ per100g }: Pick<ScannedProduct, 'per100g'>, grams: number): PortionMacros {
  const share = grams / 100;
  return {
    calories: Math.round(per100g.calories * share),
    protein_g: oneDecimal(per100g.protein * share),
    carbs_g: oneDecimal(per100g.carbs * share),
    fat_g: oneDecimal(per100g.fat * share),
    ...(per100g.fiber === undefined ? {} : { fiber_g: oneDecimal(per100g.fiber * share) }),
  };
}

/** A start outside the limits comes inside them with the first step. */
export const steppedPortion = (grams: number, direction: 1 | -1): number =>
  weighed(Math.max(PORTION_MIN_G, Math.min(PORTION_MAX_G, grams + direction * PORTION_STEP_G)));

export function confirmPortion(product: ScannedProduct, grams: number): ScanConfirmation {
  const { name, brand, nutriScore, novaGroup, additivesTags } = product;
  const isGraded = Boolean(nutriScore || novaGroup || additivesTags.length > 0);
  return {
    description: [name, brand, `${grams}g`].filter(Boolean).join(' '),
    macros: computeMacros(product, grams),
    ...(isGraded ? { foodQuality: { nutriScore, novaGroup, additivesTags } } : {}),
  };
}

/** What of a product the user must not eat, in words: too much is better than too little. */
export function allergensIn(tags: readonly string[], allergens: readonly string[]): string[] {
  const avoided = allergens.map((allergen) => allergen.trim().toLowerCase()).filter(Boolean);
  return tags
    .map(withoutLanguage)
    .filter((tag) => {
      const key = tag.trim().toLowerCase();
      return key && avoided.some((allergen) => key.includes(allergen) || allergen.includes(key));
    })
    .map((tag) => tag.replaceAll('-', ' '));
}
