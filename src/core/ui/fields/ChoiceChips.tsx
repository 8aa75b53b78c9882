import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '../Text';
import { ChoiceGroup } from './ChoiceGroup';

export interface Choice<Key extends string | number> {
  key: Key;
  label: string;
  /** One emoji. */
  icon?: string;
  /** Drawn before the label: a colour, for instance. */
  mark?: ReactNode;
  fontSize?: number;
  /** In place of the app's own, for the chosen one. */
  color?: string;
}

export interface ChoiceChipsProps<Key extends string | number> {
  /** What is asked, for who can't see it. */
  label?: string;
  choices: readonly Choice<Key>[];
  /** A list where several may be chosen, each press adding or taking away one. */
  chosen: string | number | readonly string[] | null | undefined;
  onChoose: (key: Key) => void;
  disabled?: boolean;
  /** The chosen one in full colour, for choices that lead the page. */
  filled?: boolean;
}

/** One out of a few, or several of them, all in view. */
export function ChoiceChips<Key extends string | number>(props: ChoiceChipsProps<Key>) {
  const { label, choices, chosen, onChoose, disabled, filled = false } = props;
  const { colors } = useTheme();
  return (
    <ChoiceGroup
      {...{ label, choices, chosen, onChoose, disabled }}
      style={styles.chips}
      choiceStyle={(isChosen, { color = colors.primary }) => [
        styles.chip,
        isChosen
          ? { backgroundColor: filled ? color : `${color}22`, borderColor: color }
          : { backgroundColor: colors.surface, borderColor: colors.border },
      ]}
    >
      {(isChosen, choice) => (
        <>
          {choice.mark}
          {choice.icon ? <Text style={styles.icon}>{choice.icon}</Text> : null}
          <Text
            color={!isChosen ? undefined : filled ? 'inverted' : 'link'}
            style={[
              styles.label,
              { fontSize: choice.fontSize ?? 14 },
              isChosen && filled && choice.color ? styles.onColor : null,
            ]}
          >
            {choice.label}
          </Text>
        </>
      )}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  icon: { fontSize: 14 },
  label: { flexShrink: 1, fontWeight: '600' },
  /** The dark theme's letters are meant for its own light blue. */
  onColor: { color: '#ffffff' },
});
