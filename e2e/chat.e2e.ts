import assert from 'node:assert/strict';
import type { JSHandle, Page } from '@playwright/test';
import { openRoom } from '../dev-server/domains/rooms';
import { talkOf, store } from '../dev-server/domains/chat/talk';
import { road, signUp, type Scene } from './harness';

const TITLE = 'JAZZ';

/** Ana and Ben in one concert's room, with so many messages of Ben's in it already. */
async function atTheConcert({ person, service }: Scene, { benSpeaks = 'fr', alreadySaid = 0 } = {}) {
  const sessions = [await signUp(service, 'ana'), await signUp(service, 'ben', benSpeaks)];
  const ids = sessions.map(({ user }) => user.id);
  const members = new Map(ids.map((id) => [id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const place = { type: 'flight', id: room.id } as const;
  for (let index = 1; index <= alreadySaid; index += 1) {
    const content = `ligne ${index}${' et la suite'.repeat((index * 7) % 12)}`;
    store(service.world, place, ids[1]!, { type: 'text', content }, Date.now() - (alreadySaid - index) * 600_000);
  }
  const ana = (await person({ session: sessions[0] })).page;
  const ben = (await person({ session: sessions[1], language: benSpeaks })).page;
  for (const page of [ana, ben]) await page.getByRole('button', { name: TITLE }).click();
  const write = (content: string) => talkOf(service.service).post(place, ids[1]!, { type: 'text', content });
  return { ana, ben, anaId: ids[0]!, benId: ids[1]!, write };
}

const field = (page: Page) => page.getByRole('textbox').last();

async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await page.getByRole('button', { name: /^(Envoyer|Send)$/ }).click();
}

/** A message with what stands under it. */
const bubble = (page: Page, text: string) =>
  page
    .locator('div')
    .filter({ has: page.getByText(text, { exact: true }) })
    .filter({ has: page.getByRole('button', { name: '👎' }) })
    .last();

const hold = (page: Page, text: string) => page.getByText(text, { exact: true }).first().click({ delay: 700 });

road('two people write, reply, react, comment and delete', async ({ scene }) => {
  const { ana, ben } = await atTheConcert(scene);
  await say(ana, 'Qui est au balcon ?');
  await hold(ben, 'Qui est au balcon ?');
  await ben.getByRole('button', { name: '↩️ Repondre', exact: true }).click();
  await say(ben, 'Moi, à gauche');
  await bubble(ana, 'Moi, à gauche').getByText('Qui est au balcon ?').waitFor();

  await bubble(ana, 'Moi, à gauche').getByRole('button', { name: '✌️' }).click();
  await bubble(ben, 'Moi, à gauche').getByRole('button', { name: '✌️ 1' }).waitFor();

  await bubble(ana, 'Moi, à gauche').getByRole('button', { name: '💬' }).click();
  await ana.getByPlaceholder('Ecrire un commentaire...').fill('Je te vois');
  await ana.getByRole('button', { name: 'Envoyer' }).last().click();
  await bubble(ben, 'Moi, à gauche').getByRole('button', { name: '💬 1' }).click();
  await ben.getByText('Je te vois').waitFor();
  await ana.goBack();
  await ben.goBack();

  // Without a finger: the keyboard or a screen reader.
  await ana.getByRole('group', { name: 'Qui est au balcon ?' }).press('Enter');
  await ana.getByRole('button', { name: 'Supprimer mon message' }).click();
  await ben.getByText('Message supprime').waitFor();
  await bubble(ben, 'Moi, à gauche').getByText('Qui est au balcon ?').waitFor();
});

road('a call for help is answered and thanked for', async ({ scene }) => {
  const { ana, ben, benId } = await atTheConcert(scene);
  await ana.getByRole('button', { name: 'Chargeur' }).click();
  await say(ana, 'Plus que 2 %');
  await ben.getByText('🙋 Je peux aider').click();
  await ben.getByText('🙋 Tu proposes ton aide').waitFor();
  await ana.getByText('1 personne propose son aide').waitFor();
  await ana.getByText('Marquer resolu').click();
  await ana.getByRole('switch', { name: '@ben' }).click();
  await ana.getByRole('button', { name: 'Confirmer' }).click();
  await ben.getByText('✅ Resolu').waitFor();
  assert.equal(scene.service.world.users.get(benId)!.croquettes_count, 1);
});

road("each reads the other's words in their own language", async ({ scene }) => {
  const { ana, ben } = await atTheConcert(scene, { benSpeaks: 'en' });
  await say(ben, 'See you at the bar');
  await ana.getByText('See you at the bar (français)').waitFor();
  await ana.getByText("Voir l'original").click();
  await ana.getByText('See you at the bar', { exact: true }).waitFor();
  await say(ana, 'A tout de suite');
  await ben.getByText('A tout de suite (English)').waitFor();
});

road('what is written without a network says so, and goes when it is sent again', async ({ scene }) => {
  const { ana, ben, anaId } = await atTheConcert(scene);
  await say(ana, 'On entre');
  await ben.getByText('On entre').waitFor();
  await ana.context().setOffline(true);
  scene.service.controls.cutSockets(anaId);
  await ana.getByText('Connexion...').waitFor();
  await say(ana, 'Dans le tunnel');
  await ana.getByText('Non envoyé').waitFor();
  await say(ben, 'Tu es où ?');
  await ben.getByText('Tu es où ?').waitFor();

  await ana.context().setOffline(false);
  await ana.getByText('Tu es où ?').waitFor();
  await ana.getByText('Connexion...').waitFor({ state: 'hidden' });
  await field(ana).fill('A moitié dit');
  await ana.goBack();
  await ana.getByRole('button', { name: TITLE }).click();
  await ana.getByText('Tu es où ?').waitFor();
  assert.equal(await field(ana).inputValue(), 'A moitié dit');
  await ana.getByText('Réessayer', { exact: true }).click();
  await ben.getByText('Dans le tunnel').waitFor();
  await ana.getByText('Non envoyé').waitFor({ state: 'hidden' });
  assert.equal(await ana.getByText('Dans le tunnel').count(), 1);
});

road('who writes before the messages are there finds them above the own one', async ({ scene }) => {
  const { ana } = await atTheConcert(scene, { alreadySaid: 60 });
  await ana.getByText(/^ligne 60/).waitFor();
  await ana.goBack();
  let arrive = () => {};
  const isWritten = new Promise<void>((resolve) => (arrive = resolve));
  await ana.route('**/messages?*', async (route) => {
    await isWritten;
    await route.continue();
  });
  await ana.getByRole('button', { name: TITLE }).click();
  await say(ana, 'Déjà là');
  await ana.getByText('Déjà là').waitFor();
  arrive();
  await ana.getByText(/^ligne 60/).waitFor();
  await ana.waitForTimeout(300);
  const { y, height } = (await ana.getByText('Déjà là').boundingBox())!;
  assert.ok(y + height < (await field(ana).boundingBox())!.y);
});

road('the line being read stays in its place while older and newer messages come in', async ({ scene }) => {
  const { ana, write } = await atTheConcert(scene, { alreadySaid: 150 });
  const line = (index: number) => ana.getByText(new RegExp(`^ligne ${index}( |$)`));
  await line(150).waitFor();
  assert.equal(await line(100).count(), 0);

  await ana.mouse.move(200, 400);
  // The oldest one of the first page, seen before the next page arrives.
  let arrive = () => {};
  const isSeen = new Promise<void>((resolve) => (arrive = resolve));
  await ana.route('**/messages?*', async (route) => {
    await isSeen;
    await route.continue();
  });
  // As it is drawn: the list may still correct itself before the next picture.
  const place = () =>
    line(101).evaluate(async (one) => {
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      return Math.round(one.getBoundingClientRect().top);
    });
  while ((await line(101).count()) === 0 || (await place()) < 70) await ana.mouse.wheel(0, -1000);
  await ana.waitForTimeout(200);
  const before = await place();
  const isInPlace = async () => Math.abs((await place()) - before) <= 1;
  arrive();
  await line(100).waitFor({ state: 'attached' });
  assert.ok(await isInPlace());

  write('Du nouveau');
  const unread = ana.getByRole('button', { name: '⬇' }).getByText('1', { exact: true });
  await unread.waitFor();
  assert.ok(await isInPlace());
  await ana.getByRole('button', { name: 'Rechercher dans les messages...' }).click();
  await ana.getByRole('button', { name: 'Fermer' }).click();
  await ana.waitForTimeout(300);
  await unread.waitFor();
  assert.ok(await isInPlace());
  await ana.getByRole('button', { name: '⬇' }).click();
  await ana.getByText('Du nouveau').waitFor();
  await ana.getByRole('button', { name: '⬇' }).waitFor({ state: 'hidden' });

  // The list moves on under a finger that holds a message.
  await ana.getByText('Du nouveau').hover();
  await ana.mouse.down();
  write('Et encore');
  await ana.getByRole('button', { name: '↩️ Repondre', exact: true }).waitFor();
  await ana.mouse.up();
});

road('what was deleted during a break goes from the screen, and from further up when the reader gets there', async ({ scene }) => {
  const { ana, anaId } = await atTheConcert(scene, { alreadySaid: 200 });
  const { controls, world } = scene.service;
  const line = (index: number) => ana.getByText(new RegExp(`^ligne ${index}( |$)`));
  const goUpTo = async (index: number) => {
    while ((await line(index).count()) === 0 || (await line(index).boundingBox())!.y < 100) {
      await ana.mouse.wheel(0, -400);
      await ana.waitForTimeout(30);
    }
  };
  await line(200).waitFor();
  await ana.mouse.move(200, 400);
  await goUpTo(110);
  await ana.waitForTimeout(500);

  await ana.context().setOffline(true);
  controls.cutSockets(anaId);
  await ana.getByText('Connexion...').waitFor();
  const isGone = ({ content }: { content: string | null }) => /^ligne (110|60)( |$)/.test(content ?? '');
  for (const message of world.messages.filter(isGone)) world.messages.splice(world.messages.indexOf(message), 1);
  await ana.context().setOffline(false);
  await line(110).waitFor({ state: 'detached' });
  await goUpTo(59);
  await line(60).waitFor({ state: 'detached' });
});

road('what one account has not sent is not there for the other one on the phone', async ({ person, service }) => {
  const [ana, bob] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  const members = new Map([ana, bob].map(({ user }) => [user.id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const saved = [{ ...bob, id: bob.user.id, accountKind: 'personal' }];
  const { page } = await person({ session: ana, storage: { orvane_saved_accounts: JSON.stringify(saved) } });
  const enter = () => page.getByRole('button', { name: TITLE }).click();

  await enter();
  // There is no line to cut before the phone has joined.
  const { rooms } = service.service.realtime.sockets.adapter;
  while (!rooms.has(`flight:${room.id}`)) await page.waitForTimeout(50);
  await page.context().setOffline(true);
  service.controls.cutSockets(ana.user.id);
  await say(page, 'Pour plus tard');
  await page.getByText('Non envoyé').waitFor();
  await page.context().setOffline(false);
  await field(page).fill('Entre nous');
  await page.goBack();
  await page.getByRole('button', { name: '@bob' }).click();
  await page.getByText('Me rappeler plus tard').click();
  await enter();
  await page.getByText('Aucun message').waitFor();
  assert.equal(await field(page).inputValue(), '');
  assert.equal(await page.getByText('Pour plus tard').count(), 0);
  await page.goBack();
  await page.getByRole('button', { name: '@ana' }).click();
  await page.getByText('Me rappeler plus tard').click();
  await enter();
  await page.getByText('Pour plus tard').waitFor();
  assert.equal(await field(page).inputValue(), 'Entre nous');
});

road('a room that was left leaves the memory', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const members = new Map([[session.user.id, 'passenger']]);
  const titles = ['JAZZ', 'OPERA', 'TANGO', 'SALSA', 'SWING', 'BLUES'];
  for (const title of titles) {
    const { id } = openRoom(service.service, { title, date: '2030-06-01', context_type: 'concert', members });
    // More than the screen shows, so that the list moves.
    for (let line = 1; line <= 20; line += 1) {
      const said = { type: 'text', content: `${title} ${line}` } as const;
      store(service.world, { type: 'flight', id }, session.user.id, said, Date.now());
    }
  }
  const { page } = await person({ session });
  // The latest ones may stay a little longer.
  let first: JSHandle<WeakRef<Node>> | undefined;
  for (const title of titles) {
    await page.getByRole('button', { name: title }).click();
    first ??= await page.getByText(`${title} 20`).evaluateHandle((line) => new WeakRef<Node>(line));
    await page.goBack();
  }
  await page.getByRole('button', { name: 'Mon portefeuille' }).waitFor();
  await page.requestGC();
  assert.ok(await first!.evaluate((line) => !line.deref()));
});
