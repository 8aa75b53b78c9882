import { useRef } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { MealEntry } from './records';
import { isSameText } from '@/core/attempts';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';
import { sendPatiently } from '../../shared/sendFile';
import { isBeingAnalysed, MEAL_DRAFT, mealFields, needsAnalysis, type NewMeal } from './mealRules';

const POLL_INTERVAL_MS = 3000;

const inAnalysis = (meal: MealEntry): MealEntry => ({ ...meal, analysis_status: 'processing' });

/** The meals of one day, followed until all of them are analysed. */
export function useMeals(day: string) {
  const { t } = useTranslation();
  const openedDay = useRef<string>(undefined);

  async function load(access: string): Promise<MealEntry[]> {
    const { meals = [] } = await noted('MealLog', nutritionApi.getMeals(access, day));
    // Only when the day is opened: a meal that stays without a result would be sent at each reading.
    if (openedDay.current === day) return meals;
    openedDay.current = day;
    return meals.map((meal) => {
      if (!needsAnalysis(meal)) return meal;
      nutritionApi.reanalyzeMeal(access, meal.id).catch(() => {});
      return inAnalysis(meal);
    });
  }
  // Held, so that a late answer still finds its day when that has been left and opened again.
  const loaded = useLoaded(['meals', day], load, { staysHeld: true });

  usePolling(loaded.reload, {
    everyMs: POLL_INTERVAL_MS,
    active: loaded.data?.some(isBeingAnalysed) === true,
    since: loaded.data,
  });

  const adding = useSend(() => {}, { several: true });
  // What fails is back where it was, and can be tried again.
  const changing = useSend(() => {}, { several: true });

  /** Into the day that it was meant for, whichever is on show when the answer comes. */
  function add(meal: NewMeal, onStored?: () => void): void {
    adding.send(
      (token) =>
        sendPatiently({
          token,
          async send(access) {
            const form = new FormData();
            for (const [name, value] of Object.entries(mealFields(meal))) form.append(name, value);
            return (await nutritionApi.createMeal(access, form)).meal;
          },
          attempt: {
            place: MEAL_DRAFT,
            // What was scanned is added as often as the user says so.
            of: meal.scan ? undefined : [meal.day, meal.type, meal.description],
            async find(access) {
              const { meals = [] } = await nutritionApi.getMeals(access, meal.day);
              return meals.filter((one) => one.meal_type === meal.type && isSameText(one.description, meal.description));
            },
          },
          explain(failure) {
            // It may have been stored although the answer got lost; then it stands in the list.
            void loaded.reload();
            return { title: t('nutrition.errorTitle'), message: errorMessage(failure, t('nutrition.errorGeneric'), 'belowLimit') };
          },
        }),
      (sent) => {
        if (!sent) return;
        const { answer: stored } = sent;
        if (stored) loaded.change((meals) => (meals.some(({ id }) => id === stored.id) ? meals : [...meals, stored]));
        onStored?.();
      },
    );
  }

  const remove = (id: number, onRemoved: () => unknown) =>
    changing.send(
      (token) =>
        loaded.attempt(
          (meals) => meals.filter((meal) => meal.id !== id),
          () => nutritionApi.deleteMeal(token, id),
        ),
      onRemoved,
    );

  const retryAnalysis = (id: number) =>
    changing.send((token) =>
      loaded.attempt(
        (meals) => meals.map((meal) => (meal.id === id ? inAnalysis(meal) : meal)),
        async () => {
          const { meal, skipped } = await nutritionApi.reanalyzeMeal(token, id);
          if (!meal || skipped === true) throw new Error('not analysed again');
        },
      ),
    );

  return {
    meals: loaded.data,
    failure: loaded.failure,
    reload: loaded.reload,
    isAdding: adding.busy,
    add,
    remove,
    retryAnalysis,
  };
}
