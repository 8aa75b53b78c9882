import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from './Text';

interface PillProps {
  text: string;
  /** The page's own when not given. */
  color?: string;
  /** White on the colour. */
  solid?: boolean;
  /** A paler shade of the colour when not given. */
  background?: string;
  /** With a border there is more room, and the text may take several lines. Without a colour there is always one. */
  border?: string;
}

/** A short word in its own colour: a state, an amount, a mark. */
export function Pill({ text, color, solid = false, background, border }: PillProps) {
  const { colors } = useTheme();
  const ground = background ?? (color ? (solid ? color : `${color}20`) : colors.background);
  const edge = border ?? (color ? undefined : colors.border);
  return (
    <View style={[styles.pill, { backgroundColor: ground }, edge ? [styles.bordered, { borderColor: edge }] : null]}>
      <Text numberOfLines={edge ? undefined : 1} style={[styles.text, { color: solid ? '#FFFFFF' : (color ?? colors.text) }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { maxWidth: '100%', paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  bordered: { paddingHorizontal: 10, paddingVertical: spacing.xs, borderWidth: 1 },
  text: { fontSize: 12, fontWeight: '600' },
});
