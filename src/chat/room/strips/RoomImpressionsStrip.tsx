import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { IMPRESSION_CATEGORIES, type ImpressionCategory } from './impressions';
import { useImpressions } from './useImpressions';

const categories = Object.keys(IMPRESSION_CATEGORIES) as ImpressionCategory[];

/** What it is like on the spot, in the words of those who are there. */
export function RoomImpressionsStrip({ roomId }: { roomId: number }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { chips, post, isPosting, error } = useImpressions(roomId);
  const [isOpen, setIsOpen] = useState(false);
  const labelOf = (category: ImpressionCategory) =>
    `${IMPRESSION_CATEGORIES[category]} ${t(`roomImpressions.category_${category}`)}`;

  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.strip, { backgroundColor: colors.surface, borderBottomColor: colors.border }]}
        contentContainerStyle={styles.chips}
      >
        <Pressable
          accessibilityRole="button"
          hitSlop={{ top: 6, bottom: 6 }}
          onPress={() => setIsOpen(true)}
          style={[styles.chip, { borderColor: colors.primary }]}
        >
          <Text color="link" style={styles.label}>
            ➕ {t('roomImpressions.post')}
          </Text>
        </Pressable>
        {chips.map(({ category, count }) => (
          <View
            key={category}
            style={[
              styles.chip,
              count > 1
                ? { borderColor: colors.primary, backgroundColor: `${colors.primary}22` }
                : { borderColor: colors.border },
            ]}
          >
            <Text style={styles.label}>
              {labelOf(category)}
              {count > 1 ? ` ×${count}` : ''}
            </Text>
          </View>
        ))}
      </ScrollView>
      <BottomSheet visible={isOpen} onClose={() => setIsOpen(false)} title={t('roomImpressions.pickerTitle')}>
        <ErrorLine error={error} />
        <View style={styles.choices}>
          {categories.map((category) => (
            <Pressable
              key={category}
              accessibilityRole="button"
              accessibilityState={{ disabled: isPosting }}
              disabled={isPosting}
              onPress={() => post(category, () => setIsOpen(false))}
              style={({ pressed }) => [
                styles.choice,
                { borderColor: colors.border, backgroundColor: colors.background },
                (pressed || isPosting) && styles.faint,
              ]}
            >
              <Text>{labelOf(category)}</Text>
            </Pressable>
          ))}
        </View>
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  strip: { height: 40, flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  chips: { alignItems: 'center', gap: 6, paddingHorizontal: spacing.md },
  chip: { height: 28, justifyContent: 'center', paddingHorizontal: 10, borderWidth: 1, borderRadius: radius.pill },
  label: { fontSize: 13 },
  choices: { gap: spacing.sm, paddingTop: spacing.sm },
  choice: { minHeight: 48, justifyContent: 'center', paddingHorizontal: spacing.md, borderWidth: 1, borderRadius: radius.md },
  faint: { opacity: 0.5 },
});
