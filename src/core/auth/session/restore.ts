import type { StoredSession } from '@/core/api/records/account';
import { pause } from '@/platform/clock';
import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

const PAUSES_BETWEEN_READS_MS = [400, 800];
const LANGUAGE_WAIT_MS = 1000;

interface RestoreNeeds {
  needsDeviceLock: (skipped: boolean) => Promise<boolean>;
  storeSuccessor: () => Promise<{ account: StoredSession } | null>;
  showLanguage: (language: string | undefined) => Promise<void>;
}

/** Brings back the stored account. Nothing here waits for the service, and the app is drawn once, at the end. */
export function createRestore(
  state: SessionState,
  session: ActiveSession,
  { store, clock }: SessionServices,
  { needsDeviceLock, storeSuccessor, showLanguage }: RestoreNeeds,
) {
  async function readSession(): Promise<StoredSession | null> {
    for (const milliseconds of PAUSES_BETWEEN_READS_MS) {
      try {
        return await store.loadSession();
      } catch {
        await pause(clock, milliseconds);
      }
    }
    return store.loadSession();
  }

  return async function restore(): Promise<void> {
    let stored: StoredSession | null;
    try {
      stored = await readSession();
    } catch {
      state.set({ isLoading: false, storageReadFailed: true });
      return;
    }
    const readingChoice = store.loadBiometricSkipped().catch(() => false);
    const checkingLock = readingChoice.then(needsDeviceLock);
    // The app may have ended between one account going and the next one coming.
    stored ??= await storeSuccessor()
      .then((next) => next?.account ?? null)
      .catch(() => null);
    const [biometricSkipped, isLocked, savedAccounts] = await Promise.all([
      readingChoice,
      checkingLock,
      store.loadSavedAccounts().catch(() => []),
    ]);
    const found = { isLoading: false, storageReadFailed: false, biometricSkipped, savedAccounts };
    if (!stored || isLocked) {
      state.set({ ...found, locked: stored });
      return;
    }
    // The texts come from the device, so that the first screen is drawn in one language only.
    await Promise.race([showLanguage(stored.user.preferred_language), pause(clock, LANGUAGE_WAIT_MS)]);
    session.publish(stored, found);
    void session.refreshProfile();
  };
}
