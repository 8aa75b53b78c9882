import { callsApi } from '@/core/api/callsApi';
import { sessionStore } from '@/core/auth/sessionStore';
import { appForeground } from '@/platform/phone/appState';
import { callNotifications } from '@/platform/phone/callNotifications';
import { systemClock } from '@/platform/clock';
import { push } from '@/platform/phone/push';
import { appNavigation } from './appNavigation';
import { createIncomingCalls } from './incomingCalls';
import type { PushPayload } from './payload';
import { sendPushToken } from './pushToken';
import { createTapRouting } from './tapRouting';

export type { NotificationAccounts } from './tapRouting';
export { unregisterPushToken } from './pushToken';

const BACKGROUND_NOTIFICATION_TASK = 'BACKGROUND_NOTIFICATION_TASK';

/** The app's own taps, calls and push, for its screens and for whatever runs outside them. */
const taps = createTapRouting(systemClock, appNavigation);
const calls = createIncomingCalls({
  notices: callNotifications,
  navigation: appNavigation,
  clock: systemClock,
  foreground: appForeground,
  reachAccount: taps.reachAccount,
  async decline({ callId, recipientUserId }) {
    const session = await sessionStore.loadSession();
    const isOther = recipientUserId !== undefined && session?.user.id !== recipientUserId;
    const others = isOther ? await sessionStore.loadSavedAccounts() : [];
    const called = others.find(({ id }) => id === recipientUserId) ?? session;
    if (called) await callsApi.decline(called.token, callId);
  },
});

export const { configure: configureNotificationRouting, flushPendingNotification } = taps;
export const {
  cancelIncomingCallNotification,
  settleIncomingCall,
  consumePendingIncomingCall,
  receiveInvite: receiveCallInvite,
  receiveEnd: receiveCallEnd,
  keepCallOpen,
  carryCall,
  leaveCall,
  hasRungFor,
  cover: callCover,
  showCallOverLockScreen,
} = calls;

/** Nothing waits for it, and it never fails. */
export const registerPushToken = (token: string, userId: number, mayAsk = true): void =>
  void sendPushToken(token, () => taps.holdsAccount(userId), mayAsk);

/** To be called while the app loads: the system may start it for nothing but a call that rings. */
export function registerBackgroundNotifications(): void {
  callNotifications()?.onBackgroundPress(calls.handleCallNotificationEvent);
  void calls.ensureCallChannel();
  push.onBackgroundData(BACKGROUND_NOTIFICATION_TASK, calls.receivePush);
}

/** Hears what the user taps while the app is on the screen; returns how to stop. */
export function followNotifications(): () => void {
  const stopTaps = push.onTap((data) => {
    if (!calls.isOver(data)) taps.handleNotificationData(data as PushPayload);
  });
  const stopFollowing = calls.follow();
  const stopCalls = callNotifications()?.onForegroundPress(calls.handleCallNotificationEvent);
  return () => {
    stopTaps();
    stopFollowing();
    stopCalls?.();
  };
}
