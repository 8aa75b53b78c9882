/**
 * Builds a map from packet code to food product. Each entry is written in short form, with its
 * values in the fixed order kcal, protein, carbs, fat and perhaps fiber, and product() spreads it
 * out into the database's long field names. Facts that are left out turn into 'unknown', an empty
 * list or an undefined field, so an entry names only what it has.
 */
type Nutriments = [kcal: number, protein: number, carbs: number, fat: number, fiber?: number];

/**
 * Tag names are written bare here; the language prefix is added by tags, so putting it in an entry
 * would double it.
 */
interface Facts {
  quantity: string;
  serving?: number;
  labels?: string[];
  nutriScore?: string;
  nova?: string;
  additives?: string[];
  allergens?: string[];
  analysis?: string[];
}

/**
 * The default makes a list that was left out an empty one, so the tag fields are arrays in any
 * case; ['organic'] becomes ['en:organic'].
 */
const tags = (names: string[] = []) => names.map((name) => `en:${name}`);

/** A made-up product per 100 g, written as the public food database writes it. */
function product(name: string, brand: string, [kcal, protein, carbs, fat, fiber]: Nutriments, facts: Facts) {
  // Without a fiber value its key is absent, which keeps "not stated" apart from 0. A serving of
  // 50 gives the texts '50 g' and '50'; without one both fields are undefined and vanish from
  // JSON.
  return {
    product_name: name,
    brands: brand,
    quantity: facts.quantity,
    nutriments: {
      'energy-kcal_100g': kcal,
      proteins_100g: protein,
      carbohydrates_100g: carbs,
      fat_100g: fat,
      ...(fiber === undefined ? {} : { fiber_100g: fiber }),
    },
    serving_size: facts.serving && `${facts.serving} g`,
    serving_quantity: facts.serving && String(facts.serving),
    labels_tags: tags(facts.labels),
    nutriscore_grade: facts.nutriScore ?? 'unknown',
    nova_groups_tags: facts.nova ? tags([facts.nova]) : [],
    additives_tags: tags(facts.additives),
    allergens_tags: tags(facts.allergens),
    ingredients_analysis_tags: tags(facts.analysis),
  };
}

/**
 * These are whole tag names without their prefix; product() wraps the one chosen in a list of its
 * own.
 */
const ULTRA = '4-ultra-processed-food-and-drink-products';
const PROCESSED = '3-processed-foods';
const NATURAL = '1-unprocessed-or-minimally-processed-foods';

/** By the code on the packet; codes that begin with 2 belong to no maker. */
export const products = new Map([
  [
    '2000037010131',
    product('Biscuits fourrés au cacao', 'Petit Large', [478, 6.2, 68.4, 19.6, 3.1], {
      quantity: '300 g',
      serving: 50,
      nutriScore: 'e',
      nova: ULTRA,
      additives: ['e500', 'e322i', 'e150d', 'e471', 'e102'],
      allergens: ['gluten', 'milk', 'soybeans'],
      analysis: ['non-vegan'],
    }),
  ],
  [
    '2000074020261',
    product('Flocons d’avoine', 'Moulin du Parc', [372, 13.5, 58.7, 7, 10], {
      quantity: '500 g',
      serving: 40,
      labels: ['organic', 'kosher'],
      nutriScore: 'a',
      nova: NATURAL,
      allergens: ['gluten'],
      analysis: ['vegan', 'vegetarian'],
    }),
  ],
  [
    '2000111030390',
    product('Jambon cuit supérieur', 'Maison Aubrac', [112, 20.5, 0.8, 3], {
      quantity: '4 tranches (160 g)',
      serving: 40,
      nutriScore: 'd',
      nova: ULTRA,
      additives: ['e250', 'e301', 'e316'],
      analysis: ['non-vegan'],
    }),
  ],
  [
    '2000148040522',
    product('Yaourt nature au lait entier', 'Les Prés', [68, 3.9, 5, 3.5], {
      quantity: '4 x 125 g',
      serving: 125,
      labels: ['organic'],
      nutriScore: 'b',
      nova: PROCESSED,
      allergens: ['milk'],
    }),
  ],
  [
    '2000185050652',
    product('Boisson gazeuse sans sucres', 'Zest', [1, 0, 0.1, 0], {
      quantity: '1,5 L',
      serving: 1000,
      nova: ULTRA,
      additives: ['e951', 'e950', 'e150d', 'e330'],
    }),
  ],
]);
