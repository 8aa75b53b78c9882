import { decodeJwtExpMs, jwtExpiryMs, type SessionCheckResult, sessionVerdict } from './tokenExpiry';

const NOW = Date.UTC(2026, 5, 1);
const MINUTE = 60_000;
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const tokenWith = (exp: unknown) => `h.${encode({ exp, name: 'é?>' })}.s`;
const endedAgo = (milliseconds: number) => tokenWith((NOW - milliseconds) / 1000);

test.each([
  [tokenWith(5), 5000, 5000],
  [tokenWith(0), null, 0],
  [tokenWith(-1), null, -1000],
  [tokenWith('5'), null, null],
  [`${tokenWith(5)}.x`, null, 5000],
  [`h.${encode({ exp: 5 })}`, null, 5000],
  ['h.a!b.s', null, null],
  [`h.${encode([1])}.s`, null, null],
  ['', null, null],
])('the end of %s', (token, strict, lenient) => {
  expect(decodeJwtExpMs(token)).toBe(strict);
  expect(jwtExpiryMs(token)).toBe(lenient);
});

const refused = (status: number, code: string | null = null): SessionCheckResult => ({ kind: 'http', status, code });

test.each<[string, SessionCheckResult, string, string]>([
  ['accepted', { kind: 'ok' }, endedAgo(100 * MINUTE), 'alive'],
  ['no answer', { kind: 'network' }, endedAgo(100 * MINUTE), 'unknown'],
  ['another status', refused(503), endedAgo(100 * MINUTE), 'unknown'],
  ['expired, says the service', refused(401, 'token_expired'), tokenWith(9e9), 'dead'],
  ['another code', refused(401, 'token_invalid'), endedAgo(100 * MINUTE), 'unknown'],
  ['ended 59 minutes ago', refused(401), endedAgo(59 * MINUTE), 'unknown'],
  ['ended 61 minutes ago', refused(401), endedAgo(61 * MINUTE), 'dead'],
  ['unreadable token', refused(401), 'a.b.c.d', 'unknown'],
])('a session is judged: %s', (_, result, token, verdict) => {
  expect(sessionVerdict(result, token, NOW)).toBe(verdict);
});
