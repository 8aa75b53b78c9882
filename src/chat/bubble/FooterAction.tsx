import { Pressable, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/ui/Text';

interface FooterActionProps {
  label: string;
  color: string;
  style?: TextStyle;
  isSelected?: boolean;
  onPress: () => void;
}

/** Small to read, large enough to hit. */
export function FooterAction({ label, color, style, isSelected, onPress }: FooterActionProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={isSelected === undefined ? undefined : { selected: isSelected }}
      hitSlop={{ top: 8, bottom: 8, left: 3, right: 3 }}
      onPress={onPress}
    >
      <Text style={[styles.label, { color }, style]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 12, lineHeight: 18 },
});
