/*
 * Tests the account routes over real HTTP against one service that is started once and closed at
 * the end. The tests share its world, so an account or unread source added by one is still there
 * for the next.
 */
import { startService, type RunningService } from '../..';

let running: RunningService;
beforeAll(async () => (running = await startService()));
afterAll(() => running.close());

async function ask(method: string, path: string, body?: object, token?: string) {
  const response = await fetch(running.url + path, {
    method,
    body: body && JSON.stringify(body),
    headers: token ? { Authorization: `Bearer ${token}` } : {},
  });
  return { status: response.status, body: await response.json() };
}

test('a taken handle is given again to somebody with another birthday', async () => {
  const signUp = (dateOfBirth?: string) => ask('POST', '/auth/device-signup', { displayName: '@amélie', dateOfBirth });
  expect((await signUp()).status).toBe(409);
  expect((await signUp('1991-04-12')).status).toBe(409);
  const second = await signUp('2001-01-01');
  expect(second.status).toBe(200);
  expect(second.body.user.orvane_id).toHaveLength(8);
});

test('signs in elsewhere with handle, birthday and password, and shows no secret', async () => {
  const { token } = (await ask('POST', '/auth/device-signup', { displayName: '@nina' })).body;
  const set = await ask('POST', '/auth/set-recovery', { password: 'une phrase', dateOfBirth: '1999-09-09' }, token);
  expect(set.body.user.has_recovery_password).toBe(true);
  expect(JSON.stringify(set.body)).not.toMatch(/hash|push_token/);
  const signIn = (password: string) =>
    ask('POST', '/auth/login-other-device', { displayName: '@nina', dateOfBirth: '1999-09-09', password });
  // Only the case of the last letter differs, which must be enough to fail.
  expect((await signIn('une phrasE')).status).toBe(401);
  expect((await signIn('une phrase')).body.user.id).toBe(set.body.user.id);
});

test('counts what is unread wherever the user is a member', async () => {
  const { world, controls } = running;
  const token = controls.actAs(1);
  const before = (await ask('GET', '/auth/unread-count', undefined, token)).body.total;
  // The source stays registered after this test, so the total is compared with the one taken
  // before, not with a fixed number.
  world.unreadSources.push((userId) => (userId === 1 ? 4 : 0));
  expect((await ask('GET', '/auth/unread-count', undefined, token)).body.total).toBe(before + 4);
});

test('reconnects the owner of a company', async () => {
  const reconnect = (password: string) =>
    ask('POST', '/admin/auth/reconnect-mobile', { email: 'contact@lumen.example', password });
  expect((await reconnect('wrong')).body.error).toBe('Identifiants invalides');
  const { body } = await reconnect('orvane-pro');
  expect(body.user.account_kind).toBe('pro');
  // The passenger token has to work as an ordinary user token and lead to the same admin record.
  expect((await ask('POST', '/auth/pro-session', undefined, body.passengerToken)).body.admin.id).toBe(body.admin.id);
});
