/*
 * Checks secure references against a running development service: one member uploads a file, and
 * the tests exchange its reference for links. The service's clock can be shifted through ahead,
 * while the phone's idea of service time moves only through noteServiceTime. Links and clock are
 * reset before each test, but the uploaded file is shared by all of them.
 */
import { startService, type RunningService } from '../../../dev-server';
import { noteServiceTime } from '@/core/api/serviceClock';
import { talkTo } from '@/platform/testing/settings';
import { clearSecureCache, resolveSecureRef, secureRefId } from './secureLinks';
import { uploadForRoom } from './uploads';

const MINUTE = 60_000;
const photo = { uri: 'data:image/png;base64,aGVsbG8=', name: 'photo.png', mimeType: 'image/png' };

let running: RunningService;
let ahead = 0;
let member: string;
let stranger: string;
let ref: string;

beforeAll(async () => {
  running = await startService({ clock: () => Date.now() + ahead });
  talkTo(running.url);
  const { world, controls } = running;
  const [first, second] = [...world.users.keys()];
  // Only the first user belongs to the conversation, which makes the second the stranger.
  world.conversations.set(7, { id: 7, type: 'dm', members: new Set([first!]), name: '', parent_room_id: null, created_by: first!, created_at: '' });
  member = controls.actAs(first!);
  stranger = controls.actAs(second!);
  ({ url: ref } = await uploadForRoom(member, 'dm', 7, 'image', photo));
});
beforeEach(() => {
  ahead = 0;
  clearSecureCache();
  running.controls.clear();
});
afterAll(() => running.close());

const linkRequests = () => running.controls.seen.filter(({ path }) => path.endsWith('/link')).length;

// Zero consists of digits but is no valid id; a sign, a point or a missing prefix fails before
// that.
test.each([
  ['secure:12', 12],
  ['secure:0', null],
  ['secure:-3', null],
  ['secure:1.5', null],
  ['secure:', null],
  ['12', null],
])('%s names attachment %s', (value, id) => {
  expect(secureRefId(value)).toBe(id);
});

test('a member loads the file without a header until the link expires; a stranger gets none', async () => {
  const uri = (await resolveSecureRef(member, ref))!;
  expect(await (await fetch(uri)).text()).toBe('hello');
  // The file is 'hello', five bytes long, hence the 5 after the slash.
  expect((await fetch(uri, { headers: { Range: 'bytes=1-2' } })).headers.get('content-range')).toBe('bytes 1-2/5');
  ahead = 6 * MINUTE;
  expect((await fetch(uri)).ok).toBe(false);
  // Only the service's clock has moved, so the phone still takes the link for alive. The cache
  // doesn't look at who asks, and without this line the stranger would be given the member's link.
  clearSecureCache();
  expect(await resolveSecureRef(stranger, ref)).toBeUndefined();
});

test('a link is asked for once while it lives more than 30 seconds', async () => {
  const before = linkRequests();
  await resolveSecureRef(member, ref);
  await resolveSecureRef(member, ref);
  expect(linkRequests()).toBe(before + 1);
  clearSecureCache();
  // A service that is 4 min 40 s behind gives links that expire that much sooner for the phone.
  // They fall within the 30-second margin, so both look-ups ask again: one request before, two
  // now, three in all.
  ahead = -(4 * MINUTE + 40_000);
  await resolveSecureRef(member, ref);
  await resolveSecureRef(member, ref);
  expect(linkRequests()).toBe(before + 3);
});

test('a phone whose clock is behind asks for another link in time', async () => {
  const first = await resolveSecureRef(member, ref);
  ahead = 10 * MINUTE;
  noteServiceTime(new Date(Date.now() + ahead).toUTCString());
  const next = await resolveSecureRef(member, ref);
  // Put back before the expectations, so that a failing one doesn't leave the shifted time to the
  // next test.
  noteServiceTime(new Date().toUTCString());
  expect(next).not.toBe(first);
  expect((await fetch(next!)).ok).toBe(true);
});

// The delay keeps the answer away until the cache has been cleared. The stranger's look-up then
// shows that the late link wasn't stored, since a stored one would have been returned without a
// request.
test('a link that arrives after the account has changed is neither used nor kept', async () => {
  running.controls.plan('/chat-attachments/', { kind: 'delay', milliseconds: 100 });
  const late = resolveSecureRef(member, ref);
  clearSecureCache();
  expect(await late).toBeUndefined();
  expect(await resolveSecureRef(stranger, ref)).toBeUndefined();
});
