/*
 * Runs one service for the whole file and checks over HTTP who may enter a room, who may change
 * it, and when an invite stops working. Most requests go through a newcomer, who signs up first
 * and then sends their own token; some tests also reach into the running service for rooms and
 * tokens. People, rooms and the movable clock are shared, so what one test leaves behind is still
 * there for the next.
 */
import { startService, type RunningService } from '../..';
import { dayFrom } from '../../days';
import { openRoom } from './rooms';

const DAY = 24 * 60 * 60 * 1000;

let running: RunningService;
let clock = Date.now();
// The service gets a function and not a fixed time, so assigning to clock later moves its time
// without a restart.
beforeAll(async () => (running = await startService({ clock: () => clock })));
afterAll(() => running.close());

type Ask = (method: string, path: string, body?: object) => Promise<{ status: number; body: any }>;

/**
 * The returned function also carries the person's id, so lea('GET', …) and lea.id work on the same
 * value.
 */
async function newcomer(name: string): Promise<Ask & { id: number }> {
  // The token is bound first and the request comes second. Sign-up calls it without a token, so no
  // Authorization header is sent.
  const ask =
    (token?: string): Ask =>
    async (method, path, body) => {
      // A missing body stays undefined, because fetch refuses a GET that has one. Each answer is
      // parsed as JSON, so refusals must carry JSON too.
      const response = await fetch(running.url + path, {
        method,
        body: body && JSON.stringify(body),
        headers: token ? { Authorization: `Bearer ${token}` } : {},
      });
      return { status: response.status, body: await response.json() };
    };
  const { token, user } = (await ask()('POST', '/auth/device-signup', { displayName: name })).body;
  return Object.assign(ask(token), { id: user.id as number });
}

/**
 * The clock is read on each call, so the flight is a day ahead of the current test time. Overrides
 * are spread last and win over the defaults.
 */
const flightTicket = (more: object = {}) => ({
  contextType: 'flight',
  flightNumber: 'LY386',
  flightDate: dayFrom(clock, 1),
  pnr: 'QX7RT2',
  ...more,
});

test('two people with the same flight meet, and nobody else reads along', async () => {
  const [lea, sam, outsider] = await Promise.all([newcomer('@léa'), newcomer('@sam'), newcomer('@outsider')]);
  const { room } = (await lea('POST', '/tickets', flightTicket({ seat: '14C' }))).body;
  // Spaces and lower case must not split a flight: ' ly 386' has to lead to the room of LY386.
  expect((await sam('POST', '/tickets', flightTicket({ flightNumber: ' ly 386' }))).body.room).toEqual(room);

  const { members } = (await lea('GET', `/rooms/${room.id}/members`)).body;
  expect(members).toEqual(expect.arrayContaining([lea.id, sam.id].map((id) => expect.objectContaining({ id }))));
  // The two travellers alone would fail this; the room must hold at least five people.
  expect(members.length).toBeGreaterThan(4);
  expect((await lea('GET', `/rooms/${room.id}/status`)).body.status.departure_airport_iata).toBe('FCO');
  const [ticket] = (await lea('GET', '/tickets?archived=false')).body.tickets;
  expect(ticket).toMatchObject({
    room_id: room.id,
    seat: '14C',
    pnr_last_chars: 'RT2',
    departure_city: 'Rome',
    unread_count: 0,
  });

  expect((await outsider('GET', `/rooms/${room.id}`)).status).toBe(403);
  // Membership is checked again on each request, so Sam loses the members list as soon as his
  // ticket is gone.
  expect((await sam('DELETE', `/tickets/room/${room.id}`)).status).toBe(200);
  expect((await sam('GET', `/rooms/${room.id}/members`)).status).toBe(403);
});

// Each row spoils one field of an otherwise valid ticket, so the status belongs to that field.
// ZZ999 is well formed but unknown, hence 404 and not 400.
test.each([
  ['an unknown flight', { flightNumber: 'ZZ999' }, 404],
  ['a day that no calendar has', { flightDate: '2027-02-31' }, 400],
  ['an end before the start', { endDate: '2020-01-01' }, 400],
  ['no booking reference', { pnr: ' ' }, 400],
  ['a kind of room that no ticket opens', { contextType: 'business' }, 400],
  ['a friend group of others', { friendGroupId: 1 }, 403],
])('refuses a ticket with %s', async (_, fault, status) => {
  const visitor = await newcomer(`@visitor ${Math.random()}`);
  const answer = await visitor('POST', '/tickets', flightTicket(fault));
  expect(answer.status).toBe(status);
  expect(answer.body.error).toBeTruthy();
});

