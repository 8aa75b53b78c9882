import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

export interface Option {
  key: string;
  emoji?: string;
  label: string;
  hint?: string;
}

interface OptionsProps {
  label: string;
  options: readonly Option[];
  chosen: string | null | undefined;
  onChoose: (key: string) => void;
}

/** One out of two or three, side by side, with a word on each. */
export function Options({ label, options, chosen, onChoose }: OptionsProps) {
  const { colors } = useTheme();
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {options.map((option) => {
        const isChosen = option.key === chosen;
        return (
          <Pressable
            key={option.key}
            role="radio"
            aria-checked={isChosen}
            aria-label={option.label}
            onPress={() => onChoose(option.key)}
            style={[
              styles.option,
              { borderColor: colors.border },
              isChosen && { borderColor: colors.primary, backgroundColor: `${colors.primary}22` },
            ]}
          >
            {option.emoji ? (
              <Text aria-hidden style={styles.emoji}>
                {option.emoji}
              </Text>
            ) : null}
            <Text style={styles.label}>{option.label}</Text>
            {option.hint ? (
              <Text color="secondary" style={styles.hint}>
                {option.hint}
              </Text>
            ) : null}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  option: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingVertical: 10,
    paddingHorizontal: 2,
    borderWidth: 1.5,
    borderRadius: radius.md,
  },
  emoji: { fontSize: 24 },
  label: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
  hint: { fontSize: 11, textAlign: 'center' },
});
