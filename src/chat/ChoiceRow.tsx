import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Switch, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface ChoiceRowProps {
  label: string;
  chosen: boolean;
  onToggle: () => void;
  /** Stands before the label. */
  children?: ReactNode;
}

/** One of several things to choose; the whole row is its switch. */
export function ChoiceRow({ label, chosen, onToggle, children }: ChoiceRowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      accessibilityState={{ checked: chosen }}
      aria-checked={chosen}
      onPress={onToggle}
      style={[styles.row, { backgroundColor: colors.surface, borderColor: chosen ? colors.primary : colors.border }]}
    >
      {children}
      <Text numberOfLines={2} style={styles.label}>
        {label}
      </Text>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.switch}>
        <Switch value={chosen} trackColor={{ true: colors.primary, false: colors.border }} />
      </View>
    </Pressable>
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
  switch: { pointerEvents: 'none' },
});
