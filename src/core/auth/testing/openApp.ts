import { authApi } from '@/core/api/authApi';
import { checkPassengerSession } from '@/core/api/checkPassengerSession';
import { setOnBanned, setOnUnauthorized } from '@/core/api/request';
import type { SavedAccount, StoredSession } from '@/core/api/records/account';
import { connectSocket, disconnectSocket, updateSocketToken } from '@/core/realtime/socket';
import { appForeground } from '@/platform/testing/appState';
import { handClock } from '@/platform/testing/handClock';
import { memoryStorage } from '@/platform/testing/memory';
import { createSessionEngine } from '../session/sessionEngine';
import type { SessionServices } from '../session/sessionServices';
import { createSessionStore } from '../sessionStore';

interface Options extends Partial<Omit<SessionServices, 'auth' | 'clock'>> {
  storage?: ReturnType<typeof memoryStorage>;
  clock?: ReturnType<typeof handClock>;
  lock?: 'none' | 'accept' | 'refuse';
  auth?: Partial<typeof authApi>;
}

export type OpenApp = ReturnType<typeof openApp>;

/** The account session as the app runs it, on storage in memory and against the service that the test has started. */
export function openApp({ storage = memoryStorage(), clock = handClock(), lock = 'none', auth, ...more }: Options = {}) {
  const seen = {
    dialogs: [] as string[],
    endedDialogs: 0,
    prompts: 0,
    badge: 0,
    pruned: [] as number[],
    traces: [] as number[],
    languages: [] as string[],
    redraws: 0,
    handOffs: 0,
    /** Whether the system might ask the user, for each time that the phone's address was sent. */
    addresses: [] as boolean[],
  };
  const store = createSessionStore(storage);
  const engine = createSessionEngine({
    clock,
    store,
    deviceLock: {
      isBiometricAvailable: async () => lock !== 'none',
      promptBiometric: async () => {
        seen.prompts += 1;
        return lock === 'accept';
      },
    },
    auth: { ...authApi, ...auth },
    createBusinessRoom: () => Promise.reject(new Error('not here')),
    checkSession: checkPassengerSession,
    reports: { setOnBanned, setOnUnauthorized },
    socket: { connectSocket, disconnectSocket, updateSocketToken },
    notifications: {
      registerPushToken: (_token, _userId, mayAsk = true) => void seen.addresses.push(mayAsk),
      unregisterPushToken: async () => {},
      configureNotificationRouting: () => {},
      flushPendingNotification: () => void (seen.handOffs += 1),
      consumePendingIncomingCall: async () => {},
      receiveCallInvite: () => {},
      receiveCallEnd: () => {},
      leaveCall: () => {},
    },
    setAppBadgeCount: (count) => void (seen.badge = count),
    foreground: appForeground,
    onReturn: () => () => {},
    language: { device: () => 'fr', show: async (language) => void seen.languages.push(language) },
    navigation: { pruneAfterAccountChange: (id) => void seen.pruned.push(id) },
    clearSecureCache: () => {},
    clearAccountTraces: async (id) => void seen.traces.push(id),
    showDialog: async ({ message }) => {
      seen.dialogs.push(message ?? '');
      return 0;
    },
    endDialogs: () => void (seen.endedDialogs += 1),
    ...more,
  });
  engine.subscribe(() => void (seen.redraws += 1));
  const stop = engine.start();
  return {
    storage,
    clock,
    store,
    seen,
    get view() {
      return engine.getSnapshot();
    },
    close(): void {
      stop();
      disconnectSocket();
    },
  };
}

/** Waits in real time for what needs a real exchange. */
export async function until(condition: () => unknown): Promise<void> {
  for (let tries = 0; tries < 400; tries += 1) {
    if (condition()) return;
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  throw new Error(`never came true: ${condition.toString()}`);
}

export function storageWith(session: StoredSession | null, accounts: SavedAccount[] = []) {
  const storage = memoryStorage();
  if (session) storage.values.set('orvane_session', JSON.stringify(session));
  storage.values.set('orvane_saved_accounts', JSON.stringify(accounts));
  return storage;
}

/** Every account that the next start can still reach. */
export function accountsIn(storage: ReturnType<typeof memoryStorage>): number[] {
  const session = JSON.parse(storage.values.get('orvane_session') ?? 'null') as StoredSession | null;
  const accounts = JSON.parse(storage.values.get('orvane_saved_accounts') ?? '[]') as SavedAccount[];
  const ids = new Set([...accounts.map(({ id }) => id), ...(session ? [session.user.id] : [])]);
  return [...ids].sort((one, other) => one - other);
}
