import { useRef } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { Supplement } from './records';
import { wasUnanswered } from '@/core/api/unanswered';
import { useAuth } from '@/core/auth/useAuth';
import { useToday } from '@/core/hooks/useClock';
import { renewWhatIsInView, useLoaded } from '@/core/hooks/useLoaded';

export type IntakeStep = 'increment' | 'decrement';

const counted = (key: string, count: (now: number) => number) => (supplements: Supplement[]) =>
  supplements.map((one) => (one.key === key ? { ...one, today_count: Math.max(0, count(one.today_count)) } : one));

export function useSupplements() {
  const { token } = useAuth();
  const loaded = useLoaded(
    ['supplements', useToday()],
    async (access) => (await nutritionApi.getSupplements(access)).supplements ?? [],
    { onFocus: false, afterBreaks: true },
  );
  /** By supplement: the presses on their way, and whether several were at once. */
  const running = useRef(new Map<string, { presses: number; overlapped: boolean }>());

  /** Each press is sent at once and shows at once; one that fails is taken back without a word. */
  const count = async (key: string, step: IntakeStep): Promise<void> => {
    if (!token) return;
    const own = running.current.get(key) ?? { presses: 0, overlapped: false };
    running.current.set(key, own);
    own.overlapped ||= own.presses > 0;
    own.presses += 1;
    try {
      const answer = await loaded.attempt(
        counted(key, (now) => now + (step === 'increment' ? 1 : -1)),
        () => nutritionApi.logSupplement(token, key, step),
      );
      if (!own.overlapped) loaded.change(counted(key, (now) => answer.today_count ?? now));
    } catch (failure) {
      // The count is back where it was, unless the service has counted all the same.
      if (wasUnanswered(failure)) renewWhatIsInView();
    }
    own.presses -= 1;
    if (own.presses > 0 || !own.overlapped) return;
    // Their answers may have come in any order: the service knows where they led.
    own.overlapped = false;
    await loaded.reload();
  };

  return { loaded, count };
}
