import { StyleSheet, View } from 'react-native';
import type { TranslatedTurn } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

/** What somebody said, and how the other one reads it. */
export function TurnBubble({ turn }: { turn: TranslatedTurn }) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        styles.bubble,
        turn.speaker === 'me' ? styles.mine : styles.theirs,
        { backgroundColor: colors.surface, borderColor: colors.border },
      ]}
    >
      <Text variant="caption" color="secondary">
        {turn.originalText}
      </Text>
      <Text style={styles.translation}>{turn.translatedText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '85%', gap: spacing.xs, padding: 12, borderWidth: 1, borderRadius: radius.lg },
  mine: { alignSelf: 'flex-end' },
  theirs: { alignSelf: 'flex-start' },
  translation: { fontSize: 18, lineHeight: 25 },
});
