import type { ComponentProps } from 'react';
import { LabelledField } from './LabelledField';

interface NumberFieldProps extends Omit<ComponentProps<typeof LabelledField>, 'value' | 'onChange' | 'onChangeText'> {
  /** The text as typed, so that "82," can become "82,5": `readNumber` reads it. */
  value: string;
  onChange: (text: string) => void;
  /** Whole numbers only: what comes after a comma or a point is left out. */
  whole?: boolean;
}

export function NumberField({ onChange, whole = false, ...field }: NumberFieldProps) {
  const typed = (text: string) => onChange(text.replace(whole ? /^\D+|[^\d.,]|(?<=[.,]).*/g : /[^\d.,-]/g, ''));
  return <LabelledField keyboardType={whole ? 'number-pad' : 'decimal-pad'} {...field} onChangeText={typed} />;
}
