import type { ChatMessage } from '@/core/api/records/chat';
import { messageFrom } from '../records';
import { mergeMessages } from './merge';
import { createMessageLists } from './messageLists';
import {
  acknowledgeOutgoing,
  addOutgoing,
  countAttempt,
  EMPTY_OUTBOX,
  failOutgoing,
  matchArrival,
  newOutgoing,
  type Arrival,
  visibleEntries,
  type Outbox,
} from './outbox';
import { createReadMarks } from './readMarks';
import { createRenewal } from './renewal';
import { closeGap, fetchGap } from './resync';

const ME = 7;
const NOW = Date.parse('2026-08-12T10:00:00Z');
const at = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();

const message = (id: number, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  room_id: 1,
  room_type: 'flight',
  sender_id: 3,
  type: 'text',
  content: `text ${id}`,
  metadata: null,
  deleted_at: null,
  created_at: at(0),
  reactions: [],
  comment_count: 0,
  ...fields,
});
const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id);

describe('merging', () => {
  const held = [message(1), message(3, { read_by: [{ user_id: 9, display_name: null, avatar_url: null }] })];

  test.each<[string, ChatMessage[]]>([
    ['nothing', []],
    ['the same again', [message(3), message(1)]],
  ])('%s changes nothing', (_, incoming) => {
    expect(mergeMessages(held, incoming)).toBe(held);
  });

  test('new ones find their place, and a copy that lacks a field leaves it', () => {
    const merged = mergeMessages(held, [message(4), message(2), message(3, { comment_count: 2 })]);
    expect(ids(merged)).toEqual([1, 2, 3, 4]);
    expect(merged[0]).toBe(held[0]);
    expect(merged[2]).toEqual({ ...held[1], comment_count: 2 });
  });

  test('a copy from the service leaves what it lacks as it was', () => {
    const reactions = [{ emoji: '👎', count: 1, user_ids: [3] }];
    const whole = message(1, { reactions, metadata: { caption: 'sea' }, comment_count: 2 });
    const copy = { id: 1, room_id: 1, room_type: 'flight', sender_id: 3, content: 'sea and sun', created_at: null };
    const [merged] = mergeMessages([whole], [messageFrom(copy, () => whole)!]);
    expect(merged).toEqual({ ...whole, content: 'sea and sun' });
  });

  test('an answer from before a deletion does not bring the message back', () => {
    const deleted = [message(1, { deleted_at: at(1) })];
    expect(mergeMessages(deleted, [message(1)])).toBe(deleted);
  });
});

/** The lists of a conversation, with every picture of them that a screen gets to see, and a clock turned by hand. */
function listsOf({ drawingMs = 0 } = {}) {
  let now = 0;
  const timers = new Set<{ at: number; action: () => void }>();
  const unsent: ChatMessage[] = [];
  const pictures: ChatMessage[][] = [];
  const lists = createMessageLists({
    clock: {
      now: () => now,
      after(milliseconds, action) {
        const timer = { at: now + milliseconds, action };
        timers.add(timer);
        return () => void timers.delete(timer);
      },
    },
    userId: () => ME,
    publish: (messages) => {
      pictures.push(messages);
      now += drawingMs;
    },
    entries: () => unsent,
    onArrival: () => {},
  });
  const pass = (milliseconds: number) => {
    now += milliseconds;
    for (const timer of timers) if (timer.at <= now && timers.delete(timer)) timer.action();
  };
  return { lists, pictures, pass };
}

test('a page that is older than what happened meanwhile undoes none of it', () => {
  const { lists } = listsOf();
  const reactions = [{ emoji: '👎', count: 1, user_ids: [3] }];
  const endAsking = lists.askForPage();
  lists.changeOne(1, { reactions });
  lists.receive([message(1), message(2)], 'page');
  endAsking();
  expect(lists.confirmed[0]!.reactions).toEqual(reactions);
  lists.receive([message(1)], 'page');
  expect(lists.confirmed[0]!.reactions).toEqual([]);
});

