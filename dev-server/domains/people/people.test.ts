/*
 * Tries out private chat requests and friend groups over HTTP, against a service started afresh
 * for each test. The clock is moved by hand, so what seeded people do after a delay happens
 * without real waiting. Each newcomer is a new user with a function for sending requests in their
 * name.
 */
import { startService, type RunningService } from '../..';
import { enterRoom } from '../../membership';
import { createUser } from '../accounts/accounts';
import { talkOf } from '../chat/talk';

let running: RunningService;
beforeEach(async () => (running = await startService({ lively: true })));
afterEach(() => running.close());

function newcomer(name: string) {
  const { world, controls, url } = running;
  const { id } = createUser(world, world.nextId(), name);
  // The status is not looked at: a refused request shows up as a body with an error property,
  // which the tests check for.
  const ask = async (path: string, method = 'GET', body?: object) => {
    const headers = { Authorization: `Bearer ${controls.actAs(id)}` };
    return (await fetch(url + path, { method, headers, body: body && JSON.stringify(body) })).json() as Promise<any>;
  };
  return { id, ask };
}

test('somebody from the room asks a newcomer who has spoken there', async () => {
  const { service, world, controls } = running;
  const { id, ask } = newcomer('@ana');
  const room = [...world.rooms.values()].find(({ context_type }) => context_type === 'concert')!;
  enterRoom(service, room, id, 'guest');
  talkOf(service).post({ type: 'flight', id: room.id }, id, { type: 'text', content: 'Bonsoir' });
  expect((await ask('/dm/requests')).requests).toEqual([]);
  // Goes past the 20 seconds before a seeded person approaches somebody who has spoken. The
  // recipient is a newcomer, so the request stays pending.
  controls.moveClock(25_000);
  expect((await ask('/dm/requests')).requests).toEqual([expect.objectContaining({ recipient_id: id, status: 'pending' })]);
});

test('a group adds whom its maker knows and asks the others', async () => {
  const { controls } = running;
  const [ana, ben] = [newcomer('@ana'), newcomer('@ben')];
  // The maker has no private chat with either, so both are invited and the group starts with its
  // maker alone.
  const { room } = await ana.ask('/friend-groups', 'POST', { name: 'La tribu', memberIds: [ben.id, 3] });
  const members = async () => (await ana.ask(`/friend-groups/${room.id}`)).members.map((one: { id: number }) => one.id);
  expect(await members()).toEqual([ana.id]);
  // Past the 4 seconds after which seeded user 3 accepts; ben has to answer for himself.
  controls.moveClock(5000);
  expect(await members()).toEqual([ana.id, 3]);

  const [invite] = (await ben.ask('/friend-groups/invites/pending')).invites;
  // An answer from the wrong person must fail and leave the invitation open, or ben's own answer
  // on the next line would find nothing.
  expect(await ana.ask(`/friend-groups/invites/${invite.id}/respond`, 'POST', { accept: true })).toHaveProperty('error');
  await ben.ask(`/friend-groups/invites/${invite.id}/respond`, 'POST', { accept: true });
  expect(await members()).toEqual([ana.id, 3, ben.id]);

  // Only the maker changes the group; it outlives the maker's leaving.
  expect(await ben.ask(`/friend-groups/${room.id}/pause`, 'PATCH', { paused: true })).toHaveProperty('error');
  // User 3 and ben remain, so the group is handed on and not deleted.
  await ana.ask(`/friend-groups/${room.id}/leave`, 'POST');
  expect((await ben.ask('/friend-groups/mine')).groups).toHaveLength(1);
});
