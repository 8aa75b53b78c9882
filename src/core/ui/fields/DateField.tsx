import { formatDateInputDDMMYYYY } from '@/core/format/dates';
import { Labelled } from './LabelledField';
import { TextField, type TextFieldProps } from './TextField';

interface DateFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'onChangeText'> {
  /** DD/MM/YYYY as typed so far: `ddmmyyyyToIso` and `isoToDdmmyyyy` lead to the service and back. */
  value: string;
  onChange: (date: string) => void;
  /** Shown above the field; without it the field is known by its placeholder. */
  label?: string;
}

export function DateField({ value, onChange, label, ...field }: DateFieldProps) {
  const input = (
    <TextField
      accessibilityLabel={label ?? field.placeholder}
      {...field}
      value={value}
      onChangeText={(text) => onChange(formatDateInputDDMMYYYY(text))}
      keyboardType="number-pad"
      maxLength={10}
    />
  );
  return label ? <Labelled label={label}>{input}</Labelled> : input;
}
