import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { groupAlbums, matchesSearch, messageSearchText } from './messageList';
import { createScrollFollower } from './scrollFollower';

const message = (id: number, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  room_id: 1,
  room_type: 'flight',
  sender_id: 3,
  type: 'text',
  content: `text ${id}`,
  metadata: null,
  deleted_at: null,
  created_at: '2026-08-12T10:00:00Z',
  reactions: [],
  comment_count: 0,
  ...fields,
});
const picture = (id: number, albumIndex: number, fields: Partial<ChatMessage> = {}) =>
  message(id, { type: 'image', metadata: { albumId: 'a', albumIndex, albumTotal: 3 }, ...fields });

test('an album stands where its first picture is, and takes in no other sender and nothing deleted', () => {
  const messages = [
    picture(1, 2),
    message(2),
    picture(3, 1),
    picture(4, 3, { deleted_at: '2026-08-12T11:00:00Z' }),
    picture(5, 3, { sender_id: 8 }),
  ];
  const { list, siblingsByMessageId } = groupAlbums(messages);
  expect(list.map(({ id }) => id)).toEqual([2, 3, 4, 5]);
  expect([...siblingsByMessageId].map(([id, pictures]) => [id, pictures.map((one) => one.id)])).toEqual([[3, [3, 1]]]);
  const later = groupAlbums([...messages, message(6)]);
  expect(later.siblingsByMessageId.get(3)).toBe(siblingsByMessageId.get(3));
});

test('without an album the list stays the same', () => {
  const messages = [message(1), picture(2, 1)];
  expect(groupAlbums(messages).list).toBe(messages);
});

test.each([
  ['anything', '  ', true],
  ['Porte B12', 'gare porte', true],
  ['Café', 'cafe', false],
  ['', 'a', false],
])('"%s" searched for "%s": %s', (text, query, found) => {
  expect(matchesSearch(text, query)).toBe(found);
});

test.each<[ChatMessage['type'], MessageMetadata | null, string]>([
  ['text', null, 'text 1'],
  ['signal', null, 'text 1'],
  ['voice', { transcript: 'hello' }, 'hello'],
  ['voice', {}, ''],
  ['image', { caption: 'sea' }, ''],
])('a %s with %j is found by "%s"', (type, metadata, text) => {
  expect(messageSearchText(message(1, { type, metadata }))).toBe(text);
});

test('the newest message in view, and what comes in meanwhile', () => {
  const scrollToEnd = jest.fn();
  globalThis.requestAnimationFrame = (run) => Number(run(0) ?? 0);
  const follower = createScrollFollower(scrollToEnd);
  const see = (...ids: number[]) =>
    follower.handleViewableItemsChanged(ids.map((id) => ({ item: { id }, isViewable: true })));
  const messages = [message(1), message(2)];
  const come = (...more: ChatMessage[]) => {
    messages.push(...more);
    follower.follow([...messages], 7);
  };

  come();
  see(1);
  come(message(3));
  come(message(4), message(5));
  messages.unshift(message(0));
  come();
  expect(follower.getSnapshot()).toEqual({ isAtBottom: false, unreadCount: 2 });
  see(4, 5);
  expect(follower.getSnapshot()).toEqual({ isAtBottom: true, unreadCount: 0 });

  see(1);
  expect(scrollToEnd).not.toHaveBeenCalled();
  come(message(6, { sender_id: 7 }));
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
  expect(follower.getSnapshot().isAtBottom).toBe(true);

  // The newest picture is drawn inside the row of the album's first one.
  come(picture(7, 1), picture(8, 2));
  see(6, 7);
  expect(follower.getSnapshot().isAtBottom).toBe(true);

  // Stored under its real id, or never sent after all: nothing new, so the user reads on undisturbed.
  come(message(-1, { sender_id: 7 }));
  see(1);
  for (const replacement of [[message(9, { sender_id: 7 })], []]) {
    messages.splice(-1, 1, ...replacement);
    come();
  }
  expect(scrollToEnd).toHaveBeenCalledTimes(2);
  expect(follower.getSnapshot()).toEqual({ isAtBottom: false, unreadCount: 0 });

  // What others write comes in above a message that couldn't be sent.
  come(message(-2, { sender_id: 7, local_status: 'failed' }));
  see(1);
  messages.splice(-1, 0, message(10));
  come();
  expect(follower.getSnapshot()).toEqual({ isAtBottom: false, unreadCount: 1 });
});
