import type { DayItems } from '../analytics/records';
import { dateIn } from '@/core/format/dates';
import type { TextKey, Translate } from '@/i18n';
import { formatAmount } from './formatAmount';

export interface DayRow {
  id: number;
  title: string;
  detail?: string;
  time?: string;
  badge?: { text: string; color: string };
}

export interface DaySection {
  key: string;
  sign: string;
  title: TextKey;
  color: string;
  rows: DayRow[];
}

const TASK_SIGNS: Record<string, string> = { call: '📞', email: '📧', meeting: '🤝', todo: '✅' };

const PRIORITIES: Record<string, { label: TextKey; color: string }> = {
  urgent: { label: 'helpdeskList.priorityUrgent', color: '#ef4444' },
  high: { label: 'helpdeskList.priorityHigh', color: '#f59e0b' },
  normal: { label: 'helpdeskList.priorityNormal', color: '#3b82f6' },
  low: { label: 'helpdeskList.priorityLow', color: '#6b7280' },
};

const known = <Value>(table: Record<string, Value>, key: string): Value | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined;

const joined = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' · ');

const clock = (time: string) => time.slice(0, 5);

const timeIn = (language: string, instant: string) => dateIn(language, instant, { hour: '2-digit', minute: '2-digit' });

function priorityBadge(priority: string, t: Translate) {
  const { label, color } = known(PRIORITIES, priority) ?? { label: null, color: '#6b7280' };
  return { text: label ? t(label) : priority, color };
}

/** The day's lists in the order in which they are shown, without the empty ones. */
export function daySections(items: DayItems, ownCurrency: string, t: Translate, language: string): DaySection[] {
  const currency = items.currency || ownCurrency;
  const sections: DaySection[] = [
    {
      key: 'meetings',
      sign: '🤝',
      title: 'dayPanel.meetings',
      color: '#7c3aed',
      rows: (items.meetings ?? []).map(({ id, title, start_time, end_time, contact_name, location }) => ({
        id,
        title,
        detail: contact_name || location || undefined,
        time: [start_time, end_time].flatMap((time) => (time ? [clock(time)] : [])).join(' – '),
      })),
    },
    {
      key: 'tasks',
      sign: '✅',
      title: 'dayPanel.tasks',
      color: '#15803d',
      rows: (items.tasks ?? []).map(({ id, type, title, due_at, deal_title, assignee }) => ({
        id,
        title: `${known(TASK_SIGNS, type) ?? '•'} ${title}`,
        detail: joined(deal_title, assignee),
        time: due_at ? timeIn(language, due_at) : undefined,
      })),
    },
    {
      key: 'deals',
      sign: '📁',
      title: 'dayPanel.dealsClosing',
      color: '#d97706',
      rows: (items.deals_closing ?? []).map((deal) => ({
        id: deal.id,
        title: deal.title,
        detail: joined(deal.stage_name, deal.assignee),
        badge: deal.amount ? { text: formatAmount(deal.amount, deal.currency || currency), color: '#d97706' } : undefined,
      })),
    },
    {
      key: 'tickets',
      sign: '🚨',
      title: 'dayPanel.tickets',
      color: '#ef4444',
      rows: (items.tickets ?? []).map(({ id, subject, contact_name, priority }) => ({
        id,
        title: subject,
        detail: contact_name || undefined,
        badge: priorityBadge(priority, t),
      })),
    },
    {
      key: 'envelopes',
      sign: '✍️',
      title: 'dayPanel.signaturesExpiring',
      color: '#2563eb',
      rows: (items.envelopes ?? []).map(({ id, title, pending_count }) => ({
        id,
        title,
        detail: t('dayPanel.pendingSigners', { n: Number(pending_count) || 0 }),
        badge: { text: t('dayPanel.expiresToday'), color: '#2563eb' },
      })),
    },
  ];
  return sections.filter(({ rows }) => rows.length > 0);
}
