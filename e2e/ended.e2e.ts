import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { dayFrom } from '../dev-server/days';
import { writePdf } from '../dev-server/files';
import { correspondenceOf } from '../dev-server/domains/business/deals/messages';
import { dealsOf } from '../dev-server/domains/business/shared/clients';
import { scenePath } from '../dev-server/domains/chat/media';
import { store } from '../dev-server/domains/chat/talk';
import { coachMessagesOf } from '../dev-server/domains/nutrition/coaching/conversation';
import { openRoom } from '../dev-server/domains/rooms';
import type { ChatMessage } from '../src/core/api/records/chat';
import { companyOwner, openCompany } from './company';
import { road, signUp, type PersonOptions } from './harness';
import { regular } from './nutritionRegular';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
const holds = (page: Page, text: string) =>
  page.waitForFunction((wanted) => Object.values(localStorage).some((value) => String(value).includes(wanted)), text);

/** The system ends the app a moment after the last key, and the user opens it again. */
async function endApp(page: Page, typedLast: string): Promise<void> {
  await holds(page, typedLast);
  await page.reload();
}

road('an application to become a coach goes on where it was when the app ended, without the papers', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'eva');
  const { page, errors } = await person({
    session,
    screen: { name: 'NutritionCoachApplication', params: {} },
    storage: { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) },
  });
  const field = (name: string) => page.getByLabel(name, { exact: true });
  await field('Prénom *').fill('Eva');
  await field('Nom *').fill('Martin');
  await field('E-mail professionnel *').fill('eva@exemple.fr');
  await field('Téléphone *').fill('+33612345678');
  await press(page, 'Continuer →');
  const qualification = page.getByRole('checkbox', { name: 'Diététicien(ne)' });
  await qualification.click();
  await press(page, 'Continuer →');
  await page.getByRole('button', { name: "J'accepte les conditions →" }).waitFor();
  await endApp(page, '"step":3');

  await press(page, "J'accepte les conditions →");
  const paper = { name: 'carte.pdf', mimeType: 'application/pdf', buffer: writePdf(['Carte']).content };
  const choose = async (name: RegExp) => {
    const chooser = page.waitForEvent('filechooser');
    await press(page, name);
    await (await chooser).setFiles(paper);
  };
  await choose(/Carte d'identité/);
  await page.getByText('✅ carte.pdf').waitFor();
  await endApp(page, '"step":4');

  await page.getByRole('button', { name: /Carte d'identité/ }).waitFor();
  assert.equal(await page.getByText('✅ carte.pdf').count(), 0);
  for (const name of [/Carte d'identité/, /Facture/, /Diplôme/]) await choose(name);
  await press(page, 'Envoyer ma candidature');
  await page.getByText('Candidature envoyée 🎉').waitFor();
  await press(page, 'OK');
  const { application } = await ask('GET', '/nutrition/coach/application-status');
  assert.deepEqual([application.first_name, application.qualification_types], ['Eva', ['dieteticien']]);
  await page.waitForFunction(() => !Object.keys(localStorage).some((key) => key.includes('coach~20application')));
  assert.deepEqual(errors, []);
});

/** Each with a field of it that is looked for when the app has been opened again. */
const forms = [
  ['SignCreate', 'Nom complet *'],
  ['BusinessCompanyProfile', 'Adresse complète'],
  ['CopywriterList', 'Brief'],
  ['DatingProfile', 'A propos de toi'],
] as const;

road('a long form comes back as it was left when the app ended', async ({ scene }) => {
  const written = 'Trois lignes, dans le train';
  for (const [name, label] of forms) {
    const { page } = await openCompany(scene, { name, params: {} });
    const field = page.getByLabel(label, { exact: true });
    await field.fill(written);
    await endApp(page, written);
    await field.waitFor();
    assert.equal(await field.inputValue(), written, name);
    await page.close();
  }
});

road('a meeting and what was said face to face wait for the app to be opened again', async ({ scene }) => {
  const written = 'Chantier de Givors';
  const { page } = await openCompany(scene, { name: 'AgendaList', params: {} });
  await press(page, 'Nouveau rendez-vous');
  await page.getByLabel('Titre *').fill(written);
  await endApp(page, written);
  await press(page, 'Nouveau rendez-vous');
  assert.equal(await page.getByLabel('Titre *').inputValue(), written);

  const { page: interpreter } = await openCompany(scene, { name: 'LiveTranslate', params: {} });
  const microphone = interpreter.getByRole('button', { name: '🎤 Moi' });
  await microphone.click();
  await interpreter.getByRole('button', { name: "Annuler l'enregistrement" }).waitFor();
  // A recording of no length is none.
  await interpreter.waitForTimeout(300);
  await microphone.click();
  const said = 'Hello, where is the station?';
  await interpreter.getByText(said).waitFor();
  await endApp(interpreter, said);
  await interpreter.getByText(said).waitFor();
  await press(interpreter, 'Supprimer');
  await interpreter.getByRole('alertdialog').getByRole('button', { name: 'Supprimer' }).click();
  await interpreter.getByText(said).waitFor({ state: 'detached' });
});

road('a ticket that was begun waits while its booking is looked up in another app', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) };
  const { page } = await person({ session, storage, screen: { name: 'AddTicket', params: {} } });
  await page.getByLabel('Numéro de vol').fill('LY386');
  await page.getByLabel('Date', { exact: true }).fill(dayFrom(Date.now(), 1).split('-').reverse().join('/'));
  await endApp(page, '"reference":"LY386"');
  await page.getByLabel('Reference de reservation').fill('QX7RT2');
  await press(page, 'Rejoindre le salon');
  await page.getByPlaceholder(/Ecrire un message/).waitFor();
  await page.goBack();
  await press(page, '+');
  await press(page, 'Ajouter un salon');
  assert.equal(await page.getByLabel('Numéro de vol').inputValue(), '');
});

