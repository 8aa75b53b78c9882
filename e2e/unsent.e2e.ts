import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { openRoom } from '../dev-server/domains/rooms';
import { takePhoto } from './cameraFiles';
import { pressTwice, road, signUp, type Scene } from './harness';

const TITLE = 'JAZZ';

/** Ana and Ben in a concert's room; Android ends Ana's app whenever it likes. */
async function atTheConcert({ person, service }: Scene) {
  const sessions = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const ids = sessions.map(({ user }) => user.id);
  const members = new Map(ids.map((id) => [id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const screen = { name: 'Room', params: { roomId: room.id, flightNumber: TITLE, flightDate: '2030-06-01' } };
  const storage = { [`orvane_recovery_snoozed_at_${ids[0]}`]: String(Date.now()) };
  const ana = (await person({ session: sessions[0], screen, storage })).page;
  const ben = (await person({ session: sessions[1], screen })).page;
  const { rooms } = service.service.realtime.sockets.adapter;
  const lines = () => [...(rooms.get(`user:${ids[0]}`) ?? [])].filter((line) => rooms.get(`flight:${room.id}`)?.has(line));
  const join = async (before: string[] = []) => {
    while (lines().every((line) => before.includes(line))) await ana.waitForTimeout(50);
  };
  await join();
  return {
    ana,
    ben,
    anaId: ids[0]!,
    /** What happens in the room doesn't reach Ana any more, until her line is back. */
    silence: () => service.service.realtime.sockets.in(`user:${ids[0]}`).socketsLeave(`flight:${room.id}`),
    stored: () => service.world.messages.filter(({ room_id }) => room_id === room.id),
    endApp: async (): Promise<void> => {
      const before = lines();
      await ana.reload();
      await join(before);
    },
  };
}

const field = (page: Page) => page.getByRole('textbox').last();

async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await page.getByRole('button', { name: 'Envoyer' }).last().click();
}

road('texts that were not sent, and one half written, are there after the app has ended, and nothing goes out twice', async ({ scene }) => {
  const { ana, ben, anaId, stored, endApp } = await atTheConcert(scene);
  const { controls } = scene.service;
  await say(ben, 'Tu viens ?');
  await ana.getByText('Tu viens ?').waitFor();

  // Of two equal texts one arrives; the phone learns neither.
  controls.planEmit('message:send', 'lose-answer');
  await say(ana, 'oui');
  await ben.getByText('oui', { exact: true }).waitFor();
  controls.planEmit('message:send', 'lose');
  await say(ana, 'oui');
  await endApp();
  await ana.getByText('Non envoyé').waitFor();
  await ana.getByText('Tu viens ?').waitFor();
  assert.equal(await ana.getByText('oui', { exact: true }).count(), 2);

  await ana.context().setOffline(true);
  controls.cutSockets(anaId);
  await ana.getByText('Connexion...').waitFor();
  await say(ana, 'Dans le tunnel');
  await say(ana, 'Rien');
  await ana.getByText('Non envoyé').nth(2).waitFor();
  // The next one comes in under the finger.
  await ana.getByText('Supprimer', { exact: true }).last().dblclick();
  await ana.getByText('Rien', { exact: true }).waitFor({ state: 'detached' });
  assert.equal(await ana.getByText('Non envoyé').count(), 2);
  await ana.context().setOffline(false);
  await ana.getByRole('group', { name: 'Tu viens ?' }).press('Enter');
  await ana.getByRole('button', { name: '↩️ Repondre', exact: true }).click();
  await field(ana).fill('A moitié dit');
  await ana.waitForTimeout(700);
  await endApp();
  await ana.getByText('Non envoyé').nth(1).waitFor();
  assert.equal(await field(ana).inputValue(), 'A moitié dit');
  await ana.getByRole('button', { name: 'Envoyer' }).click();
  await ben.getByText('A moitié dit').waitFor();
  assert.equal(stored().at(-1)!.metadata?.quote?.content, 'Tu viens ?');

  for (const left of [1, 0]) {
    await ana.getByText('Réessayer', { exact: true }).first().click();
    while ((await ana.getByText('Non envoyé').count()) > left) await ana.waitForTimeout(50);
  }
  await ben.getByText('Dans le tunnel').waitFor();
  await endApp();
  await ana.getByText('Dans le tunnel').waitFor();
  assert.equal(await ana.getByText('Non envoyé').count(), 0);
  const count = (text: string) => stored().filter(({ content }) => content === text).length;
  assert.deepEqual([stored().length, count('oui'), count('Dans le tunnel')], [5, 2, 1]);
});

road('photos on their way and in the composer are there after the app has ended', async ({ scene }) => {
  const { ana, ben, stored, endApp } = await atTheConcert(scene);
  const choose = async (name: string) => {
    await ana.getByRole('button', { name: 'Joindre' }).click();
    const chooser = ana.waitForEvent('filechooser');
    await ana.getByRole('button', { name: '🖼️ Galerie', exact: true }).click();
    await (await chooser).setFiles(await takePhoto(ana, name));
    await ana.getByText('Photo prete a etre envoyee').waitFor();
  };
  await choose('one');
  await ana.waitForTimeout(300);
  await endApp();
  await ana.getByText('Photo prete a etre envoyee').waitFor();

  await ana.route('**/chat-attachments/**', () => {}, { times: 1 });
  await say(ana, 'Le premier rang');
  await ana.waitForTimeout(300);
  await endApp();
  await ana.getByText('Non envoyé').waitFor();
  assert.equal(await ana.getByText('Photo prete a etre envoyee').count(), 0);
  const shown = await ana.waitForFunction(() =>
    [...document.images].map(({ src, naturalWidth }) => naturalWidth === 320 && src).find((src) => src && src.startsWith('blob:')),
  );
  await ana.getByText('Réessayer', { exact: true }).click();
  await ben.getByText('Le premier rang').waitFor();
  await ana.getByText('Non envoyé').waitFor({ state: 'hidden' });
  assert.equal(stored().length, 1);
  // The browser doesn't hold the sent photo in memory any longer.
  await ana.waitForFunction((address) => fetch(address as string).then(() => false, () => true), await shown.jsonValue());
});

road('a voice note that was given up, or cut off by the end of the app, waits in the conversation', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const { world } = service;
  const id = world.nextId();
  const members = new Map([[session.user.id, 'passenger']]);
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const group = { id, type: 'group' as const, members: new Set(members.keys()), name: 'Premier rang', parent_room_id: room.id };
  world.conversations.set(id, { ...group, created_by: session.user.id, created_at: room.created_at });
  const screen = { name: 'GroupChat', params: { groupId: id, groupName: group.name } };
  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) };
  const { page } = await person({ session, screen, storage });
  const talk = async () => {
    await page.getByRole('button', { name: 'Message vocal' }).click();
    await page.waitForTimeout(600);
    await page.getByRole('button', { name: 'Envoyer' }).click();
  };
  // The sheet closes over the microphone.
  await page.getByRole('button', { name: 'Joindre' }).click();
  await pressTwice(page.getByRole('button', { name: 'Annuler' }), { x: 335, y: 24 });
  await page.waitForTimeout(300);
  assert.ok(await page.getByRole('button', { name: 'Joindre' }).isEnabled());
  service.controls.plan('/chat-attachments/group', { kind: 'refuse', status: 507, body: {} });
  await talk();
  await page.getByText("Impossible d'envoyer le message vocal").waitFor();
  await page.getByRole('button', { name: 'Annuler' }).click();
  await page.getByText('Non envoyé').waitFor();
  await page.route('**/chat-attachments/**', () => {}, { times: 1 });
  // Sooner it would be the second of two presses on the same button.
  await page.waitForTimeout(500);
  await talk();
  await page.waitForTimeout(300);
  await page.reload();

  const again = page.getByText('Réessayer', { exact: true });
  await again.nth(1).waitFor();
  assert.equal(await page.getByRole('button', { name: '🎤 0:0' }).count(), 2);
  await again.last().click();
  await page.getByText('Supprimer', { exact: true }).first().click();
  await page.getByText('Non envoyé').waitFor({ state: 'hidden' });
  while (!world.messages.some(({ type, room_id }) => type === 'voice' && room_id === id)) await page.waitForTimeout(50);
  // Nothing is left of them on the phone, though the app ends before it has tidied up.
  await page.reload();
  await page.waitForFunction(async () => {
    const open = indexedDB.open('unsent');
    await new Promise((resolve) => (open.onsuccess = resolve));
    const count = open.result.transaction('files').objectStore('files').count();
    await new Promise((resolve) => (count.onsuccess = resolve));
    open.result.close();
    return count.result === 0;
  });
});

