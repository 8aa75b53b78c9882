import { StyleSheet } from 'react-native';
import type { BusinessMetrics } from './records';
import { spacing } from '@/core/theme/scales';
import { Press } from '@/core/ui/Press';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { useTranslation } from '@/i18n';
import { ranking, rateColor } from './figures';
import type { TeamFilter } from './teamFilter';

interface TeamRankingProps {
  metrics: BusinessMetrics;
  onFilterChange: (filter: TeamFilter) => void;
}

/** Who won the most; a press shows that person's figures. */
export function TeamRanking({ metrics, onFilterChange }: TeamRankingProps) {
  const { t } = useTranslation();
  const people = ranking(metrics);
  if (people.length === 0) return null;
  return (
    <Section title={`🏅 ${t('analytics.ranking')}`}>
      {people.map(({ place, name, won, rate, memberId }) => (
        <Press
          key={place}
          disabled={memberId === null}
          onPress={() => memberId !== null && onFilterChange({ ids: [memberId], label: name })}
          style={styles.row}
        >
          <Text style={styles.place}>{place}</Text>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={{ color: rateColor(100) }}>{won} ✅</Text>
          {rate === null ? null : <Pill text={`${rate} %`} color={rateColor(rate)} />}
        </Press>
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  place: { width: 28 },
  name: { flex: 1, fontWeight: '600' },
});