/** From now on, also after a new start, the phone reads what it has and takes nothing more. */
async function fillUp(page: Page): Promise<void> {
  const refuse = () => {
    const full = () => {
      throw new DOMException('The quota has been exceeded.', 'QuotaExceededError');
    };
    Storage.prototype.setItem = full;
    IDBFactory.prototype.open = full;
  };
  await page.addInitScript(refuse);
  await page.evaluate(refuse);
}

road('a full phone keeps nobody from the rooms, the receipt camera or the company area', async ({ scene }) => {
  const { page, errors } = await scene.person();
  await press(page, 'Commencer');
  await page.getByPlaceholder('Ton prenom ou pseudo').fill('zoe');
  await press(page, 'Creer mon compte');
  await press(page, "Passer pour l'instant");
  await page.getByText('Bienvenue @zoe !').waitFor();
  await fillUp(page);
  await press(page, 'Continuer');
  await page.getByRole('button', { name: 'Ajouter un salon' }).waitFor();
  await page.reload();
  await page.getByText(/Me rappeler plus tard/).click();
  await page.getByRole('button', { name: 'Ajouter un salon' }).click();
  await page.getByLabel('Numéro de vol').fill('LY386');
  await page.getByLabel('Date', { exact: true }).fill(dayFrom(Date.now(), 1).split('-').reverse().join('/'));
  await page.getByLabel('Reference de reservation').fill('QX7RT2');
  await press(page, 'Rejoindre le salon');
  await page.getByPlaceholder(/Ecrire un message/).fill('Bonjour à bord');
  await page.getByRole('button', { name: 'Envoyer', exact: true }).click();
  await page.getByText('Bonjour à bord', { exact: true }).waitFor();
  assert.deepEqual(errors, []);

  const owner = await openCompany(scene, { name: 'InvoicesList', params: {} });
  await owner.page.getByRole('button', { name: 'Ajouter un justificatif' }).waitFor();
  await owner.page.evaluate(() => {
    const [{ adminToken: _, ...account }] = JSON.parse(localStorage.getItem('orvane_saved_accounts')!);
    localStorage.setItem('orvane_saved_accounts', JSON.stringify([account]));
  });
  await fillUp(owner.page);
  await owner.page.reload();
  await press(owner.page, 'Ajouter un justificatif');
  await press(owner.page, 'Prendre une photo');
  await owner.page.getByText('Centrez le reçu dans le cadre').waitFor();
  assert.deepEqual(owner.errors, []);
});

