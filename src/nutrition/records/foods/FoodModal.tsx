import { StyleSheet, View } from 'react-native';
import type { FoodBadgeGuide, FoodCompositionEntry } from './records';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { FoodSheet } from '../frame/FoodSheet';
import { getFoodBadge } from './foodBadges';
import { nutrientSections } from './nutrients';

function NutrientRow({ label, value, unit }: { label: string; value: number | null | undefined; unit: string }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value === null || value === undefined ? '—' : `${Number(value).toFixed(1)} ${unit}`}</Text>
    </View>
  );
}

interface FoodModalProps {
  /** None while the sheet is closed. */
  food: FoodCompositionEntry | null;
  guide: FoodBadgeGuide | null | undefined;
  onClose: () => void;
}

export function FoodModal({ food, guide, onClose }: FoodModalProps) {
  const badge = food && getFoodBadge(food, guide);
  return (
    <FoodSheet visible={food !== null} title={[food?.name_fr, badge?.emoji].filter(Boolean).join(' ')} onClose={onClose}>
      {food?.group_name ? <Text color="secondary">{food.group_name}</Text> : null}
      {badge ? <Text style={styles.badge}>{badge.label}</Text> : null}
      <Text variant="caption" color="secondary">
        pour 100 g
      </Text>
      {nutrientSections.map(({ title, rows }) => (
        <View key={title}>
          <Text accessibilityRole="header" color="link" style={styles.section}>
            {title}
          </Text>
          {rows.map(([label, field, unit]) => (
            <NutrientRow key={field} label={label} value={food?.[field]} unit={unit} />
          ))}
        </View>
      ))}
    </FoodSheet>
  );
}

const styles = StyleSheet.create({
  badge: { fontWeight: '600' },
  section: { marginTop: 12, fontSize: 13, fontWeight: '700', letterSpacing: 0.5, textTransform: 'uppercase' },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: { flex: 1 },
  value: { fontWeight: '600', fontVariant: ['tabular-nums'] },
});
