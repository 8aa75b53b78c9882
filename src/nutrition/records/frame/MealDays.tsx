import { StyleSheet, View } from 'react-native';
import type { ExampleDay } from '../plan/records';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

export type MealSlots = readonly (readonly [slot: keyof ExampleDay, label: string])[];

interface MealDaysProps {
  days: Record<string, ExampleDay> | null | undefined;
  /** Names of the day keys; one without a name shows as it is. */
  dayLabels: Record<string, string>;
  slots: MealSlots;
}

/** What a day of a diet can look like, meal by meal. */
export function MealDays({ days, dayLabels, slots }: MealDaysProps) {
  const { colors } = useTheme();
  const entries = Object.entries(days ?? {});
  if (entries.length === 0) return null;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        📅 Exemples de repas
      </Text>
      {entries.map(([day, meals]) => (
        <View key={day} style={[styles.day, { backgroundColor: colors.background }]}>
          <Text style={styles.name}>{Object.hasOwn(dayLabels, day) ? dayLabels[day] : day}</Text>
          {slots.map(([slot, label]) =>
            meals?.[slot] ? (
              <View key={slot} style={styles.meal}>
                <Text color="secondary" style={styles.slot}>
                  {label}
                </Text>
                <Text style={styles.text}>{meals[slot]}</Text>
              </View>
            ) : null,
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  heading: { fontSize: 15, fontWeight: '700' },
  day: { gap: 4, padding: 10, borderRadius: radius.sm },
  name: { fontSize: 14, fontWeight: '700' },
  meal: { flexDirection: 'row', gap: 8 },
  slot: { width: 76, fontSize: 13, lineHeight: 20 },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
});
