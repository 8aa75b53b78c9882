import type { ReactNode } from 'react';
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native';

type Key = string | number;
/** The label is read aloud; what else a choice holds is for drawing it. */
type Named<Name, More> = More & { key: Name; label: string; disabled?: boolean };

const roles = {
  tabs: ['tablist', 'tab'],
  many: ['group', 'checkbox'],
  one: ['radiogroup', 'radio'],
} as const;

interface ChoiceGroupProps<Name extends Key, More> {
  /** What is asked, for who can't see it. */
  label?: string;
  choices: readonly Named<Name, More>[];
  /** A list where several may be chosen, each press adding or taking away one. */
  chosen: Key | readonly Key[] | null | undefined;
  onChoose: (key: Name) => void;
  /** Each one leads to a page of its own. */
  tabs?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  choiceStyle: (isChosen: boolean, choice: Named<Name, More>) => StyleProp<ViewStyle>;
  children?: (isChosen: boolean, choice: Named<Name, More>) => ReactNode;
}

/** One out of a few in view, or several of them, whatever they look like. */
export function ChoiceGroup<Name extends Key, More>(props: ChoiceGroupProps<Name, More>) {
  const { label, choices, chosen, onChoose, tabs = false, disabled, style, choiceStyle, children } = props;
  const takesMany = Array.isArray(chosen);
  const [group, one] = roles[tabs ? 'tabs' : takesMany ? 'many' : 'one'];
  return (
    <View role={group} aria-label={label} style={style}>
      {choices.map((choice) => {
        const isChosen = takesMany ? chosen.includes(choice.key) : choice.key === chosen;
        return (
          <Pressable
            key={choice.key}
            role={one}
            {...(tabs ? { 'aria-selected': isChosen } : { 'aria-checked': isChosen })}
            aria-label={choice.label}
            disabled={disabled || choice.disabled}
            hitSlop={tabs ? { top: 4, bottom: 4 } : undefined}
            onPress={() => onChoose(choice.key)}
            style={choiceStyle(isChosen, choice)}
          >
            {children?.(isChosen, choice)}
          </Pressable>
        );
      })}
    </View>
  );
}
