import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { MealEntry } from '@/core/api/records/nutrition';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';
import { sendPatiently } from '../../shared/sendFile';
import { isBeingAnalysed, mealFields, needsAnalysis, type NewMeal } from './mealRules';

const POLL_INTERVAL_MS = 3000;

const inAnalysis = (meal: MealEntry): MealEntry => ({ ...meal, analysis_status: 'processing' });

/** The meals of one day, followed until all of them are analysed. */
export function useMeals(day: string) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const isFocused = useIsFocused();
  const isFollowing = useRef(false);

  const loaded = useLoaded(['meals', day], async (access) => {
    // Only when the day is opened: a meal that stays without a result would be sent every three seconds.
    const startsAnalyses = !isFollowing.current;
    isFollowing.current = false;
    const { meals = [] } = await noted('MealLog', nutritionApi.getMeals(access, day));
    if (!startsAnalyses) return meals;
    return meals.map((meal) => {
      if (!needsAnalysis(meal)) return meal;
      nutritionApi.reanalyzeMeal(access, meal.id).catch(() => {});
      return inAnalysis(meal);
    });
  });

  function follow(): Promise<void> {
    isFollowing.current = true;
    return loaded.reload();
  }

  usePolling(follow, {
    everyMs: POLL_INTERVAL_MS,
    active: loaded.data?.some(isBeingAnalysed) === true,
    paused: !isFocused,
    since: loaded.data,
  });

  const [adding, setAdding] = useState(0);

  /** Into the day that it was meant for, whichever is on show when the answer comes. Answers whether it is stored. */
  async function add(meal: NewMeal): Promise<boolean> {
    if (!token) return false;
    setAdding((count) => count + 1);
    const known = loaded.data?.map(({ id }) => id);
    const isStored = await sendPatiently({
      async send() {
        const form = new FormData();
        for (const [name, value] of Object.entries(mealFields(meal))) form.append(name, value);
        const { meal: stored } = await nutritionApi.createMeal(token, form);
        if (stored) loaded.change((meals) => (meals.some(({ id }) => id === stored.id) ? meals : [...meals, stored]));
      },
      async hasArrived() {
        const { meals = [] } = await nutritionApi.getMeals(token, meal.day);
        const stored = meals.find(
          ({ id, meal_type, description }) =>
            known?.includes(id) === false && meal_type === meal.type && description === meal.description,
        );
        if (stored) void follow();
        return stored !== undefined;
      },
      explain(failure) {
        // It may have been stored although the answer got lost; then it stands in the list.
        void follow();
        return { title: t('nutrition.errorTitle'), message: errorMessage(failure, t('nutrition.errorGeneric'), 'belowLimit') };
      },
    });
    setAdding((count) => count - 1);
    return isStored;
  }

  async function remove(id: number): Promise<boolean> {
    if (!token) return false;
    try {
      await loaded.attempt(
        (meals) => meals.filter((meal) => meal.id !== id),
        () => nutritionApi.deleteMeal(token, id),
      );
      return true;
    } catch {
      return false;
    }
  }

  async function retryAnalysis(id: number): Promise<void> {
    if (!token) return;
    try {
      await loaded.attempt(
        (meals) => meals.map((meal) => (meal.id === id ? inAnalysis(meal) : meal)),
        async () => {
          const { meal, skipped } = await nutritionApi.reanalyzeMeal(token, id);
          if (!meal || skipped === true) throw new Error('not analysed again');
        },
      );
    } catch {
      // It can be tried again.
    }
  }

  return {
    meals: loaded.data,
    failure: loaded.failure,
    reload: loaded.reload,
    isAdding: adding > 0,
    add,
    remove,
    retryAnalysis,
  };
}
