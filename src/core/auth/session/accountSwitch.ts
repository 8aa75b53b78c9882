import { ReadableError } from '@/core/api/ReadableError';
import type { SavedAccount, StoredSession } from '@/core/api/records/account';
import i18n from '@/i18n';
import { pause } from '@/platform/clock';
import type { ActiveSession } from './activeSession';
import { savedAccountOf, successorIn, withAccount } from './savedAccounts';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';
import type { SessionStore } from '../sessionStore';

const PUSH_END_MS = 4000;

/** At every moment of this, both accounts are in the list or in the stored session. */
async function storeSwitch(store: SessionStore, previous: StoredSession | null, target: SavedAccount) {
  const undo: (() => Promise<unknown>)[] = [];
  try {
    let accounts: SavedAccount[] | null = null;
    if (previous) {
      const { id } = previous.user;
      let former: SavedAccount | undefined;
      accounts = await store.updateSavedAccounts((list) => {
        former = list.find((account) => account.id === id);
        return withAccount(list, savedAccountOf(previous, former));
      });
      if (!former) undo.unshift(() => store.removeSavedAccount(id));
      undo.unshift(() => store.saveSession(previous.token, previous.user));
    }
    await store.saveSession(target.token, target.user);
    if (target.accountKind === 'personal') accounts = await store.removeSavedAccount(target.id);
    return accounts ?? (await store.loadSavedAccounts());
  } catch (failure) {
    try {
      for (const step of undo) await step();
    } catch {
      // What could not be taken back leaves an account stored twice, never lost.
    }
    throw failure;
  }
}

/** Changing between the accounts of this device, and taking one off it. */
export function createAccountSwitch(state: SessionState, session: ActiveSession, services: SessionServices) {
  const { store, auth, notifications, navigation } = services;
  let switching = false;

  async function makeActive(id: number): Promise<void> {
    if (session.isActive(id)) return;
    const target = (await store.loadSavedAccounts()).find((account) => account.id === id);
    if (!target) throw new ReadableError(i18n.t('business.errorAccountNotFound'));
    const previous = state.get().active ?? state.get().locked;
    await session.takeOver(target, async () => ({
      savedAccounts: await storeSwitch(store, previous, target),
      businessSessionError: null,
      ...(target.accountKind === 'personal' && { businessUnlocked: false }),
    }));
    navigation.pruneAfterAccountChange(id);
    void session.refreshProfile();
  }

  async function switchAccount(id: number): Promise<void> {
    if (switching || session.isActive(id)) return;
    switching = true;
    try {
      await session.inTurn(() => makeActive(id));
    } finally {
      switching = false;
    }
  }

  /** Stores the account that comes next as the session, and only then takes it off the list. */
  async function storeSuccessor(leftOut?: number) {
    const accounts = await store.loadSavedAccounts();
    const account = successorIn(accounts, leftOut);
    if (!account) return null;
    await store.saveSession(account.token, account.user);
    if (account.accountKind === 'pro') return { account, accounts };
    // Listed twice does no harm, so a failure here keeps nobody out.
    return { account, accounts: await store.removeSavedAccount(account.id).catch(() => accounts) };
  }

  /** Only within a turn. False when no account is left, or none could be stored. */
  async function activateFallback(leftOut?: number): Promise<boolean> {
    const next = await storeSuccessor(leftOut).catch(() => null);
    if (!next) return false;
    session.publish(next.account, { savedAccounts: next.accounts, businessUnlocked: false });
    navigation.pruneAfterAccountChange(next.account.id);
    return true;
  }

  async function dropFromList(id: number): Promise<void> {
    const savedAccounts = await store.removeSavedAccount(id).catch(() => null);
    if (savedAccounts) state.set({ savedAccounts });
  }

  /** With all that it has left here. */
  async function dropWithTraces(id: number): Promise<void> {
    await dropFromList(id);
    await services.clearAccountTraces(id).catch(() => {});
  }

  /** The user may have gone on to another account meanwhile, which then stays as it is. */
  async function takeOffDevice(id: number): Promise<void> {
    const { active, locked } = state.get();
    const isHeld = (active ?? locked)?.user.id === id;
    if (isHeld) {
      session.signOut();
      await store.clearSession();
    }
    await dropWithTraces(id);
    if (isHeld) await activateFallback(id);
  }

  async function forgetAccount(): Promise<void> {
    const { active } = state.get();
    if (!active) return;
    await Promise.race([notifications.unregisterPushToken(active.token), pause(services.clock, PUSH_END_MS)]);
    await session.inTurn(() => takeOffDevice(active.user.id));
  }

  async function deleteAccount(): Promise<void> {
    const { active } = state.get();
    if (!active) throw new ReadableError(i18n.t('auth.errorNotConnected'));
    await auth.deleteMe(active.token);
    await session.inTurn(() => takeOffDevice(active.user.id));
  }

  return { switchAccount, storeSuccessor, activateFallback, dropFromList, dropWithTraces, forgetAccount, deleteAccount };
}
