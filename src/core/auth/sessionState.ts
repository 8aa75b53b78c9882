import type { SavedAccount, StoredSession } from '@/core/api/records/account';

export interface SessionValues {
  /** The signed-in account: its token and its user change hands together. */
  active: StoredSession | null;
  /** The account that waits behind the device lock. */
  locked: StoredSession | null;
  isLoading: boolean;
  storageReadFailed: boolean;
  biometricSkipped: boolean;
  justCreatedAccount: boolean;
  banInfo: { reason: string | null } | null;
  savedAccounts: readonly SavedAccount[];
  businessUnlocked: boolean;
  businessSessionError: string | null;
}

export type SessionState = ReturnType<typeof createSessionState>;

export function createSessionState() {
  const listeners = new Set<() => void>();
  let values: SessionValues = {
    active: null,
    locked: null,
    isLoading: true,
    storageReadFailed: false,
    biometricSkipped: false,
    justCreatedAccount: false,
    banInfo: null,
    savedAccounts: [],
    businessUnlocked: false,
    businessSessionError: null,
  };

  function subscribe(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  return {
    get: () => values,
    set(changes: Partial<SessionValues>): void {
      const names = Object.keys(changes) as (keyof SessionValues)[];
      if (names.every((name) => Object.is(changes[name], values[name]))) return;
      values = { ...values, ...changes };
      for (const listener of listeners) listener();
    },
    subscribe,
    /** Calls back whenever one plain value drawn from the state differs from before. */
    watch<Value extends string | number | boolean | null | undefined>(
      read: (values: SessionValues) => Value,
      onChange: (value: Value) => void,
    ): void {
      let last = read(values);
      subscribe(() => {
        const value = read(values);
        if (value === last) return;
        last = value;
        onChange(value);
      });
    },
  };
}
