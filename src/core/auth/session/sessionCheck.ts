import i18n from '@/i18n';
import { pause } from '@/platform/clock';
import type { createAccountSwitch } from './accountSwitch';
import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';
import { sessionVerdict } from '../tokenExpiry';

const DELAY_MS = 2500;
const PAUSE_BETWEEN_CHECKS_MS = 30_000;
const PAUSE_BETWEEN_ALERTS_MS = 600_000;

/** Finds out whether a rejected token really is dead before it costs the user the session. */
export function createSessionCheck(
  state: SessionState,
  session: ActiveSession,
  accounts: ReturnType<typeof createAccountSwitch>,
  { clock, store, checkSession, showDialog }: SessionServices,
) {
  let checking = false;
  let lastCheck = -Infinity;
  let lastAlert = -Infinity;

  async function expire(token: string): Promise<void> {
    const { active } = state.get();
    if (!active || !session.holdsToken(token)) return;
    const { id } = active.user;
    session.signOut();
    await store.clearSession();
    await accounts.dropFromList(id);
    const switched = await accounts.activateFallback(id);
    void showDialog({
      title: i18n.t('auth.sessionExpiredTitle'),
      message: i18n.t(switched ? 'auth.sessionExpiredSwitched' : 'auth.sessionExpiredBody'),
    });
  }

  async function check(token: string): Promise<void> {
    await pause(clock, DELAY_MS);
    if (!session.holdsToken(token)) return;
    const result = await checkSession(token);
    lastCheck = clock.now();
    if (!session.holdsToken(token)) return;
    const verdict = sessionVerdict(result, token, clock.now());
    if (verdict === 'dead') {
      await session.inTurn(() => expire(token));
    } else if (verdict === 'unknown' && result.kind === 'http' && result.status === 401) {
      if (clock.now() - lastAlert <= PAUSE_BETWEEN_ALERTS_MS) return;
      lastAlert = clock.now();
      void showDialog({ title: i18n.t('auth.sessionUnverifiedTitle'), message: i18n.t('auth.sessionUnverifiedBody') });
    }
  }

  return async function verifySession(token: string): Promise<void> {
    if (checking || clock.now() - lastCheck < PAUSE_BETWEEN_CHECKS_MS) return;
    checking = true;
    try {
      await check(token);
    } finally {
      checking = false;
    }
  };
}
