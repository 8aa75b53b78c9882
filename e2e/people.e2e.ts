import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { matchesOf, newMatch } from '../dev-server/domains/people/dating/meetings';
import { openRoom } from '../dev-server/domains/rooms';
import { directConversation } from '../dev-server/membership';
import { takePhoto } from './cameraFiles';
import { openCompany } from './company';
import { actAs, pressTwice, road, signUp, type Scene } from './harness';

type Session = Awaited<ReturnType<typeof signUp>>;

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

async function say(page: Page, text: string): Promise<void> {
  await page.getByPlaceholder(/Ecrire un message/).fill(text);
  await press(page, 'Envoyer');
}

const profileOf = ({ user }: Session) => ({
  name: 'UserProfile',
  params: { userId: user.id, displayName: user.display_name, avatarUrl: null },
});

road('a private chat is asked for, refused, granted and talked in, and ends with a block', async ({ scene }) => {
  const { person, service } = scene;
  const [anaSession, benSession] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const ana = (await person({ session: anaSession, screen: profileOf(benSession) })).page;
  const ben = (await person({ session: benSession, screen: { name: 'Discussions', params: {} } })).page;

  await ben.getByText(/^Aucune discussion/).waitFor();
  await press(ana, 'Appeler');
  await ana.getByText(/^Tu pourras l'appeler/).waitFor();
  await press(ana, 'OK');
  await ben.getByText(/@ana.* veut discuter en prive avec toi/).waitFor();
  await press(ben, 'Refuser');
  await ben.getByText(/@ana.* veut discuter en prive avec toi/).waitFor({ state: 'hidden' });

  await press(ana, 'Discuter en prive');
  await press(ana, 'OK');
  await ana.getByText(/En attente de reponse de .*@ben/).waitFor();
  // So soon after the other one, a press would count as the same.
  await ben.waitForTimeout(500);
  await press(ben, 'Accepter');
  await press(ana, /^@ben/);
  await ana.getByText('🔒 Discussion privee').waitFor();

  await say(ana, 'On partage un taxi ?');
  const photo = await takePhoto(ana);
  await press(ana, 'Joindre');
  const [chooser] = await Promise.all([ana.waitForEvent('filechooser'), press(ana, '🖼️ Galerie')]);
  await chooser.setFiles(photo);
  await ana.getByPlaceholder('Ajouter une legende').fill('Je suis là');
  await press(ana, 'Envoyer');
  await ana.getByText('Je suis là').waitFor();

  await press(ben, /^@ana/);
  await ben.getByText('On partage un taxi ?').waitFor();
  await ben.getByText('Je suis là').waitFor();
  await press(ben, 'Message vocal');
  await ben.getByText('Enregistrement en cours').waitFor();
  await ben.waitForTimeout(1200);
  await press(ben, 'Envoyer');
  await ana.getByRole('button', { name: '🎤 0:0' }).waitFor();

  await ben.goBack();
  await press(ben, 'Voir le profil @ana');
  await press(ben, 'Bloquer');
  await ben.getByRole('alertdialog').getByRole('button', { name: 'Bloquer' }).click();
  await ben.getByText(/^Ce passager est bloque/).waitFor();
  await ben.goBack();
  await ben.getByText(/^Aucune discussion/).waitFor();
  await say(ana, 'Tu viens ?');
  await ana.getByText('Tu ne peux pas écrire dans ce salon').first().waitFor();
});

road('a face that is pressed twice opens its profile, and nobody is asked for anything', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const members = new Map([ana, ben].map(({ user }) => [user.id, 'passenger']));
  openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });
  const { page } = await person({ session: ana });
  await page.getByRole('button', { name: 'JAZZ' }).click();
  const face = page.getByRole('button', { name: '@ben' });
  const ask = page.getByRole('button', { name: 'Discuter en prive' });
  // Once its code is there, the profile comes at once.
  await face.click();
  await ask.waitFor();
  await page.goBack();
  await pressTwice(face);
  await ask.waitFor();
  await page.waitForTimeout(500);
  assert.equal(await page.getByRole('alertdialog').count(), 0);
});

