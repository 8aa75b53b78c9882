import type { CatalogueArticle } from './records';

type Priced = Pick<CatalogueArticle, 'unit_price' | 'unit'>;

/** "₪12.50 / kg"; null without a price. */
export function priceText({ unit_price, unit }: Priced): string | null {
  if (unit_price === null || unit_price === undefined) return null;
  return `₪${Number(unit_price).toFixed(2)}${unit ? ` / ${unit}` : ''}`;
}

/** In the list the place of the price is never empty. */
export const priceLine = (article: Priced): string =>
  priceText(article) ?? (article.unit ? `— / ${article.unit}` : '—');

export const totalText = (total: number): string => `${total} article${total > 1 ? 's' : ''}`;
