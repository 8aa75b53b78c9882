import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface ChoiceRowProps {
  label: string;
  /** Small, after the label. */
  detail?: string;
  chosen: boolean;
  onToggle: () => void;
  /** Stands before the label. */
  children?: ReactNode;
}

/** One of several things to choose; the whole row is its switch. */
export function ChoiceRow({ label, detail, chosen, onToggle, children }: ChoiceRowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={chosen}
      onPress={onToggle}
      style={[styles.row, { backgroundColor: colors.surface, borderColor: chosen ? colors.primary : colors.border }]}
    >
      {children}
      <Text numberOfLines={2} style={styles.label}>
        {label}
        {detail ? (
          <Text color="secondary" style={styles.detail}>
            {` ${detail}`}
          </Text>
        ) : null}
      </Text>
      <SwitchMark on={chosen} />
    </Pressable>
  );
}

/** Looks like a switch, in a row that is one. */
export function SwitchMark({ on }: { on: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.track, { backgroundColor: on ? colors.primary : colors.border }, on && styles.on]}>
      <View style={styles.thumb} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  label: { flex: 1 },
  detail: { fontSize: 13 },
  track: { width: 44, height: 26, padding: 3, borderRadius: radius.pill, alignItems: 'flex-start' },
  on: { alignItems: 'flex-end' },
  thumb: { width: 20, height: 20, borderRadius: radius.pill, backgroundColor: '#FFFFFF' },
});
