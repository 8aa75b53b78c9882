import type { ReactNode } from 'react';
import { View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from './Text';
import { TextField, type TextFieldProps } from './TextField';

interface LabelledProps {
  label: string;
  children: ReactNode;
}

export function Labelled({ label, children }: LabelledProps) {
  return (
    <View style={{ gap: spacing.xs }}>
      <Text variant="caption" color="secondary">
        {label}
      </Text>
      {children}
    </View>
  );
}

export function LabelledField({ label, ...field }: TextFieldProps & { label: string }) {
  return (
    <Labelled label={label}>
      <TextField accessibilityLabel={label} {...field} />
    </Labelled>
  );
}