describe('own messages on their way', () => {
  const ROOM = { roomType: 'flight', roomId: 1 } as const;

  /** Sends each text while message 4 is the newest; the ids of the entries come back with the outbox. */
  function sent(...texts: string[]): [Outbox, number[]] {
    let outbox = EMPTY_OUTBOX;
    for (const content of texts) {
      const item = newOutgoing({ type: 'text', content }, ROOM, ME, NOW);
      outbox = countAttempt(addOutgoing(outbox, item), item.entry.id, { newest: 4, at: NOW });
    }
    return [outbox, ids(visibleEntries(outbox))];
  }
  const own = (id: number, content: string, minutes = 0) => message(id, { sender_id: ME, content, created_at: at(minutes) });
  const arrive = (outbox: Outbox, from: Arrival['from'], ...messages: ChatMessage[]) =>
    matchArrival(outbox, { messages, userId: ME, from });
  const shown = (outbox: Outbox) => visibleEntries(outbox).map((entry) => [entry.content, entry.local_status]);
  const hasArrived = () => true;

  test.each<[string, Arrival['from'], ChatMessage, string[]]>([
    ['the copy takes the place of the first of two twins', 'event', own(5, 'a'), ['a', 'b']],
    ['an event of another text most likely is the oldest one', 'event', own(5, 'changed'), ['a', 'b']],
    ['a page must match in text', 'page', own(5, 'changed'), ['a', 'a', 'b']],
    ['a page may hold what was said by a slower clock', 'page', own(5, 'a', -1), ['a', 'b']],
    ['what was said long before is another message', 'page', own(5, 'a', -10), ['a', 'a', 'b']],
    ['so is what was known before', 'page', own(4, 'a'), ['a', 'a', 'b']],
    ['others may say the same', 'event', message(5, { content: 'a' }), ['a', 'a', 'b']],
  ])('%s', (_, from, incoming, left) => {
    const [outbox] = sent('a', 'a', 'b');
    const next = arrive(outbox, from, incoming);
    expect(shown(next).map(([content]) => content)).toEqual(left);
    expect(arrive(next, from, incoming)).toBe(next);
  });

  test('what never left the phone cannot come back', () => {
    const unsent = addOutgoing(EMPTY_OUTBOX, newOutgoing({ type: 'text', content: 'a' }, ROOM, ME, NOW));
    expect(arrive(unsent, 'page', own(5, 'a'))).toBe(unsent);
  });

  test('of two equal texts the later one takes the later message: an earlier one can only be the first', () => {
    const [first, [firstId]] = sent('ok');
    const second = newOutgoing({ type: 'text', content: 'ok' }, ROOM, ME, NOW);
    const both = countAttempt(addOutgoing(first, second), second.entry.id, { newest: 8, at: NOW });
    const unanswered = failOutgoing(failOutgoing(both, firstId!), second.entry.id);
    expect(visibleEntries(arrive(unanswered, 'event', own(9, 'ok')))).toMatchObject([{ id: firstId }]);
    expect(shown(arrive(unanswered, 'event', own(9, 'ok'), own(6, 'ok')))).toEqual([]);
  });

  test('an acknowledged one goes with its copy, whatever the text', () => {
    const [outbox, [id]] = sent('a', 'b');
    const acknowledged = acknowledgeOutgoing(outbox, id!, 5, () => false);
    expect(shown(acknowledged)).toEqual([['a', 'sent'], ['b', 'sending']]);
    expect(shown(arrive(acknowledged, 'page', own(5, 'changed')))).toEqual([['b', 'sending']]);
  });

  test.each<[string, (outbox: Outbox, id: number) => Outbox, unknown[]]>([
    ['a refusal or a time-out', failOutgoing, [['a', 'failed']]],
    ['another id', (outbox, id) => acknowledgeOutgoing(outbox, id, 6, () => false), [['a', 'sent']]],
    ['the same id', (outbox, id) => acknowledgeOutgoing(outbox, id, 5, hasArrived), []],
    ['no id', (outbox, id) => acknowledgeOutgoing(outbox, id, null, hasArrived), []],
  ])('a message from the other phone covers this one until its answer: %s', (_, answer, expected) => {
    const [outbox, [id]] = sent('a');
    const covered = arrive(outbox, 'event', own(5, 'from elsewhere'));
    expect(shown(covered)).toEqual([]);
    expect(shown(answer(covered, id!))).toEqual(expected);
  });

  type Step = (outbox: Outbox, first: number, second: number) => Outbox;
  const [copy5, copy6] = [5, 6].map((id): Step => (outbox) => arrive(outbox, 'event', own(id, 'ok')));
  const firstFails: Step = (outbox, first) => failOutgoing(outbox, first);
  const secondFails: Step = (outbox, _, second) => failOutgoing(outbox, second);
  const secondIs = (stored: number): Step => (outbox, _, second) => acknowledgeOutgoing(outbox, second, stored, hasArrived);
  const firstIs = (stored: number): Step => (outbox, first) => acknowledgeOutgoing(outbox, first, stored, hasArrived);

  test.each<[string, Step[], unknown[]]>([
    ['the first is lost and fails late', [copy5!, secondIs(5), firstFails], [['ok', 'failed']]],
    ['the first is lost and fails early', [copy5!, firstFails, secondIs(5)], [['ok', 'failed']]],
    ['the first had failed before', [firstFails, copy5!, secondIs(5)], [['ok', 'failed']]],
    ['one is lost, and every answer', [copy5!, firstFails, secondFails], [['ok', 'failed']]],
    ['they overtake each other', [copy5!, copy6!, secondIs(5), firstIs(6)], []],
    ['they overtake each other and an answer is lost', [copy5!, copy6!, secondIs(5), firstFails], []],
  ])('of two equal texts one message hides one: %s', (_, steps, expected) => {
    const [outbox, [first, second]] = sent('ok', 'ok');
    const end = steps.reduce((state, step) => step(state, first!, second!), outbox);
    expect(shown(end)).toEqual(expected);
  });
});

