import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { MealEntry } from './records';
import { useKept } from '@/core/hooks/useKept';
import { useShownDay } from '@/core/hooks/useShownDay';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { confirm } from '@/core/ui/over/confirm';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DayBar } from '../../shared/DayBar';
import { BarcodeScannerModal } from '../scanner/BarcodeScannerModal';
import { AddMealCard } from './AddMealCard';
import { DayPlanCard } from './DayPlanCard';
import { DishCameraModal } from './DishCameraModal';
import { drinkCalories } from './drinks/drinkRules';
import { DrinksSection } from './drinks/DrinksSection';
import { useDayDrinks } from './drinks/useDayDrinks';
import { HelpSheet } from './HelpSheet';
import { MealCard } from './MealCard';
import { caloriesOf, dayLabel, lastReachableDay, MEAL_DRAFT, MEAL_TYPES } from './mealRules';
import { useDayPlan } from './useDayPlan';
import { useMealEntry } from './useMealEntry';
import { useMeals } from './useMeals';

export function NutritionMealLogScreen() {
  const { t } = useTranslation();
  const isTyping = useKept(MEAL_DRAFT, '')[0].trim() !== '';
  const { day, today, show } = useShownDay(() => isTyping);
  const [sheet, setSheet] = useState<'scanner' | 'camera' | 'help' | null>(null);
  const journal = useMeals(day);
  const dayDrinks = useDayDrinks(day);
  const dayPlan = useDayPlan(day);
  const entry = useMealEntry(day, journal.add);

  const isToday = day === today;
  const label = dayLabel(day, today);
  const { meals } = journal;
  const { drinks } = dayDrinks;
  const total = caloriesOf(meals ?? []) + (drinks ? drinkCalories(drinks) : 0);
  const failure = (!meals && journal.failure) || (!drinks && dayDrinks.failure);
  const close = () => setSheet(null);

  async function loadDay(): Promise<void> {
    await Promise.all([journal.reload(), dayDrinks.reload(), dayPlan.reload()]);
  }

  async function askToRemove(id: number): Promise<void> {
    const question = { title: t('nutrition.checkinDeleteTitle'), message: t('nutrition.checkinDeleteMsg') };
    const isSure = await confirm({ ...question, yes: t('nutrition.delete'), isDestructive: true });
    if (isSure) journal.remove(id, loadDay);
  }

  return (
    <>
      <FormPage>
        <HelpButton onPress={() => setSheet('help')} />
        <DayBar day={day} onChange={show} label={label} lastDay={lastReachableDay(dayPlan.planEnd, today)}>
          {total > 0 ? <Text color="secondary" style={styles.total}>{`${Math.round(total)} kcal`}</Text> : null}
        </DayBar>
        {failure ? (
          <LoadFailure compact failure={failure} fallback={t('nutrition.errorGeneric')} onRetry={loadDay} />
        ) : null}
        <DayPlanCard {...dayPlan} />
        <DrinksSection {...dayDrinks} />
        <AddMealCard
          title={`Ajouter un repas${isToday ? '' : ` pour ${label.toLowerCase()}`}`}
          entry={entry}
          isAdding={journal.isAdding}
          onScan={() => setSheet('scanner')}
          onPhotograph={() => setSheet('camera')}
        />
        {meals ? (
          <MealList meals={meals} isToday={isToday} onRemove={askToRemove} onRetry={journal.retryAnalysis} />
        ) : journal.failure ? null : (
          <Loading />
        )}
      </FormPage>
      {sheet === 'scanner' ? (
        <BarcodeScannerModal
          onClose={close}
          onConfirm={(scan) => {
            close();
            entry.addScan(scan);
          }}
        />
      ) : null}
      {sheet === 'camera' ? (
        <DishCameraModal
          onClose={close}
          onConfirm={(uri) => {
            close();
            entry.describePhoto(uri);
          }}
        />
      ) : null}
      {sheet === 'help' ? <HelpSheet onClose={close} /> : null}
    </>
  );
}

function HelpButton({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Aide"
      hitSlop={8}
      onPress={onPress}
      style={[styles.help, { borderColor: colors.primary }]}
    >
      <Text color="link" style={styles.helpSign}>
        ?
      </Text>
    </Pressable>
  );
}

interface MealListProps {
  meals: readonly MealEntry[];
  isToday: boolean;
  onRemove: (id: number) => void;
  onRetry: (id: number) => void;
}

function MealList({ meals, isToday, onRemove, onRetry }: MealListProps) {
  if (meals.length === 0) {
    return <EmptyState icon="🍽️" text={`Aucun repas enregistré ${isToday ? "aujourd'hui" : 'ce jour-là'}`} />;
  }
  return MEAL_TYPES.map(({ key, heading }) => {
    const group = meals.filter(({ meal_type }) => meal_type === key);
    if (group.length === 0) return null;
    return (
      <View key={key} style={styles.group}>
        <Text variant="h4">{heading}</Text>
        {group.map((meal) => (
          <MealCard key={meal.id} meal={meal} onRemove={() => onRemove(meal.id)} onRetry={() => onRetry(meal.id)} />
        ))}
      </View>
    );
  });
}

const styles = StyleSheet.create({
  total: { fontSize: 14, fontWeight: '600' },
  help: {
    alignSelf: 'flex-end',
    width: 32,
    height: 32,
    marginBottom: -spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 16,
  },
  helpSign: { fontWeight: '700' },
  group: { gap: spacing.sm },
});
