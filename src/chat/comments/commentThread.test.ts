import { io, type Socket } from 'socket.io-client';
import { startService, type RunningService } from '../../../dev-server';
import { messagesApi } from '@/core/api/messagesApi';
import type { MessageComment } from '@/core/api/records/rooms';
import { SocketEvents } from '@/core/realtime/events';
import { talkTo } from '@/platform/testing/settings';
import { emptyRoom, until } from '../testing/phone';
import { inThreads } from './commentList';
import { createCommentThread } from './commentThread';

let running: RunningService;
let sockets: Socket[] = [];
let messageId: number;

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterAll(() => running.close());

beforeEach(async () => {
  const flightNumber = `Commentaires ${running.world.nextId()}`;
  const roomId = emptyRoom(running, flightNumber, [1, 2]);
  const { date: flightDate } = running.world.rooms.get(roomId)!;
  sockets = [1, 2].map((userId) => {
    const socket = io(running.url, { auth: { token: running.controls.actAs(userId) }, transports: ['websocket'], forceNew: true });
    return socket.on('connect', () => socket.emit('room:join', { flightNumber, flightDate }));
  });
  const said = { roomId, roomType: 'flight', type: 'text', content: 'Regardez !' };
  const answers = await Promise.all(sockets.map((socket) => socket.emitWithAck('message:send', said)));
  messageId = answers[0].messageId;
});
afterEach(() => {
  running.controls.clear();
  for (const socket of sockets) socket.disconnect();
});

function threadOf(userId: number, load = messagesApi.comments) {
  const thread = createCommentThread({ messageId, getSocket: () => sockets[userId - 1]!, load, patience: 300 });
  const close = thread.open(running.controls.actAs(userId), userId);
  const contents = () => thread.getSnapshot().comments.map(({ content }) => content);
  return { ...thread, close, contents };
}

const stored = { isStored: true };

test('an answer that is older than what happened meanwhile brings nothing back and hides nothing', async () => {
  const sam = threadOf(2);
  await sam.write('un');
  await sam.write('deux');
  await until(() => sam.contents().length === 2);
  const [first, second] = sam.getSnapshot().comments;
  await sam.write('réponse', first!.id);

  const held: (() => void)[] = [];
  const lea = threadOf(1, async (...question) => {
    const answer = await messagesApi.comments(...question);
    await new Promise<void>((resolve) => held.push(resolve));
    return answer;
  });
  await until(() => held.length);
  sam.remove(first!.id);
  sam.react(second!.id, '✌️');
  await sam.write('trois');
  await until(() => lea.contents().includes('trois'));
  held[0]!();
  await until(() => !lea.getSnapshot().isLoading);
  expect(lea.contents()).toEqual(['deux', 'trois']);
  expect(lea.getSnapshot().comments[0]!.reactions).toEqual([{ emoji: '✌️', count: 1, user_ids: [2] }]);
  lea.close();
  sam.close();
});

test('a comment is either stored or given back, whatever becomes of the connection', async () => {
  const { controls, world } = running;
  const lea = threadOf(1);
  const sam = threadOf(2);
  await until(() => !lea.getSnapshot().isLoading);
  expect(await lea.write('arrivé')).toEqual(stored);
  const hasty = threadOf(2);
  const written = hasty.write('et je pars');
  hasty.close();
  expect(await written).toEqual(stored);

  controls.planEmit('comment:create', 'lose');
  expect(await lea.write('perdu en route')).toEqual({ isStored: false });

  sockets[0]!.disconnect();
  expect(await lea.write('hors ligne')).toEqual({ isStored: false });
  await sam.write('entre-temps');
  sockets[0]!.connect();
  await until(() => lea.contents().includes('entre-temps'));
  expect(lea.contents()).toEqual(['arrivé', 'et je pars', 'entre-temps']);

  world.messages.find(({ id }) => id === messageId)!.deleted_at = new Date().toISOString();
  expect(await lea.write('trop tard')).toEqual({ isStored: false, refusal: 'Ce message a été supprimé' });
  lea.close();
  sam.close();
});

test('a phone whose clock is fast knows its comments when they come back, and when only the list has them', async () => {
  const sam = threadOf(2);
  await until(() => !sam.getSnapshot().isLoading);
  running.controls.moveClock(-600_000);
  expect(await sam.write('en direct')).toEqual(stored);
  sockets[1]!.off(SocketEvents.CommentNew);
  expect(await sam.write('dans la liste')).toEqual(stored);
  running.controls.moveClock(600_000);
  sam.close();
});

test('replies follow their comment, and one whose comment is gone is not shown', () => {
  const comment = (id: number, parent_comment_id?: number | null) => ({ id, parent_comment_id }) as MessageComment;
  const comments = [comment(1, null), comment(2), comment(3, 1), comment(4, 9), comment(5, 2), comment(6, 1)];
  expect(inThreads(comments).map(({ id }) => id)).toEqual([1, 3, 6, 2, 5]);
});
