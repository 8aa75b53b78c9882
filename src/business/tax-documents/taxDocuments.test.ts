/*
 * Checks the totals through the texts that a reader sees, with and without a tax row.
 */
import type { ErpDocument } from './records';
import { totals } from './taxDocuments';

// In the first case 117 - 100 gives the ₪17.00. Without a full amount no tax is shown, even at a
// rate of 17.
test.each<[string, Partial<ErpDocument>, string[]]>([
  ['a taxed one', { total_ht: '100', total_ttc: 117, tax_rate: '17.5' }, ['₪100.00', 'TVA (17.5%)', '₪17.00', '₪117.00']],
  ['one without its full amount', { total_ht: 100, total_ttc: null, tax_rate: 17 }, ['₪100.00', '₪0.00']],
  ['an untaxed one', { total_ht: 50, total_ttc: 50 }, ['₪50.00', '₪50.00']],
])('the totals of %s', (_, document, texts) => {
  const shown = totals(document as ErpDocument).flat();
  expect(shown.filter((text) => text.startsWith('₪') || text.startsWith('TVA'))).toEqual(texts);
});
