import { ActivityIndicator, Pressable, StyleSheet, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from './Text';

interface ButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  label: string;
  /** "danger" stands beside a "primary" that is the better way out. */
  variant?: 'primary' | 'outline' | 'ghost' | 'danger';
  /** Shows that the press is being worked on, and takes no other meanwhile. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({ label, variant = 'primary', loading = false, disabled, style, ...rest }: ButtonProps) {
  const { colors } = useTheme();
  const filled = variant === 'primary';
  const inactive = disabled || loading;
  const ink = filled ? colors.primaryText : variant === 'danger' ? colors.danger : colors.primary;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: Boolean(inactive), busy: loading }}
      {...rest}
      disabled={inactive}
      style={({ pressed }) => [
        styles.button,
        filled && { backgroundColor: colors.primary },
        variant === 'outline' && { borderWidth: 1, borderColor: colors.primary },
        variant === 'danger' && { borderWidth: 1, borderColor: colors.danger, backgroundColor: `${colors.danger}18` },
        { opacity: inactive ? 0.6 : pressed ? 0.8 : 1 },
        style,
      ]}
    >
      {loading ? <ActivityIndicator color={ink} /> : <Text style={[styles.label, { color: ink }]}>{label}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  label: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
});
