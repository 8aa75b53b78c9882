import { ReadableError } from '@/core/api/ReadableError';
import type { AuthUser, SavedAccount, StoredSession } from '@/core/api/records/account';
import i18n from '@/i18n';
import { secureStorage } from '@/platform/secureStorage';
import type { SecureStorage } from '@/platform/secureStorage.types';
import { withAccount, withoutAccount } from './session/savedAccounts';

/** A copy of the token, for work in the background while the session can't be read. It ends with the session. */
export const BACKGROUND_TOKEN_KEY = 'step_counter_bg_token';

const keys = {
  session: 'orvane_session',
  /** The older form of the same session, in two keys. */
  token: 'orvane_token',
  user: 'orvane_user',
  savedAccounts: 'orvane_saved_accounts',
  biometricSkipped: 'orvane_biometric_skipped',
  unfinishedPro: 'orvane_unfinished_pro',
};

/** A device account that is about to become the pro account. */
export interface UnfinishedPro extends StoredSession {
  legalName: string;
}

export type SessionStore = ReturnType<typeof createSessionStore>;

function parse(text: string | null): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

/** The accounts on this device. Writes happen one after another, in the order in which they were asked for. */
export function createSessionStore(storage: SecureStorage) {
  let lastWrite: Promise<unknown> = Promise.resolve();

  function inTurn<Result>(write: () => Promise<Result>): Promise<Result> {
    const outcome = lastWrite.then(write);
    lastWrite = outcome.catch(() => {});
    return outcome;
  }

  /** Phones and browsers complain of a full store in words that are no use to the user. */
  async function write(key: string, text: string): Promise<void> {
    try {
      await storage.setItem(key, text);
    } catch (cause) {
      throw new ReadableError(i18n.t('auth.storageWriteError'), { cause });
    }
  }

  /** Asks at its turn what to write; null writes nothing and gives false. */
  function saveLatestSession(latest: () => StoredSession | null): Promise<boolean> {
    return inTurn(async () => {
      const session = latest();
      if (!session) return false;
      const { token, user } = session;
      await write(keys.session, JSON.stringify({ token, user }));
      try {
        await storage.setItem(keys.token, token);
        await storage.setItem(keys.user, JSON.stringify(user));
      } catch {
        // Half a pair would join one account's token to another one's name.
        await Promise.allSettled([storage.deleteItem(keys.token), storage.deleteItem(keys.user)]);
      }
      return true;
    });
  }

  async function loadSession(): Promise<StoredSession | null> {
    const failures: unknown[] = [];
    try {
      const session = parse(await storage.getItem(keys.session)) as Partial<StoredSession> | null;
      if (session?.token && session.user) return session as StoredSession;
    } catch (failure) {
      failures.push(failure);
    }
    try {
      const [token, userText] = await Promise.all([storage.getItem(keys.token), storage.getItem(keys.user)]);
      const user = parse(userText) as AuthUser | null;
      if (token && user) return { token, user };
    } catch (failure) {
      failures.push(failure);
    }
    if (failures.length > 0) throw failures[0];
    return null;
  }

  async function loadSavedAccounts(): Promise<SavedAccount[]> {
    const accounts = parse(await storage.getItem(keys.savedAccounts));
    return Array.isArray(accounts) ? accounts : [];
  }

  const updateSavedAccounts = (change: (accounts: SavedAccount[]) => SavedAccount[]): Promise<SavedAccount[]> =>
    inTurn(async () => {
      const accounts = change(await loadSavedAccounts());
      await write(keys.savedAccounts, JSON.stringify(accounts));
      return accounts;
    });

  return {
    saveLatestSession,
    saveSession: (token: string, user: AuthUser, guard?: () => boolean) =>
      saveLatestSession(() => (guard && !guard() ? null : { token, user })),
    loadSession,
    clearSession: () =>
      inTurn(async () => {
        const all = [keys.session, keys.token, keys.user, BACKGROUND_TOKEN_KEY];
        await Promise.allSettled(all.map((key) => storage.deleteItem(key)));
      }),

    loadSavedAccounts,
    updateSavedAccounts,
    upsertSavedAccount: (account: SavedAccount) => updateSavedAccounts((accounts) => withAccount(accounts, account)),
    removeSavedAccount: (id: number) => updateSavedAccounts((accounts) => withoutAccount(accounts, id)),

    loadBiometricSkipped: async () => (await storage.getItem(keys.biometricSkipped)) === 'true',
    saveBiometricSkipped: (skipped: boolean) =>
      skipped ? write(keys.biometricSkipped, 'true') : storage.deleteItem(keys.biometricSkipped),

    /** Called when another tab has changed the accounts. */
    onOtherTab: (listener: () => void) =>
      storage.onOtherTab((key) => {
        if (key === keys.session || key === keys.savedAccounts) listener();
      }),

    loadUnfinishedPro: async () => parse(await storage.getItem(keys.unfinishedPro)) as UnfinishedPro | null,
    saveUnfinishedPro: (account: UnfinishedPro | null) =>
      inTurn(() =>
        account ? write(keys.unfinishedPro, JSON.stringify(account)) : storage.deleteItem(keys.unfinishedPro),
      ),
  };
}

export const sessionStore = createSessionStore(secureStorage);
export const { loadSession, upsertSavedAccount } = sessionStore;
