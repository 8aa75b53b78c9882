import type { SessionCheckResult } from '../tokenExpiry';
import type { SavedAccount } from '@/core/api/records/account';
import { request } from '@/core/api/request';
import { getSocket } from '@/core/realtime/socket';
import { talkTo } from '@/platform/testing/settings';
import { startService, type RunningService } from '../../../../dev-server';
import { accountsIn, openApp, type OpenApp, storageWith, until } from '../testing/openApp';

let running: RunningService;
let app: OpenApp;
beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterEach(() => {
  app.close();
  running.controls.clear();
  running.world.bans.clear();
});
afterAll(() => running.close());

function saved(id: number, token = running.controls.actAs(id)): SavedAccount {
  return { id, token, user: { id, display_name: `@${id}` }, accountKind: 'personal' };
}

async function openWith(accounts: SavedAccount[], more: Parameters<typeof openApp>[0] = {}): Promise<void> {
  app = openApp({ storage: storageWith(accounts[0]!, accounts.slice(1)), ...more });
  await app.clock.advance(0);
}

const ask = (token: string) => request('/auth/unread-count', {}, token).catch(() => {});

/** Lets the account find out what its token is worth, counting how often it asks. */
function judge(...results: SessionCheckResult[]) {
  const judged = { times: 0 };
  return {
    judged,
    checkSession: async () => results[Math.min(judged.times++, results.length - 1)]!,
  };
}

describe('a rejected token', () => {
  const rejectAll = () => running.controls.plan(/unread/, { kind: 'refuse', status: 401, body: {} }, 100);

  test('is checked once, 2.5 s later, and again only 30 s after that', async () => {
    const { judged, checkSession } = judge({ kind: 'network' });
    await openWith([saved(1)], { checkSession });
    const { token } = app.view;
    rejectAll();
    await Promise.all([ask(token!), ask(token!), ask(token!)]);
    await app.clock.advance(2499);
    expect(judged.times).toBe(0);
    await app.clock.advance(1);
    expect(judged.times).toBe(1);
    await app.clock.advance(20_000);
    await ask(token!);
    await app.clock.advance(9_999);
    expect(judged.times).toBe(1);
    await app.clock.advance(1);
    await ask(token!);
    await app.clock.advance(2500);
    expect(judged.times).toBe(2);
    expect(app.view.token).toBe(token);
    expect(app.seen.dialogs).toEqual([]);
  });

  test('is left alone when another account is active by then', async () => {
    const { judged, checkSession } = judge({ kind: 'http', status: 401, code: 'token_revoked' });
    await openWith([saved(1), saved(2)], { checkSession });
    rejectAll();
    await ask(app.view.token!);
    await app.view.switchAccount(2);
    await app.clock.advance(3000);
    expect(judged.times).toBe(0);
  });

  test('without proof keeps the session and says so at most every ten minutes', async () => {
    const { judged, checkSession } = judge({ kind: 'http', status: 401, code: null });
    await openWith([saved(1)], { checkSession });
    rejectAll();
    for (const [pause, dialogs] of [[2500, 1], [60_000, 1], [600_000, 2]] as const) {
      await ask(app.view.token!);
      await app.clock.advance(pause);
      await ask(app.view.token!);
      await app.clock.advance(2500);
      expect(app.seen.dialogs).toHaveLength(dialogs);
    }
    expect(judged.times).toBeGreaterThan(2);
    expect(app.view.user?.id).toBe(1);
  });

  test.each([[[2], 2], [[], undefined]])('that is revoked ends the session; left on the device: %p', async (others, next) => {
    await openWith([saved(1), ...others.map((id) => saved(id))]);
    const { token } = app.view;
    running.controls.revoke(token!);
    await ask(token!);
    await app.clock.advance(2500);
    await until(() => app.seen.dialogs.length);
    expect(app.view.user?.id).toBe(next);
    expect(app.view.isLocked).toBe(false);
    expect(accountsIn(app.storage)).toEqual(others);
    expect(app.seen.dialogs).toHaveLength(1);
  });
});

