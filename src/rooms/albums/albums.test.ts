import type { AlbumMediaItem, PhotoAlbum } from './records';
import { MOST_MEDIA, nothingChosen, toggleCover, toggleMedium } from './albumChoice';
import { albumPages, albumShareText, buildMasonryRows } from './albumPages';

const media = (count: number): AlbumMediaItem[] =>
  Array.from({ length: count }, (_, index) => ({ messageId: index + 1, type: 'image', url: `/${index + 1}` }));
const album = (more: Partial<PhotoAlbum>) => ({ page_urls: ['/cover', '/end'], media_items: media(13), ...more }) as PhotoAlbum;

test.each([
  ['six on a page when nothing is said', {}, 'cover 6 6 1 outro'],
  ['a negative size is none', { media_per_page: -2 }, 'cover 6 6 1 outro'],
  ['eight on a page', { media_per_page: 8, page_urls: ['/cover'] }, 'cover 8 5'],
  ['no pages of its own', { media_items: media(2), page_urls: [] }, '2'],
  ['an old album', { media_items: [], page_urls: ['/1', '/2', '/3'] }, 'legacy legacy legacy'],
])('%s', (_, more, expected) => {
  const pages = albumPages(album(more)).map((page) => (page.kind === 'grid' ? page.items.length : page.kind));
  expect(pages.join(' ')).toBe(expected);
});

test.each([
  [0, ''],
  [6, '1.3: 1 | 1: 0.55 0.45 | 0.9: 0.4 0.6 | 0.95: 1'],
  [7, '1.3: 1 | 1: 0.55 0.45 | 0.9: 0.4 0.6 | 0.95: 0.5 0.5'],
  [10, '1.3: 1 | 1: 0.55 0.45 | 0.9: 0.4 0.6 | 0.95: 0.34 0.33 0.33 | 1.1: 1 | 1.3: 1'],
])('%i photos in rows', (count, expected) => {
  const rows = buildMasonryRows(media(count));
  expect(rows.flatMap(({ tiles }) => tiles.map(({ item }) => item))).toEqual(media(count));
  const shape = rows.map(({ flexWeight, tiles }) => `${flexWeight}: ${tiles.map((tile) => tile.widthFraction).join(' ')}`);
  expect(shape.join(' | ')).toBe(expected);
});

test('an album takes no more than it can hold, and a cover leaves with its photo', () => {
  let choice = nothingChosen;
  for (const { messageId } of media(MOST_MEDIA)) choice = toggleMedium(choice, messageId)!;
  expect(toggleMedium(choice, 99)).toBeNull();
  choice = toggleCover(choice, 3);
  expect(toggleMedium(choice, 4)).toMatchObject({ coverId: 3 });
  const without = toggleMedium(choice, 3)!;
  expect(without.coverId).toBeNull();
  expect(toggleMedium(without, 99)?.ids.at(-1)).toBe(99);
});

test('only a public room is joined with a code', () => {
  const t = (key: string, values: object) => `${key.split('.')[1]}(${Object.values(values).join(' ')})`;
  const text = (more: Partial<PhotoAlbum>) =>
    albumShareText(album({ flight_number: 'JAZZ', join_code: 'ABC', ...more }), 'U', { aboutUrl: 'A', downloadUrl: 'D' }, t as never);
  expect(text({ room_is_public: true })).toBe('shareMessage(U joinRoomLine(JAZZ ABC) A D)');
  expect(text({ room_is_public: false })).toBe('shareMessage(U  A D)');
});
