/*
 * Draws a pressable chip with an icon, a label and an optional detail, and a row that scrolls
 * sideways when its chips do not fit. The caller holds the state: a chip reports the press and
 * shows what `selected`, `disabled` and `busy` tell it.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface ChipProps {
  label: string;
  /**
   * Joined to the label for screen readers, as in "label, detail"; an empty one is left out of
   * both.
   */
  detail?: string;
  icon?: string;
  selected?: boolean;
  disabled?: boolean;
  /**
   * Puts a spinner in place of the icon but does not stop presses; pass `disabled` as well for
   * that. With both set the chip keeps its full opacity and stands out among dimmed neighbours.
   */
  busy?: boolean;
  onPress: () => void;
}

export function Chip({ label, detail, icon, selected = false, disabled = false, busy = false, onPress }: ChipProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={detail ? `${label}, ${detail}` : label}
      accessibilityState={{ selected, disabled, busy }}
      aria-pressed={selected}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.chip,
        { backgroundColor: colors.background, borderColor: selected ? colors.primary : colors.border },
        disabled && !busy && styles.disabled,
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={colors.primary} /> : icon ? <Text aria-hidden>{icon}</Text> : null}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.label, selected && styles.selected]}>
          {label}
        </Text>
        {detail ? (
          <Text color="secondary" style={styles.detail}>
            {detail}
          </Text>
        ) : null}
      </View>
    </Pressable>
  );
}

/**
 * 'handled' lets a chip take a tap while the keyboard is open, where the first tap would otherwise
 * just close the keyboard.
 */
export const ChipRow = ({ children }: { children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={styles.row}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { gap: spacing.sm },
  chip: {
    minHeight: 44,
    maxWidth: 240,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  disabled: { opacity: 0.5 },
  texts: { flexShrink: 1 },
  label: { fontSize: 14 },
  selected: { fontWeight: '700' },
  detail: { fontSize: 12 },
});
