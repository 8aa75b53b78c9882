/*
 * Tests the chat from outside, through HTTP requests and real sockets against a service started
 * for each test. The setup puts one room into the world with users 1 and 2 as members and leaves
 * user 3 out. The tests act through ask and join, and look into the world directly for what no
 * answer shows. An event has to be awaited from before it arrives, as a socket does not replay
 * what nobody listened for.
 */
import { io, type Socket } from 'socket.io-client';
import { startService, type RunningService } from '../..';

let running: RunningService;
let room: number;
const sockets: Socket[] = [];
const [AUTHOR, HELPER, STRANGER] = [1, 2, 3];

beforeEach(async () => {
  running = await startService({ lively: true });
  room = running.world.nextId();
  // Written straight into the world, without a route. The title and date must equal those that
  // join sends, or the sockets would not find the room.
  running.world.rooms.set(room, {
    id: room,
    title: 'LY386',
    date: '2026-08-12',
    end_date: null,
    context_type: 'flight',
    created_by: null,
    created_at: new Date().toISOString(),
    members: new Map([AUTHOR, HELPER].map((id) => [id, 'passenger'])),
    settings: {},
  });
});
afterEach(async () => {
  // Taking the sockets out with splice also empties the list, so the next test does not disconnect
  // them again.
  for (const socket of sockets.splice(0)) socket.disconnect();
  await running.close();
});

const ask = async (userId: number, method: string, path: string, content?: object) => {
  const response = await fetch(running.url + path, {
    method,
    headers: { Authorization: `Bearer ${running.controls.actAs(userId)}`, 'Content-Type': 'application/json' },
    body: content && JSON.stringify(content),
  });
  const body = (await response.json()) as Record<string, any>;
  // The HTTP status is laid over the parsed body, so one object can be matched for both; a field
  // named status in the body would be overwritten.
  return Object.assign(body, { status: response.status });
};

async function join(userId: number) {
  const socket = io(running.url, { auth: { token: running.controls.actAs(userId) }, transports: ['websocket'], forceNew: true });
  sockets.push(socket);
  socket.emit('room:join', { flightNumber: 'LY386', flightDate: '2026-08-12' });
  // Resolves with the server's acknowledgement. The message is spread last, so a test could
  // replace the room type or id.
  const send = (message: object): Promise<{ ok: boolean; messageId: number }> =>
    socket.emitWithAck('message:send', { roomType: 'flight', roomId: room, ...message });
  // Catches one event, the first to come after the call.
  const next = (event: string) => new Promise<any>((resolve) => socket.once(event, resolve));
  return { socket, send, next };
}

test('strangers neither read nor write nor join', async () => {
  const stranger = await join(STRANGER);
  // The refusal answers the room:join that join sent. Listening starts before the socket has had
  // time to connect, so it cannot be missed.
  expect(await stranger.next('room:error')).toHaveProperty('error');
  expect(await stranger.send({ type: 'text', content: 'hi' })).toMatchObject({ ok: false });
  expect(await ask(STRANGER, 'GET', `/messages?roomType=flight&roomId=${room}`)).toMatchObject({ status: 403 });
});

test('a signal finds help, is resolved and rewards who helped', async () => {
  const [author, helper] = [await join(AUTHOR), await join(HELPER)];
  const { messageId } = await author.send({ type: 'signal', content: 'charger?', metadata: { vignetteCategoryId: 2 } });
  const open = await ask(HELPER, 'GET', `/messages/signals/active?roomId=${room}`);
  expect(open.signals).toEqual([expect.objectContaining({ id: messageId, metadata: expect.objectContaining({ icon: expect.any(String) }) })]);
  helper.socket.emit('signal:help', { messageId });
  // Waiting here also settles the order: the two users have separate sockets, and without it the
  // resolve could overtake the offer of help.
  expect(await author.next('signal:helpers_update')).toMatchObject({ messageId, helpers: [{ user_id: HELPER }] });
  const before = running.world.users.get(HELPER)!.croquettes_count!;
  // The stranger is named as a helper but never offered help, so the reward must go to the real
  // helper alone.
  author.socket.emit('signal:resolve', { messageId, helperUserIds: [HELPER, STRANGER] });
  expect(await helper.next('signal:resolved')).toMatchObject({ messageId, awardedTo: [HELPER] });
  expect(running.world.users.get(HELPER)!.croquettes_count).toBe(before + 1);
});

test('a comment goes with its replies, and the message counts them', async () => {
  const author = await join(AUTHOR);
  const { messageId } = await author.send({ type: 'text', content: 'hi' });
  const write = async (content: string, parentCommentId?: number) => {
    // The listener is in place before the comment is sent, so the id belongs to this comment.
    const written = author.next('comment:new');
    author.socket.emit('comment:create', { messageId, content, parentCommentId });
    return (await written).comment.id as number;
  };
  const first = await write('one');
  await write('two', first);
  await write('three');
  expect((await ask(HELPER, 'GET', `/messages/${messageId}/comments`)).comments).toHaveLength(3);
  author.socket.emit('comment:delete', { commentId: first });
  // Three comments minus the first and its reply leave one. The earlier counts cannot be caught
  // here, because each went out before the comment:new that write waited for.
  expect(await author.next('comment:count_update')).toEqual({ messageId, count: 1 });
});

test('a copy goes only where the sender may write', async () => {
  const author = await join(AUTHOR);
  const { messageId } = await author.send({ type: 'text', content: 'hi' });
  // No room has the second id, so one copy out of two is expected.
  const targets = { roomIds: [room, 999_999], dmRoomIds: [] };
  expect(await ask(AUTHOR, 'POST', `/messages/${messageId}/forward`, targets)).toMatchObject({ forwarded: 1 });
  // The list of direct conversations is missing and the list of rooms is empty, which together
  // count as no destination.
  expect(await ask(AUTHOR, 'POST', '/messages/share-text', { text: 'hi', roomIds: [] })).toMatchObject({ status: 400 });
});

test('a newcomer is answered, and reads the answer in their own language', async () => {
  const { user } = await ask(0, 'POST', '/auth/device-signup', { displayName: '@New' });
  // Signing up does not put the newcomer into this room, so membership is added by hand before
  // joining.
  running.world.rooms.get(room)!.members.set(user.id, 'passenger');
  const newcomer = await join(user.id);
  // This text matches the greeting pattern in answers.ts, which is why a greeting is expected in
  // the translation below.
  await newcomer.send({ type: 'text', content: 'Bonjour !' });
  const answer = await newcomer.next('message:new');
  // Shows that the message caught is the answer and not the newcomer's own.
  expect(running.world.users.get(answer.sender_id)?.seeded).toBe(true);
  // The language changes after the answer has arrived, so the Spanish text must come from the
  // translate route.
  running.world.users.get(user.id)!.preferred_language = 'es';
  const { translatedText } = await ask(user.id, 'POST', `/messages/${answer.id}/translate`);
  expect(translatedText).toMatch(/¡Hola/);
});
