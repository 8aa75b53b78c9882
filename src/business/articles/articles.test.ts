import { priceLine, priceText, totalText } from './articles';

test.each([
  [{ unit_price: '12.5', unit: 'kg' }, '₪12.50 / kg'],
  [{ unit_price: 0 }, '₪0.00'],
  [{ unit_price: null, unit: 'kg' }, '— / kg'],
  [{ unit: '' }, '—'],
])('the price of %j in the list', (article, line) => {
  expect(priceLine(article)).toBe(line);
  expect(priceText(article)).toBe(line.startsWith('—') ? null : line);
});

test('articles are counted', () => {
  expect([totalText(1), totalText(2)]).toEqual(['1 article', '2 articles']);
});
