import { ApiError } from '@/core/api/ApiError';
import { errorMessage } from '@/core/api/errorTexts';
import type { SavedAccount } from '@/core/api/records/account';
import i18n from '@/i18n';
import type { ActiveSession } from './activeSession';
import { isPro, savedAccountOf, withAccount } from './savedAccounts';
import type { SessionServices } from './sessionServices';
import type { SessionState, SessionValues } from './sessionState';
import { jwtExpiryMs } from '../tokenExpiry';

const RENEWAL_LEAD_MS = 300_000;
const SHORT_RETRY_MS = 60_000;
const MOST_SHORT_RETRIES = 5;
const NEARLY_OVER_MS = 600_000;

function adminTokenOf({ active, savedAccounts }: SessionValues): string | null {
  if (!isPro(active?.user)) return null;
  return savedAccounts.find((account) => account.id === active?.user.id)?.adminToken ?? null;
}

function isOver(token: string, now: number): boolean {
  const expiry = jwtExpiryMs(token);
  return expiry !== null && expiry < now;
}

/** The admin token while it can still be used. */
export function validAdminToken(values: SessionValues, now: number): string | null {
  const token = adminTokenOf(values);
  return token !== null && token !== values.adminTokenBeyondClock && isOver(token, now) ? null : token;
}

function openingError(failure: unknown): string {
  if (failure instanceof ApiError && failure.status === 0) return i18n.t('business.sessionErrorOffline');
  return errorMessage(failure, i18n.t('business.sessionErrorGeneric'));
}

/** Keeps a valid admin token for the pro account while that account is active. */
export function followProSession(state: SessionState, session: ActiveSession, { store, auth, clock }: SessionServices) {
  let lastRun = 0;
  let isOpening = false;
  let opening = Promise.resolve();
  let shortRetries = 0;
  let cancelRenewal = () => {};

  async function open(): Promise<void> {
    const run = ++lastRun;
    const { active } = state.get();
    isOpening = active !== null && isPro(active.user);
    if (!active || !isOpening) {
      state.set({ businessSessionError: null });
      return;
    }
    // Asked again right before each write: an account forgotten meanwhile must not come back.
    const isCurrent = () => run === lastRun && session.holdsToken(active.token);
    try {
      const { token: adminToken, admin } = await auth.proSession(active.token);
      if (!isCurrent()) return;
      const withToken = (accounts: readonly SavedAccount[]) => {
        const held = state.get().active;
        if (!held || !isCurrent()) return [...accounts];
        return withAccount(accounts, { ...savedAccountOf(held), accountKind: 'pro', adminToken, admin });
      };
      // On a full phone the company's session lasts as long as the app runs.
      const savedAccounts = await store.updateSavedAccounts(withToken).catch(() => withToken(state.get().savedAccounts));
      if (!isCurrent()) return;
      const isBeyondClock = (jwtExpiryMs(adminToken) ?? 0) > 0 && isOver(adminToken, clock.now());
      state.set({
        savedAccounts,
        adminTokenBeyondClock: isBeyondClock ? adminToken : null,
        businessSessionError: null,
      });
    } catch (failure) {
      if (isCurrent()) state.set({ businessSessionError: openingError(failure) });
    } finally {
      if (run === lastRun) isOpening = false;
    }
  }

  const refresh = () => void (opening = open());

  /** The token that takes the place of one that is missing or no longer accepted; null when none comes. */
  async function replaceToken(userId: number, refused: string | null): Promise<string | null> {
    const held = () => (session.isActive(userId) ? validAdminToken(state.get(), clock.now()) : null);
    const isWanting = () => held() === null || held() === refused;
    if (session.isActive(userId) && isWanting() && !isOpening) refresh();
    while (isOpening && isWanting() && session.isActive(userId)) await opening;
    return isWanting() ? null : held();
  }

  function planRenewal(adminToken: string | null): void {
    cancelRenewal();
    const expiry = adminToken === null ? null : jwtExpiryMs(adminToken);
    // Against a wrong clock nothing can be planned; the service refuses a token that has ended.
    if (expiry === null || adminToken === state.get().adminTokenBeyondClock) return;
    const delay = expiry - clock.now() - RENEWAL_LEAD_MS;
    if (delay > SHORT_RETRY_MS) {
      shortRetries = 0;
      cancelRenewal = clock.after(delay, refresh);
    } else if (shortRetries < MOST_SHORT_RETRIES) {
      shortRetries += 1;
      cancelRenewal = clock.after(SHORT_RETRY_MS, refresh);
    }
  }

  state.watch(({ active }) => active && `${active.user.id} ${isPro(active.user)} ${active.token}`, refresh);
  state.watch(adminTokenOf, planRenewal);

  function renewIfNeeded(): void {
    if (!isPro(state.get().active?.user)) return;
    const token = adminTokenOf(state.get());
    const expiry = token === null ? 0 : jwtExpiryMs(token);
    if (expiry !== null && expiry - clock.now() < NEARLY_OVER_MS) refresh();
  }

  return {
    refresh,
    replaceToken,
    /** Several requests can find out at once that a token is no longer accepted. */
    onRejected(token: string): void {
      if (token === adminTokenOf(state.get()) && !isOpening) refresh();
    },
    onForeground: renewIfNeeded,
    /** What was asked before the line came back may still fail. */
    onConnect: () => void opening.then(() => !isOpening && renewIfNeeded()),
  };
}
