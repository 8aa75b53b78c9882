/*
 * Draws a chip for each context type as a radio group. The choice lives with the caller: a press
 * only hands the key to onSelect, and the chips change their look once that key comes back as
 * selected.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { contextTypes, type ContextTypeKey } from '@/core/format/contextTypes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface ContextTypeChipsProps {
  selected: ContextTypeKey;
  onSelect: (key: ContextTypeKey) => void;
  /**
   * Stops presses on all chips at once; the selected one still keeps its colours.
   */
  disabled: boolean;
}

export function ContextTypeChips({ selected, onSelect, disabled }: ContextTypeChipsProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View role="radiogroup" aria-label={t('addTicket.joinVia')} style={styles.chips}>
      {contextTypes(t).map(({ key, icon, label }) => {
        // The chosen chip's ground is the primary colour with 22 added as its alpha, 34 of 255 or
        // about 13 %, which needs a primary written with six hex digits.
        const isSelected = key === selected;
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={isSelected}
            aria-label={label}
            disabled={disabled}
            onPress={() => onSelect(key)}
            style={[
              styles.chip,
              isSelected
                ? { backgroundColor: `${colors.primary}22`, borderColor: colors.primary }
                : { backgroundColor: colors.surface, borderColor: colors.border },
            ]}
          >
            <Text color={isSelected ? 'link' : undefined} style={styles.label}>
              {icon} {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: { paddingHorizontal: 12, paddingVertical: 10, borderWidth: 1, borderRadius: radius.pill },
  label: { fontSize: 14, fontWeight: '600' },
});
