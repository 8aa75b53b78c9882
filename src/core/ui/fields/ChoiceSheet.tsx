import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { BottomSheet } from '../over/BottomSheet';
import { Text } from '../Text';

export interface ChoiceSheetOption<Value extends string = string> {
  /** Unique within the sheet; the empty text is a value like any other. */
  value: Value;
  label: string;
  /** Of a dot before the label. */
  color?: string;
}

interface ChoiceSheetProps<Value extends string = string> {
  visible: boolean;
  title: string;
  options: readonly ChoiceSheetOption<Value>[];
  selected: Value | null | undefined;
  onSelect: (value: Value) => void;
  onClose: () => void;
}

/** One out of many, from the bottom of the screen; `ChoiceField` opens it from a form. */
export function ChoiceSheet<Value extends string>({
  visible,
  title,
  options,
  selected,
  onSelect,
  onClose,
}: ChoiceSheetProps<Value>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose}>
      {options.map(({ value, label, color }) => {
        const isSelected = value === selected;
        return (
          <Pressable
            key={value}
            accessibilityRole="button"
            accessibilityLabel={label}
            aria-selected={isSelected}
            onPress={() => {
              onClose();
              onSelect(value);
            }}
            style={({ pressed }) => [styles.row, pressed && { backgroundColor: colors.background }]}
          >
            {color ? <View style={[styles.dot, { backgroundColor: color }]} /> : null}
            <Text style={[styles.label, isSelected && styles.selected]}>{label}</Text>
            {isSelected ? <Text color="link">✓</Text> : null}
          </Pressable>
        );
      })}
      <Pressable accessibilityRole="button" onPress={onClose} style={styles.row}>
        <Text color="secondary">{t('common.cancel')}</Text>
      </Pressable>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.sm,
    borderRadius: radius.sm,
  },
  dot: { width: 10, height: 10, borderRadius: radius.pill },
  label: { flex: 1 },
  selected: { fontWeight: '700' },
});
