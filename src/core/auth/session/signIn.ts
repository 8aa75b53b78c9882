import { ReadableError } from '@/core/api/ReadableError';
import type { StoredSession } from '@/core/api/records/account';
import i18n, { type TextKey } from '@/i18n';
import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';
import type { CreateAccountOptions } from '../useAuth';

function failure(text: TextKey, code?: string): Error {
  return Object.assign(new ReadableError(i18n.t(text)), code && { code });
}

/** Signing up, signing in, and the device lock before both. */
export function createSignIn(state: SessionState, session: ActiveSession, services: SessionServices) {
  const { store, auth, deviceLock, language } = services;
  let unlocking = false;
  /** Signed up on the service, but not stored here: the handle is taken, so a second try must use this. */
  let unstored: { displayName: string; dateOfBirth?: string; account: StoredSession } | null = null;

  async function confirmOnDevice(prompt: TextKey): Promise<void> {
    if (!(await deviceLock.promptBiometric(i18n.t(prompt)))) throw failure('auth.errorBiometricCancelled');
  }

  /** A new account needs the device's lock, unless the user does without. */
  async function confirmNewAccount(prompt: TextKey): Promise<void> {
    if (state.get().biometricSkipped) return;
    if (!(await deviceLock.isBiometricAvailable())) {
      throw failure('auth.errorBiometricUnavailable', 'BIOMETRIC_UNAVAILABLE');
    }
    await confirmOnDevice(prompt);
  }

  /** Whoever left a form on a slow line may have signed in otherwise by the time that its answer comes, and stays so. */
  const isSignedInOtherwise = () => (state.get().active ?? state.get().locked) !== null;

  async function signUp(displayName: string, dateOfBirth?: string): Promise<StoredSession | null> {
    if (unstored?.displayName !== displayName || unstored.dateOfBirth !== dateOfBirth) {
      unstored = { displayName, dateOfBirth, account: await auth.deviceSignup(displayName, dateOfBirth) };
    }
    if (isSignedInOtherwise()) return null;
    const { account } = unstored;
    await store.saveSession(account.token, account.user);
    unstored = null;
    return account;
  }

  async function createAccount(
    displayName: string,
    dateOfBirth?: string,
    options: CreateAccountOptions = {},
  ): Promise<void> {
    if (!options.skipBiometricCheck) await confirmNewAccount('auth.confirmCreateAccount');
    const account = await signUp(displayName, dateOfBirth);
    if (!account) return;
    const { token, user } = account;
    const preferredLanguage = language.device();
    const inDeviceLanguage =
      user.preferred_language === preferredLanguage
        ? null
        : await auth.updateMe(token, { preferredLanguage }).catch(() => null);
    if (isSignedInOtherwise()) return;
    session.publish({ token, user: { ...user, ...inDeviceLanguage?.user } }, { justCreatedAccount: true });
    if (inDeviceLanguage) await session.saveProfile(user.id);
  }

  async function loginOtherDevice(displayName: string, dateOfBirth: string, password: string): Promise<void> {
    const account = await auth.loginOtherDevice(displayName, dateOfBirth, password);
    if (isSignedInOtherwise()) return;
    await session.inTurn(() =>
      session.takeOver(account, async () => {
        await store.saveSession(account.token, account.user);
      }),
    );
  }

  /** Whether a stored session waits for its owner to prove to be there. */
  const needsDeviceLock = async (skipped: boolean) =>
    !skipped && (await deviceLock.isBiometricAvailable().catch(() => false));

  async function unlock(): Promise<void> {
    const { locked, biometricSkipped } = state.get();
    if (!locked || unlocking) return;
    unlocking = true;
    try {
      if (await needsDeviceLock(biometricSkipped)) {
        if (!(await deviceLock.promptBiometric(i18n.t('auth.unlockPrompt')))) throw failure('auth.errorBiometricDenied');
      }
      if (state.get().locked !== locked) return;
      session.publish(locked);
      void session.refreshProfile();
    } finally {
      unlocking = false;
    }
  }

  async function skipBiometric(): Promise<void> {
    await store.saveBiometricSkipped(true);
    state.set({ biometricSkipped: true });
  }

  async function enableBiometric(): Promise<void> {
    if (!(await deviceLock.isBiometricAvailable())) {
      throw failure('profile.biometricNotEnrolledHint', 'BIOMETRIC_NOT_ENROLLED');
    }
    await confirmOnDevice('auth.confirmEnableBiometric');
    await store.saveBiometricSkipped(false);
    state.set({ biometricSkipped: false });
  }

  return { createAccount, loginOtherDevice, needsDeviceLock, unlock, skipBiometric, enableBiometric, confirmNewAccount };
}
