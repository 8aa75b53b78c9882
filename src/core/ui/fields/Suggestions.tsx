import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '../Text';

interface Suggestion {
  title: string;
  detail?: string | null;
  /** One emoji. */
  icon?: string;
  /** How many lines the title may take. */
  lines?: number;
}

interface SuggestionsProps<Row> {
  rows: readonly Row[];
  describe: (row: Row) => Suggestion;
  onPick: (row: Row) => void;
  disabled?: boolean;
}

/** What a field found, framed below it; `useTypedSearch` finds it. */
export function Suggestions<Row>({ rows, describe, onPick, disabled = false }: SuggestionsProps<Row>) {
  const { colors } = useTheme();
  if (rows.length === 0) return null;
  return (
    <View style={[styles.frame, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      {rows.map((row, index) => {
        const { title, detail, icon, lines } = describe(row);
        return (
          <Pressable
            // What comes in under a finger is another row: the press is lost, and hits nothing else.
            key={`${index} ${title} ${detail}`}
            accessibilityRole="button"
            disabled={disabled}
            onPress={() => onPick(row)}
            style={({ pressed }) => [
              styles.row,
              index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
              pressed && { backgroundColor: colors.background },
            ]}
          >
            {icon ? <Text aria-hidden>{icon}</Text> : null}
            <View style={styles.texts}>
              <Text variant="subtitle" numberOfLines={lines}>
                {title}
              </Text>
              {detail ? (
                <Text variant="caption" color="secondary" numberOfLines={1}>
                  {detail}
                </Text>
              ) : null}
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: radius.md, overflow: 'hidden' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  texts: { flex: 1, minWidth: 0 },
});
