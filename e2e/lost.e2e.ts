import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import { dayFrom } from '../dev-server/days';
import { correspondenceOf } from '../dev-server/domains/business/deals/messages';
import { invoicesOf } from '../dev-server/domains/business/invoices';
import { dealsOf } from '../dev-server/domains/business/shared/clients';
import { staffOf } from '../dev-server/domains/business/shared/staff';
import { envelopesOf } from '../dev-server/domains/business/signatures';
import { matchesOf, newMatch } from '../dev-server/domains/people/dating/meetings';
import { openRoom } from '../dev-server/domains/rooms';
import { writePdf } from '../dev-server/files';
import { directConversation } from '../dev-server/membership';
import { takePhoto } from './cameraFiles';
import { companyOwner } from './company';
import { actAs, loseAnswer, road, signUp, type PersonOptions } from './harness';
import { regular } from './nutritionRegular';

const COMPANY = 100;
const COACH = 18;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const told = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();

/** Sends something whose answer gets lost, to which nothing on the screen may point. */
interface Sending {
  screen: PersonOptions['screen'];
  address: RegExp;
  /** To the press that sends, and what tells then that it has worked. */
  send: (page: Page) => Promise<unknown>;
  /** How often the service has it. */
  stored?: () => number;
}

road('what somebody makes, joins or chooses has worked though the answer got lost, and is there once', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const { service: running, world } = service;
  const members = new Map([ana, ben].map(({ user }) => [user.id, 'passenger']));
  const jazz = openRoom(running, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', created_by: ana.user.id, members });
  const invite = await fetch(`${service.url}/invites`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${ben.token}` },
    body: JSON.stringify({ roomId: jazz.id, type: 'private' }),
  });
  const { code } = ((await invite.json()) as { invite: { code: string } }).invite;
  const staff = staffOf(running);
  const teamCode = staff.newCode(COMPANY, staff.of(COMPANY).find(({ user_id }) => !user_id)!.id);

  const sendings: Sending[] = [
    {
      screen: { name: 'CreateFriendGroup', params: {} },
      address: /\/friend-groups$/,
      async send(page) {
        await page.getByLabel('Nom du groupe').fill('La tribu');
        await page.getByPlaceholder('Rechercher un pseudo...').pressSequentially('ben');
        await page.getByRole('switch', { name: '@ben' }).click();
        await press(page, 'Créer le groupe');
        await page.getByPlaceholder(/Ecrire un message/).waitFor();
      },
      stored: () => [...world.rooms.values()].filter((one) => one.created_by === ana.user.id && one.title === 'La tribu').length,
    },
    {
      screen: { name: 'CreateGroup', params: { roomId: jazz.id } },
      address: /\/room-groups$/,
      async send(page) {
        await page.getByLabel('Nom du sous-groupe').fill('Au premier rang');
        await page.getByRole('switch', { name: '@ben' }).click();
        await press(page, 'Creer le sous-groupe');
        await page.getByPlaceholder(/Ecrire un message/).waitFor();
      },
      stored: () => [...world.conversations.values()].filter(({ name }) => name === 'Au premier rang').length,
    },
    {
      screen: { name: 'JoinByCode', params: {} },
      address: /\/redeem$/,
      async send(page) {
        await page.getByPlaceholder("Code d'invitation").fill(code);
        await press(page, 'Rejoindre');
        await told(page, /Discussion privee/);
      },
    },
    {
      screen: { name: 'JoinTeam', params: {} },
      address: /\/team-activation\/redeem$/,
      async send(page) {
        await page.getByPlaceholder("Code d'activation").fill(teamCode);
        await press(page, 'Rejoindre');
        await told(page, "Bienvenue dans l'equipe");
      },
    },
    {
      screen: { name: 'Wallet', params: {} },
      address: /\/wallet$/,
      async send(page) {
        await press(page, 'Ajouter un document');
        const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Document PDF')]);
        const { mimeType, content } = writePdf(['PASSEPORT']);
        await chooser.setFiles({ name: 'passeport.pdf', mimeType, buffer: content });
        await press(page, 'Ajouter au portefeuille');
        await told(page, 'Document ajouté au portefeuille ✓');
      },
    },
    {
      screen: { name: 'RoomSettings', params: { roomId: jazz.id, initialTab: 'vignettes' } },
      address: /\/vignettes$/,
      async send(page) {
        await page.getByPlaceholder(/^Libelle court/).fill('Rappel');
        await press(page, 'Creer');
        await page.getByText('Rappel', { exact: true }).waitFor();
      },
    },
    {
      screen: { name: 'RoomSettings', params: { roomId: jazz.id, initialTab: 'travel' } },
      address: /\/ride-offers$/,
      async send(page) {
        await press(page, 'Covoiturage');
        await page.getByPlaceholder('Nombre de places').fill('2');
        await page.getByPlaceholder('Point de rendez-vous').fill('Gare');
        // It never leaves at first, and meanwhile somebody looks for a seat from there.
        const underWay = async (route: Route) => {
          if (route.request().method() === 'GET') return route.fallback();
          await page.unroute(/ride-offers/, underWay);
          const body = JSON.stringify({ seatsAvailable: 1, meetingPointLabel: 'Gare', offerType: 'request' });
          await route.fetch({ headers: { ...route.request().headers(), authorization: `Bearer ${ben.token}` }, postData: body });
          await route.abort();
        };
        await page.route(/ride-offers/, underWay);
        await press(page, "Publier l'offre");
        await page.getByRole('alert').waitFor();
        await press(page, "Publier l'offre");
        await told(page, /@ana · 2 places/);
      },
    },
    {
      screen: { name: 'NutritionSessions', params: {} },
      address: /\/sessions$/,
      async send(page) {
        await press(page, '+ Nouvelle');
        await page.getByLabel('Titre (optionnel)').fill('Printemps');
        await press(page, 'Créer la session');
        await press(page, '+ Nouvelle');
        await page.getByText('Printemps', { exact: true }).waitFor();
      },
    },
    {
      screen: { name: 'NutritionMealLog', params: {} },
      address: /\/quick-drink-log$/,
      async send(page) {
        await press(page, 'Ajouter un verre : Soda');
        await told(page, '104 kcal · 25 cl');
        assert.equal(await page.getByRole('alertdialog').count(), 0);
      },
    },
    {
      screen: { name: 'NutritionSupplements', params: {} },
      address: /\/supplements\/log$/,
      async send(page) {
        // It shows at once, and again when the service has been asked.
        const asked = page.waitForResponse((answer) => answer.request().method() === 'GET' && answer.url().endsWith('/supplements'));
        await page.getByRole('button', { name: /^Une prise de plus/ }).first().click();
        await asked;
        await told(page, "1 supplément pris aujourd'hui");
      },
    },
    {
      screen: { name: 'AttendanceLeaves', params: {} },
      address: /\/leave-request$/,
      async send(page) {
        await press(page, "+ Demande d'absence");
        await page.getByLabel('Du', { exact: true }).fill('2030-06-01');
        await page.getByLabel('Au', { exact: true }).fill('2030-06-03');
        await press(page, 'Envoyer la demande');
        await page.getByText('2030-06-01 → 2030-06-03').waitFor();
      },
    },
    ...["Pointer l'arrivée", 'Pointer le départ'].map((name) => ({
      screen: { name: 'Attendance', params: {} },
      address: /\/clock-(in|out)$/,
      async send(page: Page) {
        await press(page, name);
        await page.getByRole('button', { name }).waitFor({ state: 'detached' });
        assert.equal(await page.getByRole('alertdialog').count(), 0);
      },
    })),
    {
      screen: { name: 'NutritionCoachProfile', params: { coachUserId: COACH } },
      address: /\/subscribe\/\d+$/,
      async send(page) {
        await press(page, 'Choisir ce coach →');
        await press(page, 'Confirmer');
        await told(page, 'Coach sélectionné ✅');
      },
    },
  ];
  for (const { screen, address, send, stored } of sendings) {
    const { page } = await person({ session: ana, screen });
    await loseAnswer(page, address);
    await send(page);
    assert.equal(stored?.() ?? 1, 1, screen!.name);
    await page.close();
  }
});

road('a meal of two lines that has arrived unheard is there once, and the same words for another meal are another one', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'eva');
  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) };
  const { page } = await person({ session, storage, screen: { name: 'NutritionMealLog', params: {} } });
  const field = page.getByRole('textbox');
  const address = /\/nutrition\/meals(\?|$)/;
  async function sendUnheard(type: string, text: string): Promise<void> {
    await page.getByRole('radio', { name: type }).click();
    await field.fill(text);
    await page.route(address, async (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      await page.route(address, (look) => look.abort());
      await route.fetch();
      await route.abort();
    });
    await press(page, 'Ajouter');
    await press(page, 'Annuler');
    await page.unroute(address);
  }
  async function send(): Promise<void> {
    await press(page, 'Ajouter');
    await field.and(page.locator(':placeholder-shown')).waitFor();
  }
  await sendUnheard('Soir', 'Soupe\nPain');
  await page.reload();
  await send();
  await sendUnheard('Midi', 'Riz');
  await page.getByRole('radio', { name: 'Snack' }).click();
  await send();
  const { meals } = await ask('GET', `/nutrition/meals?date=${dayFrom(Date.now())}`);
  assert.deepEqual(meals.map(({ meal_type }: { meal_type: string }) => meal_type), ['dinner', 'lunch', 'snack']);
});

road('a company that hears nothing back writes, hands in and locks only once', async ({ scene }) => {
  const { service } = scene.service;
  const deal = dealsOf(service).of(COMPANY)[0]!;
  const screen = { name: 'CrmDealDetail', params: { dealId: deal.id, dealTitle: deal.title } };
  const { page } = await scene.person(await companyOwner(scene.service, screen));
  await page.getByPlaceholder('Écrire au client…').fill('Jeudi\nà 10 h ?');
  await loseAnswer(page, /\/crm\/messages$/);
  await page.getByRole('button', { name: '➤ Envoyer' }).click();
  await page.getByText('Jeudi à 10 h ?', { exact: true }).and(page.locator(':not(textarea)')).waitFor();
  await page.getByPlaceholder('Écrire au client…').and(page.locator(':placeholder-shown')).waitFor();
  const { threadOf } = correspondenceOf(service);
  assert.equal(threadOf(COMPANY, deal).filter(({ body }) => body === 'Jeudi\r\nà 10 h ?').length, 1);

  await page.getByPlaceholder('Ajouter une note...').fill('Préfère le matin');
  await loseAnswer(page, /\/notes$/);
  await press(page, 'Envoyer');
  await page.getByPlaceholder('Ajouter une note...').and(page.locator(':placeholder-shown')).waitFor();
  await page.getByText('Préfère le matin', { exact: true }).and(page.locator(':not(textarea)')).waitFor();

  const { page: tickets } = await scene.person(await companyOwner(scene.service, { name: 'HelpdeskList', params: {} }));
  await tickets.getByRole('button', { name: 'Facture en double' }).click();
  // The same is noted twice on purpose, and each time the answer gets lost.
  for (const count of [1, 2]) {
    await tickets.getByPlaceholder('Ajouter une note...').fill('Rappelé');
    await loseAnswer(tickets, /\/notes$/);
    await press(tickets, 'Envoyer');
    await tickets.getByPlaceholder('Ajouter une note...').and(tickets.locator(':placeholder-shown')).waitFor();
    await tickets.getByText('Rappelé', { exact: true }).nth(count - 1).waitFor();
    assert.equal(await tickets.getByText('Rappelé', { exact: true }).count(), count);
  }

  const { page: agenda } = await scene.person(await companyOwner(scene.service, { name: 'AgendaList', params: {} }));
  await press(agenda, 'Nouveau rendez-vous');
  for (const [label, text] of [['Titre *', 'Pose des lustres'], ['Date *', '2030-06-01'], ['Heure de début *', '09:00']] as const) {
    await agenda.getByLabel(label, { exact: true }).fill(text);
  }
  // Nobody can tell at first, and the form was closed meanwhile: it comes back, and is sent once more.
  const looking = /\/meetings\?from=.*&to=/;
  const arriving = async (route: Route) => {
    await press(agenda, 'Fermer');
    await agenda.route(looking, (look) => look.abort(), { times: 1 });
    await route.fetch();
    await route.abort();
  };
  await agenda.route(/\/meetings$/, arriving, { times: 1 });
  await press(agenda, 'Créer le rendez-vous');
  await told(agenda, "Impossible d'enregistrer le rendez-vous");
  await press(agenda, 'OK');
  await press(agenda, 'Créer le rendez-vous');
  await agenda.getByRole('button', { name: 'Créer le rendez-vous' }).waitFor({ state: 'detached' });
  await agenda.getByRole('button', { name: 'Pose des lustres' }).waitFor();
  assert.equal(await agenda.getByRole('button', { name: 'Pose des lustres' }).count(), 1);

  const { page: team } = await scene.person(await companyOwner(scene.service, { name: 'TeamGroups', params: {} }));
  await press(team, '+ Nouveau groupe');
  await team.getByPlaceholder('Nom du groupe').fill('Le soir');
  await loseAnswer(team, /\/team-groups$/);
  await press(team, 'Creer le groupe');
  await team.getByText('Le soir', { exact: true }).waitFor();
  await press(team, '+ Nouveau groupe');
  assert.equal(await team.getByText('Le soir', { exact: true }).count(), 1);

  const { page: receipts } = await scene.person(await companyOwner(scene.service, { name: 'InvoicesList', params: {} }));
  const photo = await takePhoto(receipts);
  const taxis = () => invoicesOf(service).of(COMPANY).filter(({ manual_designation }) => manual_designation === 'Taxi');
  const processedAtOnce = async (route: Route) => {
    await route.fetch();
    taxis()[0]!.status = 'integrated';
    await route.abort();
  };
  // The second of the same name never leaves the phone at first: the one before must not be taken for it.
  for (const count of [1, 2]) {
    await press(receipts, 'Ajouter un justificatif');
    const [chooser] = await Promise.all([receipts.waitForEvent('filechooser'), press(receipts, 'Choisir dans la galerie')]);
    await chooser.setFiles(photo);
    await receipts.getByPlaceholder('Ex : Déjeuner client').fill('Taxi');
    const lost = count === 1 ? processedAtOnce : (route: Route) => route.abort();
    await receipts.route(/\/documents\/manual$/, lost, { times: 1 });
    await press(receipts, 'Envoyer');
    if (count === 2) {
      await press(receipts, 'Réessayer');
      await press(receipts, 'Envoyer');
    }
    await told(receipts, 'Justificatif reçu');
    await press(receipts, 'OK');
    await receipts.getByText('Taxi').nth(count - 1).waitFor();
    assert.equal(taxis().length, count);
  }

  const { page: envelopes } = await scene.person(await companyOwner(scene.service, { name: 'SignCreate', params: {} }));
  const choosePaper = async (name: string, chosen: string) => {
    const [chooser] = await Promise.all([envelopes.waitForEvent('filechooser'), press(envelopes, chosen)]);
    const { mimeType, content } = writePdf([name]);
    await chooser.setFiles({ name, mimeType, buffer: content });
    await envelopes.getByRole('button', { name, exact: true }).waitFor();
  };
  await choosePaper('brouillon.pdf', 'Appuyez pour choisir un PDF');
  for (const [label, text] of [['Titre du document *', 'Contrat'], ['Votre email *', 'contact@lumen.example'], ['Nom complet *', 'Léa']] as const) {
    await envelopes.getByLabel(label, { exact: true }).fill(text);
  }
  const address = /\/sign\/envelopes$/;
  await envelopes.route(address, async (route) => {
    if (route.request().method() === 'GET') return route.fallback();
    await envelopes.route(address, (look) => look.abort());
    await route.fetch();
    await route.abort();
  });
  await press(envelopes, 'Enregistrer en brouillon');
  await press(envelopes, 'OK');
  await envelopes.unroute(address);
  // What the service has by now is the wrong paper.
  await choosePaper('contrat.pdf', 'brouillon.pdf');
  await press(envelopes, 'Enregistrer en brouillon');
  await envelopes.getByRole('button', { name: 'Enregistrer en brouillon' }).waitFor({ state: 'detached' });
  const papers = envelopesOf(service).stored.of(COMPANY).filter(({ title }) => title === 'Contrat');
  assert.deepEqual(papers.map(({ file_original_name }) => file_original_name), ['brouillon.pdf', 'contrat.pdf']);

  const { page: lock } = await scene.person(await companyOwner(scene.service, { name: 'BusinessSetPassword', params: { unlockAfter: true } }));
  await lock.getByPlaceholder('Mot de passe', { exact: true }).fill('lumen-2030');
  await lock.getByPlaceholder('Confirmer le mot de passe').fill('lumen-2030');
  await loseAnswer(lock, /\/security\/password$/);
  await lock.route(/\/confirm-password$/, (route) => route.abort(), { times: 1 });
  await press(lock, 'Enregistrer');
  await lock.getByRole('alert').waitFor();
  await press(lock, 'Enregistrer');
  await lock.getByPlaceholder('Confirmer le mot de passe').waitFor({ state: 'detached' });
});

road('a name whose account may be one’s own is not said to be another person’s', async ({ person }) => {
  const { page } = await person({ storage: { orvane_biometric_skipped: 'true' } });
  await press(page, 'Commencer');
  await page.getByPlaceholder('Ton prenom ou pseudo').fill('ida');
  await loseAnswer(page, /\/device-signup$/);
  await press(page, 'Creer mon compte');
  await page.getByRole('alert').waitFor();
  await press(page, 'Creer mon compte');
  await told(page, /C'est peut-etre celui que tu viens de creer/);
  await page.getByPlaceholder('JJ/MM/AAAA').fill('01012000');
  await press(page, 'Continuer avec ce pseudo');
  await told(page, /Bienvenue @ida/);
});

road('what happened between two people during a short break is there when the line is back', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const act = (path: string, body: object) =>
    fetch(service.url + path, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${ben.token}` },
      body: JSON.stringify(body),
    });
  const { id: dmRoomId } = directConversation(service.service, ana.user.id, ben.user.id);
  matchesOf(service.service).set(dmRoomId, newMatch());
  const chat = { name: 'DmChat', params: { dmRoomId, otherUserId: ben.user.id, otherDisplayName: '@ben' } };
  const { page } = await person({ session: ana, screen: chat });
  await page.getByRole('button', { name: /Vous vous etes rencontres/ }).click();
  await told(page, "En attente que l'autre confirme aussi la rencontre.");
  service.controls.cutSockets(ana.user.id);
  await act('/dating/confirm-meeting', { dmRoomId });
  await page.getByText("En attente que l'autre confirme aussi la rencontre.").waitFor({ state: 'hidden' });

  const asked = await actAs(service, 4);
  const { page: requests } = await person({ session: asked, screen: { name: 'DatingRequests', params: {} } });
  await told(requests, 'Demandes recues');
  service.controls.cutSockets(asked.user.id);
  await act('/dating/request', { targetUserId: asked.user.id });
  await told(requests, '@ben');
});
