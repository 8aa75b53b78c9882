import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '../Text';
import type { Choice } from './ChoiceChips';
import { ChoiceGroup } from './ChoiceGroup';

export interface Tile<Key extends string = string> extends Pick<Choice<Key>, 'key' | 'label' | 'icon'> {
  hint?: string;
  /** Once chosen, where the choice has colours of its own. */
  colors?: { ink: string; ground: string; border: string };
}

interface ChoiceTilesProps<Key extends string> {
  label?: string;
  choices: readonly Tile<Key>[];
  chosen: string | null | undefined;
  onChoose: (key: Key) => void;
  /** The chosen one in full colour. */
  filled?: boolean;
}

/** One out of two to four, side by side and of one width. */
export function ChoiceTiles<Key extends string>({ label, choices, chosen, onChoose, filled }: ChoiceTilesProps<Key>) {
  const { colors } = useTheme();
  const usual = filled
    ? { ink: colors.primaryText, ground: colors.primary, border: colors.primary }
    : { ink: colors.text, ground: `${colors.primary}22`, border: colors.primary };
  const lookOf = (isChosen: boolean, choice: Tile<Key>) => (isChosen ? (choice.colors ?? usual) : null);
  return (
    <ChoiceGroup
      {...{ label, choices, chosen, onChoose }}
      style={styles.row}
      choiceStyle={(isChosen, choice) => {
        const look = lookOf(isChosen, choice);
        return [styles.tile, { backgroundColor: look?.ground, borderColor: look?.border ?? colors.border }];
      }}
    >
      {(isChosen, choice) => (
        <>
          {choice.icon ? (
            <Text aria-hidden style={styles.icon}>
              {choice.icon}
            </Text>
          ) : null}
          <Text style={[styles.label, isChosen && { color: lookOf(isChosen, choice)?.ink }]}>{choice.label}</Text>
          {choice.hint ? (
            <Text color="secondary" style={styles.hint}>
              {choice.hint}
            </Text>
          ) : null}
        </>
      )}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  tile: {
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
  icon: { fontSize: 24 },
  label: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
  hint: { fontSize: 11, textAlign: 'center' },
});
