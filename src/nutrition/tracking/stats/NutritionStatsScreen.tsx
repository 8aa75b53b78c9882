import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';
import { StatsReport } from './StatsReport';
import { useWeekAnalysis, WeekAnalysis } from './WeekAnalysis';

const periods = [
  { key: '7', label: '7 jours' },
  { key: '30', label: '30 jours' },
  { key: '90', label: '90 jours' },
] as const;

export function NutritionStatsScreen() {
  const { t } = useTranslation();
  const [period, setPeriod] = useState<(typeof periods)[number]['key']>('7');
  const { data: report, failure, reload } = useLoaded(
    ['nutrition stats', period],
    (token) => noted('NutritionStats', nutritionApi.getStats(token, Number(period))),
    { staysHeld: true },
  );
  const week = useWeekAnalysis();

  function choose(next: typeof period): void {
    if (next === period) return void reload();
    if (period === '7') week.clear();
    setPeriod(next);
  }

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text variant="h2">📊 Statistiques</Text>
        <ChoiceChips filled label="Période" choices={periods} chosen={period} onChoose={choose} />
        {failure ? (
          <LoadFailure failure={failure} fallback={t('nutrition.errorGeneric')} onRetry={reload} />
        ) : !report ? (
          <Loading />
        ) : report.days_with_data > 0 ? (
          <>
            <StatsReport report={report} />
            {period === '7' ? <WeekAnalysis {...week} /> : null}
          </>
        ) : (
          <EmptyState
            icon="📭"
            text={'Pas encore de données sur cette période.\nCommencez à enregistrer vos repas !'}
          />
        )}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1, gap: spacing.md, padding: spacing.md } });
