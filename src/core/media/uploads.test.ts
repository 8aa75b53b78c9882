/*
 * Uploads a small voice file to a running development service and checks both the stored result
 * and the shape of each failure. Room 1 keeps attachments and room 2 doesn't, which covers the
 * secure reference and the public fallback. Planned troubles on the upload paths stand for
 * refusals, broken answers and silence.
 */
import { startService, type RunningService } from '../../../dev-server';
import { WITHOUT_ATTACHMENTS } from '../../../dev-server/domains/chat/media';
import { talkTo } from '@/platform/testing/settings';
import { UPLOAD_TIMEOUT_MS, uploadApi, uploadForRoom } from './uploads';

// Texts come out as their keys, with the detail in brackets, so expectations don't depend on a
// language.
jest.mock('@/i18n', () => ({
  __esModule: true,
  default: { t: (key: string, values?: { detail: string }) => (values ? `${key} (${values.detail})` : key) },
}));

const voice = { uri: 'data:audio/webm;base64,aGVsbG8=', name: 'voice.webm', mimeType: 'audio/webm' };

let running: RunningService;
let token: string;

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
  const [userId] = running.world.users.keys();
  token = running.controls.actAs(userId!);
  const room = (id: number, settings: Record<string, unknown>) =>
    running.world.rooms.set(id, {
      id, title: '', date: '', end_date: null, context_type: 'flight', created_by: null, created_at: '', members: new Map([[userId!, 'passenger']]), settings,
    });
  room(1, {});
  room(2, { [WITHOUT_ATTACHMENTS]: true });
});
afterAll(() => running.close());

// Room 3 doesn't exist. Its 403 must reach the caller: only the refusal of a room without a store
// leads to a public upload.
test('a room keeps its files behind a reference; one that keeps none gets a public file', async () => {
  const kept = await uploadForRoom(token, 'flight', 1, 'audio', voice);
  expect(kept).toEqual({ url: expect.stringMatching(/^secure:\d+$/) });
  const open = await uploadForRoom(token, 'flight', 2, 'audio', voice);
  const stored = await fetch(running.url + open.url);
  expect([stored.headers.get('content-type'), await stored.text()]).toEqual(['audio/webm', 'hello']);
  await expect(uploadForRoom(token, 'flight', 3, 'audio', voice)).rejects.toMatchObject({ status: 403 });
});

// A status of 200 isn't enough. Without a url the error keeps the 200, while an answer that can't
// be read to its end counts as unreachable, with status 0.
test.each([
  ['a refusal without a text', { kind: 'refuse', status: 413, body: {} }, { status: 413, message: 'upload.errorGeneric' }],
  ['a refusal with one', { kind: 'refuse', status: 400, body: { error: 'Trop lourd', code: 'x' } }, { status: 400, message: 'Trop lourd', data: { error: 'Trop lourd', code: 'x' } }],
  ['a success that names no file', { kind: 'refuse', status: 200, body: {} }, { status: 200, message: 'upload.errorGeneric' }],
  ['a success cut off half-way', { kind: 'cut' }, { status: 0 }],
  ['no answer', { kind: 'drop' }, { status: 0, message: expect.stringContaining('upload.errorUnreachable (') }],
] as const)('%s is a failed upload', async (_, trouble, error) => {
  running.controls.plan('/upload/', trouble);
  await expect(uploadApi.image(token, voice)).rejects.toMatchObject({ name: 'ApiError', ...error });
});

test('an upload without an answer ends after five minutes', async () => {
  const timers = jest.spyOn(globalThis, 'setTimeout');
  running.controls.plan('/upload/', { kind: 'delay', milliseconds: 1000 });
  const upload = uploadApi.audio(token, voice);
  // The timer is set before the upload first waits, so it is already among the calls here. They
  // have to be read before mockRestore, which forgets them.
  const [giveUp] = timers.mock.calls.find(([, delay]) => delay === UPLOAD_TIMEOUT_MS)!;
  timers.mockRestore();
  // Calls the five-minute callback after 100 ms, well before the answer that is delayed by a
  // second.
  setTimeout(giveUp as () => void, 100);
  await expect(upload).rejects.toMatchObject({ status: 0, message: expect.stringMatching(/^upload.errorUnreachable \(.*abort/) });
});
