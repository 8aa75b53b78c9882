import { evaluateAdditives, lookupAdditive, riskColor, riskLabel } from './additives';
import { fetchProductByBarcode, readProduct } from './foodDatabase';
import { allergensIn, computeMacros, confirmPortion, steppedPortion, type ScannedProduct } from './product';
import { createScanner } from './scannerState';

const nutriments = { 'energy-kcal_100g': 52.6, proteins_100g: '3.25', carbohydrates_100g: 10, fat_100g: 0 };
const answer = (fields: object) => ({ status: 1, product: { nutriments, ...fields } });
const found = (fields: object) => readProduct(answer(fields), '2000037010131')!;

test('a product of the database, read and scaled to a portion', () => {
  const product = found({
    product_name: 'Gaufres',
    brands: 'Petit Large, Zest',
    serving_quantity: '30.5 g',
    labels_tags: ['fr:casher-kasher', 'fr:ab-agriculture-biologique'],
    nutriscore_grade: 'b',
    nova_groups_tags: ['en:4-ultra-processed-food-and-drink-products'],
    ingredients_analysis_tags: ['en:palm-oil-free', 'en:vegan'],
    additives_tags: ['en:e500'],
  });
  expect(product).toMatchObject({
    per100g: { calories: 53, protein: 3.3, carbs: 10, fat: 0 },
    servingSizeG: 30.5,
    isKosher: true,
    isOrganic: true,
    isVegan: true,
    novaGroup: 4,
    allergensTags: [],
  });
  expect(computeMacros(product, 30)).toEqual({ calories: 16, protein_g: 1, carbs_g: 3, fat_g: 0 });
  expect(confirmPortion(product, 12.5)).toMatchObject({
    description: 'Gaufres Petit Large, Zest 12.5g',
    foodQuality: { nutriScore: 'b', novaGroup: 4, additivesTags: ['en:e500'] },
  });
  expect(confirmPortion(found({}), 100)).not.toHaveProperty('foodQuality');
});

test.each(['fr:produits-biologiques', 'de:aus-biologischer-landwirtschaft', 'it:prodotti-biologici', 'en:eu-organic'])(
  '%s is an organic label',
  (tag) => expect(found({ labels_tags: [tag] })).toMatchObject({ isOrganic: true }),
);

test.each<[string, object, Partial<ScannedProduct>]>([
  ['a grade in capitals', { nutriscore_grade: 'B' }, { nutriScore: undefined }],
  ['a group without a number', { nova_groups_tags: ['en:unknown'] }, { novaGroup: undefined }],
  ['no serving', { serving_quantity: '0' }, { servingSizeG: undefined }],
  ...['non-vegan', 'maybe-vegan', 'vegan-status-unknown'].map(
    (tag) => [tag, { ingredients_analysis_tags: [`en:${tag}`] }, { isVegan: undefined }] as [string, object, object],
  ),
  ...['no-antibiotics', 'biodegradable-packaging', 'in-conversion-to-organic', 'non-kosher'].map(
    (tag) => [tag, { labels_tags: [`en:${tag}`] }, { isOrganic: undefined, isKosher: undefined }] as [string, object, object],
  ),
  ['no name', { product_name: '', brands: null }, { name: 'Produit inconnu', brand: undefined }],
])('%s says nothing', (_, fields, expected) => expect(found(fields)).toMatchObject(expected));

test('an unknown code is no product; one that was never asked about is a failure', async () => {
  const answering = jest.spyOn(globalThis, 'fetch');
  answering.mockResolvedValueOnce(new Response('{}', { status: 404 }));
  await expect(fetchProductByBarcode('1')).resolves.toBeNull();
  for (const status of [429, 503]) {
    answering.mockResolvedValueOnce(new Response('{}', { status }));
    await expect(fetchProductByBarcode('1')).rejects.toThrow('answered');
  }
  answering.mockRejectedValueOnce(new TypeError('Network request failed'));
  await expect(fetchProductByBarcode('1')).rejects.toThrow('Network');
  answering.mockRestore();
});

