import { Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '../Text';

interface CheckRowProps {
  label: string;
  checked: boolean;
  /** Without it the line only tells what was ticked before. */
  onPress?: () => void;
}

/** A line to be ticked: one of several that may hold, or something to be confirmed. */
export function CheckRow({ label, checked, onPress }: CheckRowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View
        style={[
          styles.box,
          { borderColor: checked ? colors.primary : colors.placeholder },
          checked && { backgroundColor: colors.primary },
        ]}
      >
        {checked ? (
          <Text aria-hidden style={[styles.mark, { color: colors.primaryText }]}>
            ✓
          </Text>
        ) : null}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { opacity: 0.6 },
  box: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 6 },
  mark: { fontSize: 14, lineHeight: 18, fontWeight: '700' },
  label: { flex: 1, minWidth: 0, paddingVertical: spacing.xs },
});