describe('after a gap', () => {
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => message(from + index));
  const service = (newest: number, ignoresAfter = false) => {
    const all = range(1, newest);
    const asked: (number | undefined)[] = [];
    const fetchPage = async (after?: number) => {
      asked.push(after);
      const messages = after === undefined || ignoresAfter ? all.slice(-50) : all.filter(({ id }) => id > after).slice(0, 50);
      return { messages, isFull: messages.length === 50 };
    };
    return { asked, fetchPage };
  };

  const pages = (count: number) => Array.from({ length: count }, (_, page) => 100 + 50 * page);
  test.each<[string, number, Partial<{ isBeingRead: boolean; ignoresAfter: boolean }>, (number | undefined)[], number]>([
    ['little was missed', 103, {}, [undefined, 100], 1],
    ['two pages were missed', 199, {}, [undefined, 100], 1],
    ['more was missed', 200, {}, [undefined, 100], 151],
    ['more was missed by somebody who reads what came before', 320, { isBeingRead: true }, [undefined, ...pages(4)], 1],
    ['too much was missed even so', 700, { isBeingRead: true }, [undefined, ...pages(10)], 651],
    ['the service ignores "after"', 120, { ignoresAfter: true }, [undefined, 100], 1],
  ])('%s', async (_, newest, { isBeingRead = false, ignoresAfter }, expectedAsked, oldest) => {
    const held = 100;
    const { asked, fetchPage } = service(newest, ignoresAfter);
    const gap = await fetchGap({ completeUntil: held, fetchPage, isGivenUp: () => false, isBeingRead: () => isBeingRead });
    expect(asked).toEqual(expectedAsked);
    expect(ids(closeGap(range(1, held), gap!))).toEqual(ids(range(oldest, newest)));
  });

  test('what the latest page lacks has gone, what came in live since stays', () => {
    const latest = range(10, 20).filter(({ id }) => id !== 15);
    const closed = closeGap([...range(1, 20), message(22)], { missed: [], latest, isTooLong: false });
    expect(ids(closed)).toEqual([...ids(range(1, 14)), ...ids(range(16, 20)), 22]);
  });
});

test('a page that was let go while it was being renewed leaves no hole after it', async () => {
  const { lists } = listsOf();
  const all = Array.from({ length: 200 }, (_, index) => message(index + 1));
  lists.receive(all, 'page');
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  const renewal = createRenewal({
    lists,
    room: () => ({ roomType: 'flight', roomId: 1 }),
    fetcher: () => async (_, place) => {
      await held;
      return { messages: all.slice(place!.before! - 51, place!.before! - 1), isFull: true };
    },
    onFailure: () => {},
  });
  renewal.startFrom(151);
  renewal.handleMessagesInView([75]);
  lists.forgetOldest(120);
  answer();
  await new Promise(setImmediate);
  expect(ids(lists.confirmed)).toEqual(ids(all.slice(120)));
});

test('a list that moves along is at its end before it has shown what has just come in', () => {
  const { lists } = listsOf();
  const renewal = createRenewal({ lists, room: () => ({ roomType: 'flight', roomId: 1 }), fetcher: () => null, onFailure: () => {} });
  lists.receive(Array.from({ length: 300 }, (_, index) => message(index + 1)), 'page');
  renewal.handleMessagesInView([150], true);
  expect(renewal.isAtEnd()).toBe(true);
  renewal.handleMessagesInView([150]);
  expect(renewal.isAtEnd()).toBe(false);
});