test('a friend group joins as one', async () => {
  const [one, other] = [await newcomer('@one'), await newcomer('@other')];
  const members = new Map([
    [one.id, 'owner'],
    [other.id, 'guest'],
  ]);
  // The ticket route does not accept friend_group as a kind, so the group is opened directly. Only
  // one member then sends a ticket, and the other must be inside as well.
  const friends = openRoom(running.service, { title: 'Cousins', date: '', context_type: 'friend_group', members });
  const { room } = (await one('POST', '/tickets', flightTicket({ friendGroupId: friends.id }))).body;
  expect((await other('GET', `/rooms/${room.id}`)).status).toBe(200);
});

test('a private event opens by its code only, and its settings to its creator only', async () => {
  const [host, guest] = [await newcomer('@host'), await newcomer('@guest')];
  const event = flightTicket({ contextType: 'other', flightNumber: 'BAPTEME #AB12', isPublic: false });
  const { room } = (await host('POST', '/tickets', event)).body;
  // A room is looked up by title and date, so claiming another kind still finds the private event
  // and must be refused in the same way.
  for (const contextType of ['other', 'cruise']) {
    const guessed = await guest('POST', '/tickets', { ...event, contextType });
    expect(guessed).toMatchObject({ status: 403, body: { code: 'ROOM_PRIVATE' } });
  }
  expect((await guest('POST', `/room-discovery/${room.id}/join-public`)).status).toBe(403);

  const publicCode = async () => (await host('POST', '/invites', { roomId: room.id, type: 'public' })).body.invite.code;
  const code = await publicCode();
  // Asking again for a public invite has to return the code already handed out.
  expect(await publicCode()).toBe(code);
  expect((await guest('POST', `/invites/${code}/redeem`)).body).toMatchObject({
    type: 'room',
    room: { id: room.id, context_type: 'other' },
  });

  // The guest has redeemed the code by now, yet visibility stays with the creator. An empty body
  // is refused too, not read as false.
  expect((await guest('PATCH', `/rooms/${room.id}/visibility`, { isPublic: true })).status).toBe(403);
  expect((await host('PATCH', `/rooms/${room.id}/visibility`, {})).status).toBe(400);
  expect((await host('PATCH', `/rooms/${room.id}/visibility`, { isPublic: true })).body.room.is_public).toBe(true);
});

test('an invite ends with its last use or its last day, and a private one leads to its author', async () => {
  const [host, a, b, c] = await Promise.all([newcomer('@h'), newcomer('@a'), newcomer('@b'), newcomer('@c')]);
  // Forty days ahead keeps this room apart from the LY386 room of tomorrow, and its date still
  // lies ahead once the clock has moved eight days.
  const { room } = (await host('POST', '/tickets', flightTicket({ flightDate: dayFrom(clock, 40) }))).body;
  const invite = async (fields: object) =>
    (await host('POST', '/invites', { roomId: room.id, ...fields })).body.invite.code;

  const once = await invite({ type: 'room', maxUses: 1 });
  expect((await a('POST', `/invites/${once}/redeem`)).status).toBe(200);
  // The single use is spent, but the person who spent it may open the link again; only the next
  // person gets 410.
  expect((await a('POST', `/invites/${once}/redeem`)).status).toBe(200);
  expect((await b('POST', `/invites/${once}/redeem`)).status).toBe(410);

  const whisper = await invite({ type: 'private' });
  expect((await b('POST', `/invites/${whisper}/redeem`)).body).toMatchObject({ type: 'private', otherUserId: host.id });
  // A private invite names its author and does not let the reader into the room.
  expect((await b('GET', `/rooms/${room.id}`)).status).toBe(403);

  const late = await invite({ type: 'room' });
  // This invite has no use limit, so its 410 comes from time alone. The clock is not set back, so
  // later tests run eight days ahead.
  clock += 8 * DAY;
  expect((await c('POST', `/invites/${late}/redeem`)).status).toBe(410);
  expect((await c('POST', '/invites/NOWHERE/redeem')).status).toBe(404);
});

test('a private room lets somebody in once two members agree', async () => {
  const visitor = await newcomer('@voisin');
  // This room is already in the world when the test starts. It is the live record, so the checks
  // on members below see changes without another request.
  const room = [...running.world.rooms.values()].find(({ title }) => title === 'OPERA-CARMEN')!;
  await visitor('POST', `/room-discovery/${room.id}/join-request`);
  const [first, second] = [...room.members.keys()].map((id) => running.controls.actAs(id));
  const approve = async (token: string) => {
    const headers = { Authorization: `Bearer ${token}` };
    // The first pending request is taken to be the visitor's.
    const pending = await (await fetch(`${running.url}/room-discovery/join-requests/pending`, { headers })).json();
    await fetch(`${running.url}/room-discovery/join-requests/${pending.requests[0].id}/approve`, {
      method: 'POST',
      headers,
    });
  };
  await approve(first!);
  expect(room.members.has(visitor.id)).toBe(false);
  await approve(second!);
  expect(room.members.has(visitor.id)).toBe(true);
});
