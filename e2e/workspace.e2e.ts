import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import { talkOf } from '../dev-server/domains/chat/talk';
import { openCompany } from './company';
import { pressTwice, road } from './harness';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/** On the hub, whose tiles also say what is new behind them. */
const pressTile = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
const field = (page: Page, name: string) => page.getByPlaceholder(name);

road('a receipt is photographed, labelled, sent again after a failure and approved; a ticket is answered', async ({ scene }) => {
  const { page, errors } = await openCompany(scene, { name: 'InvoicesList', params: {} });
  const { controls } = scene.service;
  async function photograph(label: string): Promise<void> {
    await press(page, 'Ajouter un justificatif');
    await press(page, 'Prendre une photo');
    await page.waitForFunction(`document.querySelector('video')?.readyState > 2`);
    await page.getByRole('button', { name: 'Prendre une photo' }).last().click();
    await field(page, 'Ex : Déjeuner client').fill(label);
  }
  await photograph('Vis et chevilles');
  controls.plan('/admin/mini-apps/invoices/documents/manual', { kind: 'refuse', status: 500, body: {} });
  await press(page, 'Envoyer');
  await press(page, 'Réessayer');
  assert.equal(await field(page, 'Ex : Déjeuner client').inputValue(), 'Vis et chevilles');
  await press(page, 'Envoyer');
  await page.getByText('Justificatif reçu').waitFor();
  await press(page, 'OK');
  // A layer that fades away still has its buttons, and takes the focus.
  await field(page, 'Ex : Déjeuner client').waitFor({ state: 'detached' });
  await page.getByText('Justificatif reçu').waitFor({ state: 'detached' });

  await page.getByText('Vis et chevilles').click();
  await field(page, 'Ajouter une note').fill('Pour le chantier de Givors');
  await press(page, 'Envoyer');
  await page.getByText('Pour le chantier de Givors', { exact: true }).waitFor();
  await press(page, 'Approuver');
  await page.getByRole('button', { name: 'Approuver' }).waitFor({ state: 'detached' });
  await page.goBack();

  // The next one fails only after the list was left.
  const leave = async (route: Route) => {
    await page.goBack();
    await route.abort();
  };
  await page.route(/\/documents\/manual$/, leave, { times: 1 });
  await photograph('Taxi');
  await press(page, 'Envoyer');
  await press(page, 'Réessayer');
  await page.getByText('Justificatif reçu').waitFor();
  await press(page, 'OK');
  await pressTile(page, 'Factures');
  await page.getByText('Taxi').waitFor();

  // The phone ends the app while its camera is open.
  await press(page, 'Ajouter un justificatif');
  await press(page, 'Prendre une photo');
  await page.getByText('Centrez le reçu dans le cadre').waitFor();
  await page.reload();
  await page.getByText('Photo non reçue').waitFor();
  await press(page, 'Annuler');
  await page.goBack();

  await pressTile(page, 'Support');
  await page.getByRole('button', { name: 'Facture en double' }).click();
  await field(page, 'Ajouter une note').fill('Avoir envoyé');
  await press(page, 'Envoyer');
  await page.getByText('Avoir envoyé', { exact: true }).waitFor();
  await press(page, 'Changer le statut');
  await press(page, 'Résolu');
  await page.getByRole('button', { name: 'Changer le statut' }).waitFor();
  await page.goBack();
  await page.getByRole('radio', { name: 'Résolu' }).click();
  await page.getByRole('button', { name: 'Facture en double' }).waitFor();
  assert.deepEqual(
    errors.filter((error) => !error.includes('/documents/manual')),
    [],
  );
});

