import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { drinkCalories, DRINKS, drunkCl, glassesOf, type Drink } from './drinkRules';
import type { useDayDrinks } from './useDayDrinks';

export function DrinksSection({ drinks, logging, removing, log, remove }: ReturnType<typeof useDayDrinks>) {
  return (
    <Section title="💧 Boissons — 1 verre = 25 cl">
      {DRINKS.map((drink) => (
        <DrinkRow
          key={drink.key}
          drink={drink}
          count={drinks && glassesOf(drinks, drink.key).length}
          isLogging={logging === drink.key}
          isRemoving={removing === drink.key}
          onLog={() => log(drink.key)}
          onRemove={() => remove(drink.key)}
        />
      ))}
      {drinks?.entries?.length ? (
        <View style={styles.row}>
          <Text style={styles.label}>Total boissons</Text>
          <Text style={styles.bold}>{`${drinkCalories(drinks)} kcal · ${drunkCl(drinks)} cl`}</Text>
        </View>
      ) : null}
    </Section>
  );
}

interface DrinkRowProps {
  drink: Drink;
  /** Undefined until it is known. */
  count: number | undefined;
  isLogging: boolean;
  isRemoving: boolean;
  onLog: () => void;
  onRemove: () => void;
}

function DrinkRow({ drink, count, isLogging, isRemoving, onLog, onRemove }: DrinkRowProps) {
  const { colors } = useTheme();
  const { icon, label, calories, points } = drink;
  const isBusy = isLogging || isRemoving;
  return (
    <View style={styles.row}>
      <Text aria-hidden style={styles.icon}>
        {icon}
      </Text>
      <Text style={styles.label}>{label}</Text>
      <RoundButton
        name={`Enlever un verre : ${label}`}
        sign="−"
        color={colors.danger}
        ground={count ? '#fecaca' : colors.surface}
        isEmpty={!count}
        disabled={!count || isBusy}
        isWaiting={isRemoving}
        onPress={onRemove}
      />
      <Text
        accessibilityLabel={`${label} : ${count ?? '…'}`}
        color={count ? undefined : 'secondary'}
        style={styles.count}
      >
        {count === undefined ? '·' : String(count)}
      </Text>
      <RoundButton
        name={`Ajouter un verre : ${label}`}
        sign="+"
        color={isLogging ? colors.primary : '#16a34a'}
        ground="#bbf7d0"
        disabled={isBusy}
        isWaiting={isLogging}
        onPress={onLog}
      />
      <View style={styles.facts}>
        {calories > 0 ? (
          <Text color="secondary" style={styles.fact}>
            {`${(count || 1) * calories} kcal`}
          </Text>
        ) : null}
        {points ? (
          <Text style={[styles.fact, { color: points > 0 ? '#16a34a' : colors.danger }]}>
            {`${points > 0 ? '+' : ''}${points} 🟠`}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

interface RoundButtonProps {
  name: string;
  sign: string;
  color: string;
  ground: string;
  isEmpty?: boolean;
  disabled: boolean;
  isWaiting: boolean;
  onPress: () => void;
}

function RoundButton({ name, sign, color, ground, isEmpty, disabled, isWaiting, onPress }: RoundButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={name}
      accessibilityState={{ disabled, busy: isWaiting }}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor: ground }, isEmpty ? styles.empty : pressed && styles.pressed]}
    >
      {isWaiting ? <ActivityIndicator size="small" color={color} /> : <Text style={[styles.sign, { color }]}>{sign}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 24, fontSize: 17 },
  label: { flex: 1, fontSize: 15 },
  bold: { fontSize: 15, fontWeight: '700' },
  count: { minWidth: 20, textAlign: 'center', fontWeight: '700' },
  button: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  empty: { opacity: 0.3 },
  pressed: { opacity: 0.6 },
  sign: { fontSize: 18, lineHeight: 22, fontWeight: '700' },
  facts: { width: 56, alignItems: 'flex-end' },
  fact: { fontSize: 12 },
});
