import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { DietPlan, ShoppingList } from '../records';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { Lines } from '../../frame/Lines';
import { SHOPPING_CATEGORIES } from '../planTables';
import { WeekTabs } from './WeekTabs';
import { dietTypeOfWeek } from './weeks';

export function ShoppingListBlock({ shopping }: { shopping: ShoppingList }) {
  const { colors } = useTheme();
  const filled = SHOPPING_CATEGORIES.filter(({ key }) => Array.isArray(shopping[key]) && shopping[key].length > 0);
  if (filled.length === 0) return null;
  return (
    <View style={[styles.list, { backgroundColor: colors.background }]}>
      <Text accessibilityRole="header" style={styles.heading}>
        🛒 Liste de courses suggérée
      </Text>
      {shopping.note ? <Text style={styles.note}>{shopping.note}</Text> : null}
      {filled.map(({ key, label }) => (
        <Lines key={key} title={label} items={shopping[key]} />
      ))}
    </View>
  );
}

/** A list for each diet of the rotation, found by week. */
export function ShoppingByWeek({ plan }: { plan: DietPlan }) {
  const [shown, setShown] = useState(0);
  const weeks = Array.from({ length: plan.total_weeks || 0 }, (_, index) => ({
    number: index + 1,
    dietType: dietTypeOfWeek(plan, index),
  }));
  const type = dietTypeOfWeek(plan, shown);
  const list = type === undefined ? undefined : plan.shopping_lists?.[type];
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        🛒 Liste de courses par semaine
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        <WeekTabs weeks={weeks} shown={shown} onShow={setShown} />
      </ScrollView>
      {list ? <ShoppingListBlock shopping={list} /> : <Text style={styles.note}>Aucune liste pour ce type.</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 10 },
  heading: { fontSize: 15, fontWeight: '700' },
  list: { gap: 10, padding: 12, borderRadius: radius.md },
  note: { fontSize: 14, lineHeight: 20, fontStyle: 'italic' },
});
