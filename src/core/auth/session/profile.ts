import { ReadableError } from '@/core/api/ReadableError';
import type { AuthUserCopy } from '@/core/api/records/account';
import i18n from '@/i18n';
import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

/** What the signed-in user changes about the own account: one request each. */
export function createProfile(state: SessionState, session: ActiveSession, { auth }: SessionServices) {
  async function change(send: (token: string) => Promise<{ user?: AuthUserCopy }>): Promise<void> {
    const { active } = state.get();
    if (!active) throw new ReadableError(i18n.t('auth.errorNotConnected'));
    const { user } = await send(active.token);
    await (user ? session.mergeUser(active.user.id, user) : session.refreshProfile());
  }

  return {
    setRecoveryPassword: (password: string, dateOfBirth: string) =>
      change((token) => auth.setRecovery(token, password, dateOfBirth)),
    setDisplayName: (displayName: string) => change((token) => auth.updateMe(token, { displayName })),
    setAvatarUrl: (avatarUrl: string) => change((token) => auth.updateMe(token, { avatarUrl })),
    setPreferredLanguage: (preferredLanguage: string) => change((token) => auth.updateMe(token, { preferredLanguage })),
    setBubbleColor: (bubbleColor: string) => change((token) => auth.updateMe(token, { bubbleColor })),
    setRecoveryEmail: (recoveryEmail: string) => change((token) => auth.updateMe(token, { recoveryEmail })),
  };
}