road('a comment whose copy got lost in a long break stands in the list, and not in the field again', async ({ scene }) => {
  const { ana, ben, anaId, silence } = await atTheConcert(scene);
  await say(ben, 'Alors ?');
  await ana.getByText('Alors ?').waitFor();
  await ana.getByRole('button', { name: '💬' }).click();
  const comment = ana.getByPlaceholder('Ecrire un commentaire...');
  await ana.clock.install();
  await comment.fill('Superbe');
  silence();
  await ana.getByRole('button', { name: 'Envoyer' }).last().click();
  await ben.getByRole('button', { name: '💬 1' }).waitFor();
  await ana.context().setOffline(true);
  scene.service.controls.cutSockets(anaId);
  await ana.clock.runFor(40_000);
  assert.equal(await comment.inputValue(), '');
  await ana.context().setOffline(false);
  await ana.clock.runFor(40_000);
  await ana.getByText('1 commentaire').waitFor();
  assert.equal(await ana.getByText('Superbe').count(), 1);
  assert.equal(await comment.inputValue(), '');

  // One that the end of the app cuts off is the writer's again.
  scene.service.controls.planEmit('comment:create', 'lose');
  await comment.fill('Et encore');
  await ana.getByRole('button', { name: 'Envoyer' }).last().click();
  await ana.reload();
  await ana.getByText('1 commentaire').waitFor();
  while ((await comment.inputValue()) !== 'Et encore') await ana.waitForTimeout(50);
});
