import type { CallNoticePress, CallNotifications } from '@/platform/phone/callNotifications.types';
import { handClock, settle } from '@/platform/testing/handClock';
import { talkTo } from '@/platform/testing/settings';
import { startService, type RunningService } from '../../../dev-server';
import { createIncomingCalls } from './incomingCalls';
import { sendPushToken, unregisterPushToken } from './pushToken';
import type { Destination } from './steps';
import { createTapRouting } from './tapRouting';

const mockQuestion = { answer: (_token: string | null) => {} };
const mockPush = { isSupported: true, requestToken: () => new Promise((resolve) => (mockQuestion.answer = resolve)) };
jest.mock('@/platform/phone/push', () => ({
  get push() {
    return mockPush;
  },
}));

function app() {
  const clock = handClock();
  const state = { userId: null as number | null, isSignedIn: false, isInCall: false, screens: [] as unknown[] };
  const navigation = {
    isReady: () => true,
    focusedRoute: () => (state.isSignedIn ? 'Rooms' : 'Login'),
    isOpen: () => state.isInCall,
    hasRoute: () => state.isSignedIn,
    open: (destination: Destination) => void state.screens.push(destination),
  };
  const signIn = (userId: number) => Object.assign(state, { userId, isSignedIn: true });
  return { clock, state, navigation, signIn };
}

function phone(opening: CallNoticePress | null = null, shown: CallNoticePress[] = []) {
  const parts = app();
  const seen = { shown: [] as string[], declined: [] as number[], isOverLock: true, lineOpen: false, onForeground: () => {} };
  const notices: CallNotifications = {
    ensureChannel: async () => {},
    show: async ({ id }) => void seen.shown.push(id),
    cancel: async (id) => void (seen.shown = seen.shown.filter((other) => other !== id)),
    onBackgroundPress: () => {},
    onForegroundPress: () => () => {},
    takeOpeningPress: async () => opening,
    keepLineOpen() {
      seen.lineOpen = true;
      return () => void (seen.lineOpen = false);
    },
    shown: async () => shown,
    showOverLockScreen: (shown) => void (seen.isOverLock = shown),
  };
  const calls = createIncomingCalls({
    ...parts,
    notices: () => notices,
    foreground: {
      isInForeground: () => false,
      onChange(listener) {
        seen.onForeground = () => listener(true);
        return () => {};
      },
    },
    decline: async ({ callId }) => void seen.declined.push(callId),
    reachAccount: async (userId) => Boolean(parts.signIn(userId)),
  });
  return { ...parts, seen, calls };
}

const call = { type: 'incoming_call', callId: '12', callerId: '7', callerName: 'Léa' };
const callScreen = (autoAccept: boolean) => [
  'Call',
  { role: 'callee', callId: 12, otherUserId: 7, otherDisplayName: 'Léa', autoAccept },
];

test.each([
  [44_000, 1],
  [46_000, 0],
])('a tapped call that waits %d ms for its owner opens %d screens', async (wait, screens) => {
  const { clock, state, navigation, signIn } = app();
  const taps = createTapRouting(clock, navigation);
  taps.configure({
    getActiveUserId: () => state.userId,
    isActiveAccountPro: () => false,
    switchToAccount: async (id) => Boolean(signIn(id)),
    switchToProAccount: async () => false,
    holdsAccount: () => true,
  });
  taps.handleNotificationData({ ...call, recipientUserId: 5 });
  await clock.advance(wait);
  signIn(4);
  taps.flushPendingNotification();
  await clock.advance(399);
  expect(state.screens).toHaveLength(0);
  await clock.advance(1);
  expect(state.screens).toHaveLength(screens);
  taps.handleNotificationData({ type: 'crm_lead', adminNotif: true });
  await clock.advance(1000);
  expect(state.screens).toHaveLength(screens);
});

test('a call rings on the closed phone; accepted before the unlock it is answered after it', async () => {
  const { calls, seen, state, signIn, clock } = phone();
  await calls.receivePush({ ...call, callId: 0 });
  expect(seen.shown).toEqual([]);
  await calls.receivePush(call);
  expect(seen).toMatchObject({ shown: ['call-12'], isOverLock: true });
  await calls.handleCallNotificationEvent({ data: call, action: 'accept' });
  expect(seen.shown).toEqual([]);
  await clock.advance(20_000);
  signIn(5);
  await calls.consumePendingIncomingCall();
  expect(state.screens).toEqual([callScreen(true)]);
  expect(calls.hasRungFor(12)).toBe(20_000);
  await calls.consumePendingIncomingCall();
  expect(state.screens).toHaveLength(1);
  await calls.handleCallNotificationEvent({ data: { ...call, recipientUserId: '6' }, action: null });
  expect([state.userId, state.screens.at(-1)]).toEqual([6, callScreen(false)]);
});

test('a refused call is refused on the service, and one whose caller has gone rings no longer', async () => {
  const { calls, seen } = phone();
  await calls.receivePush(call);
  await calls.handleCallNotificationEvent({ data: call, action: 'decline' });
  expect(seen).toMatchObject({ shown: [], declined: [12], isOverLock: false });
  calls.receiveInvite({ ...call, callId: 13 });
  await settle();
  expect(seen.shown).toEqual(['call-13']);
  calls.receiveEnd({ callId: 13 });
  await settle();
  expect(seen).toMatchObject({ shown: [], declined: [12], isOverLock: false });
});

