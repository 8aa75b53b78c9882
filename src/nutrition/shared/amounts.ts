import type { Amount } from '@/core/api/records/amount';

/** To reckon with; what is missing or no number counts as nothing. */
export const amountOf = (value: Amount | null | undefined): number => Number(value) || 0;

/** As received, or a dash. */
export const shownAmount = (value: Amount | null | undefined): string =>
  value === null || value === undefined ? '—' : String(value);
