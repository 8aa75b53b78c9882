import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';

export interface CardProps {
  /** Makes the whole card one button, which `accessibilityLabel` names when its texts are too many. */
  onPress?: () => unknown;
  onLongPress?: () => unknown;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A framed surface, and a button where it leads somewhere. */
export function Card({ onPress, onLongPress, disabled, accessibilityLabel, style, children }: CardProps) {
  const { colors } = useTheme();
  const frame = [styles.card, { backgroundColor: colors.surface, borderColor: colors.border }];
  if (!onPress && !onLongPress) return <View style={[frame, style]}>{children}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled: disabled === true }}
      disabled={disabled}
      onPress={() => void onPress?.()}
      onLongPress={onLongPress && (() => void onLongPress())}
      style={({ pressed }) => [frame, style, (pressed || disabled) && styles.dimmed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { padding: spacing.md, borderWidth: 1, borderRadius: radius.md },
  dimmed: { opacity: 0.6 },
});