describe('what a screen sees', () => {
  test('the first event shows at once, and a burst as one picture without what was deleted meanwhile', () => {
    const { lists, pictures, pass } = listsOf();
    lists.receive([message(1)], 'event');
    expect(pictures.map(ids)).toEqual([[1]]);
    for (let id = 2; id <= 40; id += 1) {
      pass(5);
      lists.receive([message(id)], 'event');
    }
    lists.changeOne(39, { deleted_at: at(1) });
    expect(pictures).toHaveLength(1);
    pass(55);
    expect(pictures).toHaveLength(2);
    expect(pictures[1]!.filter(({ deleted_at }) => deleted_at)).toEqual([expect.objectContaining({ id: 39 })]);
    expect(pictures[1]).toHaveLength(40);
    pass(1000);
    lists.receive([message(41)], 'event');
    lists.receive([message(42, { sender_id: ME })], 'event');
    expect(pictures.slice(2).map((picture) => picture.length)).toEqual([41, 42]);
  });

  test('a phone that is slow to draw keeps most of its time for the finger', () => {
    const { lists, pictures, pass } = listsOf({ drawingMs: 200 });
    for (let id = 1; id <= 120; id += 1) {
      lists.receive([message(id)], 'event');
      pass(50);
    }
    // Three of nine seconds went into drawing.
    expect(pictures).toHaveLength(15);
  });

  test('a reader joins what the user wrote until then, once, and no other message changes', () => {
    const { lists, pictures, pass } = listsOf();
    const reader = { user_id: 9, display_name: 'Noor', avatar_url: null };
    const own = { sender_id: ME };
    const later = message(4, { ...own, created_at: '2026-08-12T12:00:01+02:00' });
    const page = [message(1, own), message(2), message(3, { ...own, read_by: [reader] }), later];
    const read = (lastReadAt: string) =>
      lists.markRead({ roomId: 1, roomType: 'flight', userId: 9, displayName: 'Noor', avatarUrl: null, lastReadAt });
    lists.receive(page, 'page');
    read('2026-08-12T10:00:00.000Z');
    pass(250);
    expect(lists.confirmed).toEqual([{ ...page[0]!, read_by: [reader] }, ...page.slice(1)]);
    expect(lists.confirmed.slice(1).every((one, index) => one === page[index + 1])).toBe(true);
    read('2026-08-12T10:00:00.500Z');
    pass(250);
    expect(pictures).toHaveLength(2);
    // An answer from before the reading.
    lists.receive([{ ...page[0]!, read_by: [] }], 'page');
    expect(pictures.at(-1)![0]!.read_by).toEqual([reader]);
    // What the service had stored before a reading and tells after it gets its reader with the next one.
    lists.receive([message(5, { ...own, created_at: '2026-08-12T10:00:02.000Z' })], 'event');
    pass(1000);
    read('2026-08-12T10:00:03.500Z');
    lists.receive([message(6, { ...own, created_at: '2026-08-12T10:00:03.400Z' })], 'event');
    expect(lists.confirmed.map(({ read_by }) => read_by?.length)).toEqual([1, undefined, 1, 1, 1, undefined]);
    pass(1000);
    read('2026-08-12T10:00:06.500Z');
    expect(lists.confirmed.at(-1)!.read_by).toEqual([reader]);
  });
});

test('reading is told at most every three seconds, the last time always, and only of who looks', () => {
  let now = 100_000;
  let isLookedAt = true;
  let timer: { at: number; action: () => void } | null = null;
  const marks: number[] = [];
  const clock = {
    now: () => now,
    after(milliseconds: number, action: () => void) {
      timer = { at: now + milliseconds, action };
      return () => {
        timer = null;
      };
    },
  };
  const readMarks = createReadMarks(clock, () => isLookedAt, () => marks.push(now - 100_000) > 0);
  for (; now < 101_000; now += 100) readMarks.ask();
  now = timer!.at;
  timer!.action();
  expect(marks).toEqual([0, 3000]);

  isLookedAt = false;
  now += 10_000;
  readMarks.ask();
  expect(marks).toHaveLength(2);
  isLookedAt = true;
  readMarks.askIfOwed();
  readMarks.askIfOwed();
  expect(marks).toEqual([0, 3000, 13_000]);
});
