import { Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface SpeechBarProps {
  isSpeaking: boolean;
  isAutoReading: boolean;
  onStop: () => void;
  onToggle: () => void;
}

export function SpeechBar({ isSpeaking, isAutoReading, onStop, onToggle }: SpeechBarProps) {
  const { colors, isDark } = useTheme();
  const on = isDark ? '#4ade80' : '#15803d';
  return (
    <View style={[styles.bar, { borderBottomColor: colors.border }]}>
      {isSpeaking ? (
        <Pressable accessibilityRole="button" hitSlop={4} onPress={onStop} style={styles.control}>
          <Text color="danger" style={styles.text}>
            ⏹ Arrêter
          </Text>
        </Pressable>
      ) : null}
      <Pressable
        role="switch"
        aria-checked={isAutoReading}
        aria-label="Lecture auto"
        hitSlop={4}
        onPress={onToggle}
        style={styles.control}
      >
        <Text style={[styles.text, { color: isAutoReading ? on : colors.textSecondary }]}>
          {isAutoReading ? '🔊 Lecture auto ON' : '🔇 Lecture auto OFF'}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: spacing.md,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  control: { minHeight: 36, justifyContent: 'center' },
  text: { fontSize: 13, fontWeight: '600' },
});
