import { createStore } from '@/core/store';
import type { AppForeground } from '@/platform/phone/appState.types';
import type { CallNoticePress, CallNotifications } from '@/platform/phone/callNotifications.types';
import type { Clock } from '@/platform/clock';
import type { AppNavigation } from './appNavigation';
import { type IncomingCallData, parseIncomingCallData, positiveId, RINGING_MS } from './payload';
import { incomingCall } from './steps';

interface Needs {
  notices: () => CallNotifications | null;
  navigation: AppNavigation;
  clock: Clock;
  foreground: AppForeground;
  /** Refuses the call on the service, with no screen and nobody signed in on one. */
  decline: (call: IncomingCallData) => Promise<unknown>;
  /** Makes an account the active one; false when it isn't on this device. */
  reachAccount: (userId: number) => Promise<boolean>;
}

interface WaitingCall {
  call: IncomingCallData;
  autoAccept?: boolean;
  since: number;
}

/** What the user pressed is reported a moment after the app has come to the front. */
const PRESS_REPORT_MS = 500;
/** A screen slides in for almost so long, over the one before. */
const OPENING_MS = 500;

const noticeId = (callId: number) => `call-${callId}`;
const ignore = () => {};

/** Calls that ring on the phone itself, also while the app is closed, and their way to the call screen. */
export function createIncomingCalls({ notices, navigation, clock, foreground, decline, reachAccount }: Needs) {
  const startedAt = clock.now();
  let waiting: WaitingCall | null = null;
  /** Rings as a notification, and nobody has answered it so far. */
  let ringing: WaitingCall | null = null;
  let readingOpening: Promise<void> | null = null;
  /** Answered, refused or over: whatever still announces these calls comes too late. */
  const settled = new Set<number>();
  /** Since when each call has been ringing here. */
  const heardAt = new Map<number, number>();
  let hangUp = ignore;
  /** The way to a call leads over the screen that was open last, which on a locked phone nobody may see. */
  const cover = createStore({ isShown: false });
  let cancelUncovering = ignore;

  const isOnScreen = () => navigation.focusedRoute() === 'Call';
  const isInCall = () => navigation.isOpen('Call');

  function uncoverScreen(afterMs = OPENING_MS): void {
    cancelUncovering();
    cancelUncovering = clock.after(afterMs, () => cover.set({ isShown: false }));
  }

  function coverScreen({ since }: WaitingCall): void {
    cover.set({ isShown: true });
    uncoverScreen(Math.max(0, since + RINGING_MS - clock.now()));
  }

  function hear(callId: number, at = clock.now()): void {
    if (!heardAt.has(callId)) heardAt.set(callId, at);
  }
  const hasRungFor = (callId: number) => clock.now() - (heardAt.get(callId) ?? clock.now());

  const ensureCallChannel = async () => notices()?.ensureChannel().catch(ignore);
  async function cancelIncomingCallNotification(callId: number): Promise<void> {
    if (ringing?.call.callId === callId) ringing = null;
    await notices()?.cancel(noticeId(callId)).catch(ignore);
  }

  function settleIncomingCall(callId: number): Promise<void> {
    settled.add(callId);
    if (waiting?.call.callId === callId) waiting = null;
    return cancelIncomingCallNotification(callId);
  }

  /** Whether a notification announces a call that nobody can take any more. */
  function isOver(data: unknown): boolean {
    const call = parseIncomingCallData(data);
    return call !== null && settled.has(call.callId);
  }

  /** The rest of the app stays behind the phone's lock. */
  const lockAgain = () => {
    uncoverScreen();
    if (!isOnScreen()) notices()?.showOverLockScreen(false);
  };

  async function showIncomingCallNotification(call: IncomingCallData): Promise<void> {
    hear(call.callId);
    ringing = { call, since: clock.now() };
    await ensureCallChannel();
    if (settled.has(call.callId)) return;
    if (ringing && !foreground.isInForeground() && !isInCall()) coverScreen(ringing);
    notices()?.showOverLockScreen(true, RINGING_MS);
    await notices()?.show({
      id: noticeId(call.callId),
      title: 'Orvane',
      body: `${call.callerName} t'appelle`,
      data: {
        type: 'incoming_call',
        callId: String(call.callId),
        callerId: String(call.callerId),
        callerName: call.callerName,
        ...(call.recipientUserId && { recipientUserId: String(call.recipientUserId) }),
      },
      actions: [
        { id: 'decline', title: 'Refuser', opensApp: false },
        { id: 'accept', title: 'Accepter', opensApp: true },
      ],
      lastsMs: RINGING_MS,
    });
    if (settled.has(call.callId)) await cancelIncomingCallNotification(call.callId);
  }

  async function navigateToCall(call: IncomingCallData, autoAccept?: boolean, since = clock.now()): Promise<void> {
    if (!navigation.focusedRoute() || !navigation.hasRoute('Call')) {
      waiting = { call, autoAccept, since };
      return;
    }
    if (!isInCall()) {
      const isReached = !call.recipientUserId || (await reachAccount(call.recipientUserId).catch(() => false));
      if (isReached && !isInCall()) navigation.open(incomingCall(call, autoAccept));
      else lockAgain();
    }
    uncoverScreen();
  }

  async function handleCallNotificationEvent({ data, action, shownAt }: CallNoticePress): Promise<void> {
    const call = parseIncomingCallData(data);
    if (!call || (action !== null && action !== 'decline' && action !== 'accept')) return;
    hear(call.callId, shownAt);
    const removing = settleIncomingCall(call.callId);
    if (action === 'decline') {
      lockAgain();
      await decline(call).catch(ignore);
    } else await navigateToCall(call, action === 'accept');
    await removing;
  }

  /** The system starts the app for a push alone and ends it again, while the call goes on ringing. */
  async function findRinging(): Promise<WaitingCall | null> {
    const shown = await notices()
      ?.shown()
      .catch(() => []);
    for (const { data, shownAt } of shown ?? []) {
      const call = parseIncomingCallData(data);
      if (!call || settled.has(call.callId)) continue;
      hear(call.callId, shownAt);
      return { call, since: shownAt ?? startedAt };
    }
    return null;
  }

  async function readOpening(): Promise<void> {
    const press = await notices()
      ?.takeOpeningPress()
      .catch(() => null);
    const call = parseIncomingCallData(press?.data);
    // The same press may have been reported by itself; then this one tells nothing, however long it has been waiting here.
    if (press && call && !settled.has(call.callId)) {
      hear(call.callId, press.shownAt);
      void settleIncomingCall(call.callId);
      if (press.action === 'decline') {
        lockAgain();
        void decline(call).catch(ignore);
      } else {
        waiting ??= { call, autoAccept: press.action === 'accept', since: press.shownAt ?? startedAt };
        coverScreen(waiting);
      }
      return;
    }
    if (waiting) return;
    ringing ??= await findRinging();
    if (ringing) coverScreen(ringing);
    else lockAgain();
  }

  /** The system, or the user with the app's icon, can bring the app to the front without a word about the call. */
  async function showRingingCall(): Promise<void> {
    await readingOpening;
    if (!ringing) return;
    const { call, since } = ringing;
    const removing = settleIncomingCall(call.callId);
    if (clock.now() - since > RINGING_MS) lockAgain();
    else await navigateToCall(call, undefined, since);
    await removing;
  }

  /** To be called when the app appears; returns how to stop. */
  function follow(): () => void {
    readingOpening = readOpening();
    void consumePendingIncomingCall();
    const lookSoon = () => clock.after(PRESS_REPORT_MS, () => void showRingingCall());
    lookSoon();
    return foreground.onChange((inForeground) => {
      if (inForeground) lookSoon();
    });
  }

  async function consumePendingIncomingCall(): Promise<void> {
    await readingOpening;
    if (!waiting) return;
    const { call, autoAccept, since } = waiting;
    if (clock.now() - since > RINGING_MS) {
      waiting = null;
      lockAgain();
    } else if (navigation.isReady() && navigation.hasRoute('Call') && !isInCall()) {
      waiting = null;
      await navigateToCall(call, autoAccept, since);
    }
  }

  /** A push that came without words. Whoever has the app open has heard of the call already. */
  async function receivePush(data: unknown): Promise<void> {
    const call = parseIncomingCallData(data);
    if (!call || settled.has(call.callId) || (foreground.isInForeground() && isInCall())) return;
    await showIncomingCallNotification(call).catch(ignore);
  }

  /** The service tells an open app by itself; one in the background has to ring like a closed one. */
  function receiveInvite(invite: object): void {
    const call = parseIncomingCallData({ ...invite, type: 'incoming_call' });
    if (!call || settled.has(call.callId)) return;
    hear(call.callId);
    if (notices() && !foreground.isInForeground()) void showIncomingCallNotification(call).catch(ignore);
    // Somebody who calls back at once finds the last call still on the screen, about to leave it.
    else if (isInCall()) waiting = { call, since: clock.now() };
    else if (navigation.isReady()) {
      navigation.open(incomingCall(call));
      uncoverScreen();
    }
  }

  /** The caller has gone before anybody answered. */
  function receiveEnd(end?: { callId?: unknown }): void {
    const callId = positiveId(end?.callId);
    if (!callId) return;
    void settleIncomingCall(callId);
    lockAgain();
  }

  /** A locked phone shows the call that is on the screen; returns how to end that. */
  function showCallOverLockScreen(): () => void {
    notices()?.showOverLockScreen(true);
    return () => notices()?.showOverLockScreen(false);
  }

  /** The system lets only an app in front begin this. */
  function keepCallOpen(title: string): () => void {
    const start = () => notices()?.keepLineOpen(title) ?? ignore;
    if (foreground.isInForeground()) return start();
    let end = foreground.onChange((inForeground) => {
      if (!inForeground) return;
      end();
      end = start();
    });
    return () => end();
  }

  /** Each account has a line of its own: a call ends before its line is closed, so that the other side hears of it. */
  function carryCall(end: () => void): () => void {
    hangUp = end;
    return () => {
      if (hangUp === end) hangUp = ignore;
    };
  }

  return {
    cover,
    carryCall,
    leaveCall: () => hangUp(),
    hasRungFor,
    follow,
    isOver,
    ensureCallChannel,
    cancelIncomingCallNotification,
    settleIncomingCall,
    handleCallNotificationEvent,
    consumePendingIncomingCall,
    receivePush,
    receiveInvite,
    receiveEnd,
    showCallOverLockScreen,
    keepCallOpen,
  };
}