road('a family makes a group, shows where it is and hears a call for help', async ({ person, service }: Scene) => {
  const sessions = await Promise.all(['ana', 'ben', 'cleo'].map((name) => signUp(service, name)));
  const [anaId, benId] = sessions.map(({ user }) => user.id);
  directConversation(service.service, anaId!, benId!);
  const inbox = { name: 'Discussions', params: {} };
  const ana = (await person({ session: sessions[0], screen: inbox })).page;

  await press(ana, '➕ Créer un groupe');
  await ana.getByLabel('Nom du groupe').fill('La tribu');
  const search = ana.getByPlaceholder('Rechercher un pseudo...');
  await ana.getByRole('switch', { name: 'Déjà discuté' }).click();
  await ana.getByRole('switch', { name: '@ben' }).click();
  await ana.getByRole('switch', { name: 'Déjà discuté' }).click();
  await search.pressSequentially('cleo');
  await ana.getByRole('switch', { name: '@cleo' }).click();
  await press(ana, 'Créer le groupe');
  await ana.getByPlaceholder(/Ecrire un message/).waitFor();

  const cleo = (await person({ session: sessions[2], screen: inbox })).page;
  await cleo.getByText(/@ana.* t'invite à rejoindre .*La tribu/).waitFor();
  await press(cleo, 'Accepter');
  const row = cleo.getByRole('button', { name: /^👥 La tribu/ });
  await row.press('Shift+Enter');
  await cleo.getByText(/🔕/).waitFor();
  await row.press('Shift+Enter');
  await cleo.getByText(/🔕/).waitFor({ state: 'hidden' });
  await row.click();

  const { id: roomId } = [...service.world.rooms.values()].find(({ created_by }) => created_by === anaId)!;
  const settings = { name: 'FriendGroupSettings', params: { roomId } };
  const creator = (await person({ session: sessions[0], screen: settings })).page;
  await creator.getByRole('switch', { name: /Mode Famille/ }).click();
  await creator.getByRole('switch', { name: /Partager ma position/ }).click();

  await creator.getByLabel('Nom du groupe').fill('La tribu du Sud');
  await press(creator, 'Enregistrer');
  await press(ana, 'Mon portefeuille');
  await ana.getByText("Aucun document pour l'instant.").waitFor();
  await ana.goBack();
  await ana.getByText('La tribu du Sud').waitFor();

  const ben = (await person({ session: sessions[1], screen: settings })).page;
  await ben.getByText('🔒 active ton partage pour voir').waitFor();
  await ben.getByRole('switch', { name: /Partager ma position/ }).click();
  await ben.getByText('📍 position visible').waitFor();
  await press(creator, /Envoyer une alerte/);
  await creator.getByRole('alertdialog').getByRole('button', { name: 'Envoyer' }).click();
  await creator.getByText('Alerte envoyée').waitFor();
  await cleo.getByText('🆘').waitFor();

  await ben.getByRole('button', { name: /@cleo/ }).click({ delay: 700 });
  await press(ben, '📇 Partager ce contact');
  await ben.getByRole('switch', { name: /La tribu/ }).click();
  await ben.getByRole('button', { name: /^Transferer/ }).click();
  await ana.getByText('@cleo', { exact: true }).first().waitFor();
});

road('a meeting is rated once both confirm it, and a receipt keeps its tag until it has arrived', async ({ scene }) => {
  const { person, service } = scene;
  const benSession = await signUp(service, 'ben');
  const companyId = [...service.world.users.values()].find(({ account_kind }) => account_kind === 'pro')!.id;
  const members = new Map([
    [benSession.user.id, 'owner'],
    [companyId, 'guest'],
  ]);
  openRoom(service.service, {
    title: 'Ben',
    date: '2030-06-01',
    context_type: 'business',
    created_by: benSession.user.id,
    members,
  });
  const { id: dmRoomId } = directConversation(service.service, companyId, benSession.user.id);
  matchesOf(service.service).set(dmRoomId, newMatch());
  const chatWith = (otherUserId: number) => ({
    name: 'DmChat',
    params: { dmRoomId, otherUserId, otherDisplayName: null },
  });
  const { page: company } = await openCompany(scene, chatWith(benSession.user.id));
  const ben = (await person({ session: benSession, screen: chatWith(companyId) })).page;

  await press(company, /Vous vous etes rencontres/);
  await company.getByText("En attente que l'autre confirme aussi la rencontre.").waitFor();
  await press(ben, /Vous vous etes rencontres/);
  await press(company, /Vous pouvez maintenant noter/);
  await company.getByRole('radio', { name: '4' }).click();
  await press(company, 'Envoyer la note');
  await press(company, 'OK');
  await company.getByText(/Vous pouvez maintenant noter/).waitFor({ state: 'hidden' });

  const photo = await takePhoto(company);
  await press(company, 'Joindre');
  await press(company, '🧾 Justificatif');
  const library = company.getByRole('alertdialog').getByRole('button').nth(1);
  const [chooser] = await Promise.all([company.waitForEvent('filechooser'), library.click()]);
  await chooser.setFiles(photo);
  await company.getByRole('radio', { name: 'Autre' }).click();
  await company.getByPlaceholder('Preciser...').fill('Péage');
  service.controls.plan('/chat-attachments', { kind: 'refuse', status: 500, body: {} });
  const send = company.getByRole('dialog').getByRole('button', { name: 'Envoyer' });
  await send.click();
  await press(company, 'OK');
  await send.click();
  await ben.getByText('🧾 Péage').waitFor();
});

road('somebody is found, followed once they agree, and read', async ({ person, service }: Scene) => {
  const [anaSession, benSession] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const ben = (await person({ session: benSession, screen: { name: 'FollowMe', params: {} } })).page;
  const ana = (await person({ session: anaSession, screen: { name: 'UserSearch', params: {} } })).page;

  await ben.getByText('Aucune demande en attente.').waitFor();
  await ana.getByPlaceholder('Rechercher un pseudo...').fill('BEN');
  await press(ana, 'Suivre');
  await ana.getByText('Demande envoyée').waitFor();
  await press(ben, 'Accepter');
  await ben.getByText('1 abonne').waitFor();
  await press(ben, 'Voir mon fil');
  await say(ben, 'Me voilà à Lisbonne');

  await press(ana, '@ben');
  await press(ana, 'Voir son fil');
  await ana.getByText('Me voilà à Lisbonne').waitFor();
  await ana.getByText(/^Tu peux commenter chaque publication/).waitFor();
});

road('whoever wants to follow is accepted one after the other', async ({ person, service }) => {
  const { page } = await person({ session: await actAs(service, 1), screen: { name: 'FollowMe', params: {} } });
  for (const followers of ['3 abonnes', '4 abonnes']) {
    // This waits where the link says that it can't be pressed yet, as people do.
    await page.getByRole('button', { name: 'Accepter' }).first().click();
    await page.getByText(followers).waitFor();
  }
});

road('who leaves a group that a notification has opened comes back home, and not into its chat', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const members = new Map([[ana.user.id, 'guest'], [ben.user.id, 'owner']]);
  const { id: roomId } = openRoom(service.service, { title: 'La tribu', date: '2030-06-01', context_type: 'friend_group', created_by: ben.user.id, members });
  const chat = { roomId, flightNumber: 'La tribu', flightDate: '2030-06-01', contextType: 'friend_group' };
  const { page } = await person({ session: ana, screen: { name: 'Room', params: chat } });
  await page.getByRole('button', { name: 'General' }).first().click();
  await page.getByRole('button', { name: 'Réglages du groupe' }).click();
  await press(page, 'Quitter le groupe');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Quitter' }).click();
  await page.getByText(/^Aucune discussion/).waitFor();
  await page.goBack();
  await page.getByText(/^Tu n'as pas encore de salon/).waitFor();
});
