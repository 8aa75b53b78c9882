import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/TextField';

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
  return (
    <View style={[styles.row, { backgroundColor: colors.surface, borderColor: colors.border }]}>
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
        style={styles.field}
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
    paddingStart: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  field: { flex: 1, borderWidth: 0, backgroundColor: 'transparent', paddingStart: 2, paddingEnd: spacing.md },
});
