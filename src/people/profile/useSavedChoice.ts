import { useState } from 'react';

/** A choice that the account keeps: shown as made while it is being saved, taken back when that fails. */
export function useSavedChoice(
  stored: string | null | undefined,
  save: (key: string) => Promise<void>,
  onFailure?: () => unknown,
) {
  const [pending, setPending] = useState<string | null>(null);

  async function store(key: string): Promise<void> {
    setPending(key);
    try {
      await save(key);
    } catch {
      onFailure?.();
    }
    setPending(null);
  }

  return {
    chosen: pending ?? stored,
    saving: pending !== null,
    choose: (key: string) => void (key !== stored && store(key)),
  };
}
