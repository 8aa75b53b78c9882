import type { createAccountSwitch } from './accountSwitch';
import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

export function createBans(
  state: SessionState,
  session: ActiveSession,
  accounts: ReturnType<typeof createAccountSwitch>,
  { store }: SessionServices,
) {
  async function apply(reason: string | null, token: string | null): Promise<void> {
    const { active, locked, savedAccounts } = state.get();
    const held = active ?? locked;
    // A refused sign-in to some other account says nothing about this one.
    if (held && !token) return;
    if (held && held.token !== token) {
      const banned = savedAccounts.find((account) => account.token === token);
      if (banned) await accounts.dropWithTraces(banned.id);
      return;
    }
    session.signOut({ banInfo: { reason } });
    await store.clearSession();
    if (held?.token === token) await accounts.dropWithTraces(held.user.id);
  }

  return {
    /** The account of that token is banned; only the active one's ban is shown. */
    handleBan: (reason: string | null, token: string | null): void => void session.inTurn(() => apply(reason, token)),

    dismissBan: (): void =>
      void session.inTurn(async () => {
        if (!state.get().active) await accounts.activateFallback();
        state.set({ banInfo: null });
      }),
  };
}
