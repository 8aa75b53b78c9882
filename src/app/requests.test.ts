import { authApi } from '@/core/api/authApi';
import { bannersApi } from '@/core/api/bannersApi';
import { datingApi } from '@/core/api/datingApi';
import { messagesApi } from '@/core/api/messagesApi';
import { platformApi } from '@/core/api/platformApi';
import { roomsApi } from '@/core/api/roomsApi';
import { usersApi } from '@/core/api/usersApi';
import { transitApi } from '@/miniapps/transit/transitApi';
import { invitesApi } from '@/rooms/entry/invitesApi';

const sent: { path: string; init: RequestInit }[] = [];

beforeEach(() => {
  sent.length = 0;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init = {}) => {
    sent.push({ path: (input as string).replace('http://service.test', ''), init });
    return new Response('{}');
  });
});

afterEach(() => jest.restoreAllMocks());

test.each<[string, () => Promise<unknown>, string]>([
  [
    'cursors go in their own order',
    () => messagesApi.history('t', 7, 'dm', 20, { after: 2, before: 9 }),
    '/messages?roomType=dm&roomId=7&limit=20&before=9&after=2',
  ],
  ['no cursor, no key', () => messagesApi.history('t', 7), '/messages?roomType=flight&roomId=7&limit=50'],
  [
    'commas of a list stay',
    () => messagesApi.photos('t', 7, 'flight', ['image', 'video']),
    '/messages/photos?roomType=flight&roomId=7&types=image,video',
  ],
  [
    'the commas of a form do not',
    () => datingApi.discover('t', { minAge: 0, smokerOk: false, intents: ['serious', 'casual'] }),
    '/dating/discover?smokerOk=false&intents=serious%2Ccasual',
  ],
  ['no filter, no "?"', () => datingApi.discover('t', { religions: [] }), '/dating/discover'],
  ['banners keep their "?"', () => bannersApi.active('t', { flightNumber: '' }), '/banners/active?'],
  [
    'forms write a blank as "+"',
    () => usersApi.search('t', "l'ami & co", { filterDm: false, filterRoom: true }),
    '/users/search?q=l%27ami+%26+co&filterRoom=true',
  ],
  [
    'other queries write it as "%20"',
    () => transitApi.geocode('t', 'תל אביב', 6, { lat: 0, lon: 34.8 }),
    '/transit/geocode?q=%D7%AA%D7%9C%20%D7%90%D7%91%D7%99%D7%91&limit=6&nearLat=0&nearLon=34.8',
  ],
  [
    'route type 0 is a type',
    () => transitApi.stopsNear('t', 32, 34, 2, 60, 0),
    '/transit/stops-near?lat=32&lon=34&radiusKm=2&limit=60&routeType=0',
  ],
  [
    'a position beside the equator is written out',
    () => transitApi.nearestStops('t', 5e-7, 1.5, 1),
    '/transit/nearest-stops?lat=0.000000500&lon=1.5&limit=1',
  ],
  ['a code stays one segment', () => invitesApi.redeem('t', 'a/b?c d'), '/invites/a%2Fb%3Fc%20d/redeem'],
])('%s', async (_rule, call, path) => {
  await call();
  expect(sent.map((exchange) => exchange.path)).toEqual([path]);
});

test.each<[string, () => Promise<unknown>, object]>([
  ['an absent end date', () => roomsApi.setDate('t', 7, '2026-08-12'), { flightDate: '2026-08-12' }],
  [
    'a cleared end date',
    () => roomsApi.setDate('t', 7, '2026-08-12', null),
    { flightDate: '2026-08-12', endDate: null },
  ],
  ['a sign-up by name alone', () => authApi.deviceSignup('Atelier Nord'), { displayName: 'Atelier Nord' }],
])('the body of %s', async (_case, call, body) => {
  await call();
  expect(JSON.parse(sent[0]!.init.body as string)).toEqual(body);
});

test('asking about nobody asks nothing', async () => {
  expect(await datingApi.compatMap('t', [])).toEqual({ compatible: [] });
  expect(await datingApi.roomVignettes('t', [])).toEqual({ profiles: [] });
  expect(sent).toEqual([]);
});

test('a message to the operator names no account', async () => {
  await platformApi.contact({ category: 'bug', message: 'Bonjour' });
  expect(sent[0]!.init.headers).not.toHaveProperty('Authorization');
});
