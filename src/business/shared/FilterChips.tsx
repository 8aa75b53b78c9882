import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

export interface FilterChip<Key> {
  key: Key;
  label: string;
  /** Of the chip while it is chosen. */
  color?: string;
}

export interface FilterChipsProps<Key> {
  chips: readonly FilterChip<Key>[];
  chosen: Key | null;
  onChoose: (key: Key) => void;
}

/** Filters above a list, in one line that can be pushed along. */
export function FilterChips<Key extends string | number>({ chips, chosen, onChoose }: FilterChipsProps<Key>) {
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.chips}
      keyboardShouldPersistTaps="handled"
    >
      {chips.map(({ key, label, color = colors.primary }) => {
        const isChosen = key === chosen;
        return (
          <Pressable
            key={key}
            accessibilityRole="button"
            accessibilityState={{ selected: isChosen }}
            aria-pressed={isChosen}
            onPress={() => onChoose(key)}
            style={[
              styles.chip,
              isChosen
                ? { backgroundColor: color, borderColor: color }
                : { backgroundColor: colors.surface, borderColor: colors.border },
            ]}
          >
            <Text style={[styles.label, isChosen && styles.chosen]}>{label}</Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  line: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: spacing.sm, paddingHorizontal: spacing.md, paddingTop: spacing.md },
  chip: { minHeight: 40, justifyContent: 'center', paddingHorizontal: 14, borderWidth: 1, borderRadius: radius.pill },
  label: { fontSize: 14, fontWeight: '600' },
  chosen: { color: '#FFFFFF' },
});
