import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { textEntry } from '@/platform/text/textEntry';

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
        <Icon icon={icon} ink={ink} />
      )}
    </Pressable>
  );
}

function Icon({ icon, ink }: { icon: string; ink: string }) {
  const rightToLeft = useRightToLeft();
  if (icon === '＋') {
    // Not every font has the sign.
    return (
      <View style={styles.plus}>
        <View style={[styles.bar, { backgroundColor: ink }]} />
        <View style={[styles.bar, styles.upright, { backgroundColor: ink }]} />
      </View>
    );
  }
  return <Text style={[styles.icon, { color: ink }, icon === '➤' && rightToLeft && styles.mirrored]}>{icon}</Text>;
}

const styles = StyleSheet.create({
  button: { width: 40, height: 56, alignItems: 'center', justifyContent: 'center' },
  filled: { width: 48, height: 48, marginBottom: 4, marginStart: 4, borderRadius: radius.pill },
  icon: { fontSize: 22 },
  plus: { width: 20, height: 20, justifyContent: 'center' },
  bar: { height: 2.5, borderRadius: 2 },
  upright: { ...StyleSheet.absoluteFill, top: 8.75, bottom: undefined, transform: [{ rotate: '90deg' }] },
  mirrored: { transform: [{ scaleX: -1 }] },
});
