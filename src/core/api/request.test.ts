/*
 * Sends real HTTP requests through request and checkPassengerSession to a development service
 * whose controls plan a refusal, a broken line or a delay for a path. The tests check the answer
 * or the ApiError, and which of the two account handlers was told. The later ones turn failures
 * into the text that a screen shows. One service runs for the whole file, so plans, bans and
 * recorded calls have to be cleared after each test. Two tests replace fetch to produce answers
 * directly.
 */
import { startService, type RunningService } from '../../../dev-server';
import { talkTo } from '@/platform/testing/settings';
import { ApiError } from './ApiError';
import { checkPassengerSession } from './checkPassengerSession';
import { errorMessage, type ServiceWords } from './errorTexts';
import { ReadableError } from './ReadableError';
import { request, requestTimeoutMs, setOnBanned, setOnUnauthorized } from './request';
import { serviceNow } from './serviceClock';

// Translation returns the key itself, so the expected texts below are keys such as
// common.errorServerTimeout and don't depend on a language.
jest.mock('@/i18n', () => ({ __esModule: true, default: { t: (key: string) => key } }));

const USER = 1;
const onBanned = jest.fn();
const onUnauthorized = jest.fn();
let running: RunningService;
let token: string;

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterAll(() => running.close());
beforeEach(() => {
  token = running.controls.actAs(USER);
  setOnBanned(onBanned);
  setOnUnauthorized(onUnauthorized);
});
// A ban left in place would refuse the same user's requests in the following tests. The call
// records are emptied because several tests compare them as exact lists.
afterEach(() => {
  running.controls.clear();
  running.world.bans.clear();
  jest.restoreAllMocks();
  jest.clearAllMocks();
});

/**
 * Turns a rejection into a value that can be inspected. A request that succeeds by mistake yields
 * a string, which matches none of the expected failures, so the test can't pass unnoticed.
 */
const failureOf = (exchange: Promise<unknown>) =>
  exchange.then(
    () => 'no failure',
    (error: unknown) => error,
  );

// The two searches differ only in the query, so the query counts towards the limit too. The fourth
// row has its method in lower case and still gets the 30 seconds of a read, while PATCH gets 90.
test.each([
  ['/users/search?q=paul', undefined, 30_000],
  ['/users/search?q=Upload', undefined, 150_000],
  ['/admin/ai-settings/brand-voice', 'GET', 150_000],
  ['/rooms/3', 'get', 30_000],
  ['/rooms/3/archive', 'PATCH', 90_000],
])('%s (%s) may take %i ms', (path, method, milliseconds) => {
  expect(requestTimeoutMs(path, method)).toBe(milliseconds);
});

test('an accepted answer is handed over, an empty one as an empty object', async () => {
  expect(await request('/auth/me', {}, token)).toMatchObject({ user: { id: USER } });
  running.controls.plan('/discovery/me', { kind: 'refuse', status: 204, body: undefined });
  expect(await request('/discovery/me', {}, token)).toEqual({});
});

test('an answer that breaks off is a failure, not an empty success', async () => {
  running.controls.plan('/auth/me', { kind: 'cut' });
  const failure = await failureOf(request('/auth/me', {}, token));
  expect(failure).toBeInstanceOf(ApiError);
  expect(failure).toMatchObject({ status: 0, message: 'common.errorServerUnreachable' });
});

test('a web page is no answer, also when it comes with success', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('\n<!doctype html><title>Hotel</title>'));
  expect(await failureOf(request('/auth/me', {}, token))).toMatchObject({ status: 0, message: 'common.errorServerUnreachable' });
});

test('words that can\'t be read are no empty list, but a change that they follow was made', async () => {
  // A response body can be read only once, and this test makes two requests, so each call builds a
  // new Response.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('OK'));
  expect(await failureOf(request('/wallet', {}, token))).toMatchObject({ status: 0 });
  // The service has accepted the POST, so reporting a failure would suggest that the change was
  // not made. The GET above must fail, because its answer is the whole point.
  expect(await request('/wallet', { method: 'POST', body: '{}' }, token)).toEqual({});
});

