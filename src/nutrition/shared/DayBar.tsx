import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays } from '@/core/format/days';
import { useToday } from '@/core/hooks/useClock';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';

interface DayBarProps {
  day: string;
  onChange: (day: string) => void;
  label: string;
  /** Today where nothing reaches further. */
  lastDay?: string;
  /** Back and forward, as they stand in a text that reads from left to right. */
  signs?: readonly [back: string, forward: string];
  /** Below the label. */
  children?: ReactNode;
}

/** Leads from day to day, back without end and forward to the last one. */
export function DayBar({ day, onChange, label, lastDay, signs = ['‹', '›'], children }: DayBarProps) {
  const { colors } = useTheme();
  const today = useToday();
  const [back, forward] = useRightToLeft() ? signs.toReversed() : signs;
  const isLast = day >= (lastDay ?? today);
  const arrow = (name: string, sign: string, days: number, disabled = false) => (
    <Press
      label={name}
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={10}
      onPress={() => onChange(addDays(day, days))}
      style={styles.arrow}
    >
      <Text style={[styles.sign, { color: disabled ? colors.border : colors.primary }]}>{sign}</Text>
    </Press>
  );
  return (
    <View style={styles.bar}>
      {arrow('Jour précédent', back, -1)}
      <View style={styles.middle}>
        <Text
          accessibilityLiveRegion="polite"
          style={[styles.label, { color: day === today ? colors.text : colors.primary }]}
        >
          {label}
        </Text>
        {children}
      </View>
      {arrow('Jour suivant', forward, 1, isLast)}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 28, lineHeight: 32 },
  middle: { minWidth: 130, flexShrink: 1, alignItems: 'center' },
  label: { fontWeight: '600', textAlign: 'center' },
});
