import { io } from 'socket.io-client';
import { startService, type RunningService } from '../../../dev-server';
import { directConversation } from '../../../dev-server/membership';
import { requestPrivateChat, type ChatRequest } from './chatRequest';

const [ASKER, FRIEND, STRANGER, OTHER_FRIEND] = [9, 10, 11, 12];

let running: RunningService;
let friendRoom: number;
let otherRoom: number;
beforeEach(async () => {
  running = await startService();
  friendRoom = directConversation(running.service, ASKER, FRIEND).id;
  otherRoom = directConversation(running.service, ASKER, OTHER_FRIEND).id;
});
afterEach(() => running.close());

function phone() {
  const socket = io(running.url, { auth: { token: running.controls.actAs(ASKER) }, transports: ['websocket'], forceNew: true });
  const rooms = new Map([
    [FRIEND, friendRoom],
    [OTHER_FRIEND, otherRoom],
  ]);
  const ask = (recipientId: number, more: Partial<ChatRequest> = {}) =>
    requestPrivateChat(socket, { recipientId, isWithRecipient: async (id) => id === rooms.get(recipientId), ...more });
  return { socket, ask };
}

test('a request is sent, refused, or finds the conversation that is there', async () => {
  const { socket, ask } = phone();
  expect(await ask(FRIEND)).toEqual({ kind: 'connected', dmRoomId: friendRoom });
  expect(await ask(STRANGER)).toEqual({ kind: 'sent' });
  running.world.blocks.set(STRANGER, new Set([ASKER]));
  expect(await ask(STRANGER)).toEqual({ kind: 'refused', error: 'Cette conversation est impossible' });
  socket.disconnect();
});

test('an answer to the request before opens nothing in the name of the next person', async () => {
  const { socket, ask } = phone();
  await new Promise<void>((resolve) => void socket.once('connect', resolve));
  const first = ask(FRIEND);
  const second = ask(OTHER_FRIEND);
  expect(await first).toEqual({ kind: 'abandoned' });
  expect(await second).toEqual({ kind: 'connected', dmRoomId: otherRoom });
  const unchecked = ask(FRIEND, { isWithRecipient: () => Promise.reject(new Error('no network')) });
  expect(await unchecked).toEqual({ kind: 'unreachable' });
  socket.disconnect();
});

test('a line that breaks ends the wait, and nobody is asked once it is back', async () => {
  const { socket, ask } = phone();
  await new Promise<void>((resolve) => void socket.once('connect', resolve));
  running.controls.planEmit('dm:request', 'lose');
  const lost = ask(STRANGER);
  await new Promise((resolve) => setTimeout(resolve, 50));
  running.controls.cutSockets(ASKER);
  expect(await lost).toEqual({ kind: 'unreachable' });
  expect(socket.listeners('connect')).toHaveLength(0);
  socket.disconnect();
});
