import type { BusinessMetrics, CollaboratorMetrics } from './records';
import type { TextKey, Translate } from '@/i18n';
import { formatAmount } from '../shared/formatAmount';

const BLUE = '#3b82f6';
const GREEN = '#10b981';
const RED = '#ef4444';
const AMBER = '#f59e0b';
const VIOLET = '#7c3aed';
const RANKED = 5;

interface Figure {
  icon?: string;
  label: TextKey;
  value: string;
  /** The ordinary text colour when not given. */
  color?: string;
}

export const currencyOf = ({ currency, crm }: BusinessMetrics): string | undefined =>
  currency || crm?.currency || undefined;

export const rateColor = (rate: number): string => (rate >= 50 ? GREEN : AMBER);

const count = (value: number | null | undefined) => String(value ?? '—');

export function periodFigures(metrics: BusinessMetrics, t: Translate): Figure[] {
  const { totals } = metrics.crm ?? {};
  const currency = currencyOf(metrics);
  const rate = totals?.win_rate ?? null;
  const days = Math.round(Number(totals?.avg_days_to_close ?? 0));
  return [
    { icon: '📁', label: 'analytics.kpiCreated', value: count(totals?.total) },
    { icon: '🔵', label: 'analytics.kpiOpen', value: count(totals?.open_count), color: BLUE },
    { icon: '✅', label: 'analytics.kpiWon', value: count(totals?.won_count), color: GREEN },
    { icon: '❌', label: 'analytics.kpiLost', value: count(totals?.lost_count), color: RED },
    {
      icon: '🏆',
      label: 'analytics.kpiWinRate',
      value: rate === null ? '—' : `${Number(rate)} %`,
      color: rate === null ? undefined : rateColor(Number(rate)),
    },
    { icon: '💰', label: 'analytics.kpiRevenue', value: formatAmount(totals?.revenue_won, currency), color: GREEN },
    { icon: '🔮', label: 'analytics.kpiPipeline', value: formatAmount(totals?.pipeline_weighted, currency), color: VIOLET },
    { icon: '⏱️', label: 'analytics.kpiAvgClose', value: days ? t('analytics.daysShort', { n: days }) : '—' },
  ];
}

/** The last month of the answer is the one that runs; null without any. */
export function monthFigures(metrics: BusinessMetrics): { month: string; figures: Figure[] } | null {
  const month = metrics.crm?.monthly?.at(-1);
  if (!month) return null;
  return {
    month: month.month,
    figures: [
      { label: 'analytics.rowCreated', value: String(month.deals_created ?? 0) },
      { label: 'analytics.kpiWon', value: String(month.won ?? 0), color: GREEN },
      { label: 'analytics.kpiLost', value: String(month.lost ?? 0), color: RED },
      { label: 'analytics.rowRevenue', value: formatAmount(month.revenue, currencyOf(metrics)) },
    ],
  };
}

interface Ranked {
  place: string;
  name: string;
  won: number;
  /** In percent; null while nothing is decided. */
  rate: number | null;
  memberId: number | null;
}

/** The first ones in the service's own order; nobody where nobody has a deal. */
export function ranking({ crm }: BusinessMetrics): Ranked[] {
  const people: CollaboratorMetrics[] = crm?.by_collaborator ?? [];
  if (!people.some(({ deals_assigned }) => deals_assigned > 0)) return [];
  return people.slice(0, RANKED).map(({ name, won = 0, lost = 0, team_member_id }, index) => ({
    place: ['🥇', '🥈', '🥉'][index] ?? `${index + 1}.`,
    name: name || '—',
    won,
    rate: won + lost > 0 ? Math.round((won / (won + lost)) * 100) : null,
    memberId: team_member_id ?? null,
  }));
}
