import { ApiError } from '@/core/api/ApiError';
import { authApi } from '@/core/api/authApi';
import type { SavedAccount } from '@/core/api/records/account';
import i18n from '@/i18n';
import { memoryStorage } from '@/platform/testing/memory';
import { talkTo } from '@/platform/testing/settings';
import { startService, type RunningService } from '../../../../dev-server';
import { accountsIn, openApp, type OpenApp, storageWith, until } from '../testing/openApp';

const PRO = 100;

let running: RunningService;
let app: OpenApp;
beforeAll(async () => {
  await i18n.ready;
  running = await startService();
  talkTo(running.url);
});
afterEach(() => app.close());
afterAll(() => running.close());

function saved(id: number): SavedAccount {
  const { display_name, account_kind } = running.world.users.get(id)!;
  return {
    id,
    token: running.controls.actAs(id),
    user: { id, display_name, account_kind },
    accountKind: id === PRO ? 'pro' : 'personal',
  };
}

async function openWith(active: number, others: number[], more: Parameters<typeof openApp>[0] = {}): Promise<OpenApp> {
  app = openApp({ storage: storageWith(saved(active), others.map(saved)), ...more });
  await app.clock.advance(0);
  return app;
}

const listed = () => app.view.savedAccounts.map(({ id }) => id);

/** A storage that stops for good after so many writes, as when the app is killed, or fails from there on. */
function endsAfter(storage: ReturnType<typeof memoryStorage>, writes: number, how: 'killed' | 'failing') {
  let left = writes;
  const whole = { ...storage };
  const orEnd = (write: () => Promise<void>) => {
    if (left-- > 0) return write();
    return how === 'killed' ? new Promise<void>(() => {}) : Promise.reject(new Error('storage is full'));
  };
  storage.setItem = (key, value) => orEnd(() => whole.setItem(key, value));
  storage.deleteItem = (key) => orEnd(() => whole.deleteItem(key));
  return {
    wasReached: () => left < 0,
    repair: () => Object.assign(storage, whole),
  };
}

test('changes between personal accounts and the pro account', async () => {
  await openWith(1, [2, PRO]);
  app.view.unlockBusiness();
  await Promise.all([app.view.switchAccount(PRO), app.view.switchAccount(2)]);
  expect(app.view.user?.id).toBe(PRO);
  expect(app.view.businessUnlocked).toBe(true);
  await until(() => app.view.businessAdminToken);
  expect(new Set(listed())).toEqual(new Set([1, 2, PRO]));
  await app.view.switchAccount(2);
  expect(app.view).toMatchObject({ user: { id: 2 }, businessUnlocked: false, businessAdminToken: null });
  expect(app.view.savedAccounts.find(({ id }) => id === PRO)?.adminToken).toBeTruthy();
  expect(listed()).not.toContain(2);
  expect(app.seen.pruned).toEqual([PRO, 2]);
  await expect(app.view.switchAccount(77)).rejects.toThrow(i18n.t('business.errorAccountNotFound'));
});

test('an answer for the account before never reaches the account after it', async () => {
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await openWith(1, [2], {
    auth: { updateMe: async (token, change) => (await held, authApi.updateMe(token, change)) },
  });
  const changing = app.view.setDisplayName('@Amelie2');
  await app.view.switchAccount(2);
  answer();
  await changing;
  await app.view.setBubbleColor('gray');
  expect(app.view.user).toMatchObject({ id: 2, display_name: '@Yonatan' });
  expect(JSON.parse(app.storage.values.get('orvane_session')!)).toMatchObject({ token: app.view.token, user: { id: 2 } });
});

describe.each(['killed', 'failing'] as const)('with the storage %s at any point', (how) => {
  test.each<[string, number, (one: OpenApp) => Promise<void>, number[]]>([
    ['a switch', 2, (one) => one.view.switchAccount(2), [1, 2, 3]],
    ['a switch to the pro account', PRO, (one) => one.view.switchAccount(PRO), [1, 2, 3, PRO]],
    ['forgetting the active account', 2, (one) => one.view.forgetAccount(), [2, 3]],
  ])('%s loses no account', async (_, other, change, kept) => {
    for (let writes = 0, finished = false; !finished; writes += 1) {
      await openWith(1, other === PRO ? [2, 3, PRO] : [2, 3]);
      const end = endsAfter(app.storage, writes, how);
      void change(app).catch(() => {});
      await app.clock.advance(5000);
      finished = !end.wasReached();
      end.repair();
      expect(accountsIn(app.storage)).toEqual(expect.arrayContaining(kept));
      app.close();

      app = openApp({ storage: app.storage });
      await app.clock.advance(0);
      expect(app.view.user).not.toBeNull();
      expect([app.view.user!.id, ...listed()]).toEqual(expect.arrayContaining(kept));
      expect(new Set(listed()).size).toBe(listed().length);
      app.close();
    }
  });

  test('creating the pro account loses neither account', async () => {
    for (let writes = 0, finished = false; !finished; writes += 1) {
      await openWith(1, [], { lock: 'none' });
      await app.view.skipBiometric();
      const end = endsAfter(app.storage, writes, how);
      const name = `Company ${how} ${writes}`;
      let isOver = false;
      void app.view.createProAccount(name).then(
        () => (isOver = true),
        () => (isOver = true),
      );
      await until(() => isOver || end.wasReached());
      finished = !end.wasReached();
      end.repair();
      const upgraded = [...running.world.users.values()].filter(
        (user) => user.display_name === name && user.account_kind === 'pro',
      );
      app.close();

      app = openApp({ storage: app.storage });
      await app.clock.advance(0);
      const all = () => [app.view.user!.id, ...listed()];
      expect(all()).toContain(1);
      for (const { id } of upgraded) await until(() => all().includes(id));
      app.close();
    }
  });
});

