import type { Amount } from '@/core/api/records/amount';
import type { Quote, QuoteDetail, QuoteLine } from './records';
import { dayText } from '@/core/format/dates';
import type { TextKey } from '@/i18n';
import { amountText } from '../shared/amountText';

const STATUS_COLORS: Record<string, string> = {
  draft: '#6B7280',
  sent: '#3B82F6',
  accepted: '#10B981',
  refused: '#EF4444',
  expired: '#F59E0B',
};

export const quoteStatusColor = (status: string): string =>
  Object.hasOwn(STATUS_COLORS, status) ? STATUS_COLORS[status]! : '#6B7280';

/** Quotes are written in French, whatever the app speaks. */
const LOCALE = 'fr-FR';

const isGiven = (amount: Amount | null | undefined): amount is Amount => amount !== null && amount !== undefined;

export const quoteAmount = (amount: Amount | null | undefined, { currency }: Pick<Quote, 'currency'>): string | null =>
  isGiven(amount) ? amountText(amount, currency || 'ILS', LOCALE) : null;

export const quoteDate = (value: string | null | undefined): string | null => (value ? dayText(value, 'date') : null);

/** When it was issued and until when it holds, for a list row. */
export const quotePeriod = ({ issue_date, valid_until }: Quote, language: string): string =>
  [
    issue_date && `📅 ${dayText(issue_date, 'shortDate', language)}`,
    valid_until && `⏳ ${dayText(valid_until, 'shortDate', language)}`,
  ]
    .filter(Boolean)
    .join('  ');

/** The sums that say something, the whole amount last. */
export function quoteTotals(quote: QuoteDetail): [label: TextKey, amount: string][] {
  const discount = Number(quote.discount_pct ?? 0);
  const rows: [TextKey, string | null][] = [
    ['devisDetail.subtotalHt', discount > 0 ? quoteAmount(quote.subtotal_ht, quote) : null],
    ['devisDetail.discount', discount > 0 ? `- ${quote.discount_pct} %` : null],
    ['devisDetail.totalHt', quoteAmount(quote.total_ht, quote)],
    ['devisDetail.tax', Number(quote.total_tax ?? 0) > 0 ? quoteAmount(quote.total_tax, quote) : null],
    ['devisDetail.totalTtc', quoteAmount(quote.total_ttc, quote)],
  ];
  return rows.filter((row): row is [TextKey, string] => row[1] !== null);
}

export function lineCalculation({ quantity, unit_price_ht, discount_pct }: QuoteLine, quote: Quote): string {
  const discount = Number(discount_pct ?? 0) > 0 ? ` (-${discount_pct}%)` : '';
  return [quantity, quoteAmount(unit_price_ht, quote)].filter(isGiven).join(' × ') + discount;
}
