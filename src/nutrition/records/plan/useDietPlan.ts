import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { DietPlan, DietRotationPlan } from '@/core/api/records/diet';
import type { DietPlanDetail } from '@/core/api/records/health';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { kilosToTarget, probeDietPlanData } from './planSources';
import { firstChoices, readKilos, withKilos, type PlanChoices } from './wizardRules';

const LAST_STEP = 3;

/** A plan of weeks, or one of the forms without dates. */
export interface ShownPlan {
  plan?: DietPlan;
  detail?: DietPlanDetail | DietRotationPlan;
}

/** The active diet plan, or the choices that lead to the next one. */
export function useDietPlan() {
  const { token } = useAuth();
  const generating = useBusyAction();
  const probe = useLoaded(['diet plan sources'], probeDietPlanData).data;
  const active = useLoaded(['active diet plan'], nutritionApi.getActiveDietPlan);

  const [choices, setChoices] = useState<PlanChoices>(firstChoices);
  const [step, setStep] = useState(0);
  const [error, setError] = useState<string | null>(null);
  const [warning, setWarning] = useState<string | null>(null);
  /** None while the wizard is there. */
  const [shown, setShown] = useState<ShownPlan | null>(null);
  const [seen, setSeen] = useState({ probe, active: active.data });

  if (seen.probe !== probe || seen.active !== active.data) {
    setSeen({ probe, active: active.data });
    const plan = active.data?.plan;
    // What was active before a generation is no answer to it.
    if (seen.active !== active.data && plan && !generating.busy) setShown({ plan });
    const kilos = probe && kilosToTarget(probe);
    if (seen.probe !== probe && kilos && choices.kilosText === '') setChoices(withKilos(choices, String(kilos)));
  }

  const generate = async (): Promise<void> => {
    if (!token) return;
    setError(null);
    setWarning(null);
    await generating.run(
      async () => {
        const { dietTypes, intensity, weeks, kilosText, budget, cookingLevel } = choices;
        const answer = await nutritionApi.generateComprehensiveDietPlan(
          token,
          dietTypes,
          intensity,
          weeks,
          readKilos(kilosText) || undefined,
          budget,
          cookingLevel,
        );
        setWarning(answer.warning || null);
        const { plan, diet_plan: detail } = answer;
        if (plan) {
          active.change(() => ({ plan }));
          setShown({ plan });
        } else if (detail) {
          setShown({ detail });
        }
      },
      (failure) => setError(errorMessage(failure, 'Impossible de générer le plan. Réessayez.', 'belowLimit')),
    );
  };

  const startAnew = (): void => {
    setShown(null);
    setError(null);
    setStep(0);
  };

  return {
    probe,
    shown,
    warning,
    startAnew,
    wizard: {
      probe,
      choices,
      change: setChoices,
      step,
      goTo: (next: number): void => setStep(Math.min(Math.max(next, 0), LAST_STEP)),
      error,
      generate,
      isGenerating: generating.busy,
    },
  };
}

export type Wizard = ReturnType<typeof useDietPlan>['wizard'];