test('a switch whose write fails leaves the former account active and stored', async () => {
  await openWith(1, [2]);
  app.storage.fail = (operation, key) => operation === 'set' && key === 'orvane_saved_accounts';
  await expect(app.view.switchAccount(2)).rejects.toThrow(i18n.t('auth.storageWriteError'));
  expect(app.view.user?.id).toBe(1);
  expect((await app.store.loadSession())?.user.id).toBe(1);
});

test('creates one pro account, however often it is tried', async () => {
  let signUps = 0;
  const trouble = [new ApiError('Impossible', 0), new ApiError('lost', 0)];
  await openWith(1, [], {
    lock: 'accept',
    auth: {
      deviceSignup: (name) => ((signUps += 1), authApi.deviceSignup(name)),
      async upgradeToPro(token, fields) {
        const failure = trouble.shift();
        if (failure?.message === 'Impossible') throw failure;
        const answer = await authApi.upgradeToPro(token, fields);
        if (failure) throw failure;
        return answer;
      },
    },
  });
  await app.view.unlock();
  const create = () => app.view.createProAccount('Boulangerie du Port', 'FR 12345', undefined, 'Brest');
  await expect(app.view.createProAccount('X', '12-34')).rejects.toThrow(i18n.t('business.errorTaxIdLength'));
  await expect(create()).rejects.toThrow('Impossible');
  await expect(create()).rejects.toThrow('lost');
  await create();
  expect(signUps).toBe(1);
  expect(app.view).toMatchObject({ user: { account_kind: 'pro' }, businessUnlocked: true });
  expect(app.view.isBusinessLocked()).toBe(false);
  expect(listed()).toEqual([1, app.view.user!.id]);
  await app.view.switchAccount(1);
  await expect(app.view.createProAccount('Another')).rejects.toThrow(i18n.t('business.errorProAlreadyExists'));
});

test.each([
  [429, {}, true],
  [401, {}, true],
  [401, { code: 'token_revoked' }, false],
  [403, {}, false],
])('a company account whose making was cut off is looked for again after %i %j: %s', async (status, body, isKept) => {
  let isMade = false;
  const upgradeToPro: typeof authApi.upgradeToPro = async (...made) => {
    await authApi.upgradeToPro(...made);
    isMade = true;
    return new Promise(() => {});
  };
  await openWith(1, [], { auth: { upgradeToPro } });
  await app.view.skipBiometric();
  void app.view.createProAccount(`Port ${status} ${isKept}`);
  await until(() => isMade);

  let answers = 0;
  const proSession: typeof authApi.proSession = (token) => authApi.proSession(token).finally(() => (answers += 1));
  const start = async () => {
    app.close();
    app = openApp({ storage: app.storage, auth: { proSession } });
    await app.clock.advance(0);
  };
  running.controls.plan('/auth/pro-session', { kind: 'refuse', status, body });
  await start();
  await until(() => answers === 1);
  expect(app.storage.values.has('orvane_unfinished_pro')).toBe(isKept);
  await start();
  if (isKept) await until(() => answers === 2);
  expect(listed()).toHaveLength(isKept ? 1 : 0);
});

test('deleting an account that was left meanwhile leaves the new one signed in', async () => {
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await openWith(7, [8], { auth: { deleteMe: () => held } });
  const deleting = app.view.deleteAccount();
  await app.view.switchAccount(8);
  answer();
  await deleting;
  expect(app.view.user?.id).toBe(8);
  expect(accountsIn(app.storage)).toEqual([8]);
  expect(app.seen.traces).toEqual([7]);
});

test('a personal account takes over before the pro account does', async () => {
  await openWith(1, [PRO, 2]);
  await app.view.forgetAccount();
  expect(app.view.user?.id).toBe(2);
  expect(listed()).toEqual([PRO]);
  await app.view.forgetAccount();
  expect(app.view.user?.id).toBe(PRO);
  expect(listed()).toEqual([PRO]);
  await app.view.forgetAccount();
  expect(app.view).toMatchObject({ user: null, isLocked: false });
  expect(accountsIn(app.storage)).toEqual([]);
});