describe('a ban', () => {
  test('of the active account shows its reason, then leads to the other account', async () => {
    await openWith([saved(1), saved(2)]);
    await until(() => getSocket()?.connected);
    running.controls.ban(1, 'spam');
    await until(() => app.seen.traces.length > 0);
    expect(app.view).toMatchObject({ banInfo: { reason: 'spam' }, token: null });
    expect(app.seen).toMatchObject({ traces: [1], endedDialogs: 1 });
    app.view.dismissBan();
    await until(() => app.view.user?.id === 2);
    expect(app.view.banInfo).toBeNull();
    expect(accountsIn(app.storage)).toEqual([2]);
  });

  test('is learned when the socket is refused', async () => {
    running.world.bans.set(1, null);
    await openWith([saved(1)], { auth: { getMe: () => new Promise(() => {}), unreadCount: () => new Promise(() => {}) } });
    await until(() => app.view.banInfo);
    expect(app.view.banInfo).toEqual({ reason: null });
  });

  test('of another account takes only that one away', async () => {
    const other = saved(2);
    await openWith([saved(1), other]);
    running.world.bans.set(2, 'spam');
    await ask(other.token);
    await until(() => app.view.savedAccounts.length === 0);
    expect(app.view).toMatchObject({ user: { id: 1 }, banInfo: null });
    await until(() => app.seen.traces.length > 0);
    expect(app.seen).toMatchObject({ traces: [2], endedDialogs: 0 });
  });

  test('told to a refused sign-in costs the active account nothing', async () => {
    await openWith([saved(1)]);
    running.controls.plan(/reconnect/, { kind: 'refuse', status: 403, body: { banned: true } });
    await request('/admin/auth/reconnect-mobile', { method: 'POST', body: '{}' }).catch(() => {});
    await app.clock.advance(0);
    expect(app.view).toMatchObject({ user: { id: 1 }, banInfo: null });
  });

  test('of an account that has gone already leaves the locked one alone', async () => {
    await openWith([saved(2)], { lock: 'refuse' });
    running.world.bans.set(1, 'spam');
    await ask(running.controls.actAs(1));
    await app.clock.advance(0);
    expect(app.view).toMatchObject({ isLocked: true, banInfo: null });
    expect(accountsIn(app.storage)).toEqual([2]);
  });

  test('that arrives after the logout ends the locked account, also a company, which waits in the list as well', async () => {
    const company: SavedAccount = { ...saved(1), accountKind: 'pro' };
    company.user.account_kind = 'pro';
    // What the start asks for would tell of the ban, too, and perhaps only after it was dismissed.
    const unanswered = () => new Promise<never>(() => {});
    await openWith([company, company], { auth: { getMe: unanswered, unreadCount: unanswered, proSession: unanswered } });
    const { token } = app.view;
    app.view.logout();
    running.world.bans.set(1, 'late');
    await ask(token!);
    await app.clock.advance(0);
    expect(app.view).toMatchObject({ isLocked: false, banInfo: { reason: 'late' } });
    app.view.dismissBan();
    await until(() => app.view.banInfo === null);
    expect(app.view.token).toBeNull();
    expect(accountsIn(app.storage)).toEqual([]);
  });
});

test('a burst of messages asks for the unread number once, two seconds after the first', async () => {
  let requests = 0;
  await openWith([saved(9)], { auth: { unreadCount: async () => ({ total: (requests += 1) }) } });
  await until(() => getSocket()?.connected);
  expect(app.seen.badge).toBe(1);
  const arrived = jest.fn();
  getSocket()!.on('message:new', arrived);
  for (let count = 0; count < 10; count += 1) running.controls.emit(9, 'message:new', {});
  await until(() => arrived.mock.calls.length === 10);
  await app.clock.advance(1999);
  await app.clock.advance(1);
  expect(requests).toBe(2);
  expect(app.seen.badge).toBe(2);
  app.view.logout();
  expect(app.seen.badge).toBe(0);
});

test('a resolved signal adds a reward point to those who are named', async () => {
  await openWith([saved(9)], { auth: { getMe: () => new Promise(() => {}) } });
  await until(() => getSocket()?.connected);
  running.controls.emit(9, 'signal:resolved', { messageId: 1, awardedTo: [3] });
  running.controls.emit(9, 'signal:resolved', { messageId: 2 });
  running.controls.emit(9, 'signal:resolved', { messageId: 3, awardedTo: [3, 9] });
  await until(() => app.view.user?.croquettes_count);
  expect(app.view.user?.croquettes_count).toBe(1);
});
