import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { dayFrom } from '../dev-server/days';
import { writePdf } from '../dev-server/files';
import { openCompany } from './company';
import { road } from './harness';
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

road('a long form comes back as it was left when the app ended', async (scene) => {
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

road('a meeting and what was said face to face wait for the app to be opened again', async (scene) => {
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

road('a full phone keeps nobody from the rooms, the receipt camera or the company area', async (scene) => {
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
