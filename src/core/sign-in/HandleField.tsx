import { StyleSheet, View } from 'react-native';
import { runsRightToLeft } from '@/core/format/direction';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';

interface HandleFieldProps {
  value: string;
  onChange: (handle: string) => void;
  placeholder: string;
  label?: string;
  editable: boolean;
  onSubmit?: () => void;
}

/** A handle always begins with one "@", so the user never types it. */
export function HandleField({ value, onChange, placeholder, label, editable, onSubmit }: HandleFieldProps) {
  const { colors } = useTheme();
  const isScreenRightToLeft = useRightToLeft();
  const isRightToLeft = value === '' ? isScreenRightToLeft : runsRightToLeft(value);
  return (
    <View
      style={[
        styles.row,
        // The "@" stands where the handle begins, also a Latin one on a Hebrew screen.
        isRightToLeft !== isScreenRightToLeft && styles.turned,
        { backgroundColor: colors.surface, borderColor: colors.border },
      ]}
    >
      <Text color="secondary">@</Text>
      <TextField
        value={value}
        onChangeText={(text) => onChange(text.replaceAll('@', ''))}
        placeholder={placeholder}
        accessibilityLabel={label ?? placeholder}
        autoCapitalize="words"
        autoCorrect={false}
        autoComplete="name"
        editable={editable}
        onSubmitEditing={onSubmit}
        style={[styles.field, { textAlign: isRightToLeft ? 'right' : 'left' }]}
      />
    </View>
  );
}

/** The name as the service knows it. */
export const handleOf = (typed: string) => `@${typed.trim()}`;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  turned: { flexDirection: 'row-reverse' },
  field: { flex: 1, borderWidth: 0, backgroundColor: 'transparent', paddingHorizontal: 2 },
});
