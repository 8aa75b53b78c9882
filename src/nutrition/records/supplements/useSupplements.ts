import { useRef } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { Supplement } from '@/core/api/records/health';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';

export type IntakeStep = 'increment' | 'decrement';

const counted = (key: string, count: (now: number) => number) => (supplements: Supplement[]) =>
  supplements.map((one) => (one.key === key ? { ...one, today_count: Math.max(0, count(one.today_count)) } : one));

export function useSupplements() {
  const { token } = useAuth();
  const loaded = useLoaded(
    ['supplements'],
    async (access) => (await nutritionApi.getSupplements(access)).supplements ?? [],
    { onFocus: false },
  );
  /** How many steps of each supplement have been sent and answered. */
  const steps = useRef(new Map<string, { sent: number; running: number }>());

  /** Each press is sent at once and shows at once; one that fails is taken back without a word. */
  const count = async (key: string, step: IntakeStep): Promise<void> => {
    if (!token) return;
    const own = steps.current.get(key) ?? { sent: 0, running: 0 };
    steps.current.set(key, own);
    const isAlone = own.running === 0;
    const number = ++own.sent;
    own.running += 1;
    try {
      const answer = await loaded.attempt(
        counted(key, (now) => now + (step === 'increment' ? 1 : -1)),
        () => nutritionApi.logSupplement(token, key, step),
      );
      // Of presses that overlap, the answers may arrive in any order.
      if (isAlone && own.sent === number) loaded.change(counted(key, () => answer.today_count));
    } catch {
      // The count is back where it was.
    }
    own.running -= 1;
  };

  return { loaded, count };
}
