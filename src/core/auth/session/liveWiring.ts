import { list, number, readerOf } from '@/core/api/shapes';
import { SocketEvents } from '@/core/realtime/events';
import type { ActiveSession } from './activeSession';
import type { createBadge } from './badge';
import type { createBans } from './bans';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';

const HAND_OFF_DELAY_MS = 600;
/** The service's own words, compared and never shown. */
const BAN_REFUSAL = 'Ce compte a ete banni';

const winnersFrom = readerOf(list(number));

type Refusal = Error & { data?: { reason?: string | null } };

/** Ties the socket, the pushes and whatever waits for a signed-in user to the account that is active. */
export function wireActiveAccount(
  state: SessionState,
  session: ActiveSession,
  bans: ReturnType<typeof createBans>,
  badge: ReturnType<typeof createBadge>,
  { clock, socket, notifications, setAppBadgeCount, clearSecureCache, endDialogs }: SessionServices,
  onConnect: () => void,
): void {
  function addRewardPoint(userId: number): void {
    const { active } = state.get();
    if (!active || !session.isActive(userId)) return;
    const croquettes_count = (active.user.croquettes_count ?? 0) + 1;
    state.set({ active: { ...active, user: { ...active.user, croquettes_count } } });
  }

  function openSocket(userId: number, token: string): void {
    const live = socket.connectSocket(token);
    live.on('connect', onConnect);
    const onBan = (reason: string | null | undefined) => {
      const { active } = state.get();
      // The token may have been renewed since the socket opened.
      bans.handleBan(reason ?? null, active?.user.id === userId ? active.token : token);
    };
    live.on(SocketEvents.UserBanned, (ban?: { reason?: string | null }) => onBan(ban?.reason));
    live.on('connect_error', (refusal: Refusal) => {
      if (refusal.message === BAN_REFUSAL) onBan(refusal.data?.reason);
    });
    live.on(SocketEvents.SignalResolved, ({ awardedTo }: { awardedTo?: unknown }) => {
      if (winnersFrom(awardedTo)?.includes(userId)) addRewardPoint(userId);
    });
    live.on(SocketEvents.MessageNew, () => badge.schedule());
    live.on(SocketEvents.MessageReadUpdate, () => badge.schedule());
    live.on(SocketEvents.CallInvite, notifications.receiveCallInvite);
    live.on(SocketEvents.CallEnd, notifications.receiveCallEnd);
    live.on(SocketEvents.CallTimeout, notifications.receiveCallEnd);
    void badge.refresh();
  }

  let former = state.get().active?.user.id;
  state.watch(
    ({ active }) => active?.user.id,
    (userId) => {
      // Its questions would stand over the next one's pages.
      if (former !== undefined) endDialogs();
      former = userId;
      notifications.leaveCall();
      clearSecureCache();
      const { active } = state.get();
      if (userId === undefined || !active) {
        socket.disconnectSocket();
        setAppBadgeCount(0);
        return;
      }
      openSocket(userId, active.token);
      notifications.registerPushToken(active.token, userId);
    },
  );

  let cancelHandOff = () => {};
  state.watch(
    ({ active }) => active?.token,
    (token) => {
      cancelHandOff();
      if (!token) return;
      cancelHandOff = clock.after(HAND_OFF_DELAY_MS, () => {
        notifications.flushPendingNotification();
        void notifications.consumePendingIncomingCall();
      });
    },
  );
}
