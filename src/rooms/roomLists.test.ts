import { startService, type RunningService } from '../../dev-server';
import { dayFrom } from '../../dev-server/days';
import { openRoom } from '../../dev-server/domains/rooms';
import { talkTo } from '@/platform/testing/settings';
import { createRoomLists, type RoomOwner, type RoomTab } from './roomLists';

let running: RunningService;
let owner: RoomOwner;
let lists: ReturnType<typeof createRoomLists>;

const slowly = { kind: 'delay', milliseconds: 150 } as const;
const refusal = { kind: 'refuse', status: 500, body: { error: 'Panne' } } as const;

async function newcomer(titles: string[]): Promise<RoomOwner> {
  const answer = await fetch(`${running.url}/auth/device-signup`, {
    method: 'POST',
    body: JSON.stringify({ displayName: `@${Math.random()}` }),
  });
  const { token, user } = await answer.json();
  for (const title of titles) {
    const members = new Map([[user.id as number, 'passenger']]);
    openRoom(running.service, { title, date: dayFrom(Date.now()), context_type: 'concert', members });
  }
  return { userId: user.id, token, adminToken: null };
}

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterAll(() => running.close());
beforeEach(async () => {
  running.controls.clear();
  owner = await newcomer(['JAZZ', 'OPERA']);
  lists = createRoomLists();
});

const titles = (tab: RoomTab = 'active', { userId } = owner) =>
  lists.get(userId, tab).rows?.map(({ flight_number }) => flight_number).sort();
const rowOf = (title: string) => lists.get(owner.userId, 'active').rows!.find((row) => row.flight_number === title)!;

test('a late answer shows in no other tab and for no other account', async () => {
  const other = await newcomer(['ROCK']);
  running.controls.plan('/tickets', slowly);
  const late = lists.load(owner, 'active');
  await new Promise((resolve) => setTimeout(resolve, 30));
  await lists.load(owner, 'archived');
  await lists.load(other, 'active');
  await late;
  expect([titles('archived'), titles('active', other), titles()]).toEqual([[], ['ROCK'], undefined]);
});

test('a failed load keeps the rows and says why; salons that fail are just missing', async () => {
  running.controls.plan('/trading-salons', refusal);
  await lists.load(owner, 'active');
  expect(lists.get(owner.userId, 'active').failure).toBeNull();
  running.controls.plan('/tickets', refusal);
  await lists.load(owner, 'active');
  expect(titles()).toEqual(['JAZZ', 'OPERA']);
  expect(lists.get(owner.userId, 'active').failure).toMatchObject({ message: 'Panne' });
});

test('a room put away stays away, also when an older answer still holds it', async () => {
  await lists.load(owner, 'active');
  await lists.load(owner, 'archived');
  running.controls.plan('/trading-salons', slowly);
  const older = lists.load(owner, 'active');
  await lists.archive(owner, rowOf('JAZZ'), true);
  expect([titles(), titles('archived')]).toEqual([['OPERA'], ['JAZZ']]);
  await older;
  expect(titles()).toEqual(['OPERA']);

  running.controls.plan('/tickets/room', refusal);
  await expect(lists.leave(owner, rowOf('OPERA').room_id)).rejects.toThrow('Panne');
  expect(titles()).toEqual(['OPERA']);
});

test('the bell turns at once, back after a failure, and ends where the last press left it', async () => {
  await lists.load(owner, 'active');
  const { room_id } = rowOf('JAZZ');
  const isMutedThere = () => running.world.muted.has(running.world.placeOf(owner.userId, 'flight', room_id));

  running.controls.plan('/messages/mute', refusal);
  const failing = lists.setMuted(owner, room_id, true);
  expect(rowOf('JAZZ').muted).toBe(true);
  await failing;
  expect(rowOf('JAZZ').muted).toBe(false);

  running.controls.plan('/messages/mute', slowly);
  const pressing = lists.setMuted(owner, room_id, true);
  void lists.setMuted(owner, room_id, false);
  void lists.setMuted(owner, room_id, true);
  await lists.load(owner, 'active');
  expect(rowOf('JAZZ').muted).toBe(true);
  await pressing;
  expect([rowOf('JAZZ').muted, isMutedThere()]).toEqual([true, true]);
});
