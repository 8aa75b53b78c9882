import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { type OtherAction, useOtherActions } from './otherActions';

interface PressProps extends Omit<PressableProps, 'style' | 'onLongPress'> {
  /** What is read aloud, where the words inside don't say it. */
  label?: string;
  /** What holding it does, and how that is called where nobody can hold it. */
  held?: OtherAction;
  style?: StyleProp<ViewStyle>;
}

/** Anything that does something when it is pressed and doesn't look like a `Button`; fainter while it is held. */
export const Press = ({ label, held, style, ...rest }: PressProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-pressed={rest.accessibilityState?.selected}
    {...useOtherActions(held)}
    onLongPress={held && (() => void held.run())}
    {...rest}
    style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
  />
);
