import { ScrollView, StyleSheet, View } from 'react-native';
import type { DealWorkflowStage } from '../records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

const DONE = '#10B981';

/** All stages of a deal in a row that can be pushed along. */
export function StageStrip({ stages }: { stages: readonly DealWorkflowStage[] }) {
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {stages.map((stage, index) => (
        <Stage key={stage.id} stage={stage} number={index + 1} />
      ))}
    </ScrollView>
  );
}

function Stage({ stage, number }: { stage: DealWorkflowStage; number: number }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { name, state, actionsDone, actionsTotal, lateCount } = stage;
  const isCurrent = state === 'current';
  const isDone = state === 'done';
  const ink = isCurrent ? 'inverted' : undefined;
  return (
    <View
      style={[
        styles.stage,
        isCurrent && { backgroundColor: colors.primary, borderColor: colors.primary },
        isDone && styles.done,
        !isCurrent && !isDone && [styles.ahead, { borderColor: colors.border }],
        state === 'upcoming' && styles.dimmed,
      ]}
    >
      {isCurrent ? (
        <Text color={ink} style={styles.here}>
          📍 {t('crmDeal.youAreHere').toLocaleUpperCase()}
        </Text>
      ) : null}
      <Text color={ink} numberOfLines={2} style={[styles.name, isCurrent && styles.current]}>
        {isCurrent ? '' : isDone ? '✓ ' : `${number}. `}
        {name}
      </Text>
      <Text color={ink} variant="caption">
        {actionsDone}/{actionsTotal}
        {lateCount > 0 ? ` · ⏰ ${lateCount}` : ''}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { gap: spacing.sm },
  stage: { minWidth: 120, maxWidth: 180, gap: 2, padding: 10, borderWidth: 1, borderRadius: radius.md },
  done: { backgroundColor: `${DONE}18`, borderColor: DONE },
  ahead: { borderStyle: 'dashed' },
  dimmed: { opacity: 0.65 },
  here: { fontSize: 10, fontWeight: '700' },
  name: { fontSize: 14, fontWeight: '600' },
  current: { fontWeight: '800' },
});