/** Something whose answer never comes, as the app ends before it. */
interface CutOff {
  options: PersonOptions;
  address: RegExp;
  fill: (page: Page) => Promise<unknown>;
  /** What was chosen is not kept. */
  isFilledAgain?: true;
  button: RegExp;
  /** It has worked. */
  told: (page: Page) => Promise<unknown>;
  /** How often the service has it, at each place. */
  stored: () => number[];
}

road('what was on its way when the app ended is there once, though it is sent again', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const storage = { [`orvane_recovery_snoozed_at_${ana.user.id}`]: String(Date.now()) };
  const members = new Map([ana, ben].map(({ user }) => [user.id, 'passenger']));
  const titles = ['JAZZ', 'BLUES'];
  const rooms = titles.map((title) => openRoom(service.service, { title, date: '2030-06-01', context_type: 'concert', members }));
  const roomId = rooms[0]!.id;
  store(service.world, { type: 'flight', id: roomId }, ben.user.id, { type: 'image', content: scenePath(1) }, Date.now());
  const owner = await companyOwner(service, { name: 'CrmDealDetail', params: {} });
  const company = owner.session!.user.id;
  const deal = dealsOf(service.service).of(company)[0]!;
  const said = (isIt: (message: ChatMessage) => unknown) =>
    rooms.map(({ id }) => service.world.messages.filter((message) => message.room_id === id && isIt(message)).length);
  const isEmpty = (page: Page, placeholder: string) =>
    page.getByPlaceholder(placeholder).and(page.locator(':placeholder-shown')).waitFor();

  const all: CutOff[] = [
    {
      options: { session: ana, storage, screen: { name: 'CreateAlbum', params: { roomId, flightNumber: titles[0] } } },
      address: /\/photo-albums$/,
      fill: (page) => page.getByRole('checkbox', { name: '1/1', exact: true }).click(),
      button: /Generer l'album$/,
      told: (page) => page.getByText('1 / 3').waitFor(),
      stored: () => said(({ content }) => content?.includes('/album/')).slice(0, 1),
    },
    {
      options: { session: ana, storage, screen: { name: 'ForwardMessage', params: { shareContact: { userId: ben.user.id } } } },
      address: /share-contact$/,
      async fill(page) {
        for (const title of titles) await page.getByRole('switch', { name: title }).click();
      },
      isFilledAgain: true,
      button: /^Transferer/,
      told: (page) => page.getByText('Envoye vers 2 destinations.').waitFor(),
      stored: () => said(({ metadata }) => metadata?.contactUserId),
    },
    {
      options: { session: ana, storage, screen: { name: 'NutritionChat', params: {} } },
      address: /\/nutrition\/messages$/,
      fill: (page) => page.getByPlaceholder('Message à votre coach IA…').fill('Et le thé ?'),
      button: /^Envoyer$/,
      told: (page) => isEmpty(page, 'Message à votre coach IA…'),
      stored: () => [coachMessagesOf(service.service).of(ana.user.id).filter(({ content }) => content === 'Et le thé ?').length],
    },
    {
      options: { ...owner, screen: { name: 'CrmDealDetail', params: { dealId: deal.id, dealTitle: deal.title } } },
      address: /\/crm\/messages$/,
      fill: (page) => page.getByPlaceholder('Écrire au client…').fill('Jeudi ?'),
      button: /^➤/,
      told: (page) => isEmpty(page, 'Écrire au client…'),
      stored: () => [correspondenceOf(service.service).threadOf(company, deal).filter(({ body }) => body === 'Jeudi ?').length],
    },
  ];
  for (const { options, address, fill, isFilledAgain, button, told, stored } of all) {
    const { page } = await person(options);
    await fill(page);
    let hasLeft = false;
    const arrived = new Promise<void>((resolve) => {
      void page.route(address, async (route) => {
        if (hasLeft || route.request().method() === 'GET') return route.fallback();
        hasLeft = true;
        await route.fetch();
        resolve();
      });
    });
    const send = page.getByRole('button', { name: button });
    await send.click();
    await arrived;
    await page.reload();
    if (isFilledAgain) await fill(page);
    await send.click();
    await told(page);
    assert.deepEqual([...new Set(stored())], [1], options.screen!.name);
    await page.close();
  }
});
