import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { DietPlanDay } from '../../records/plan/records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';

/** What the diet plan has for one day, and how far into the days to come it leads. */
export function useDayPlan(day: string) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => t('nutrition.meallogAltError'));
  const { data, failure, reload, change } = useLoaded(
    ['diet plan day', day],
    (access) => noted('MealLog', nutritionApi.getDietPlanDay(access, day)),
    { staysHeld: true },
  );

  const [latest, setLatest] = useState<DietPlanDay>();
  const [planEnd, setPlanEnd] = useState<string | null>(null);
  if (data && data !== latest) {
    setLatest(data);
    if (data.plan?.end_date) setPlanEnd(data.plan.end_date.slice(0, 10));
  }

  function regenerate(): void {
    const plan = data?.plan;
    if (!plan) return;
    send(
      (token) => nutritionApi.replaceDietDay(token, plan.id, day),
      ({ menu }) => menu && change((held) => ({ ...held, menu })),
    );
  }

  return {
    /** While a day is being loaded that of the day before stays in place, so that the page doesn't jump. */
    plan: data ?? (failure ? undefined : latest),
    isOfAnotherDay: !data,
    planEnd,
    reload,
    isRegenerating: busy,
    regenerate,
  };
}
