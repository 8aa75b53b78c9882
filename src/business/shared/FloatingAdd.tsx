import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

const SIZE = 56;

/** What a list leaves free at its end, so that its last row can be pushed clear of the button. */
export const FLOATING_ADD_ROOM = SIZE + 2 * spacing.lg;

/** Above the end of a list: adds a record to it. */
export function FloatingAdd({ label, onPress }: { label: string; onPress: () => void }) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { bottom: spacing.lg + bottom, backgroundColor: colors.primary, opacity: pressed ? 0.8 : 1 },
      ]}
    >
      <Text color="inverted" style={styles.plus}>
        +
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    end: spacing.lg,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    boxShadow: '0 2px 8px #00000040',
  },
  plus: { fontSize: 30, lineHeight: 34 },
});
