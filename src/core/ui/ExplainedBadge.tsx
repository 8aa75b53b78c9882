import { Pressable, StyleSheet } from 'react-native';
import type { ColorTable } from '@/core/theme/colors';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showDialog, type DialogOptions } from './over/dialog';
import { Text } from './Text';

interface ExplainedBadgeProps {
  icon: string;
  text: string;
  color: keyof ColorTable;
  /** What a press tells. */
  explanation: DialogOptions;
}

/** A mark that says why it is there. Stands beside a pressable row, not in it. */
export function ExplainedBadge({ icon, text, color, explanation }: ExplainedBadgeProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={6}
      onPress={() => void showDialog(explanation)}
      style={[styles.badge, { backgroundColor: `${colors[color]}22`, borderColor: colors[color] }]}
    >
      <Text style={styles.text}>
        {icon} {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', paddingHorizontal: spacing.sm, paddingVertical: 2, borderWidth: 1, borderRadius: radius.pill },
  text: { fontSize: 12 },
});
