import type { ActiveSession } from './activeSession';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

const DELAY_MS = 2000;

/** The number of unread messages on the app icon. */
export function createBadge(
  state: SessionState,
  session: ActiveSession,
  { auth, clock, setAppBadgeCount }: SessionServices,
) {
  let cancel: (() => void) | null = null;

  async function refresh(): Promise<void> {
    const { active } = state.get();
    if (!active) return;
    const answer = await auth.unreadCount(active.token).catch(() => null);
    if (answer && session.holdsToken(active.token)) setAppBadgeCount(answer.total);
  }

  return {
    refresh,
    /** One request for a burst of events, counted from the first of them. */
    schedule(): void {
      cancel ??= clock.after(DELAY_MS, () => {
        cancel = null;
        void refresh();
      });
    },
    stop(): void {
      cancel?.();
      cancel = null;
    },
  };
}
