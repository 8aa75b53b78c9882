import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { SequenceStep } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { GroupTitle } from '../shared/GroupTitle';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { tellFailureOf } from '../shared/tellFailure';
import { statusColor, stepTiming, stepTitle, triggerName } from './sequences';

export function SequenceDetailScreen({ route }: ScreenProps<'SequenceDetail'>) {
  const { seqId } = route.params;
  const loaded = useLoaded(
    ['sequence', seqId],
    async (token) => {
      const answer = await tellFailureOf(businessApi.getSequence(token, seqId), 'Impossible de charger la séquence.');
      return answer?.sequence ?? null;
    },
    { as: 'business', onFocus: false },
  );
  const sequence = loaded.data;
  if (sequence === undefined) return <ProPlaceholder {...loaded} />;
  if (sequence === null) {
    return (
      <Screen>
        <EmptyState text="Séquence introuvable." />
      </Screen>
    );
  }
  const { steps = [] } = sequence;
  return (
    <FormPage>
      <Card style={styles.head}>
        <Text variant="h3">{sequence.name}</Text>
        <Text color="secondary">Déclencheur : {triggerName(sequence.trigger)}</Text>
        <View style={styles.status}>
          <View style={[styles.dot, { backgroundColor: statusColor(sequence) }]} />
          <Text color="secondary" style={sequence.is_active && { color: statusColor(sequence) }}>
            {sequence.is_active ? 'Active' : 'Inactive'}
          </Text>
        </View>
      </Card>
      <GroupTitle>{`Étapes (${steps.length})`}</GroupTitle>
      {steps.length === 0 ? <Text color="secondary">Aucune étape configurée.</Text> : null}
      <View>
        {steps.map((step, index) => (
          // The service gives a step no id, and no step ever moves.
          <Step key={index} step={step} index={index} isLast={index === steps.length - 1} />
        ))}
      </View>
    </FormPage>
  );
}

function Step({ step, index, isLast }: { step: SequenceStep; index: number; isLast: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={styles.step}>
      <View style={styles.rail}>
        <View style={[styles.number, { backgroundColor: colors.primary }]}>
          <Text color="inverted" style={styles.digit}>
            {index + 1}
          </Text>
        </View>
        {isLast ? null : <View style={[styles.line, { backgroundColor: colors.border }]} />}
      </View>
      <Card style={styles.mail}>
        <Text style={styles.bold}>{stepTitle(step, index)}</Text>
        <Text variant="caption" color="link">
          {stepTiming(step, index)}
        </Text>
        {step.body_text ? (
          <Text variant="caption" color="secondary" numberOfLines={3}>
            {step.body_text}
          </Text>
        ) : null}
      </Card>
    </View>
  );
}

const NUMBER = 28;

const styles = StyleSheet.create({
  head: { gap: spacing.xs },
  status: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  dot: { width: 8, height: 8, borderRadius: radius.pill },
  step: { flexDirection: 'row', gap: 12 },
  rail: { width: NUMBER, alignItems: 'center' },
  number: { width: NUMBER, height: NUMBER, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  digit: { fontSize: 14, fontWeight: '700' },
  line: { flex: 1, width: 2 },
  mail: { flex: 1, minWidth: 0, gap: spacing.xs, marginBottom: 12 },
  bold: { fontWeight: '600' },
});
