import type { ChatMessage } from '@/core/api/records/chat';
import { feedItemKey, feedItems } from './feedItems';

const MINUTE = 60_000;
const noon = new Date(2026, 7, 12, 12).getTime();

const said = (id: number, minutes: number, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  room_id: 1,
  room_type: 'flight',
  sender_id: 3,
  type: 'text',
  content: id % 2 ? 'odd' : 'even',
  metadata: null,
  deleted_at: null,
  created_at: new Date(noon + minutes * MINUTE).toISOString(),
  reactions: [],
  comment_count: 0,
  ...fields,
});

test('a banner follows every twentieth message from the oldest, an album counting once, and none while searching', () => {
  const album = [1, 2, 3].map((id) => said(id, 0, { type: 'image', metadata: { albumId: 'a', albumIndex: id } }));
  const messages = [...album, ...Array.from({ length: 40 }, (_, index) => said(index + 4, 0))];
  const banners = (query: string | null) =>
    feedItems(messages, { query, hasBanners: true })
      .items.filter(({ kind }) => kind === 'banner')
      .map(feedItemKey);
  expect(banners(null)).toEqual(['feed-banner-22', 'feed-banner-42']);
  expect(banners('')).toEqual([]);
  expect(feedItems(messages).items.some(({ kind }) => kind === 'banner')).toBe(false);
});

test('each day is named once, and who goes on speaking is not', () => {
  const midnight = 12 * 60;
  const byAnother = { sender_id: 4 };
  const late = [said(3, midnight - 1, byAnother), said(4, midnight, byAnother), said(5, midnight + 1, byAnother)];
  const messages = [said(1, 0), said(2, 1), ...late];
  const shown = feedItems(messages).items.map((item) =>
    item.kind === 'message' ? `${item.message.id}${item.continuesSender ? '+' : ''}` : item.kind,
  );
  expect(shown).toEqual(['day', '1', '2+', '3', 'day', '4', '5+', 'end']);
});

test.each([
  [null, 4, false],
  ['  ', 4, false],
  ['EVEN', 2, false],
  ['neither', 0, false],
])('searching for %j finds %i', (query, found, isSilent) => {
  expect(feedItems([1, 2, 3, 4].map((id) => said(id, 0)), { query })).toMatchObject({ found, isSilent });
});
