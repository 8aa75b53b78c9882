import { useEffect, useState } from 'react';
import { onReturn } from '@/core/realtime/returns';

/** The live line takes most of a minute to notice that it is broken; from then on its return is told. */
const PAUSES_MS = [3000, 10_000, 30_000];

/** Calls back once, when what has failed after so many tries is to be asked for again; returns what calls it off. */
export function tryLater(tries: number, tryAgain: () => void): () => void {
  const timer = tries < PAUSES_MS.length ? setTimeout(begin, PAUSES_MS[tries]) : undefined;
  const leave = onReturn(begin);
  function callOff(): void {
    clearTimeout(timer);
    leave();
  }
  function begin(): void {
    callOff();
    tryAgain();
  }
  return callOff;
}

/**
 * For what is loaded once and stays in view: after `fail` the number of tries grows when it is time to ask again.
 * Otherwise a tunnel would leave it missing until the screen is left.
 */
export function useTries(hasFailed = false): { tries: number; fail: () => void } {
  const [{ tries, isMissing }, set] = useState({ tries: 0, isMissing: hasFailed });
  useEffect(
    () => (isMissing ? tryLater(tries, () => set({ tries: tries + 1, isMissing: false })) : undefined),
    [tries, isMissing],
  );
  return { tries, fail: () => set((now) => ({ ...now, isMissing: true })) };
}
