import { ReadableError } from '@/core/api/ReadableError';
import i18n from '@/i18n';
import { createAccountSwitch } from './accountSwitch';
import { createActiveSession } from './activeSession';
import { createBadge } from './badge';
import { createBans } from './bans';
import { wireActiveAccount } from './liveWiring';
import { followOtherTabs } from './otherTabs';
import { createProAccounts } from './proAccount';
import { followProSession, validAdminToken } from './proSession';
import { createProfile } from './profile';
import { createRestore } from './restore';
import { accountsToShow, isPro } from './savedAccounts';
import { createSessionCheck } from './sessionCheck';
import type { SessionServices } from './sessionServices';
import { createSessionState, type SessionValues } from './sessionState';
import { createSignIn } from './signIn';
import type { AuthContextValue } from '../useAuth';
import { withWholeAnswers } from './wholeAnswers';

/** The accounts of this device and the one that is signed in, for the whole run of the app. */
export function createSessionEngine(given: SessionServices) {
  const services = { ...given, auth: withWholeAnswers(given.auth) };
  const { clock, notifications, reports, foreground, onReturn, language } = services;
  const state = createSessionState();
  const session = createActiveSession(state, services);
  const accounts = createAccountSwitch(state, session, services);
  const signIn = createSignIn(state, session, services);
  const bans = createBans(state, session, accounts, services);
  const badge = createBadge(state, session, services);
  wireActiveAccount(state, session, bans, badge, services, () => proSession.onConnect());
  const proSession = followProSession(state, session, services);
  const proAccounts = createProAccounts(state, session, services, signIn.confirmNewAccount);
  const verifySession = createSessionCheck(state, session, accounts, services);

  let shownLanguage = '';
  let languageReady = Promise.resolve();
  function showLanguage(wanted: string | undefined): Promise<void> {
    const code = wanted || language.device();
    if (code !== shownLanguage) {
      shownLanguage = code;
      languageReady = language.show(code);
    }
    return languageReady;
  }
  state.watch(({ active }) => active?.user.preferred_language, (wanted) => void showLanguage(wanted));

  const restore = createRestore(state, session, services, {
    needsDeviceLock: signIn.needsDeviceLock,
    storeSuccessor: accounts.storeSuccessor,
    showLanguage,
  });

  const isBusinessLocked = () => isPro(state.get().active?.user) && !state.get().businessUnlocked;

  const operations = {
    retryStorageRead(): void {
      if (state.get().isLoading) return;
      state.set({ isLoading: true });
      void restore();
    },
    createAccount: signIn.createAccount,
    loginOtherDevice: signIn.loginOtherDevice,
    unlock: signIn.unlock,
    skipBiometric: signIn.skipBiometric,
    enableBiometric: signIn.enableBiometric,
    ...createProfile(state, session, services),
    refreshProfile: session.refreshProfile,

    logout: (): void =>
      void session.inTurn(async () => {
        const { active } = state.get();
        if (!active) return;
        void notifications.unregisterPushToken(active.token);
        session.signOut({ locked: active });
      }),
    clearJustCreatedAccount: () => state.set({ justCreatedAccount: false }),

    switchAccount: accounts.switchAccount,
    forgetAccount: accounts.forgetAccount,
    deleteAccount: accounts.deleteAccount,
    dismissBan: bans.dismissBan,

    createProAccount: proAccounts.createProAccount,
    refreshBusinessSession: proSession.refresh,
    replaceBusinessToken: proSession.replaceToken,
    unlockBusiness: () => state.set({ businessUnlocked: true }),
    lockBusiness: () => state.set({ businessUnlocked: false }),
    async createBusinessRoom() {
      const { active } = state.get();
      if (!active) throw new ReadableError(i18n.t('auth.errorNotConnected'));
      return services.createBusinessRoom(active.token);
    },
  };

  function view(values: SessionValues): AuthContextValue {
    const { active, locked, savedAccounts, adminTokenBeyondClock: _, ...shown } = values;
    return {
      ...operations,
      ...shown,
      user: active?.user ?? null,
      token: active?.token ?? null,
      isLocked: locked !== null,
      pendingDisplayName: locked?.user.display_name ?? null,
      savedAccounts: accountsToShow(savedAccounts, active?.user ?? null),
      businessAdminToken: validAdminToken(values, clock.now()),
      // A new function each time: a drawn answer must not outlive the state that it came from.
      isBusinessLocked: () => isBusinessLocked(),
    };
  }

  let viewed = state.get();
  let snapshot = view(viewed);

  const switchTo = async (id: number | undefined): Promise<boolean> => {
    if (id === undefined) return false;
    await accounts.switchAccount(id);
    return session.isActive(id);
  };

  function listen(): () => void {
    reports.setOnBanned(bans.handleBan);
    reports.setOnUnauthorized((token) => {
      if (session.holdsToken(token)) void verifySession(token);
      else proSession.onRejected(token);
    });
    notifications.configureNotificationRouting({
      getActiveUserId: () => state.get().active?.user.id ?? null,
      isActiveAccountPro: () => isPro(state.get().active?.user),
      switchToAccount: (id) => switchTo(state.get().savedAccounts.find((account) => account.id === id)?.id),
      switchToProAccount: () =>
        switchTo(state.get().savedAccounts.find((account) => account.accountKind === 'pro')?.id),
      holdsAccount(id) {
        const { locked, savedAccounts } = state.get();
        // Signed out, a pro account stays on the list.
        return session.isActive(id) || (locked?.user.id !== id && savedAccounts.some((account) => account.id === id));
      },
    });
    const leaveForeground = foreground.onChange((inForeground) => {
      if (!inForeground) return;
      badge.schedule();
      proSession.onForeground();
      // Another phone that signed out has cleared the address. The system's question would bring the app to the front again.
      const { active } = state.get();
      if (active) notifications.registerPushToken(active.token, active.user.id, false);
    });
    // Name, photo and language may have been changed on another phone.
    const leaveReturns = onReturn(() => void session.refreshProfile());
    const leaveOtherTabs = followOtherTabs(state, session, services);
    return () => {
      reports.setOnBanned(null);
      reports.setOnUnauthorized(null);
      notifications.configureNotificationRouting(null);
      leaveForeground();
      leaveReturns();
      leaveOtherTabs();
      badge.stop();
    };
  }

  let isRestored = false;

  function getSnapshot(): AuthContextValue {
    if (viewed !== state.get()) {
      viewed = state.get();
      snapshot = view(viewed);
    }
    return snapshot;
  }

  /** Reads the stored account at the first call; returns how to stop listening. */
  function start(): () => void {
    const stop = listen();
    if (!isRestored) {
      isRestored = true;
      void showLanguage(undefined);
      void restore().then(proAccounts.finishInterrupted);
    }
    return stop;
  }

  return { subscribe: state.subscribe, getSnapshot, start };
}
