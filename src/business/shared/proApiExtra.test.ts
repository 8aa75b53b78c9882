import { setOnUnauthorized } from '@/core/api/request';
import { proApiExtra } from './proApiExtra';

interface Answer {
  status?: number;
  body: unknown;
}

const answers: Record<string, Answer> = {};
const answer = (path: string, body: unknown, status = 200) => void (answers[path] = { body, status });

beforeEach(() => {
  for (const path of Object.keys(answers)) delete answers[path];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const known = answers[new URL(url as string, 'http://service').pathname];
    if (!known) throw new TypeError('Network request failed');
    const text = typeof known.body === 'string' ? known.body : JSON.stringify(known.body);
    return new Response(text, { status: known.status });
  });
});
afterEach(() => jest.restoreAllMocks());

const OWN = '/admin/mini-apps/contacts/contacts/7';
const ALL = '/admin/mini-apps/crm/contacts';

test('a contact that its own module does not give is looked for among those of the deals', async () => {
  answer(OWN, { error: 'Introuvable' }, 404);
  answer(ALL, { contacts: [{ id: 6 }, { id: 7, display_name: 'Ana' }] });
  expect(await proApiExtra.getContact('token', 7)).toMatchObject({ display_name: 'Ana' });
  answer(ALL, {});
  expect(await proApiExtra.getContact('token', 7)).toBeNull();
  answer(OWN, {}, 500);
  await expect(proApiExtra.getContact('token', 7)).rejects.toMatchObject({ status: 500 });
});

test('a refused session is reported first', async () => {
  const reported = jest.fn();
  setOnUnauthorized(reported);
  answer(OWN, { error: 'Session expirée', code: 'token_expired' }, 401);
  await expect(proApiExtra.getContact('token', 7)).rejects.toMatchObject({ message: 'Session expirée', status: 401 });
  expect(reported).toHaveBeenCalledWith('token');
  setOnUnauthorized(null);
});
