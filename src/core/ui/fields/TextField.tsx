import { useState, type ComponentPropsWithRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { withPlainDigits } from '@/core/format/numbers';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { growWithText } from '@/platform/text/fieldGrowth';

/** Every property of the native input passes through, `ref` included. */
export type TextFieldProps = ComponentPropsWithRef<typeof TextInput>;

const forNumbers: readonly unknown[] = ['number-pad', 'decimal-pad', 'phone-pad'];

export function TextField({ style, onFocus, onBlur, onChangeText, ...rest }: TextFieldProps) {
  const { colors } = useTheme();
  const rightToLeft = useRightToLeft();
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      placeholderTextColor={colors.placeholder}
      selectionColor={colors.primary}
      accessibilityLabel={rest.placeholder}
      {...rest}
      onChangeText={(text) => onChangeText?.(forNumbers.includes(rest.keyboardType) ? withPlainDigits(text) : text)}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      style={[
        styles.field,
        rest.multiline && [styles.multiline, growWithText],
        // An empty field has no text to take its direction from, so its placeholder would stand at the left.
        rightToLeft && styles.atRight,
        {
          backgroundColor: colors.surface,
          borderColor: focused ? colors.primary : colors.border,
          color: colors.text,
        },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 52,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
    fontSize: 16,
    // The border shows the focus; the browser's own ring would double it.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  atRight: { textAlign: 'right' },
  multiline: { paddingVertical: 14, textAlignVertical: 'top' },
});
