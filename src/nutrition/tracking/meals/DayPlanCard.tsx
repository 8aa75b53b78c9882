import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { MEAL_TYPES } from './mealRules';
import type { useDayPlan } from './useDayPlan';

export function DayPlanCard({ plan, isOfAnotherDay, isRegenerating, regenerate }: ReturnType<typeof useDayPlan>) {
  const { colors } = useTheme();
  if (!plan?.menu) return null;
  const { menu, actual, diet_type: diet } = plan;
  return (
    <Card style={[styles.card, { borderStartColor: colors.primary }, isOfAnotherDay && styles.faded]}>
      <View style={styles.row}>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {diet ? `🗓️ Plan du jour — ${diet}` : '🗓️ Plan du jour'}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Regénérer"
          accessibilityState={{ disabled: isRegenerating || isOfAnotherDay, busy: isRegenerating }}
          disabled={isRegenerating || isOfAnotherDay}
          hitSlop={spacing.sm}
          onPress={regenerate}
          style={styles.again}
        >
          {isRegenerating ? (
            <ActivityIndicator size="small" color={colors.primary} />
          ) : (
            <Text color="link" style={styles.againText}>
              🔄 Regénérer
            </Text>
          )}
        </Pressable>
      </View>
      {MEAL_TYPES.map(({ key, heading }) => (
        <View key={key}>
          <Text variant="caption" color="secondary" style={styles.heading}>
            {heading}
          </Text>
          <Text style={styles.text}>{menu[key] || '—'}</Text>
          {actual?.[key] ? <Text style={[styles.text, styles.eaten]}>{`✅ Mangé : ${actual[key]}`}</Text> : null}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, borderStartWidth: 4 },
  faded: { opacity: 0.35 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, fontWeight: '700' },
  again: { minWidth: 90, minHeight: 32, alignItems: 'flex-end', justifyContent: 'center' },
  againText: { fontSize: 14, fontWeight: '600' },
  heading: { fontWeight: '600' },
  text: { fontSize: 15, lineHeight: 21 },
  eaten: { color: '#16a34a' },
});
