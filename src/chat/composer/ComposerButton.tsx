import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { textEntry } from '@/platform/textEntry';

interface ComposerButtonProps {
  icon: string;
  label: string;
  fill?: 'primary' | 'danger';
  /** A spinner takes the icon's place. */
  busy?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

export function ComposerButton({ icon, label, fill, busy = false, disabled, onPress }: ComposerButtonProps) {
  const { colors } = useTheme();
  const rightToLeft = useRightToLeft();
  const ink = fill ? colors.primaryText : colors.primary;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: Boolean(disabled), busy }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        fill && [styles.filled, { backgroundColor: colors[fill] }],
        { opacity: disabled ? 0.5 : pressed ? 0.7 : 1 },
      ]}
      {...textEntry.keepsFocus}
    >
      {busy ? (
        <ActivityIndicator color={ink} />
      ) : (
        <Text style={[styles.icon, { color: ink }, icon === '➤' && rightToLeft && styles.mirrored]}>{icon}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 40, height: 56, alignItems: 'center', justifyContent: 'center' },
  filled: { width: 48, height: 48, marginBottom: 4, marginStart: 4, borderRadius: radius.pill },
  icon: { fontSize: 22 },
  mirrored: { transform: [{ scaleX: -1 }] },
});
