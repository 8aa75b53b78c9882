import { formatDateInputDDMMYYYY } from '@/core/format/dates';
import { TextField } from '@/core/ui/TextField';

interface BirthDateFieldProps {
  value: string;
  onChange: (date: string) => void;
  placeholder: string;
  label?: string;
  editable: boolean;
}

export function BirthDateField({ value, onChange, placeholder, label, editable }: BirthDateFieldProps) {
  return (
    <TextField
      value={value}
      onChangeText={(text) => onChange(formatDateInputDDMMYYYY(text))}
      placeholder={placeholder}
      accessibilityLabel={label ?? placeholder}
      keyboardType="number-pad"
      maxLength={10}
      editable={editable}
    />
  );
}
