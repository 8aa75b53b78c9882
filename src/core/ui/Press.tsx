import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

interface PressProps extends Omit<PressableProps, 'style'> {
  /** What is read aloud, where the words inside don't say it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** Anything that does something when it is pressed and doesn't look like a `Button`; fainter while it is held. */
export const Press = ({ label, style, ...rest }: PressProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    {...rest}
    style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
  />
);
