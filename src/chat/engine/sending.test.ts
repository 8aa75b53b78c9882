import type { ChatMessage } from '@/core/api/records/chat';
import { createKept } from '@/core/kept';
import { appForeground } from '@/platform/testing/appState';
import { handClock, settle } from '@/platform/testing/handClock';
import { memoryKeptFiles } from '@/platform/testing/memory';
import { PAGE_LENGTH } from './resync';
import { createSender } from './sending';
import type { ChatServices } from './services';

const ME = 1;

/** A sender on a line that does nothing by itself: the test stores and answers what has left. */
function scene(isWatched = true) {
  const clock = handClock();
  const stored: ChatMessage[] = [];
  // Twenty lines a second.
  const now = () => clock.now() + 50 * stored.length;
  const left: ((failure: Error | null, answer?: unknown) => void)[] = [];
  const socket = { connected: true, timeout: () => ({ emit: (...told: unknown[]) => left.push(told[2] as never) }) };
  const view = { newest: 0 };
  const requests: object[] = [];
  const viewer = { holds: () => true, newest: () => view.newest, isComplete: () => true, onMissingEcho: () => {} };
  const sender = createSender({
    services: {
      clock,
      serviceNow: now,
      getSocket: () => socket as unknown as ReturnType<ChatServices['getSocket']>,
      isActiveAccount: async () => true,
      kept: createKept({ files: memoryKeptFiles(), clock, foreground: appForeground }),
    },
    keptAs: () => ({ read: () => undefined, write: () => {} }),
    userId: ME,
    room: () => ({ roomType: 'dm', roomId: 1 }),
    fetcher: () => async (_, place = {}) => {
      requests.push(place);
      const { before = Infinity, after } = place;
      const there = stored.filter(({ id }) => (after === undefined ? id < before : id > after));
      const messages = after === undefined ? there.slice(-PAGE_LENGTH) : there.slice(0, PAGE_LENGTH);
      return { messages, isFull: messages.length === PAGE_LENGTH };
    },
    upload: async () => '',
    viewers: new Set(isWatched ? [viewer] : []),
    onChange: () => {},
  });
  const store = (sender_id = ME) => {
    const created_at = new Date(now()).toISOString();
    const id = 10 + stored.length;
    stored.push({ id, sender_id, type: 'text', content: 'ok', created_at } as ChatMessage);
    return id;
  };
  return { sender, stored, left, requests, store, view };
}

test.each([
  ['is stored, too: the first is not sent again', true, 2],
  ['gets lost: one of them is sent again', false, 3],
])('a second "ok" has taken the copy of the first, and %s', async (_, arrives, departures) => {
  const { sender, stored, left, store, view } = scene();
  // The one that leaves second knows of a newer message, so that a copy is taken for its own.
  const first = sender.send({ type: 'text', content: 'ok' });
  await settle();
  store();
  left[0]!(new Error('No answer'));
  view.newest = 1;
  void sender.send({ type: 'text', content: 'ok' });
  sender.receive(stored, 'page');

  void sender.retry((await first)!);
  await settle();
  expect(left).toHaveLength(2);
  if (arrives) left[1]!(null, { ok: true, messageId: store() });
  else left[1]!(new Error('No answer'));
  await settle();
  expect(left).toHaveLength(departures);
  left[2]?.(null, { ok: true, messageId: store() });
  expect(stored).toHaveLength(2);
  expect(sender.entries).toEqual([]);
});

test.each([
  ['in an open chat, without reading all that was said since', true, 60],
  ['after its chat was left', false, 300],
])('what a full hall has taken long ago is found %s', async (_, isWatched, mostRequests) => {
  const { sender, left, requests, store, view } = scene(isWatched);
  const unsent = [];
  for (const pause of [100, 400, 40_000]) {
    unsent.push(sender.send({ type: 'text', content: 'ok' }));
    await settle();
    store();
    for (let said = 0; said < pause; said += 1) view.newest = store(2);
    left.at(-1)!(new Error('No answer'));
  }
  for (const one of unsent) void sender.retry((await one)!);
  for (let times = 0; times < 10; times += 1) await settle();
  expect([left.length, sender.entries]).toEqual([3, []]);
  expect(requests.length).toBeLessThan(mostRequests);
});
