import { nutritionApi } from '../../shared/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';

type NutritionGateStep = 'tos' | 'onboarding' | null;

/** What stands before the nutrition section: its terms, then its introduction. A failed question opens the way. */
export function useNutritionGate() {
  const isSignedIn = Boolean(useAuth().token);
  const { data, failure, reload, change } = useLoaded(['nutrition gate'], nutritionApi.getTosStatus, { onFocus: false });

  let step: NutritionGateStep = null;
  if (data && !failure) step = data.needs_acceptance ? 'tos' : data.onboarding_dismissed ? null : 'onboarding';

  return {
    step,
    loading: isSignedIn && !data && !failure,
    onTosAccepted: async (): Promise<void> => {
      await reload();
      change((status) => ({ ...status, needs_acceptance: false }));
    },
    onOnboardingDone: () => change((status) => ({ ...status, onboarding_dismissed: true })),
  };
}
