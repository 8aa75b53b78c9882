import type { SavedAccount, StoredSession } from '@/core/api/records/account';
import { createStore } from '@/core/store';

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
  /** An admin token that came after its own end, by the clock of this phone: the clock is wrong, and the token serves. */
  adminTokenBeyondClock: string | null;
  businessUnlocked: boolean;
  businessSessionError: string | null;
}

export type SessionState = ReturnType<typeof createSessionState>;

export function createSessionState() {
  const store = createStore<SessionValues>({
    active: null,
    locked: null,
    isLoading: true,
    storageReadFailed: false,
    biometricSkipped: false,
    justCreatedAccount: false,
    banInfo: null,
    savedAccounts: [],
    adminTokenBeyondClock: null,
    businessUnlocked: false,
    businessSessionError: null,
  });

  return {
    ...store,
    /** Calls back whenever one plain value drawn from the state differs from before. */
    watch<Value extends string | number | boolean | null | undefined>(
      read: (values: SessionValues) => Value,
      onChange: (value: Value) => void,
    ): void {
      let last = read(store.get());
      store.subscribe(() => {
        const value = read(store.get());
        if (value === last) return;
        last = value;
        onChange(value);
      });
    },
  };
}
