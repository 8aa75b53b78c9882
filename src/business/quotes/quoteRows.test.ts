import type { QuoteDetail, QuoteLine } from './records';
import { lineCalculation, quoteAmount, quoteTotals } from './quoteRows';

const plain = (text: string | null) => text?.replace(/\s/g, ' ');
const quote = (fields: Partial<QuoteDetail>) => ({ total_ttc: null, ...fields }) as QuoteDetail;

test.each([
  [null, undefined, undefined],
  [0, undefined, '0 ILS'],
  ['12.50', 'EUR', '12,5 EUR'],
  [1234567.8915, 'EUR', '1 234 567,892 EUR'],
])('the amount %s in %s', (amount, currency, text) => {
  expect(plain(quoteAmount(amount, { currency }))).toBe(text);
});

test('only sums that say something are shown', () => {
  const sums = { subtotal_ht: '200', total_ht: '180', total_tax: '36', total_ttc: '216' };
  const shown = (fields: Partial<QuoteDetail>) => quoteTotals(quote({ ...sums, ...fields })).map(([, text]) => plain(text));
  expect(shown({ discount_pct: '10' })).toEqual(['200 ILS', '- 10 %', '180 ILS', '36 ILS', '216 ILS']);
  expect(shown({ discount_pct: 0, total_tax: '0.00' })).toEqual(['180 ILS', '216 ILS']);
});

test('a line names its discount when it has one', () => {
  const line = { quantity: '2.5', unit_price_ht: '40', discount_pct: '0' } as QuoteLine;
  expect(plain(lineCalculation(line, quote({ currency: 'EUR' })))).toBe('2.5 × 40 EUR');
  expect(plain(lineCalculation({ ...line, discount_pct: 15 }, quote({})))).toBe('2.5 × 40 ILS (-15%)');
});
