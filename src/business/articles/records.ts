import { amount, id, maybe, number, type Of, record, text } from '@/core/api/shapes';

export type CatalogueArticle = Of<typeof CatalogueArticle>;
export const CatalogueArticle = record({
  id,
  name: text,
  reference: maybe(text),
  unit_price: maybe(amount),
  unit: maybe(text),
  ean_code: maybe(text),
  vat_rate: maybe(number),
  category: maybe(text),
  supplier: maybe(text),
  description: maybe(text),
});
