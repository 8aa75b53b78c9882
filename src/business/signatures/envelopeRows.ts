import type { Amount } from '@/core/api/records/amount';
import type { SignRecipient } from './records';
import { dateIn } from '@/core/format/dates';

type Colors = [background: string, label: string];

const DRAFT: Colors = ['#f3f4f6', '#374151'];
const DONE: Colors = ['#f0fdf4', '#15803d'];
const REFUSED: Colors = ['#fef2f2', '#b91c1c'];
const WAITING: Colors = ['#fffbeb', '#b45309'];

const COLORS: Record<string, Colors> = {
  draft: DRAFT,
  pending: ['#eff6ff', '#1d4ed8'],
  completed: DONE,
  declined: REFUSED,
  waiting: WAITING,
  viewed: ['#faf5ff', '#7e22ce'],
  signed: DONE,
};

/** An envelope that has run out stands out in the list only; its own page has nothing left to warn of. */
export function envelopeColors(status: string, place: 'list' | 'page'): Colors {
  if (status === 'expired') return place === 'list' ? WAITING : DRAFT;
  return Object.hasOwn(COLORS, status) ? COLORS[status]! : DRAFT;
}

/** Counts arrive as numbers or as text. */
export const countOf = (value: Amount | null | undefined): number => Number(value) || 0;

const toTheSecond = { day: '2-digit', month: '2-digit', year: 'numeric', hour: '2-digit', minute: '2-digit', second: '2-digit' } as const;

export const frenchDateTime = (value: string): string => dateIn('fr-FR', value, toTheSecond);

const EVENT_SIGNS: Record<string, string> = {
  envelope_created: '📝',
  envelope_sent: '📤',
  recipient_viewed: '👁️',
  recipient_signed: '✅',
  recipient_declined: '❌',
  envelope_completed: '🎉',
  envelope_declined: '🚫',
  reminder_sent: '🔔',
};

export const eventSign = (type: string): string => (Object.hasOwn(EVENT_SIGNS, type) ? EVENT_SIGNS[type]! : '•');

export const signedCount = (recipients: readonly SignRecipient[]): string =>
  `${recipients.filter(({ status }) => status === 'signed').length}/${recipients.length}`;
