import type { AuthUser, AuthUserCopy, StoredSession } from '@/core/api/records/account';
import { isEqual } from '@/core/hooks/keepEqual';
import type { SessionServices } from './sessionServices';
import type { SessionState, SessionValues } from './sessionState';

export type ActiveSession = ReturnType<typeof createActiveSession>;

/** The held user itself when the newer copy says nothing new, or nothing about this user. */
function mergedUser(held: AuthUser, newer: AuthUserCopy | undefined): AuthUser {
  if (newer?.id !== held.id) return held;
  const names = Object.keys(newer) as (keyof AuthUser)[];
  return names.every((name) => isEqual(held[name], newer[name])) ? held : { ...held, ...newer };
}

/** Which account is signed in, how another one takes its place, and which late answers still concern it. */
export function createActiveSession(state: SessionState, services: SessionServices) {
  const { store, auth } = services;
  let lastChange: Promise<unknown> | null = null;
  /** Another account is being stored: nothing that arrives now may be kept. */
  let changingHands = false;
  let profileChanges = 0;

  const isActive = (userId: number) => !changingHands && state.get().active?.user.id === userId;
  const holdsToken = (token: string) => !changingHands && state.get().active?.token === token;

  /** Changes of account happen one after another; without another one under way, this one starts at once. */
  function inTurn<Result>(change: () => Promise<Result>): Promise<Result> {
    const outcome = lastChange ? lastChange.then(change) : change();
    const end = outcome
      .catch(() => {})
      .then(() => {
        if (lastChange === end) lastChange = null;
      });
    lastChange = end;
    return outcome;
  }

  function publish({ token, user }: StoredSession, more: Partial<SessionValues> = {}): void {
    state.set({ active: { token, user }, locked: null, banInfo: null, ...more });
  }

  /** Stores the new account first and shows it after that; a failure leaves everything as it was. */
  async function takeOver(session: StoredSession, write: () => Promise<Partial<SessionValues> | void>): Promise<void> {
    let more: Partial<SessionValues> | void;
    changingHands = true;
    try {
      more = await write();
    } finally {
      changingHands = false;
    }
    publish(session, more ?? {});
  }

  function signOut(more: Partial<SessionValues> = {}): void {
    state.set({ active: null, locked: null, businessSessionError: null, businessUnlocked: false, ...more });
  }

  /** The stored copy follows the held one; the service has the original, so a failed write loses nothing. */
  async function saveProfile(userId: number): Promise<void> {
    await store.saveLatestSession(() => (isActive(userId) ? state.get().active : null)).catch(() => {});
  }

  /** Takes over what the service says about a user, unless that user has left meanwhile. */
  async function mergeUser(userId: number, newer: AuthUserCopy | undefined): Promise<void> {
    const { active } = state.get();
    if (!active || !isActive(userId)) return;
    profileChanges += 1;
    state.set({ active: { ...active, user: mergedUser(active.user, newer) } });
    await saveProfile(userId);
  }

  async function adoptToken(userId: number, token: string): Promise<void> {
    services.socket.updateSocketToken(token);
    const savedAccounts = await store.updateSavedAccounts((accounts) =>
      accounts.map((account) =>
        account.id === userId && isActive(userId) ? { ...account, ...state.get().active } : account,
      ),
    );
    state.set({ savedAccounts });
  }

  /** Asks for the profile and, now and then, receives a new token with it. Never fails. */
  async function refreshProfile(): Promise<void> {
    const asking = state.get().active;
    if (!asking) return;
    const changesBefore = profileChanges;
    try {
      const answer = await auth.getMe(asking.token);
      const { active } = state.get();
      if (!active || !holdsToken(asking.token)) return;
      // An answer older than the user's own change would take that change back.
      const user = profileChanges === changesBefore ? mergedUser(active.user, answer.user) : active.user;
      const token = answer.refreshedToken || active.token;
      if (user === active.user && token === active.token) return;
      state.set({ active: { token, user } });
      await saveProfile(user.id);
      if (token !== active.token) await adoptToken(user.id, token);
    } catch {
      // The held profile goes on until the next time.
    }
  }

  return { isActive, holdsToken, inTurn, publish, takeOver, signOut, mergeUser, saveProfile, refreshProfile };
}
