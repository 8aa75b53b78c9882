import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';

interface PillProps {
  text: string;
  color: string;
  /** White on the colour. */
  solid?: boolean;
  /** A paler shade of the colour when not given. */
  background?: string;
}

/** A short word in its own colour: a state, an amount. */
export function Pill({ text, color, solid = false, background }: PillProps) {
  return (
    <View style={[styles.pill, { backgroundColor: background ?? (solid ? color : `${color}20`) }]}>
      <Text numberOfLines={1} style={[styles.text, { color: solid ? '#FFFFFF' : color }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  text: { fontSize: 12, fontWeight: '600' },
});