test('energy that is 0 stays 0; a product with nothing in it is none; broken tags are an error', () => {
  const energy = { 'energy-kcal_100g': 0, 'energy-kcal': 90 };
  expect(found({ nutriments: { ...energy, fat_100g: 1 } }).per100g.calories).toBe(0);
  expect(found({ nutriments: { 'energy-kcal': 90 } }).per100g.calories).toBe(90);
  expect(readProduct(answer({ nutriments: energy }), '1')).toBeNull();
  expect(readProduct({ ...answer({}), status: '1' }, '1')).toBeNull();
  expect(() => found({ allergens_tags: [null] })).toThrow('tags');
});

test('additives are found by their own code only, the worst first', () => {
  expect(['en:e150d', 'EN:E150D', 'e150d'].map((tag) => lookupAdditive(tag)?.code)).toEqual(['E150d', 'E150d', 'E150d']);
  expect(['en:e322i', 'constructor', 'en:toString'].map(lookupAdditive)).toEqual([undefined, undefined, undefined]);
  const { listed, unknownCount, codes } = evaluateAdditives(['en:e450', 'en:e500', 'en:e322i', 'en:e250']);
  expect([listed.map(({ code }) => code), unknownCount, codes]).toEqual([['E250', 'E450'], 1, null]);
  expect(evaluateAdditives(['en:e322i', 'en:e301'])).toMatchObject({ unknownCount: 2, codes: 'E322I, E301' });
  expect([riskColor('safe'), riskLabel('other')]).toEqual(['#10b981', 'Sans risque']);
});

test('allergens match either way; an empty entry matches nothing', () => {
  const tags = ['en:gluten', 'en:peanuts', 'en:milk', 'en:', ' '];
  expect(allergensIn(tags, [' Gluten', 'peanut', 'soy-milk'])).toEqual(['gluten', 'peanuts', 'milk']);
  expect(allergensIn(['en:tree-nuts'], ['tree-nuts'])).toEqual(['tree nuts']);
  expect(allergensIn(tags, ['lait', '', '  '])).toEqual([]);
});

test('the first step brings a portion inside its limits', () => {
  const steps = [[1000, 1], [1000, -1], [12.5, 1], [12.5, -1], [32.3, -1]] as const;
  expect(steps.map(([grams, direction]) => steppedPortion(grams, direction))).toEqual([600, 600, 17.5, 10, 27.3]);
});

describe('the scanner', () => {
  const settled = () => new Promise((resolve) => setImmediate(resolve));

  test('looks one code up at a time, and drops what comes after a reset', async () => {
    const answers: ((product: ScannedProduct | null) => void)[] = [];
    const asked: string[] = [];
    const scanner = createScanner((barcode) => {
      asked.push(barcode);
      return new Promise((resolve) => answers.push(resolve));
    });
    for (const code of ['1', '1', '2']) scanner.takeBarcode(code);
    scanner.reset();
    scanner.takeBarcode('3');
    answers[0]!(found({ product_name: 'late' }));
    await settled();
    expect([asked, scanner.getState().page]).toEqual([['1', '3'], 'loading']);
    answers[1]!(found({ serving_quantity: 1000 }));
    await settled();
    expect(scanner.getState()).toMatchObject({ page: 'confirm', portion: 1000 });
  });

  test('tells a missing product from a broken answer', async () => {
    const scanner = createScanner(async (barcode) => (barcode === '1' ? null : Promise.reject(new TypeError())));
    for (const [code, page] of [['1', 'not_found'], ['2', 'error']] as const) {
      scanner.reset();
      scanner.takeBarcode(code);
      await settled();
      expect(scanner.getState().page).toBe(page);
    }
  });

  test.each<[string, object, object]>([
    ['a whole label', { name: 'Muesli', per100g: { calories: '380', protein: 9, fiber: 'NaN' }, totalWeightG: 0 },
      { page: 'confirm', portion: 100, product: { per100g: { calories: 380, protein: 9, carbs: 0, fat: 0 } } }],
    ['no table', { name: 'Muesli' }, { page: 'label_error' }],
    ['only zeros', { per100g: { calories: null, protein: Infinity, carbs: 0, fat: 0 } }, { page: 'label_error' }],
  ])('reads %s', async (_, reading, expected) => {
    const scanner = createScanner(async () => null);
    scanner.readLabel(async () => reading);
    await settled();
    expect(scanner.getState()).toMatchObject(expected);
  });
});
