import { useState, type ComponentProps } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';

/** Every property of the native input passes through, `ref` included. */
export type TextFieldProps = ComponentProps<typeof TextInput>;

export function TextField({ style, onFocus, onBlur, ...rest }: TextFieldProps) {
  const { colors } = useTheme();
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      placeholderTextColor={colors.placeholder}
      selectionColor={colors.primary}
      accessibilityLabel={rest.placeholder}
      {...rest}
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
        rest.multiline && styles.multiline,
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
  multiline: { paddingVertical: 14, textAlignVertical: 'top' },
});
