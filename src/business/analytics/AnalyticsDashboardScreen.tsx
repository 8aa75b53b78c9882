import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { BusinessMetrics, TeamHierarchy } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { DayPanel } from '../shared/DayPanel';
import { FilterChips } from '../shared/FilterChips';
import { LoadError } from '../shared/LoadError';
import { InfoRow } from '../shared/InfoRow';
import { currencyOf, monthFigures, periodFigures } from './figures';
import { KpiCard } from './KpiCard';
import { isWholeCompany, type TeamFilter, teamChips } from './teamFilter';
import { TeamRanking } from './TeamRanking';

const ANALYTICS_PERIODS = [3, 6, 12];

export function AnalyticsDashboardScreen() {
  const { t } = useTranslation();
  const [months, setMonths] = useState(6);
  const [filter, setFilter] = useState<TeamFilter | null>(null);
  const team = useLoaded(['team hierarchy'], businessApi.getTeamHierarchy, {
    as: 'business',
    onFocus: false,
  });
  const metrics = useLoaded(
    ['analytics', months, filter?.ids],
    (token) => businessApi.getBusinessAnalytics(token, months, filter?.ids),
    { as: 'business', onFocus: false, afterBreaks: true },
  );
  const hierarchy = team.data;
  const isPersonal = metrics.data?.is_collab_view === true;

  function retry(): void {
    void metrics.reload();
    if (!hierarchy) void team.reload();
  }

  return (
    <Screen>
      <FormScrollView contentContainerStyle={styles.page}>
        <View>
          {hierarchy ? <TeamFilterBar hierarchy={hierarchy} filter={filter} onFilterChange={setFilter} /> : null}
          <FilterChips
            choices={ANALYTICS_PERIODS.map((n) => ({ key: n, label: t('analytics.monthsCount', { n }) }))}
            chosen={months}
            onChoose={setMonths}
          />
        </View>
        <View style={styles.body}>
          {filter || isPersonal ? (
            <Text color="secondary">
              👤 {filter ? t('analytics.viewOf', { name: filter.label }) : t('analytics.personalView')}
            </Text>
          ) : null}
          <DayPanel
            teamMemberIds={hierarchy && isWholeCompany(hierarchy) && filter ? filter.ids : null}
            currency={metrics.data && currencyOf(metrics.data)}
          />
          {metrics.data ? (
            <Figures metrics={metrics.data} months={months} />
          ) : metrics.failure && !metrics.isLoading ? (
            <LoadError onRetry={retry} />
          ) : (
            <Loading />
          )}
          {metrics.data && !isPersonal && !filter ? (
            <TeamRanking metrics={metrics.data} onFilterChange={setFilter} />
          ) : null}
        </View>
      </FormScrollView>
    </Screen>
  );
}

interface TeamFilterBarProps {
  hierarchy: TeamHierarchy;
  filter: TeamFilter | null;
  onFilterChange: (filter: TeamFilter | null) => void;
}

function TeamFilterBar({ hierarchy, filter, onFilterChange }: TeamFilterBarProps) {
  const { t } = useTranslation();
  const [expanded, setExpanded] = useState<number | null>(null);
  const chips = teamChips(hierarchy, filter, expanded, t);
  if (chips.length === 0) return null;

  function press(key: string): void {
    const chip = chips.find((one) => one.key === key);
    if (chip?.filter !== undefined) onFilterChange(chip.filter);
    if (chip?.expands !== undefined) setExpanded(chip.expands);
  }

  return <FilterChips choices={chips} chosen={chips.find(({ isActive }) => isActive)?.key ?? null} onChoose={press} />;
}

function Figures({ metrics, months }: { metrics: BusinessMetrics; months: number }) {
  const { t } = useTranslation();
  const month = monthFigures(metrics);
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('analytics.crmPeriod', { n: months })}
      </Text>
      <View style={styles.cards}>
        {periodFigures(metrics, t).map((figure) => (
          <KpiCard key={figure.label} {...figure} label={t(figure.label)} />
        ))}
      </View>
      {month ? (
        <Section title={`📈 ${t('analytics.thisMonth', { month: month.month })}`}>
          {month.figures.map(({ label, value, color }) => (
            <InfoRow key={label} label={t(label)} value={value} color={color} />
          ))}
        </Section>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingBottom: spacing.lg },
  body: { flexGrow: 1, gap: spacing.md, padding: spacing.md },
  heading: { fontSize: 17, fontWeight: '600' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
