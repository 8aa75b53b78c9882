import { authApi } from '@/core/api/authApi';
import { getSocket } from '@/core/realtime/socket';
import i18n from '@/i18n';
import { putInForeground } from '@/platform/testing/appState';
import { memoryStorage } from '@/platform/testing/memory';
import { talkTo } from '@/platform/testing/settings';
import { startService, type RunningService } from '../../../../dev-server';
import { openApp, type OpenApp, storageWith, until } from '../testing/openApp';

let running: RunningService;
let app: OpenApp;
beforeAll(async () => {
  await i18n.ready;
  running = await startService();
  talkTo(running.url);
});
afterEach(() => {
  app.close();
  running.controls.clear();
});
afterAll(() => running.close());

const sessionOf = (id: number) => ({
  token: running.controls.actAs(id),
  user: { id, display_name: running.world.users.get(id)!.display_name, preferred_language: 'he' },
});

describe('at the start', () => {
  test('the stored account is there in one redraw, however slow the service is', async () => {
    app = openApp({ storage: storageWith(sessionOf(2)), auth: { getMe: () => new Promise(() => {}) } });
    await app.clock.advance(0);
    expect(app.view).toMatchObject({ isLoading: false, token: expect.any(String), user: { id: 2 } });
    expect(app.seen.redraws).toBe(1);
    expect(app.seen.languages).toEqual(['fr', 'he']);
    await app.clock.advance(600);
    expect(app.seen.handOffs).toBe(1);
  });

  test("the phone's address is sent, and again without a question each time that the app comes to the front", async () => {
    app = openApp({ storage: storageWith(sessionOf(2)) });
    await app.clock.advance(0);
    for (const inForeground of [false, true]) putInForeground(inForeground);
    expect(app.seen.addresses).toEqual([true, false]);
    app.view.logout();
    await until(() => app.view.isLocked);
    for (const inForeground of [false, true]) putInForeground(inForeground);
    expect(app.seen.addresses).toHaveLength(2);
  });

  test.each<['none' | 'accept', boolean, boolean]>([
    ['accept', false, true],
    ['accept', true, false],
    ['none', false, false],
  ])('with the device lock %s and done without: %s, it waits locked: %s', async (lock, skipped, isLocked) => {
    const storage = storageWith(sessionOf(2));
    if (skipped) storage.values.set('orvane_biometric_skipped', 'true');
    app = openApp({ storage, lock });
    await app.clock.advance(0);
    expect(app.view.isLocked).toBe(isLocked);
    expect(app.view.token === null).toBe(isLocked);
    expect(app.seen.prompts).toBe(0);
    expect(app.view.pendingDisplayName).toBe(isLocked ? '@Yonatan' : null);
    await app.view.unlock();
    expect(app.view.user?.id).toBe(2);
  });

  test('an unreadable storage gets three chances, then the user decides', async () => {
    const storage = storageWith(sessionOf(2));
    storage.values.set('orvane_biometric_skipped', 'true');
    let failures = 2;
    storage.fail = (operation, key) => operation === 'get' && (key === 'orvane_session' ? failures-- : failures) > 0;
    app = openApp({ storage, lock: 'refuse' });
    await app.clock.advance(1199);
    expect(app.view.isLoading).toBe(true);
    await app.clock.advance(1);
    expect(app.view.user?.id).toBe(2);
    app.close();

    failures = 3;
    app = openApp({ storage });
    await app.clock.advance(1200);
    expect(app.view).toMatchObject({ isLoading: false, storageReadFailed: true, token: null });
    app.view.retryStorageRead();
    expect(app.view.isLoading).toBe(true);
    await app.clock.advance(0);
    expect(app.view).toMatchObject({ isLoading: false, storageReadFailed: false, user: { id: 2 } });
  });
});

