import type { Amount } from '@/core/api/records/amount';

/** The whole amount as a language writes it; the compact form is `formatAmount`. */
export const amountText = (amount: Amount, currency: string, locale: string): string =>
  `${Number(amount).toLocaleString(locale, { maximumFractionDigits: 3 })} ${currency}`;
