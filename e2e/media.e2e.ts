import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { attachmentsOf } from '../dev-server/domains/chat/media';
import { openRoom } from '../dev-server/domains/rooms';
import type { ChatMessage } from '../src/core/api/records/chat';
import { film, takePhoto } from './cameraFiles';
import { openedFile, pressTwice, road, signUp, type Scene } from './harness';

/** Ana and Ben in these concerts, each with the first one open. */
async function atTheConcert({ person, service }: Scene, titles = ['JAZZ']) {
  const [anaSession, benSession] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const ids = [anaSession.user.id, benSession.user.id];
  const rooms = titles.map((title) =>
    openRoom(service.service, {
      title,
      date: '2030-06-01',
      context_type: 'concert',
      members: new Map(ids.map((id) => [id, 'passenger'])),
    }),
  );
  const ana = (await person({ session: anaSession })).page;
  const ben = (await person({ session: benSession })).page;
  for (const page of [ana, ben]) await enter(page, titles[0]!);
  const sent = (index: number): ChatMessage[] =>
    service.world.messages.filter(({ room_id }) => room_id === rooms[index]!.id);
  return { ana, ben, ids, sent };
}

const enter = (page: Page, title: string) => page.getByRole('button', { name: title }).click();
const field = (page: Page) => page.getByPlaceholder(/Ecrire un message|Ajouter une legende/);
const send = (page: Page) => page.getByRole('button', { name: 'Envoyer' }).click();
const hold = (page: Page, text: string) => page.getByText(text, { exact: true }).click({ delay: 700 });

async function attach(page: Page, entry: string): Promise<void> {
  // The sheet comes in under the finger.
  await pressTwice(page.getByRole('button', { name: 'Joindre' }));
  await page.getByRole('button', { name: entry, exact: true }).click();
}

async function choose(page: Page, entry: string, files: Parameters<Page['setInputFiles']>[1]): Promise<string | null> {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), attach(page, entry)]);
  const camera = await chooser.element().getAttribute('capture');
  await chooser.setFiles(files);
  return camera;
}

async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await send(page);
}

road('an album that is refused once keeps its photos, caption and reply, and then arrives whole', async ({ scene }) => {
  const { ana, ben, sent } = await atTheConcert(scene);
  await say(ben, 'Tu vois la scène ?');
  await hold(ana, 'Tu vois la scène ?');
  await ana.getByRole('button', { name: '↩️ Repondre', exact: true }).click();
  await choose(ana, '🖼️🖼️ Plusieurs photos', [
    await takePhoto(ana, 'one'),
    await takePhoto(ana, 'two'),
    await takePhoto(ana, 'three'),
  ]);
  await field(ana).fill('Du premier rang');

  scene.service.controls.plan('/chat-attachments/flight', { kind: 'refuse', status: 500, body: {} });
  await send(ana);
  await ana.getByText("Impossible d'envoyer la photo").waitFor();
  await ana.getByRole('button', { name: 'OK' }).click();
  await ana.goBack();
  await enter(ana, 'JAZZ');
  await ana.getByText('3 photos pretes a etre envoyees').waitFor();
  assert.equal(await field(ana).inputValue(), 'Du premier rang');
  assert.equal(sent(0).length, 1);

  await send(ana);
  await ben.getByText('Du premier rang').waitFor();
  const third = ben.getByRole('button', { name: '📷 Photo 3/3' });
  await third.click();
  await ben.getByText('3 / 3').waitFor();
  const album = sent(0).slice(1).map(({ metadata }) => metadata!);
  assert.deepEqual(album.map(({ albumIndex }) => albumIndex), [1, 2, 3]);
  assert.deepEqual(album.map(({ quote }) => quote?.content), [undefined, undefined, 'Tu vois la scène ?']);
});

road('a position, a photo from the camera, a film and a document reach the other, who can open them', async ({ scene }) => {
  const { ana, ben } = await atTheConcert(scene);
  await attach(ana, '📍 Position');
  await ben.getByText('Voir sur la carte').waitFor();

  const selfie = await takePhoto(ana);
  const place = Buffer.from('\xff\xe1\0\x1chttp: GPSLatitude="48,51N"', 'latin1');
  selfie.buffer = Buffer.concat([selfie.buffer.subarray(0, 2), place, selfie.buffer.subarray(2)]);
  assert.equal(await choose(ana, '🤳 Selfie', selfie), 'user');
  await say(ana, 'Nous voilà');
  await ben.getByRole('button', { name: 'Nous voilà' }).waitFor();
  const sent = [...attachmentsOf(scene.service.service).values()].map(({ content }) => content.toString('latin1'));
  assert.match(sent.join(), /GPSLatitude=" {6}"/);

  scene.service.controls.plan(/\/upload\/video$/, { kind: 'refuse', status: 500, body: {} });
  await choose(ana, '🎥 Video', await film(ana, 700));
  const retry = ana.getByRole('alertdialog').getByRole('button', { name: 'Réessayer' });
  await retry.hover();
  // The film is nowhere else.
  await ana.mouse.click(5, 5);
  await ana.keyboard.press('Escape');
  await retry.click();
  await ana.getByText('Video prete a etre envoyee').waitFor();
  await send(ana);
  await ben.locator('video').waitFor();
  await ben.waitForFunction(() => document.querySelector('video')!.currentTime > 0.1);

  const plan = { name: 'plan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4\n%%EOF') };
  await choose(ana, '📄 Document', plan);
  const link = ben.getByText('Ouvrir', { exact: true });
  assert.match(await openedFile(ben, () => link.click()), /\/chat-media\//);

  await hold(ana, 'Nous voilà');
  const save = ana.getByRole('button', { name: 'Enregistrer sur mon appareil' });
  const [saved] = await Promise.all([ana.waitForEvent('download'), save.click()]);
  assert.match(saved.suggestedFilename(), /^orvane-\d+\.jpg$/);
});