describe('signing up', () => {
  test('without a lock on the device it is offered to go on without one', async () => {
    app = openApp();
    await app.clock.advance(0);
    const { createAccount, skipBiometric } = app.view;
    await expect(createAccount('@lea')).rejects.toMatchObject({ code: 'BIOMETRIC_UNAVAILABLE' });
    await skipBiometric();
    await createAccount('@lea');
    expect(app.view).toMatchObject({ justCreatedAccount: true, user: { display_name: '@lea' } });
    expect(app.storage.values.get('orvane_session')).toContain('@lea');
  });

  test('a full store leaves nothing behind, and the second try is no "name taken"', async () => {
    const storage = memoryStorage();
    storage.fail = (operation) => operation === 'set';
    app = openApp({ storage });
    await app.clock.advance(0);
    const signUp = () => app.view.createAccount('@sofia', undefined, { skipBiometricCheck: true });
    await expect(signUp()).rejects.toThrow(i18n.t('auth.storageWriteError'));
    expect(app.view.token).toBeNull();
    expect(storage.values.size).toBe(0);
    storage.fail = () => false;
    await signUp();
    expect(app.view.user?.display_name).toBe('@sofia');
  });

  test.each(['deviceSignup', 'updateMe'] as const)('a late answer to %s leaves whoever has signed up otherwise', async (name) => {
    const ask = authApi[name] as (...given: unknown[]) => Promise<unknown>;
    let answer = () => {};
    let isFirst = true;
    async function askSlowly(...given: unknown[]) {
      const arriving = isFirst && new Promise<void>((resolve) => (answer = resolve));
      isFirst = false;
      const answered = await ask(...given);
      await arriving;
      return answered;
    }
    app = openApp({ auth: { [name]: askSlowly }, language: { device: () => 'en', show: async () => {} } });
    await app.clock.advance(0);
    const signUp = (handle: string) => app.view.createAccount(handle, undefined, { skipBiometricCheck: true });
    const late = signUp(`@slow ${name}`);
    await until(() => !isFirst);
    await signUp(`@quick ${name}`);
    answer();
    await late;
    expect(app.view.user?.display_name).toBe(`@quick ${name}`);
    expect(app.storage.values.get('orvane_session')).toContain(`@quick ${name}`);
  });
});

test('an answer that holds no account is not stored as one', async () => {
  app = openApp();
  await app.clock.advance(0);
  const { createAccount, loginOtherDevice } = app.view;
  running.controls.plan(/signup|login/, { kind: 'refuse', status: 200, body: {} }, 2);
  await expect(createAccount('@ines', undefined, { skipBiometricCheck: true })).rejects.toMatchObject({ status: 0 });
  await expect(loginOtherDevice('@Grace', '1990-07-08', 'x')).rejects.toMatchObject({ status: 0 });
  expect(app.view.token).toBeNull();
  expect(app.storage.values.size).toBe(0);
});

describe('signed in', () => {
  test('logs out and unlocks again without a request where no lock is enrolled', async () => {
    app = openApp({ storage: storageWith(sessionOf(3)) });
    await app.clock.advance(0);
    app.view.logout();
    expect(app.view).toMatchObject({ token: null, isLocked: true, pendingDisplayName: '@Noor' });
    expect(getSocket()).toBeNull();
    running.controls.plan(/./, { kind: 'drop' }, 100);
    await app.view.unlock();
    expect(app.view).toMatchObject({ isLocked: false, user: { id: 3 } });
    expect(app.seen.prompts).toBe(0);
  });

  test('a refused prompt keeps the account locked', async () => {
    app = openApp({ storage: storageWith(sessionOf(3)), lock: 'refuse' });
    await app.clock.advance(0);
    await expect(app.view.unlock()).rejects.toThrow(i18n.t('auth.errorBiometricDenied'));
    expect(app.view).toMatchObject({ token: null, isLocked: true });
  });

  test('takes over a renewed token everywhere, on the open socket at its next handshake', async () => {
    const session = sessionOf(4);
    running.controls.rotateToken(4);
    app = openApp({ storage: storageWith(session) });
    await until(() => app.view.token && app.view.token !== session.token);
    const { token } = app.view;
    await until(() => app.storage.values.get('orvane_session')!.includes(token!));
    expect(getSocket()!.auth).toEqual({ token });
    expect(app.view.user?.bubble_color).toBe('orange');
  });

  test('a profile that was asked for before a change does not undo it', async () => {
    let answer = () => {};
    const asked = new Promise<void>((resolve) => (answer = resolve));
    app = openApp({
      storage: storageWith(sessionOf(5)),
      auth: {
        async getMe(token) {
          const profile = await authApi.getMe(token);
          await asked;
          return { ...profile, refreshedToken: 'renewed' };
        },
      },
    });
    await app.clock.advance(0);
    await app.view.setBubbleColor('teal');
    answer();
    await until(() => app.view.token === 'renewed');
    expect(app.view.user?.bubble_color).toBe('teal');
    await until(() => app.storage.values.get('orvane_session')!.includes('renewed'));
    expect(JSON.parse(app.storage.values.get('orvane_session')!).user.bubble_color).toBe('teal');
  });

  test('a recovery password opens the account on another phone', async () => {
    app = openApp({ storage: storageWith(sessionOf(6)) });
    await app.clock.advance(0);
    await app.view.setRecoveryPassword('in case of loss', '1990-07-08');
    expect(app.view.user?.has_recovery_password).toBe(true);
    app.close();
    app = openApp();
    await app.clock.advance(0);
    await app.view.loginOtherDevice('@Grace', '1990-07-08', 'in case of loss');
    expect(app.view.user?.id).toBe(6);
  });
});
