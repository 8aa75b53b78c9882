/*
 * Runs tables of addresses through the pure functions of mediaUrl, with one fixed origin as the
 * service's own. Each row pairs an input with the exact result, so a new case needs only a new
 * row.
 */
import { talkTo } from '@/platform/testing/settings';
import { isOwnApiUrl, resolveMediaUrl, resolveMessageMediaUrl, withTokenForOwnApi } from './mediaUrl';

const OURS = 'https://api.orvane.test';
beforeAll(() => talkTo(OURS));

// Only the first character decides: '//other.test/a.png' starts with a slash and so gets our
// origin in front, while full addresses pass unchanged.
test.each([
  [undefined, undefined],
  ['', undefined],
  ['/uploads/a.png', `${OURS}/uploads/a.png`],
  ['//other.test/a.png', `${OURS}//other.test/a.png`],
  ['https://other.test/a.png', 'https://other.test/a.png'],
  ['file:///cache/a.png', 'file:///cache/a.png'],
])('picture %s loads from %s', (url, expected) => {
  expect(resolveMediaUrl(url)).toBe(expected);
});

// An old address keeps only what starts at /uploads/, without query or fragment. As the query goes
// before the look for '..', '?from=..' does no harm, but '/uploads/../secrets' yields nothing.
test.each([
  [null, undefined],
  ['/uploads/a.png', `${OURS}/uploads/a.png`],
  ['//other.test/uploads/a.png', undefined],
  [`${OURS}/files/a.pdf?x=1`, `${OURS}/files/a.pdf?x=1`],
  [`${OURS}.evil.test/a.png`, undefined],
  ['HTTPS://old.test/base/uploads/2024/a.png?size=2#top', `${OURS}/uploads/2024/a.png`],
  ['https://old.test/uploads/../secrets', undefined],
  ['https://old.test/uploads/a.png?from=..', `${OURS}/uploads/a.png`],
  ['https://old.test/a.png', undefined],
  ['javascript:alert("/uploads/")', undefined],
  ['secure:0', undefined],
  [{ toString: null } as never, undefined],
])('message medium %s loads from %s', (url, expected) => {
  expect(resolveMessageMediaUrl(url)).toBe(expected);
});

// A longer host name or another port after our origin makes it another origin.
test.each([
  [OURS, true],
  [`${OURS}/a`, true],
  [`${OURS}?a`, true],
  [`${OURS}.evil.test/a`, false],
  [`${OURS}:8080/a`, false],
  ['', false],
])('%s is ours: %s', (url, expected) => {
  expect(isOwnApiUrl(url)).toBe(expected);
});

// The token goes before the fragment. A question mark inside '#why?' doesn't count as a query, so
// the token still starts with '?'.
test.each([
  [`${OURS}/a`, 't+k/n', `${OURS}/a?token=t%2Bk%2Fn`],
  [`${OURS}/a?b=1#page=2`, 'key', `${OURS}/a?b=1&token=key#page=2`],
  [`${OURS}/a#why?`, 'key', `${OURS}/a?token=key#why?`],
  [`${OURS}/a`, '', `${OURS}/a`],
  [`${OURS}.evil.test/a`, 'key', `${OURS}.evil.test/a`],
])('%s with token %s is %s', (url, token, expected) => {
  expect(withTokenForOwnApi(url, token)).toBe(expected);
});