road('a photo is forwarded to a room and to a private conversation', async ({ scene }) => {
  const { ana, ben, ids, sent } = await atTheConcert(scene, ['JAZZ', 'OPERA']);
  const { world } = scene.service;
  const id = world.nextId();
  const dm = { id, type: 'dm' as const, members: new Set(ids), name: '', parent_room_id: null };
  world.conversations.set(id, { ...dm, created_by: ids[0]!, created_at: new Date().toISOString() });

  await choose(ana, '🖼️ Galerie', await takePhoto(ana));
  await say(ana, 'Le final');
  await hold(ana, 'Le final');
  await ana.getByRole('button', { name: 'Transferer' }).click();
  await ana.getByRole('switch', { name: 'OPERA' }).click();
  await ana.getByRole('switch', { name: '@ben' }).click();
  await ana.getByRole('button', { name: 'Transferer (2)' }).click();
  await ana.getByText('Envoye vers 2 destinations.').waitFor();

  await ben.goBack();
  await enter(ben, 'OPERA');
  await ben.getByRole('button', { name: 'Le final' }).waitFor();
  const copies = world.messages.filter(({ content }) => content === sent(0)[0]!.content);
  assert.deepEqual(copies.map(({ room_id }) => room_id).slice(1), [sent(1)[0]!.room_id, id]);
});

road('a contact is shared, and a voice note that is refused can be sent again', async ({ person, service }) => {
  const [session, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const { world } = service;
  const id = world.nextId();
  const members = new Map([[session.user.id, 'passenger']]);
  const room = openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });
  const group = { id, type: 'group' as const, members: new Set(members.keys()), name: 'Premier rang', parent_room_id: room.id };
  world.conversations.set(id, { ...group, created_by: session.user.id, created_at: room.created_at });

  const shareContact = { userId: ben.user.id, displayName: '@ben', avatarUrl: null };
  const sharing = (await person({ session, screen: { name: 'ForwardMessage', params: { shareContact } } })).page;
  await sharing.getByRole('switch', { name: 'JAZZ' }).click();
  await sharing.getByRole('button', { name: 'Transferer (1)' }).click();
  await sharing.getByText('Contact partagé').waitFor();
  await sharing.getByRole('button', { name: 'OK' }).click();
  await enter(sharing, 'JAZZ');
  await sharing.getByRole('button', { name: '@ben' }).getByText('Voir le profil').waitFor();

  const screen = { name: 'GroupChat', params: { groupId: id, groupName: group.name } };
  const talking = (await person({ session, screen })).page;
  service.controls.plan('/chat-attachments/group', { kind: 'refuse', status: 507, body: {} });
  await talking.getByRole('button', { name: 'Message vocal' }).click();
  await talking.waitForTimeout(600);
  await talking.getByRole('button', { name: 'Envoyer' }).click();
  await talking.getByText("Impossible d'envoyer le message vocal").waitFor();
  await talking.getByRole('button', { name: 'Réessayer' }).click();
  await talking.getByRole('button', { name: '🎤 0:0' }).waitFor();
});

road('a slow upload ends in the room where it began, and can be tried again from another one', async ({ scene }) => {
  const { ana, ben, sent } = await atTheConcert(scene, ['JAZZ', 'OPERA']);
  let fail = () => {};
  const hasMoved = new Promise<void>((resolve) => (fail = resolve));
  await ana.route('**/chat-attachments/flight/*', async (route) => {
    await hasMoved;
    await route.fulfill({ status: 500, body: '{}' });
  }, { times: 1 });

  await choose(ana, '🖼️ Galerie', await takePhoto(ana));
  await say(ana, 'Le rappel');
  await ana.getByText('Envoi…').waitFor();
  await say(ana, "J'arrive");
  await ben.getByText("J'arrive").waitFor();
  await ana.goBack();
  await enter(ana, 'OPERA');
  await say(ana, 'Bonsoir');
  fail();
  await ana.getByRole('button', { name: 'Réessayer' }).click();
  await ben.getByRole('button', { name: 'Le rappel' }).waitFor();
  assert.deepEqual(sent(1).map(({ content }) => content), ['Bonsoir']);
});
