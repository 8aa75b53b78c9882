import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { Supplement } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { Notice } from '../frame/Notice';
import type { IntakeStep } from './useSupplements';

interface UrgencyLook {
  card: string;
  badge: string;
  ink: string;
}

/** From a recommendation without urgency to the most urgent; the same on a dark phone. */
const urgencyLooks: readonly UrgencyLook[] = [
  { card: '#ffffff', badge: '#e2e8f0', ink: '#475569' },
  { card: '#F3E5F5', badge: '#F3E5F5', ink: '#6A1B9A' },
  { card: '#FFF3E0', badge: '#FFF3E0', ink: '#E65100' },
  { card: '#E8F5E9', badge: '#E8F5E9', ink: '#2E7D32' },
];

/** On those pale cards, whatever the scheme. */
const onPale = { text: '#0f172a', textSecondary: '#475569' };

interface SupplementCardProps {
  supplement: Supplement;
  onCount: (key: string, step: IntakeStep) => unknown;
}

export function SupplementCard({ supplement, onCount }: SupplementCardProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const { key, name, emoji, status, urgency, today_count, benefits, note } = supplement;

  if (status === 'contraindicated') return <UnsuitableCard name={name} emoji={emoji} />;

  const isRecommended = status === 'recommended';
  const look = isRecommended ? urgencyLooks[Math.min(Math.max(urgency, 0), 3)]! : null;
  const inks = look ? onPale : colors;
  return (
    <Card style={[styles.card, look && { backgroundColor: look.card }]}>
      <View style={styles.head}>
        <Press aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.toggle}>
          <Text aria-hidden style={styles.emoji}>
            {emoji}
          </Text>
          <View style={styles.names}>
            <Text style={[styles.name, { color: inks.text }]}>{name}</Text>
            {look ? (
              <Text style={[styles.badge, { color: look.ink, backgroundColor: look.badge, borderColor: look.ink }]}>
                Recommandé
              </Text>
            ) : null}
          </View>
        </Press>
        <Counter name={name} count={today_count} inks={inks} onStep={(step) => void onCount(key, step)} />
      </View>
      <View style={styles.dose}>
        <Text variant="caption" style={{ color: inks.textSecondary }}>
          {supplement.typical_dose ? [supplement.typical_dose, supplement.unit, '/ prise'].join(' ') : ''}
        </Text>
        <Text aria-hidden variant="caption" style={{ color: inks.textSecondary }}>
          {isOpen ? '▲' : '▼'}
        </Text>
      </View>
      {isOpen ? (
        <View style={[styles.details, { borderTopColor: look ? '#cbd5e1' : colors.border }]}>
          <Text style={[styles.benefits, { color: inks.text }]}>{benefits}</Text>
          {note ? <Notice tone="yellow" text={`⚠️ ${note}`} /> : null}
        </View>
      ) : null}
    </Card>
  );
}

function UnsuitableCard({ name, emoji }: Pick<Supplement, 'name' | 'emoji'>) {
  const { colors } = useTheme();
  return (
    <Card style={[styles.card, styles.unsuitable, { backgroundColor: colors.border }]}>
      <View style={styles.head}>
        <Text aria-hidden style={[styles.emoji, styles.faded]}>
          {emoji}
        </Text>
        <Text color="secondary" style={[styles.name, styles.names]}>
          {name}
        </Text>
        <Text aria-hidden>🚫</Text>
      </View>
      <Text variant="caption" color="secondary" style={styles.italic}>
        Non adapté à votre profil
      </Text>
    </Card>
  );
}

interface CounterProps {
  name: string;
  count: number;
  inks: { text: string; textSecondary: string };
  onStep: (step: IntakeStep) => void;
}

function Counter({ name, count, inks, onStep }: CounterProps) {
  const button = (sign: string, label: string, step: IntakeStep, disabled = false) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${label} : ${name}`}
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={4}
      onPress={() => onStep(step)}
      style={({ pressed }) => [styles.step, { borderColor: inks.textSecondary }, (pressed || disabled) && styles.faded]}
    >
      <Text style={[styles.sign, { color: inks.text }]}>{sign}</Text>
    </Pressable>
  );
  return (
    <View style={styles.counter}>
      {button('−', 'Une prise de moins', 'decrement', count <= 0)}
      <Text
        accessibilityLiveRegion="polite"
        style={[styles.count, { color: count > 0 ? inks.text : inks.textSecondary }]}
      >
        {count}
      </Text>
      {button('+', 'Une prise de plus', 'increment')}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm, padding: 12 },
  unsuitable: { opacity: 0.75 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  toggle: { flex: 1, minWidth: 0, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  emoji: { fontSize: 26 },
  faded: { opacity: 0.4 },
  names: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 2 },
  name: { fontWeight: '600' },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.sm,
    fontSize: 11,
    fontWeight: '600',
  },
  counter: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  step: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 18 },
  sign: { fontSize: 18, lineHeight: 22 },
  count: { minWidth: 24, fontWeight: '700', textAlign: 'center', fontVariant: ['tabular-nums'] },
  dose: { flexDirection: 'row', justifyContent: 'space-between' },
  details: { gap: spacing.sm, paddingTop: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  benefits: { fontSize: 14, lineHeight: 20 },
  italic: { fontStyle: 'italic' },
});
