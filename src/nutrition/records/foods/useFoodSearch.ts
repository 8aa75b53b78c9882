import { useEffect, useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { FoodBadgeGuide, FoodCompositionEntry } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';

const PAGE_SIZE = 30;
const TYPING_PAUSE_MS = 350;

export type FoodFilter = 'all' | keyof FoodBadgeGuide;

interface FoundFoods {
  foods: FoodCompositionEntry[];
  total: number;
}

async function search(token: string, text: string, filter: FoodFilter, offset = 0): Promise<FoundFoods> {
  const { foods = [], total } = await nutritionApi.searchFoods(
    token,
    text,
    PAGE_SIZE,
    offset,
    filter === 'all' ? undefined : filter,
  );
  return { foods, total: total ?? offset + foods.length };
}

/** The food table, page by page, for what is typed and the chosen filter. */
export function useFoodSearch() {
  const [text, setText] = useState('');
  const [searched, setSearched] = useState('');
  const [filter, setFilter] = useState<FoodFilter>('all');
  const nextPage = useSend(() => {});

  useEffect(() => {
    const timer = setTimeout(() => setSearched(text), TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text]);

  // A single letter asks for every food, like none.
  const wanted = searched.length >= 2 ? searched : '';
  const found = useLoaded(['foods', wanted, filter], (token) => search(token, wanted, filter), { onFocus: false });

  const chooseFilter = (chosen: FoodFilter): void => {
    setFilter(chosen);
    setSearched(text);
  };

  const loadMore = (): void => {
    const { data, isLoading, change } = found;
    if (!data || isLoading || data.foods.length >= data.total) return;
    nextPage.send(
      (token) => search(token, wanted, filter, data.foods.length),
      // Each question keeps its own list: a late page never reaches another one.
      (more) => change(({ foods }) => ({ foods: [...foods, ...more.foods], total: more.total })),
    );
  };

  return { text, setText, filter, chooseFilter, found, isLoadingMore: nextPage.busy, loadMore };
}
