import { ApiError } from '@/core/api/ApiError';
import type { SavedAccount } from '@/core/api/records/account';
import { putInForeground } from '@/platform/testing/appState';
import { handClock } from '@/platform/testing/handClock';
import { openApp, type OpenApp, storageWith } from '../testing/openApp';

const MINUTE = 60_000;
const clock = handClock();
let app: OpenApp;
let reconnect = () => {};
afterEach(() => app.close());

const pro: SavedAccount = {
  id: 7,
  token: 'user-token',
  user: { id: 7, display_name: 'Lumen', account_kind: 'pro' },
  accountKind: 'pro',
};
const personal: SavedAccount = { id: 1, token: 'mine', user: { id: 1, display_name: '@me' }, accountKind: 'personal' };
let serial = 0;
const adminToken = (lifetime: number) =>
  `h.${Buffer.from(JSON.stringify({ exp: (clock.now() + lifetime) / 1000, serial: (serial += 1) })).toString('base64url')}.s`;

/** The pro account is active; each answer brings a token that lives so long, or fails. */
async function openPro(answer: () => string | Error | Promise<string>, storage = storageWith(pro, [pro, personal])) {
  const asked = { times: 0 };
  app = openApp({
    clock,
    storage,
    auth: {
      getMe: () => new Promise(() => {}),
      unreadCount: () => new Promise(() => {}),
      async proSession() {
        asked.times += 1;
        const token = await answer();
        if (token instanceof Error) throw token;
        return { token, admin: { id: 3 } };
      },
    },
    socket: {
      connectSocket: () => ({
        on(event, listener) {
          if (event === 'connect') reconnect = listener as () => void;
          return undefined as never;
        },
      }), disconnectSocket: () => {},
      updateSocketToken: () => {},
    },
  });
  await clock.advance(0);
  return asked;
}

test.each([
  [30 * MINUTE, 25 * MINUTE],
  [60 * 24 * 60 * MINUTE, 60 * 24 * 60 * MINUTE - 5 * MINUTE],
  [4 * MINUTE, MINUTE],
])('a token that lives %d ms is renewed after %d ms', async (lifetime, delay) => {
  const asked = await openPro(() => adminToken(lifetime));
  expect(app.view.businessAdminToken).toBeTruthy();
  await clock.advance(delay - 1);
  expect(asked.times).toBe(1);
  await clock.advance(1);
  expect(asked.times).toBe(2);
});

test('tokens that are always nearly over are renewed five times in a row at most', async () => {
  const asked = await openPro(() => adminToken(4 * MINUTE));
  await clock.advance(60 * MINUTE);
  expect(asked.times).toBe(6);
});

test('a failure is told, and tried again on the way back to the app', async () => {
  let answer: string | Error = new ApiError('no line', 0);
  const asked = await openPro(() => answer);
  expect(app.view.businessAdminToken).toBeNull();
  expect(app.view.businessSessionError).not.toBe('no line');
  expect(app.view.businessSessionError).toBeTruthy();
  await clock.advance(60 * MINUTE);
  expect(asked.times).toBe(1);
  answer = adminToken(60 * MINUTE);
  putInForeground(false);
  putInForeground(true);
  await clock.advance(0);
  expect(app.view).toMatchObject({ businessAdminToken: answer, businessSessionError: null });
  putInForeground(false);
  putInForeground(true);
  expect(asked.times).toBe(2);
});

test('a renewal that failed without a line follows as soon as the line is back', async () => {
  let answer: string | Error = adminToken(30 * MINUTE);
  const asked = await openPro(() => answer);
  reconnect();
  answer = new ApiError('no line', 0);
  await clock.advance(26 * MINUTE);
  expect([asked.times, app.view.businessSessionError === null]).toEqual([2, false]);
  answer = adminToken(30 * MINUTE);
  reconnect();
  await clock.advance(0);
  expect(app.view).toMatchObject({ businessAdminToken: answer, businessSessionError: null });
});

test('a token that ended at the beginning of time is none', async () => {
  await openPro(() => adminToken(-clock.now()));
  expect(app.view.savedAccounts.find(({ id }) => id === 7)?.adminToken).toBeTruthy();
  expect(app.view.businessAdminToken).toBeNull();
});

test('on a phone whose clock is a day ahead a new token serves until the service refuses it', async () => {
  const asked = await openPro(() => adminToken(-24 * 60 * MINUTE + 30 * MINUTE));
  const first = app.view.businessAdminToken;
  expect(first).toBeTruthy();
  await clock.advance(60 * MINUTE);
  expect([app.view.businessAdminToken, asked.times]).toEqual([first, 1]);
  const second = await app.view.replaceBusinessToken(7, first);
  expect([second !== first, second, asked.times]).toEqual([true, app.view.businessAdminToken, 2]);
});

test('a full phone keeps the company session in memory', async () => {
  const storage = storageWith(pro, [pro, personal]);
  storage.fail = (operation) => operation === 'set';
  await openPro(() => adminToken(60 * MINUTE), storage);
  expect(app.view).toMatchObject({ businessSessionError: null, businessAdminToken: expect.any(String) });
});

test('an answer that comes after the account was forgotten does not bring it back', async () => {
  let answer = (_token: string) => {};
  await openPro(() => new Promise<string>((resolve) => (answer = resolve)));
  await app.view.forgetAccount();
  answer(adminToken(MINUTE));
  await clock.advance(0);
  expect(app.view.user?.id).toBe(1);
  expect(app.storage.values.get('orvane_saved_accounts')).toBe('[]');
});

test('all who hold a refused token wait for the same new one, and nobody gets that of another account', async () => {
  const answers = [adminToken(30 * MINUTE), adminToken(30 * MINUTE)];
  const asked = await openPro(() => answers.shift() ?? new ApiError('no line', 0));
  const refused = app.view.businessAdminToken!;
  const replace = (userId: number, token: string | null) => app.view.replaceBusinessToken(userId, token);
  const [first, second, foreign] = await Promise.all([replace(7, refused), replace(7, refused), replace(1, refused)]);
  expect(first).toBe(app.view.businessAdminToken);
  expect([first !== refused, second, foreign, asked.times]).toEqual([true, first, null, 2]);
  expect(await replace(7, refused)).toBe(first);
  expect(await replace(7, first)).toBeNull();
  expect(asked.times).toBe(3);
});