test('whoever opens the app while it rings sees the call, unless the notification was answered', async () => {
  const { calls, seen, state, signIn, clock } = phone();
  signIn(5);
  calls.follow();
  await settle();
  await calls.receivePush(call);
  expect(calls.cover.get().isShown).toBe(true);
  seen.onForeground();
  await clock.advance(500);
  expect([seen.shown, state.screens]).toEqual([[], [['Call', expect.objectContaining({ callId: 12 })]]]);
  // The screen that was open last is seen again once the call stands over it.
  await clock.advance(499);
  expect(calls.cover.get().isShown).toBe(true);
  await clock.advance(1);
  expect(calls.cover.get().isShown).toBe(false);
  await calls.receivePush({ ...call, callId: 13 });
  seen.onForeground();
  await calls.handleCallNotificationEvent({ data: { ...call, callId: 13 }, action: 'accept' });
  await clock.advance(500);
  expect(state.screens.slice(1)).toEqual([['Call', expect.objectContaining({ callId: 13, autoAccept: true })]]);
});

test('a call that is answered, refused or over never rings again, and none rings into another', async () => {
  const { calls, seen, state, signIn, clock } = phone();
  signIn(5);
  await calls.handleCallNotificationEvent({ data: call, action: 'decline' });
  await calls.settleIncomingCall(13);
  calls.receiveEnd({ callId: 14 });
  for (const callId of [12, 13, 14]) {
    await calls.receivePush({ ...call, callId });
    calls.receiveInvite({ ...call, callId });
  }
  await settle();
  expect([seen.shown, state.screens]).toEqual([[], []]);
  expect([12, 14, 15].map((callId) => calls.isOver({ ...call, callId: String(callId) }))).toEqual([true, true, false]);

  const late = calls.receivePush({ ...call, callId: 15 });
  calls.receiveEnd({ callId: 15 });
  await late;
  expect(seen.shown).toEqual([]);
  await clock.advance(500);

  state.isInCall = true;
  await calls.receivePush({ ...call, callId: 17 });
  expect(calls.cover.get().isShown).toBe(false);
  await calls.handleCallNotificationEvent({ data: { ...call, callId: 16 }, action: 'accept' });
  await clock.advance(1000);
  expect(state.screens).toEqual([]);
});

test('a call rings on for whoever opens an app that the push had started and the system ended', async () => {
  const notice = { data: call, action: null };
  const { calls, state, signIn, clock } = phone(null, [{ data: undefined, action: null }, { ...notice, shownAt: handClock().now() - 20_000 }]);
  signIn(5);
  calls.follow();
  await clock.advance(500);
  expect(state.screens).toEqual([['Call', expect.objectContaining({ callId: 12 })]]);
});

test('a missed call leaves the phone locked, also when every timer slept', async () => {
  const { calls, seen, state, signIn, clock } = phone();
  signIn(5);
  calls.follow();
  await clock.advance(500);
  await calls.receivePush(call);
  expect(seen.isOverLock).toBe(true);
  await clock.advance(46_000);
  seen.onForeground();
  await clock.advance(500);
  expect([seen.isOverLock, state.screens]).toEqual([false, []]);
});

test('a call that was refused or taken earlier leaves a newly opened app behind the lock', async () => {
  for (const action of ['decline', 'accept']) {
    const { calls, seen, state, signIn, clock } = phone({ data: call, action });
    await calls.handleCallNotificationEvent({ data: call, action });
    signIn(5);
    await calls.consumePendingIncomingCall();
    seen.isOverLock = true;
    calls.follow();
    await clock.advance(500);
    expect([seen.isOverLock, state.screens.length]).toEqual([false, action === 'accept' ? 1 : 0]);
  }
});

test('a call that is over before its owner has signed in leaves the phone locked', async () => {
  const { calls, seen, signIn, clock } = phone({ data: call, action: 'accept' });
  calls.follow();
  await clock.advance(46_000);
  signIn(5);
  expect(seen.isOverLock).toBe(true);
  await calls.consumePendingIncomingCall();
  expect(seen.isOverLock).toBe(false);
});

test('the line is kept open from the moment that the app is in front', () => {
  const { calls, seen } = phone();
  const end = calls.keepCallOpen('Léa');
  expect(seen.lineOpen).toBe(false);
  seen.onForeground();
  expect(seen.lineOpen).toBe(true);
  end();
  expect(seen.lineOpen).toBe(false);
});

test('a call that opened the app is as old as its notification, however late the unlock', async () => {
  for (const [wait, screens] of [
    [44_000, [callScreen(false)]],
    [46_000, []],
  ] as const) {
    const { calls, state, signIn, clock } = phone({ data: call, action: null });
    calls.follow();
    await clock.advance(wait);
    signIn(5);
    await calls.consumePendingIncomingCall();
    await calls.consumePendingIncomingCall();
    expect(state.screens).toEqual(screens);
  }
});

describe('the address of the phone', () => {
  let running: RunningService;
  beforeAll(async () => {
    running = await startService();
    talkTo(running.url);
  });
  afterAll(() => running.close());

  test('stays away from an account that has left while the system was asking', async () => {
    const [token, user] = [running.controls.actAs(1), running.world.users.get(1)!];
    let isHere = true;
    const sent = sendPushToken(token, () => isHere);
    mockQuestion.answer('phone-1');
    await sent;
    expect(user.push_token).toBe('phone-1');
    mockPush.isSupported = false;
    await unregisterPushToken(token);
    expect(user.push_token).toBe('phone-1');
    mockPush.isSupported = true;
    const late = sendPushToken(token, () => isHere);
    isHere = false;
    await unregisterPushToken(token);
    mockQuestion.answer('phone-1');
    await late;
    expect(user.push_token).toBeNull();
  });
});
