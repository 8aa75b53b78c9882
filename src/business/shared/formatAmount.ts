import type { Amount } from '@/core/api/records/amount';

/** The compact money text of the business screens: "2.3k EUR". */
export function formatAmount(value: Amount | null | undefined, currency = 'EUR'): string {
  if (value === null || value === undefined || value === '') return '—';
  const amount = Number(value);
  if (Number.isNaN(amount)) return '—';
  if (amount >= 1_000_000) return `${(amount / 1_000_000).toFixed(1)}M ${currency}`;
  if (amount >= 1_000) return `${(amount / 1_000).toFixed(1)}k ${currency}`;
  return `${Math.round(amount)} ${currency}`;
}
