import { recordOf, textOf } from '@/core/api/unchecked';
import { segment } from '@/core/api/request';
import { settings } from '@/platform/settings';
import { firstQuantity, readPer100g, UNKNOWN_PRODUCT, type NovaGroup, type NutriScore, type ScannedProduct } from './product';

const TIMEOUT_MS = 8000;

const FIELDS = [
  'product_name',
  'brands',
  'quantity',
  'image_url',
  'nutriments',
  'serving_size',
  'serving_quantity',
  'labels_tags',
  'nutriscore_grade',
  'nova_groups_tags',
  'additives_tags',
  'allergens_tags',
  'ingredients_analysis_tags',
].join(',');

/** The public database's answer for a bar code; null where it knows none. Raises an error when it can't be reached. */
async function askFor(barcode: string): Promise<unknown> {
  const exchange = new AbortController();
  const timer = setTimeout(() => exchange.abort(), TIMEOUT_MS);
  try {
    const address = `${settings.foodDatabaseOrigin}/api/v2/product/${segment(barcode)}.json?fields=${FIELDS}`;
    const answer = await fetch(address, { headers: { 'User-Agent': 'OrvaneApp/1.0' }, signal: exchange.signal });
    if ([400, 404].includes(answer.status)) return null;
    if (!answer.ok) throw new Error(`The food database answered ${answer.status}`);
    return await answer.json();
  } finally {
    clearTimeout(timer);
  }
}

/** Raises an error where the list holds anything else. */
function tagsOf(value: unknown): string[] {
  if (!Array.isArray(value)) return [];
  if (!value.every((tag) => typeof tag === 'string')) throw new TypeError('The food database sent tags that are no texts');
  return value;
}

// Whole words that nothing denies: "en:no-antibiotics" and "en:in-conversion-to-organic" promise neither.
const KOSHER = /(?<!\b(?:non?|not)-)\bk[ao]sher\b/;
// Languages bend it: "fr:produits-biologiques", "it:prodotti-biologici".
const ORGANIC = /(?<!\b(?:non?|not|to)-)\b(?:organic|biologi|bio\b)/;

function novaGroupOf(value: unknown): NovaGroup | undefined {
  const group = Number.parseInt(tagsOf(value)[0]?.split(':').at(-1) ?? '', 10);
  return group >= 1 && group <= 4 ? (group as NovaGroup) : undefined;
}

export function readProduct(answer: unknown, barcode: string): ScannedProduct | null {
  const record = recordOf(answer);
  const product = recordOf(record?.product);
  if (record?.status !== 1 || !product) return null;

  const nutriments = recordOf(product.nutriments) ?? {};
  const per100g = readPer100g({
    calories: firstQuantity(nutriments['energy-kcal_100g'], nutriments['energy-kcal']),
    protein: nutriments.proteins_100g,
    carbs: nutriments.carbohydrates_100g,
    fat: nutriments.fat_100g,
    fiber: nutriments.fiber_100g,
  });
  if (!per100g) return null;

  const serving = Number.parseFloat(String(product.serving_quantity));
  const labels = tagsOf(product.labels_tags);
  const has = (promise: RegExp) => labels.some((label) => promise.test(label)) || undefined;
  const grade = product.nutriscore_grade;
  return {
    name: textOf(product.product_name) ?? UNKNOWN_PRODUCT,
    brand: textOf(product.brands),
    quantity: textOf(product.quantity),
    imageUrl: textOf(product.image_url),
    barcode,
    per100g,
    servingSizeG: serving > 0 && Number.isFinite(serving) ? serving : undefined,
    isKosher: has(KOSHER),
    isOrganic: has(ORGANIC),
    isVegan: tagsOf(product.ingredients_analysis_tags).includes('en:vegan') || undefined,
    nutriScore: typeof grade === 'string' && /^[a-e]$/.test(grade) ? (grade as NutriScore) : undefined,
    novaGroup: novaGroupOf(product.nova_groups_tags),
    additivesTags: tagsOf(product.additives_tags),
    allergensTags: tagsOf(product.allergens_tags),
  };
}

export const fetchProductByBarcode = async (barcode: string): Promise<ScannedProduct | null> =>
  readProduct(await askFor(barcode), barcode);
