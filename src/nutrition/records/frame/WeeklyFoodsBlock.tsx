import { StyleSheet, View } from 'react-native';
import type { WeeklyFoodItem, WeeklyFoods } from '../plan/records';
import { Text } from '@/core/ui/Text';

const groups = [
  ['eat_daily', 'Chaque jour :', '#16a34a'],
  ['eat_weekly', 'Chaque semaine :', '#2563eb'],
  ['limit', 'À limiter :', '#dc2626'],
] as const;

function lineOf(item: WeeklyFoodItem): string {
  if (typeof item === 'string') return `• ${item}`;
  return `${item.emoji || '•'} ${item.food}${item.note ? ` — ${item.note}` : ''}`;
}

/** The foods that a diet lives from, by how often. */
export function WeeklyFoodsBlock({ foods }: { foods: WeeklyFoods | null | undefined }) {
  if (!foods) return null;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        🛒 Aliments phares
      </Text>
      {groups.map(([key, label, color]) =>
        foods[key]?.length ? (
          <View key={key}>
            <Text style={[styles.label, { color }]}>{label}</Text>
            {foods[key].map((item, index) => (
              <Text key={index} style={styles.line}>
                {lineOf(item)}
              </Text>
            ))}
          </View>
        ) : null,
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  heading: { fontSize: 15, fontWeight: '700' },
  label: { fontSize: 14, fontWeight: '700' },
  line: { fontSize: 14, lineHeight: 20 },
});
