import { useState } from 'react';

/** One action at a time, whose failure its screen has words for, or none. */
export function useBusyAction() {
  const [busy, setBusy] = useState(false);

  async function run(action: () => Promise<void>, onFailure?: (failure: unknown) => void): Promise<void> {
    setBusy(true);
    try {
      await action();
    } catch (failure) {
      onFailure?.(failure);
    }
    setBusy(false);
  }

  return { busy, run };
}
