import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Labelled } from './LabelledField';
import { Text } from '../Text';
import { TextField, type TextFieldProps } from './TextField';

interface NumberFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'onChangeText'> {
  label: string;
  /** The text as typed, so that "82," can become "82,5": `readNumber` reads it. */
  value: string;
  onChange: (text: string) => void;
  /** After the field: kg, €, %. */
  unit?: string;
  /** Whole numbers only: what comes after a comma or a point is left out. */
  whole?: boolean;
  error?: string | null;
}

export function NumberField({ label, value, onChange, unit, whole = false, error, ...field }: NumberFieldProps) {
  const typed = (text: string) => onChange(text.replace(whole ? /^\D+|[^\d.,]|(?<=[.,]).*/g : /[^\d.,-]/g, ''));
  return (
    <Labelled label={label} error={error}>
      <View style={styles.line}>
        <TextField
          accessibilityLabel={label}
          keyboardType={whole ? 'number-pad' : 'decimal-pad'}
          {...field}
          value={value}
          onChangeText={typed}
          style={styles.field}
        />
        {unit ? <Text color="secondary">{unit}</Text> : null}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  field: { flex: 1, minWidth: 0 },
});
