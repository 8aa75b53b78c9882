import { memoryStorage } from '@/platform/testing/memory';
import type { SavedAccount } from '@/core/api/records/account';
import { createSessionStore } from './sessionStore';

const user = (id: number) => ({ id, display_name: `@${id}` });
const saved = (id: number, token = `t${id}`): SavedAccount => ({ id, token, user: user(id), accountKind: 'personal' });
const older = { orvane_token: 'old', orvane_user: JSON.stringify(user(1)) };

test.each<[string, Record<string, string>, string[], string]>([
  ['the newer form', { orvane_session: JSON.stringify({ token: 'new', user: user(1) }), ...older }, [], 'new'],
  ['broken text over the older pair', { orvane_session: '{"tok', ...older }, [], 'old'],
  ['no token over the older pair', { orvane_session: JSON.stringify({ user: user(2) }), ...older }, [], 'old'],
  ['an unreadable newer form over the older pair', older, ['orvane_session'], 'old'],
  ['half a pair', { orvane_token: 'old' }, [], 'nothing'],
  ['nothing', {}, [], 'nothing'],
  ['nothing readable', older, ['orvane_session', 'orvane_token'], 'cannot read orvane_session'],
  ['an unreadable newer form over nothing', {}, ['orvane_session'], 'cannot read orvane_session'],
])('reads %s', async (_, values, unreadable, expected) => {
  const storage = memoryStorage();
  for (const [key, value] of Object.entries(values)) storage.values.set(key, value);
  storage.fail = (operation, key) => operation === 'get' && unreadable.includes(key);
  const outcome = createSessionStore(storage)
    .loadSession()
    .then(
      (session) => session?.token ?? 'nothing',
      (failure: Error) => failure.message,
    );
  await expect(outcome).resolves.toBe(expected);
});

test('a failed or refused write stops none behind it, and a guard is asked at its turn', async () => {
  const storage = memoryStorage();
  const store = createSessionStore(storage);
  let active = 1;
  storage.fail = (operation, key) => operation === 'set' && key === 'orvane_session' && !storage.values.has('orvane_saved_accounts');
  const failing = store.saveSession('a', user(1));
  const listing = store.upsertSavedAccount(saved(5));
  const guarded = store.saveSession('b', user(1), () => active === 1);
  const last = store.saveSession('c', user(2));
  active = 2;
  await expect(failing).rejects.toMatchObject({ cause: new Error('cannot write orvane_session') });
  await expect(listing).resolves.toHaveLength(1);
  await expect(guarded).resolves.toBe(false);
  await expect(last).resolves.toBe(true);
  await expect(store.loadSession()).resolves.toMatchObject({ token: 'c' });
});

test('a token is never kept beside the name of another account', async () => {
  const storage = memoryStorage();
  const store = createSessionStore(storage);
  await store.saveSession('a', user(1));
  storage.fail = (operation, key) => operation === 'set' && key === 'orvane_user';
  await store.saveSession('b', user(2));
  storage.values.set('orvane_session', 'damaged');
  await expect(store.loadSession()).resolves.toBeNull();
});

test('no token stays behind a sign-out', async () => {
  const storage = memoryStorage();
  const store = createSessionStore(storage);
  await store.saveSession('secret', user(1));
  storage.values.set('step_counter_bg_token', 'secret');
  await store.clearSession();
  expect([...storage.values]).toEqual([]);
});

test('an account listed again moves to the end; what is no list counts as empty', async () => {
  const storage = memoryStorage();
  storage.values.set('orvane_saved_accounts', '{"id":1}');
  const store = createSessionStore(storage);
  await Promise.all([store.upsertSavedAccount(saved(1)), store.upsertSavedAccount(saved(2))]);
  const accounts = await store.upsertSavedAccount(saved(1, 'newer'));
  expect(accounts.map(({ token }) => token)).toEqual(['t2', 'newer']);
});
