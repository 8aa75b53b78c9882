import assert from 'node:assert/strict';
import { openRoom } from '../dev-server/domains/rooms';
import { store } from '../dev-server/domains/chat/talk';
import type { RunningService } from '../dev-server';
import { road, signUp } from './harness';

const odd = { toString: null };
const TITLE = 'SALON AGITÉ';

/** What no phone of ours would send, one fault each. */
const records: Record<string, unknown>[] = [
  { type: 'video', content: 'secure:1', metadata: { posterUrl: 'https://elsewhere.example/v.jpg' } },
  { type: 'image', content: 'https://elsewhere.example/p.jpg', metadata: null },
  { type: 'image', content: odd, metadata: null },
  { type: 'image', content: 'secure:1', metadata: { albumId: odd, albumIndex: odd } },
  { type: 'image', content: 'secure:1', metadata: { albumId: odd, albumIndex: odd } },
  { type: 'contact', content: null, metadata: { displayName: odd, contactUserId: odd, avatarUrl: 4 } },
  { type: 'text', content: 4711 },
  { type: 'text', content: 'sans réactions', reactions: null, read_by: [{ user_id: odd }], comment_count: odd },
  { type: 'text', content: 'cité', metadata: { quote: { senderName: odd, content: odd, type: odd } } },
  { type: 'voice', content: 'secure:1', metadata: { transcript: odd, durationSeconds: 'x' } },
  { type: 'signal', content: 'au secours', metadata: { label: odd, color: odd, icon: odd }, helpers: 'x' },
  { type: 'location', content: null, metadata: { latitude: odd, longitude: odd } },
  { type: 'constructor', content: 'inconnu', metadata: 'x' },
  { type: 'text', content: 'hors du temps', created_at: 'un jour' },
  { type: 'video', content: '//elsewhere.example/v.mp4', metadata: { width: -1, height: odd, posterUrl: odd } },
];

/** A room of Ana's in which Ben's phone writes what it likes. */
async function roomWithBen(service: RunningService) {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const members = new Map([ana, ben].map(({ user }) => [user.id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const put = (fields: Record<string, unknown>) =>
    Object.assign(store(service.world, { type: 'flight', id: room.id }, ben.user.id, { type: 'text' }, Date.now()), fields);
  for (const record of records) put(record);
  return { ana, room, put };
}

const isOurs = (error: string) => !error.includes('Failed to load resource');

road('hostile records leave the room, its comments and its live events to everybody', async ({ person, service }) => {
  const { ana, room, put } = await roomWithBen(service);
  const tell = (event: string, payload: unknown) => service.service.toConversation('flight', room.id, event, payload);
  put({ type: 'text', content: 'dernier mot' });

  // A tall phone: only what is near the view is drawn.
  const { page, errors } = await person({ session: ana, size: { width: 390, height: 1600 } });
  await page.getByRole('button', { name: TITLE }).click();
  for (const text of ['4711', 'au secours', 'hors du temps', 'dernier mot']) await page.getByText(text).first().waitFor();

  for (const event of ['message:new', 'message:read_update', 'message:reaction_update', 'message:deleted', 'comment:count_update', 'signal:helpers_update'])
    for (const payload of [null, 'x', { messageId: odd }]) tell(event, payload);
  for (const record of records) tell('message:new', put({ ...record }));
  const last = put({ type: 'text', content: 'toujours là' });
  tell('message:new', last);
  const reactions = [null, { emoji: '👎', count: 2, user_ids: null }];
  Object.assign(last, { reactions });
  tell('message:reaction_update', { messageId: last.id, reactions });
  await page.getByRole('button', { name: '👎 2' }).waitFor();

  tell('message:new', put({ type: 'contact', content: null, metadata: { displayName: odd }, comment_count: 7 }));
  await page.getByRole('button', { name: '💬 7' }).click();
  await page.getByText("Message d'origine").waitFor();
  tell('comment:new', null);
  tell('comment:new', { comment: { id: 1, message_id: odd } });
  await page.getByPlaceholder('Ecrire un commentaire...').fill('Quel désordre');
  await page.getByRole('button', { name: 'Envoyer' }).last().click();
  await page.getByText('Quel désordre').waitFor();
  assert.equal(await page.getByText('Une erreur est survenue.').count(), 0);
  assert.deepEqual(errors.filter(isOurs), []);
});

road('nor do they close the gallery, a new album or the signals, and nothing is fetched from elsewhere', async ({ person, service }) => {
  const { ana, room, put } = await roomWithBen(service);
  const avatarUrl = 'https://elsewhere.example/z.jpg';
  put({ type: 'contact', content: null, metadata: { displayName: 'Zoé', contactUserId: 3, avatarUrl } });
  const screens = {
    Photos: { roomId: room.id, roomType: 'flight', title: TITLE },
    ActiveSignals: { roomId: room.id, flightNumber: TITLE },
    Room: { roomId: room.id, flightNumber: TITLE, flightDate: '2030-06-01', contextType: 'concert' },
  };
  const open = (name: keyof typeof screens) => person({ session: ana, screen: { name, params: screens[name] } });
  const [gallery, signals, talk] = [await open('Photos'), await open('ActiveSignals'), await open('Room')];
  await signals.page.getByText('au secours').waitFor();
  await talk.page.getByText('Zoé').waitFor();

  const { page } = gallery;
  await page.getByRole('button', { name: /\d\/4$/ }).nth(3).waitFor();
  await page.getByRole('button', { name: 'Creer un album' }).click();
  const media = page.getByRole('checkbox', { name: /^\d\/6$/ });
  for (let index = 0; index < 6; index += 1) await media.nth(index).click();
  await page.getByRole('button', { name: "Generer l'album" }).click();
  await page.getByText('1 / 2').waitFor();

  for (const { page: shown, errors } of [gallery, signals, talk]) {
    assert.equal(await shown.getByText('Une erreur est survenue.').count(), 0);
    assert.deepEqual(errors.filter(isOurs), []);
    const asked = await shown.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
    assert.deepEqual(asked.filter((address) => address.includes('elsewhere')), []);
  }
});
