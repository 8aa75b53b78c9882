import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import type { OtherAction } from './otherActions';
import { Press } from './Press';

export interface CardProps {
  /** Makes the whole card one button, which `accessibilityLabel` names when its texts are too many. */
  onPress?: () => unknown;
  /** What holding it does, and how that is called where nobody can hold it. */
  held?: OtherAction;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A framed surface, and a button where it leads somewhere. */
export function Card({ onPress, held, disabled, accessibilityLabel, style, children }: CardProps) {
  const { colors } = useTheme();
  const frame = [styles.card, { backgroundColor: colors.surface, borderColor: colors.border }];
  if (!onPress) return <View style={[frame, style]}>{children}</View>;
  return (
    <Press
      label={accessibilityLabel}
      held={held}
      disabled={disabled}
      onPress={() => void onPress()}
      style={[frame, style, disabled && styles.dimmed]}
    >
      {children}
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { padding: spacing.md, borderWidth: 1, borderRadius: radius.md },
  dimmed: { opacity: 0.6 },
});