road('a member joins the team, moves a task on and asks for leave, which the signed-in back office grants', async ({ scene }) => {
  const { page: owner } = await openCompany(scene, { name: 'TeamGroups', params: {} });
  await press(owner, 'Generer un code Inès Carrel');
  const [, code = ''] = /Code : (\w+)/.exec(await owner.getByText(/Code : \w+/).innerText()) ?? [];
  await press(owner, 'OK');

  const { page: ines } = await scene.person({ name: 'ines', screen: { name: 'JoinTeam', params: {} } });
  await field(ines, "Code d'activation").fill(` ${code.toLowerCase()} `);
  await press(ines, 'Rejoindre');
  await ines.getByText('Inès Carrel').waitFor();
  await press(ines, 'OK');
  await ines.getByRole('button', { name: 'General' }).first().click();
  await ines.getByRole('button', { name: 'Mes apps' }).click();
  await press(ines, 'Espace Pro');

  await pressTile(ines, 'Tâches');
  await ines.getByText('Relever les cotes du hall').waitFor();
  await ines.getByRole('button', { name: 'Démarrer' }).first().click();
  await ines.getByRole('button', { name: 'Soumettre à révision' }).first().click();
  await ines.getByRole('button', { name: 'Marquer comme terminé' }).first().click();
  await ines.getByText('Relever les cotes du hall').waitFor({ state: 'detached' });
  await ines.goBack();

  await press(ines, 'Présentiel');
  // The button has become the other one by then, a little lower.
  await pressTwice(ines.getByRole('button', { name: "Pointer l'arrivée" }), { x: 100, y: 45 });
  await ines.waitForTimeout(300);
  await press(ines, 'Pointer le départ');
  await press(ines, 'Mes absences');
  await press(ines, "+ Demande d'absence");
  await ines.getByRole('radio', { name: 'Arrêt maladie' }).click();
  await press(ines, 'Annuler');
  await press(ines, "+ Demande d'absence");
  await ines.getByRole('radio', { name: 'Arrêt maladie', checked: true }).waitFor();
  await field(ines, 'AAAA-MM-JJ').first().fill('2031-05-02');
  await field(ines, 'AAAA-MM-JJ').last().fill('2031-05-01');
  await press(ines, 'Envoyer la demande');
  await ines.getByText('doit être avant la date de fin').waitFor();
  await press(ines, 'OK');
  await field(ines, 'AAAA-MM-JJ').last().fill('2031-05-04');
  await press(ines, 'Envoyer la demande');
  await ines.getByText('⏳ En attente').waitFor();

  await owner.goBack();
  await press(owner, 'ERP');
  const office = owner.frameLocator('iframe').first();
  await office.getByText('Connecté : Atelier Lumen').waitFor();
  await office.frameLocator('iframe').getByText('Aucune session ici').waitFor();
  // The next page never finishes loading: its inner frame waits for an answer.
  await owner.route('**/elsewhere', () => {}, { times: 1 });
  await office.getByRole('link', { name: 'Présences' }).click();
  await office.getByRole('heading', { name: 'Présences' }).waitFor();
  await office.getByRole('button', { name: 'Approuver' }).click();
  await office.getByText('Inès Carrel : approuvé').waitFor();
  await press(owner, '‹ Retour');
  await office.getByRole('heading', { name: 'ERP' }).waitFor();
  const [elsewhere] = await Promise.all([
    owner.waitForEvent('popup'),
    office.getByRole('link', { name: 'Une page étrangère' }).click(),
  ]);
  await elsewhere.getByText('Aucune session ici').waitFor();
  await office.getByText('Connecté : Atelier Lumen').waitFor();
  await press(owner, 'Fermer');
  await owner.locator('iframe').waitFor({ state: 'detached' });
  // The tab's own place is all that is left.
  assert.deepEqual(await owner.evaluate(() => Object.keys(sessionStorage)), ['place among the tabs']);

  await ines.goBack();
  await press(ines, 'Mes absences');
  await ines.getByText('✅ Approuvé').nth(1).waitFor();
});

road('a company profile that could not be loaded cannot be overwritten', async ({ scene }) => {
  scene.service.controls.plan('/admin/business-profile', { kind: 'refuse', status: 500, body: {} });
  const { page } = await openCompany(scene, { name: 'BusinessCompanyProfile', params: {} });
  await page.getByText('Chargement impossible').waitFor();
  assert.equal(await page.getByRole('button', { name: 'Enregistrer' }).count(), 0);
  await press(page, 'Réessayer');
  const name = field(page, 'Mon entreprise SARL');
  assert.equal(await name.inputValue(), 'Atelier Lumen');
  await name.fill('Atelier Lumen & fils');
  await page.goBack();
  await press(page, 'Profil entreprise');
  await press(page, 'Enregistrer');
  await page.getByText('Profil entreprise enregistré.').waitFor();
  await press(page, 'OK');
  await page.goBack();
  await press(page, 'Profil entreprise');
  await name.waitFor();
  assert.equal(await name.inputValue(), 'Atelier Lumen & fils');
  assert.equal(await page.getByText('18 quai Saint-Vincent').count(), 1);
});

road('each start opens one hub under the company page, and a salon opened from there hears what is written', async ({ scene }) => {
  const { page } = await openCompany(scene, { name: 'HelpdeskList', params: {} });
  for (let start = 0; start < 2; start += 1) {
    await page.getByRole('button', { name: 'Facture en double' }).waitFor();
    await page.reload();
  }
  await page.getByRole('button', { name: 'Facture en double' }).waitFor();
  await page.goBack();
  await press(page, 'Trading IA');
  await page.getByRole('button', { name: 'Bois & matériaux Rhône' }).click();

  const { service } = scene.service;
  const salon = [...service.world.rooms.values()].find(({ title }) => title.startsWith('Bois'))!;
  await page.getByPlaceholder('Message').waitFor();
  const [partner] = [...salon.members.keys()].slice(1);
  talkOf(service).post({ type: 'flight', id: salon.id }, partner!, { type: 'text', content: 'Le chêne est arrivé' });
  await page.getByText('Le chêne est arrivé').waitFor();

  await page.goBack();
  await page.goBack();
  await page.getByText('Vos outils professionnels.').waitFor();
  await page.goBack();
  await page.getByText('Vos outils professionnels.').waitFor({ state: 'detached' });
});
