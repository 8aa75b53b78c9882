import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { CoachRecruitCheckResult } from '../../coaching/records';
import { useAuth } from '@/core/auth/useAuth';

const COACH_RECRUIT_CACHE_MS = 3_600_000;

/** When the service last answered for a trigger, whatever the answer was and whichever screen asked. */
const lastChecks = new Map<string, number>();

const isCacheValid = (trigger: string) => Date.now() - (lastChecks.get(trigger) ?? -Infinity) < COACH_RECRUIT_CACHE_MS;

/** The invitation to become a coach, which the service sends when it sees fit. */
export function useCoachRecruitment() {
  const { token } = useAuth();
  const [visible, setVisible] = useState(false);
  const [message, setMessage] = useState<CoachRecruitCheckResult['message']>(null);
  const [shownFor, setShownFor] = useState<string | null>(null);

  return {
    visible,
    message,
    checkAndShow: async (trigger: string): Promise<void> => {
      if (!token || isCacheValid(trigger)) return;
      try {
        const answer = await nutritionApi.checkCoachRecruit(token, trigger);
        lastChecks.set(trigger, Date.now());
        if (!answer.shouldShow) return;
        setMessage(answer.message ?? null);
        setShownFor(trigger);
        setVisible(true);
      } catch {
        // The next opening asks again.
      }
    },
    dismiss: (): void => {
      setVisible(false);
      if (token && shownFor) nutritionApi.dismissCoachRecruit(token, shownFor).catch(() => {});
    },
  };
}
