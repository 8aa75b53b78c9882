/*
 * Shows a passed text beside a light bulb in a tinted row; background and text colour follow the
 * theme, while the amber edge is the same in both.
 */
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

/** What the AI has to say about something the user noted. */
export function TipBox({ text }: { text: string }) {
  const { isDark } = useTheme();
  // Depends on the theme at render time, so it can't sit in the style sheet below.
  const ink = { color: isDark ? '#fcd34d' : '#92400e' };
  return (
    <View style={[styles.box, { backgroundColor: isDark ? '#451a03' : '#fffbeb' }]}>
      <Text aria-hidden style={styles.text}>
        💡
      </Text>
      <Text style={[styles.text, styles.words, ink]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: spacing.sm,
    padding: 12,
    borderStartWidth: 3,
    borderStartColor: '#f59e0b',
    borderRadius: radius.sm,
  },
  text: { fontSize: 14, lineHeight: 20 },
  words: { flex: 1 },
});
