import { startService, type RunningService } from '../../../dev-server';
import { talkOf } from '../../../dev-server/domains/chat/talk';
import { directConversation } from '../../../dev-server/membership';
import { talkTo } from '@/platform/testing/settings';
import { copyOnce, type Copied } from './copies';

const ME = 1;
const [ONE, OTHER] = [2, 6];
let running: RunningService;

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterAll(() => running.close());

const chatWith = (id: number) => directConversation(running.service, ME, id).id;
const written = (dmRoomId: number) =>
  running.world.messages.filter((message) => message.room_type === 'dm' && message.room_id === dmRoomId && message.sender_id === ME);

test.each<[name: string, path: RegExp, copied: () => Copied]>([
  ['a text', /share-text/, () => ({ shareText: ' Chabbat chalom ' })],
  ['a contact', /share-contact/, () => ({ shareContact: { userId: 8, displayName: null, avatarUrl: null } })],
  [
    'a message',
    /forward$/,
    () => {
      const place = { type: 'dm', id: chatWith(8) } as const;
      const { id } = talkOf(running.service).post(place, 8, { type: 'text', content: 'Porte B22' });
      return { messageId: id, place: { roomType: 'dm', roomId: place.id } };
    },
  ],
])('%s reaches each conversation once, though answers get lost and the choice changes', async (_, path, what) => {
  const copied = what();
  const token = running.controls.actAs(ME);
  const [one, other] = [chatWith(ONE), chatWith(OTHER)];
  const before = [one, other].map((id) => written(id).length);
  const added = () => [one, other].map((id, index) => written(id).length - before[index]!);
  const send = (...dmRoomIds: number[]) => copyOnce(ME, 'screen', copied, { roomIds: [], dmRoomIds })(token);

  running.controls.plan(path, { kind: 'lose' });
  expect(await send(one)).toBe(1);
  expect(added()).toEqual([1, 0]);

  // Nobody can tell at once, and the next attempt also goes to somebody else.
  running.controls.plan(path, { kind: 'lose' });
  running.controls.plan(/^\/messages$/, { kind: 'delay', milliseconds: 0 });
  running.controls.plan(/^\/messages$/, { kind: 'drop' });
  await expect(send(one)).rejects.toMatchObject({ status: 0 });
  expect(added()).toEqual([2, 0]);
  // Much is said meanwhile.
  for (let count = 0; count < 120; count += 1) {
    talkOf(running.service).post({ type: 'dm', id: one }, ONE, { type: 'text', content: String(count) });
  }
  expect(await send(one, other)).toBe(2);
  expect(added()).toEqual([2, 1]);
});
