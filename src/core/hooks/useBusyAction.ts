import { useRef, useState } from 'react';

/** One action at a time: a second press meanwhile does nothing. The screen has words for its failure, or none. */
export function useBusyAction() {
  const [busy, setBusy] = useState(false);
  const running = useRef(false);

  async function run(action: () => Promise<void>, onFailure?: (failure: unknown) => void): Promise<void> {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await action();
    } catch (failure) {
      onFailure?.(failure);
    }
    running.current = false;
    setBusy(false);
  }

  return { busy, run };
}
