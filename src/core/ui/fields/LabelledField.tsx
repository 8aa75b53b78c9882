import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { InView } from '../InView';
import { Text } from '../Text';
import { TextField, type TextFieldProps } from './TextField';

interface LabelledProps {
  label: string;
  /** What is wrong with what stands in the field. */
  error?: string | null;
  children: ReactNode;
}

export function Labelled({ label, error, children }: LabelledProps) {
  return (
    <View style={styles.field}>
      <Text variant="caption" color="secondary">
        {label}
      </Text>
      {children}
      {error ? (
        <InView>
          <Text variant="caption" color="danger" accessibilityRole="alert">
            {error}
          </Text>
        </InView>
      ) : null}
    </View>
  );
}

export function LabelledField({ label, error, ...field }: TextFieldProps & Omit<LabelledProps, 'children'>) {
  return (
    <Labelled label={label} error={error}>
      <TextField accessibilityLabel={label} {...field} />
    </Labelled>
  );
}

const styles = StyleSheet.create({ field: { gap: spacing.xs } });
