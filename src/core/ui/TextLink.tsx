import { StyleSheet } from 'react-native';
import { Text, type TextProps } from './Text';

export interface TextLinkProps extends TextProps {
  disabled?: boolean;
  /** Of a link that opens and closes something below it. */
  expanded?: boolean;
}

/** A text that does something when it is pressed, high enough for a thumb. */
export function TextLink({ disabled = false, expanded, onPress, style, ...rest }: TextLinkProps) {
  return (
    <Text
      color="link"
      accessibilityRole="button"
      accessibilityState={{ disabled, expanded }}
      aria-disabled={disabled}
      aria-expanded={expanded}
      onPress={disabled ? undefined : onPress}
      {...rest}
      style={[styles.link, disabled && styles.disabled, style]}
    />
  );
}

const styles = StyleSheet.create({
  link: { paddingVertical: 10, fontSize: 15 },
  disabled: { opacity: 0.5 },
});
