import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { DietPlan, DietRotationPlan } from './records';
import type { DietPlanDetail } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { kilosToTarget, probeDietPlanData } from './planSources';
import { firstChoices, readKilos, withKilos, type PlanChoices } from './wizardRules';

const LAST_STEP = 3;

/** A plan of weeks, or one of the forms without dates. */
interface ShownPlan {
  plan?: DietPlan;
  detail?: DietPlanDetail | DietRotationPlan;
}

/** The active diet plan, or the choices that lead to the next one. */
export function useDietPlan() {
  const { busy, error, setError, send } = useSend(
    (failure) => errorMessage(failure, 'Impossible de générer le plan. Réessayez.', 'belowLimit'),
    { inPage: true },
  );
  const probe = useLoaded(['diet plan sources'], probeDietPlanData).data;
  const active = useLoaded(['active diet plan'], nutritionApi.getActiveDietPlan);

  const [choices, setChoices] = useState<PlanChoices>(firstChoices);
  const [step, setStep] = useState(0);
  const [warning, setWarning] = useState<string | null>(null);
  /** None while the wizard is there. */
  const [shown, setShown] = useState<ShownPlan | null>(null);
  const [seen, setSeen] = useState({ probe, active: active.data });

  if (seen.probe !== probe || seen.active !== active.data) {
    setSeen({ probe, active: active.data });
    const plan = active.data?.plan;
    // What was active before a generation is no answer to it; what turns up meanwhile is.
    if (seen.active !== active.data && plan && (!busy || seen.active)) setShown({ plan });
    const kilos = probe && kilosToTarget(probe);
    if (seen.probe !== probe && kilos && choices.kilosText === '') setChoices(withKilos(choices, String(kilos)));
  }

  const generate = (): void => {
    setWarning(null);
    const { dietTypes, intensity, weeks, kilosText, budget, cookingLevel } = choices;
    const kilos = readKilos(kilosText) || undefined;
    send(
      (token) =>
        nutritionApi.generateComprehensiveDietPlan(token, dietTypes, intensity, weeks, kilos, budget, cookingLevel),
      ({ warning: said, plan, diet_plan: detail }) => {
        setWarning(said || null);
        if (plan) {
          active.change(() => ({ plan }));
          setShown({ plan });
        } else if (detail) {
          setShown({ detail });
        }
      },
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
      isGenerating: busy,
    },
  };
}

export type Wizard = ReturnType<typeof useDietPlan>['wizard'];
