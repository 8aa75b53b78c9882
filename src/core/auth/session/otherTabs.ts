import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

/** One change of account writes several values. */
const SETTLED_MS = 100;

/**
 * The tabs of a browser share the stored accounts. What changes in one of them counts in all: otherwise a tab would
 * store an account again that has left, or write its own over one that has come.
 */
export function followOtherTabs(
  state: SessionState,
  session: ActiveSession,
  { clock, store, socket, navigation }: SessionServices,
): () => void {
  let cancel = () => {};

  async function follow(): Promise<void> {
    const { active, locked, isLoading } = state.get();
    if (isLoading) return;
    const [stored, savedAccounts] = await Promise.all([store.loadSession(), store.loadSavedAccounts()]);
    if (!stored) {
      if (active ?? locked) session.signOut({ savedAccounts });
    } else if (locked) {
      state.set({ locked: stored, savedAccounts });
    } else if (active?.user.id === stored.user.id) {
      socket.updateSocketToken(stored.token);
      state.set({ active: stored, savedAccounts });
    } else {
      session.publish(stored, { savedAccounts, businessUnlocked: false });
      navigation.pruneAfterAccountChange(stored.user.id);
    }
  }

  const leave = store.onOtherTab(() => {
    cancel();
    cancel = clock.after(SETTLED_MS, () => void session.inTurn(follow).catch(() => {}));
  });
  return () => {
    leave();
    cancel();
  };
}
