import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { NaturalDrink } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { Lines } from '../frame/Lines';

const DRINK_TIMING_LABELS: Record<string, string> = {
  morning: '🌅 Matin à jeun',
  evening: '🌙 Soir',
  anytime: '⏰ À tout moment',
};
const DRINK_TIMING_COLORS: Record<string, string> = { morning: '#f59e0b', evening: '#8b5cf6', anytime: '#06b6d4' };

const SHOWN_BENEFITS = 3;

interface DrinkCardProps {
  drink: NaturalDrink;
  onToggle: (slug: string, selected: boolean) => unknown;
}

export function DrinkCard({ drink, onToggle }: DrinkCardProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const { slug, name, description, timing, is_selected: isSelected } = drink;
  const timingColor = DRINK_TIMING_COLORS[timing] ?? colors.textSecondary;
  return (
    <Card style={[styles.card, isSelected && { borderColor: '#3b82f6', backgroundColor: '#3b82f61f' }]}>
      <View style={styles.head}>
        <Press aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.toggle}>
          <View style={styles.texts}>
            <Text style={styles.name}>{name}</Text>
            {description ? (
              <Text color="secondary" numberOfLines={isOpen ? undefined : 2} style={styles.description}>
                {description}
              </Text>
            ) : null}
          </View>
          <Text aria-hidden color="secondary">
            {isOpen ? '▲' : '▼'}
          </Text>
        </Press>
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          aria-label={`Ma routine : ${name}`}
          hitSlop={6}
          onPress={() => onToggle(slug, !isSelected)}
          style={({ pressed }) => [
            styles.choose,
            { backgroundColor: isSelected ? '#22c55e' : colors.border },
            pressed && styles.pressed,
          ]}
        >
          <Text style={[styles.chooseText, { color: isSelected ? '#ffffff' : colors.textSecondary }]}>
            {isSelected ? '✓ Ma routine' : '+ Choisir'}
          </Text>
        </Pressable>
      </View>
      <View style={styles.badges}>
        <Text style={[styles.badge, { color: timingColor, backgroundColor: `${timingColor}22` }]}>
          {DRINK_TIMING_LABELS[timing] ?? timing}
        </Text>
        {drink.benefits.slice(0, SHOWN_BENEFITS).map((benefit) => (
          <Text key={benefit} color="secondary" style={[styles.badge, { backgroundColor: colors.border }]}>
            {benefit}
          </Text>
        ))}
      </View>
      {isOpen ? (
        <>
          <Lines title="🧪 Ingrédients" items={drink.ingredients} />
          {drink.preparation ? (
            <View style={styles.preparation}>
              <Text accessibilityRole="header" style={styles.heading}>
                📝 Préparation
              </Text>
              <Text style={styles.description}>{drink.preparation}</Text>
            </View>
          ) : null}
        </>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  toggle: { flex: 1, minWidth: 0, flexDirection: 'row', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontWeight: '700' },
  description: { fontSize: 14, lineHeight: 20 },
  choose: { minHeight: 34, justifyContent: 'center', paddingHorizontal: 12, borderRadius: radius.pill },
  chooseText: { fontSize: 13, fontWeight: '600' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  badge: { overflow: 'hidden', paddingHorizontal: spacing.sm, paddingVertical: 3, borderRadius: radius.sm, fontSize: 12 },
  preparation: { gap: 4 },
  heading: { fontSize: 15, fontWeight: '700' },
});
