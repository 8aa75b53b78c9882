/*
 * Shows a small pressable sign that opens a dialog with the given title and message; the title is
 * also the accessibility label, so a screen reader announces a topic and not an emoji.
 */
import { Pressable, StyleSheet } from 'react-native';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';

/** Explains the figures beside it. */
export function InfoButton({ title, message }: { title: string; message: string }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      hitSlop={12}
      onPress={() => void showDialog({ title, message })}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Text style={styles.sign}>ℹ️</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  sign: { fontSize: 13 },
  pressed: { opacity: 0.6 },
});
