import type { NearbyRoom } from '@/core/api/records/discovery';
import { handClock, settle } from '@/platform/testing/handClock';
import { createNearbySearch, type NearbyServices } from './nearbySearch';

const here = { latitude: 48.85, longitude: 2.35 };
const room = (roomId: number): NearbyRoom => ({ roomId, isPublic: true, distanceKm: 1 });

function open(services: Partial<NearbyServices> = {}) {
  const clock = handClock();
  const asked: number[] = [];
  const search = createNearbySearch({
    clock,
    position: { askPermission: async () => true, current: async () => here },
    findPlace: async () => here,
    findRooms: async (_, radiusKm) => {
      asked.push(radiusKm);
      return [room(asked.length)];
    },
    ...services,
  });
  const leave = search.open();
  return { clock, asked, search, leave };
}

test('a scan looks seven times in thirty seconds, always as far as at its start', async () => {
  const { clock, asked, search } = open();
  await search.scan(3);
  await search.scan(9);
  await clock.advance(29_999);
  expect(asked).toHaveLength(6);
  expect(search.getState().isScanning).toBe(true);
  await clock.advance(1);
  expect(asked).toEqual(Array(7).fill(3));
  expect(search.getState()).toMatchObject({ isScanning: false, rooms: [{ roomId: 7 }] });
});

test('who leaves during a scan is not followed any longer', async () => {
  const { clock, asked, search, leave } = open();
  await search.scan(1);
  await clock.advance(5000);
  leave();
  await clock.advance(60_000);
  expect(asked).toHaveLength(2);
});

test('a refused position, a lost one and an unknown place are told apart, and keep what was found', async () => {
  const found = open();
  await found.search.searchOnce(1);
  expect(found.search.getState().rooms).toHaveLength(1);

  const refused = open({ position: { askPermission: async () => false, current: async () => here } });
  await refused.search.scan(1);
  expect(refused.search.getState()).toMatchObject({
    isScanning: false,
    error: { text: 'nearbyRooms.errorPermission' },
    rooms: null,
  });
  const lost = open({ position: { askPermission: async () => true, current: () => Promise.reject(new Error()) } });
  await lost.search.searchOnce(1);
  expect(lost.search.getState().error).toMatchObject({ text: 'nearbyRooms.errorLocation' });
  const nowhere = open({ findPlace: async () => null });
  await nowhere.search.searchAround('Atlantis', 1);
  expect(nowhere.search.getState().error).toMatchObject({ text: 'nearbyRooms.errorAddressNotFound' });
});

test('a slow answer does not replace that of a later search', async () => {
  let answerFirst!: (rooms: NearbyRoom[]) => void;
  const answers = [new Promise<NearbyRoom[]>((resolve) => (answerFirst = resolve)), Promise.resolve([room(2)])];
  const { search } = open({ findRooms: () => answers.shift()! });
  const slow = search.searchOnce(1);
  await settle();
  await search.searchAround('Lyon', 1);
  answerFirst([room(1)]);
  await slow;
  expect(search.getState().rooms).toEqual([room(2)]);
});

test('on a slow line a scan shows each answer, though the next search has begun', async () => {
  const answers: ((rooms: NearbyRoom[]) => void)[] = [];
  const { clock, search } = open({ findRooms: () => new Promise((answer) => answers.push(answer)) });
  const scan = search.scan(1);
  await settle();
  answers[0]!([room(1)]);
  await scan;
  await clock.advance(10_000);
  expect(answers).toHaveLength(3);
  answers[1]!([room(2)]);
  await settle();
  expect(search.getState().rooms).toEqual([room(2)]);
});
