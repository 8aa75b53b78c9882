import { roomLayout, surroundingsThatFit } from './roomLayout';

test.each([
  ['flight', 'Dating Status Banners Impressions KnownMembers Signals', 'everyone'],
  [undefined, 'Dating Status Banners Impressions KnownMembers Signals', 'everyone'],
  ['toString', 'Dating Status Banners Impressions KnownMembers Signals', 'everyone'],
  ['nutrition', 'Dating Status Banners KnownMembers Signals', 'everyone'],
  ['personal', 'Status Banners', 'owner'],
  ['friend_group', '', 'everyone'],
  ['business', 'KnownMembers', 'owner-and-clients'],
])('around a room of the kind %s', (contextType, expected, writers) => {
  const { writers: whoWrites, ...parts } = roomLayout(contextType);
  const names = Object.entries(parts).filter(([, isThere]) => isThere);
  expect(names.map(([name]) => name.slice(3)).join(' ')).toBe(expected);
  expect(whoWrites).toBe(writers);
});

test('the messages keep half of every screen', () => {
  const heights = { header: 64, strips: 96, topBanner: 54, cover: 90, bottomBanner: 54, dating: 85, composer: 116 };
  for (const hasCover of [false, true]) {
    for (let screen = 540; screen <= 1200; screen += 10) {
      const fits = surroundingsThatFit(screen, hasCover);
      const shown = (['strips', 'topBanner', 'cover', 'bottomBanner', 'dating'] as const).filter((part) => fits[part]);
      const taken = shown.reduce((sum, part) => sum + heights[part], heights.header + heights.composer);
      expect(screen - taken).toBeGreaterThanOrEqual(screen * 0.47);
    }
  }
});
