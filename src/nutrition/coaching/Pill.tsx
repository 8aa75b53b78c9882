import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

/** Ground, border and ink: they say the same in light and dark. */
type PillColors = readonly [ground: string, border: string, ink: string];

export const BLUE: PillColors = ['#EFF6FF', '#BFDBFE', '#1D4ED8'];
export const GREEN: PillColors = ['#F0FDF4', '#BBF7D0', '#15803D'];
export const VIOLET: PillColors = ['#F5F3FF', '#DDD6FE', '#6D28D9'];

export function Pill({ text, colors: own }: { text: string; colors?: PillColors }) {
  const { colors } = useTheme();
  const [ground, border, ink] = own ?? [colors.background, colors.border, colors.text];
  return (
    <View style={[styles.pill, { backgroundColor: ground, borderColor: border }]}>
      <Text style={[styles.text, { color: ink }]}>{text}</Text>
    </View>
  );
}

export const Pills = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: { maxWidth: '100%', paddingHorizontal: 10, paddingVertical: spacing.xs, borderWidth: 1, borderRadius: radius.pill },
  text: { fontSize: 12, fontWeight: '600' },
});
