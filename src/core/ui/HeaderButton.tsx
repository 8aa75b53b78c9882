import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/core/ui/Text';

export interface HeaderButtonProps {
  /** An emoji, with a number behind it where there is something to count. */
  icon: string;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

export function HeaderButton({ icon, label, disabled = false, onPress }: HeaderButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Text style={styles.icon}>{icon}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
  icon: { fontSize: 20 },
});