test('a dropped connection says which address was asked', async () => {
  running.controls.plan('/auth/me', { kind: 'drop' });
  const failure = (await failureOf(request('/auth/me', {}, token))) as ApiError;
  expect(failure.status).toBe(0);
  expect(failure.message).toContain(`Impossible de joindre le serveur Orvane (url=${running.url}/auth/me | name=`);
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test('a service that does not answer in time is given up', async () => {
  // Keeps the real timer before it is replaced; otherwise the replacement would call itself. Only
  // a wait of exactly 30,000 ms shrinks, to 20 ms, so the limit runs out well before the planned
  // delay of 300 ms.
  const { setTimeout: later } = globalThis;
  jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((run: () => void, wait?: number) => later(run, wait === 30_000 ? 20 : wait)) as typeof later);
  running.controls.plan('/auth/me', { kind: 'delay', milliseconds: 300 });
  expect(await failureOf(request('/auth/me', {}, token))).toMatchObject({
    status: 0,
    message: 'common.errorServerTimeout',
  });
});

// The message quotes at most 200 characters of an answer without an error text. In the last row
// these are the opening quotation mark of the JSON string and 199 of its 300 letters.
test.each([
  [409, { error: 'Déjà pris', code: 'name_taken' }, 'Déjà pris'],
  [404, undefined, 'Erreur 404'],
  [500, 'x'.repeat(300), `Erreur 500: "${'x'.repeat(199)}`],
])('a refusal %i with %j', async (status, body, message) => {
  running.controls.plan('/auth/me', { kind: 'refuse', status, body });
  expect(await failureOf(request('/auth/me', {}, token))).toMatchObject({ status, message, banned: false });
});

test('a ban reaches the account before anything else does', async () => {
  running.controls.ban(USER, 'spam');
  expect(await failureOf(request('/auth/me', {}, token))).toMatchObject({ banned: true, reason: 'spam' });
  expect(onBanned.mock.calls).toEqual([['spam', token]]);

  // A 401 without a code would normally reject the token, but the ban takes precedence: onBanned
  // is told, with null for the missing reason, and onUnauthorized is not.
  running.controls.plan('/auth/me', { kind: 'refuse', status: 401, body: { banned: true } });
  await failureOf(request('/auth/me', {}, token));
  expect(onBanned).toHaveBeenLastCalledWith(null, token);
  expect(onUnauthorized).not.toHaveBeenCalled();
});

// Only a 401 can reject the token, and only when its code is absent, null or token_expired. Any
// other code, even the number 7, means that something else was refused, and a 403 leaves the token
// alone whatever its code.
test.each([
  [401, undefined, true],
  [401, { code: null }, true],
  [401, { code: 'token_expired' }, true],
  [401, { code: 'ROOM_PRIVATE' }, false],
  [401, { code: 7 }, false],
  [403, { code: 'token_expired' }, false],
])('a refusal %i with %j rejects the token: %s', async (status, body, rejected) => {
  running.controls.plan('/auth/me', { kind: 'refuse', status, body });
  await failureOf(request('/auth/me', {}, token));
  // Comparing the whole list also proves that the handler is called once, with the token that the
  // request carried.
  expect(onUnauthorized.mock.calls).toEqual(rejected ? [[token]] : []);
});

test('without a token there is none to reject', async () => {
  expect(await failureOf(request('/auth/me'))).toMatchObject({ status: 401 });
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test('the session check tells a rejected token from a silent service, and tells nobody else', async () => {
  expect(await checkPassengerSession(token)).toEqual({ kind: 'ok' });
  expect(await checkPassengerSession(running.controls.expiredToken(USER))).toEqual({
    kind: 'http',
    status: 401,
    code: 'token_expired',
  });
  running.controls.plan('/auth/me', { kind: 'refuse', status: 401, body: 'no record' });
  expect(await checkPassengerSession(token)).toEqual({ kind: 'http', status: 401, code: null });
  running.controls.plan('/auth/me', { kind: 'drop' });
  expect(await checkPassengerSession(token)).toEqual({ kind: 'network' });
  running.controls.plan('/auth/me', { kind: 'delay', milliseconds: 300 });
  // The second argument is the time limit: 20 ms run out before the delay of 300 ms, which counts
  // as a silent service and not as a rejected token.
  expect(await checkPassengerSession(token, 20)).toEqual({ kind: 'network' });
  expect(onUnauthorized).not.toHaveBeenCalled();
});

const OTHER = 'autre chose';
// Each row gives one failure and the text expected for each of the four settings. On a 429,
// belowLimit and none replace the service's words with the quota text; on a 500, refusal and none
// fall back to OTHER. The code "constructor" is a name that every plain object inherits, so
// looking it up must not produce a text.
test.each<[number, object, Record<ServiceWords, string>]>([
  [429, { error: 'Slow down' }, { any: 'Slow down', belowLimit: 'apiErrors.quota', refusal: 'Slow down', none: 'apiErrors.quota' }],
  [409, { error: 'Déjà pris' }, { any: 'Déjà pris', belowLimit: 'Déjà pris', refusal: 'Déjà pris', none: OTHER }],
  [500, { error: 'Panne' }, { any: 'Panne', belowLimit: 'Panne', refusal: OTHER, none: OTHER }],
  [0, {}, { any: 'common.errorServerUnreachable', belowLimit: 'common.errorServerUnreachable', refusal: OTHER, none: OTHER }],
  [400, { code: 'constructor' }, { any: OTHER, belowLimit: OTHER, refusal: OTHER, none: OTHER }],
])('of a failure %i with %j a screen shows as much as it wants', (status, data, texts) => {
  const failure = new ApiError('for the log', status, false, null, data);
  for (const [words, text] of Object.entries(texts)) expect(errorMessage(failure, OTHER, words as ServiceWords)).toBe(text);
});

// A known code outranks the service's own words: "Slow down" appears under none of the four
// settings.
test.each([
  [429, 'ai_quota', 'apiErrors.aiQuota'],
  [403, 'ROOM_PRIVATE', 'apiErrors.roomPrivate'],
])('a refusal %i with the code %s has a text of ours everywhere', (status, code, text) => {
  const failure = new ApiError('', status, false, null, { code, error: 'Slow down' });
  for (const words of ['any', 'belowLimit', 'refusal', 'none'] as const) expect(errorMessage(failure, OTHER, words)).toBe(text);
});

test.each([
  [{ kind: 'drop' }, 'common.errorServerUnreachable'],
  [{ kind: 'refuse', status: 409, body: { error: 'Déjà pris' } }, 'Déjà pris'],
  [{ kind: 'refuse', status: 403, body: { error: 'Salon privé', code: 'ROOM_PRIVATE' } }, 'apiErrors.roomPrivate'],
  [{ kind: 'refuse', status: 429, body: { error: 'Trop de codes demandés' } }, 'Trop de codes demandés'],
  [{ kind: 'refuse', status: 429, body: {} }, 'apiErrors.quota'],
  [{ kind: 'refuse', status: 404, body: { error: 'no_admin_account' } }, 'autre chose'],
  [{ kind: 'refuse', status: 500, body: '<html>' }, 'autre chose'],
] as const)('after %j the screen reads %s', async (plan, text) => {
  // The test's HTTP client may ask again by itself when a line breaks.
  running.controls.plan('/auth/me', plan, Infinity);
  // No setting is passed, and the rows agree with "any": a dropped line gets its own text, and a
  // 429 keeps the service's words if there are any.
  expect(errorMessage(await failureOf(request('/auth/me', {}, token)), 'autre chose')).toBe(text);
});

test('of the other failures only those written for the user are shown', () => {
  expect(errorMessage(new ReadableError('Compte introuvable'), 'autre chose')).toBe('Compte introuvable');
  expect(errorMessage(new TypeError('undefined is not a function'), 'autre chose')).toBe('autre chose');
});

test('a phone whose clock is fast knows what time it is at the service', async () => {
  const hour = 60 * 60_000;
  running.controls.moveClock(-hour);
  // One exchange is enough to learn the service's time. With the service an hour behind,
  // serviceNow must lie within 10 seconds of the local time minus one hour.
  await request('/auth/me', {}, token);
  expect(Math.abs(Date.now() - hour - serviceNow())).toBeLessThan(10_000);
  running.controls.moveClock(hour);
});
