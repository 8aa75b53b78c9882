import type { CrmDeal } from './records';
import { amountText } from '../shared/amountText';

const STATUS_COLORS: Record<string, string> = { open: '#3B82F6', won: '#10B981', lost: '#EF4444' };

export const dealStatusColor = (status: string): string =>
  Object.hasOwn(STATUS_COLORS, status) ? STATUS_COLORS[status]! : '#6B7280';

/** What the catalogues add to a list's own name for the words of a status: "Open", "Won". */
export const statusSuffix = (status: string): string => status.charAt(0).toUpperCase() + status.slice(1);

export const dealTitle = ({ id, title }: Pick<CrmDeal, 'id' | 'title'>): string => title || `#${id}`;

/** Null for a deal without an amount; nothing is an amount too. */
export const dealAmount = ({ amount, currency }: Pick<CrmDeal, 'amount' | 'currency'>, language: string): string | null =>
  amount === null || amount === undefined ? null : amountText(amount, currency || 'EUR', language);
