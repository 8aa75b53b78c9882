import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceSheet, type ChoiceSheetOption } from './ChoiceSheet';
import { Labelled } from './LabelledField';
import { Text } from '../Text';

interface ChoiceFieldProps<Value extends string> {
  label: string;
  options: readonly ChoiceSheetOption<Value>[];
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  /** Stands there while nothing is chosen. */
  placeholder?: string;
  /** Stands there for a value that is none of the options. */
  shown?: string;
}

/** One out of many, in a form; for a few that fit in view see `ChoiceChips`. */
export function ChoiceField<Value extends string>({
  label,
  options,
  value,
  onChange,
  placeholder = '',
  shown,
}: ChoiceFieldProps<Value>) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const chosen = options.find((option) => option.value === value)?.label ?? shown;
  return (
    <Labelled label={label}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label} ${chosen ?? placeholder}`.trim()}
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setIsOpen(true)}
        style={[styles.field, { backgroundColor: colors.surface, borderColor: colors.border }]}
      >
        <Text numberOfLines={2} color={chosen ? undefined : 'secondary'} style={styles.text}>
          {chosen ?? placeholder}
        </Text>
        <Text color="secondary" aria-hidden>
          ▾
        </Text>
      </Pressable>
      <ChoiceSheet
        visible={isOpen}
        title={label}
        options={options}
        selected={value}
        onSelect={onChange}
        onClose={() => setIsOpen(false)}
      />
    </Labelled>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  text: { flex: 1 },
});
