import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import { dealsOf } from '../dev-server/domains/business/shared/clients';
import { envelopesOf } from '../dev-server/domains/business/signatures';
import { correspondenceOf } from '../dev-server/domains/business/deals/messages';
import { quotesOf } from '../dev-server/domains/business/quotes';
import { taxDocumentsOf } from '../dev-server/domains/business/taxDocuments';
import { workflowOf } from '../dev-server/domains/business/deals/workflow';
import { writePdf } from '../dev-server/files';
import { openCompany } from './company';
import { road } from './harness';

const COMPANY = 100;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const field = (page: Page, name: string) => page.getByPlaceholder(name, { exact: true });
const told = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).first().waitFor();

road('a deal is opened, written about with its client, taken through its stages and won', async ({ scene }) => {
  const { service, controls } = scene.service;
  const { page, errors } = await openCompany(scene, { name: 'CrmList', params: {} });
  await press(page, 'Nouveau dossier');
  await field(page, 'Intitulé du dossier').fill('Vitrine de Noël');
  await press(page, 'Créer');
  await page.getByRole('alertdialog').or(page.getByRole('dialog')).getByText('Indiquez un téléphone').last().waitFor();
  await press(page, 'OK');
  await field(page, 'E-mail du contact').fill('sofia@cremerie.example');
  controls.plan('/admin/mini-apps/crm/deals', { kind: 'refuse', status: 500, body: {} });
  await press(page, 'Créer');
  await told(page, 'Impossible de créer le dossier.');
  await press(page, 'OK');
  await press(page, 'Créer');
  await told(page, 'Étape 1 sur 5');
  await field(page, 'Intitulé du dossier').waitFor({ state: 'detached' });

  const deal = dealsOf(service).of(COMPANY).at(-1)!;
  const message = field(page, 'Écrire au client…');
  await message.fill('Bonjour Sofia, ');
  correspondenceOf(service).writeAsClient(COMPANY, deal, 'Avez-vous reçu mes photos ?');

  const advance = page.getByRole('button', { name: 'Passer à « Relevé »' });
  await told(page, 'Bloqué par : Appeler le client');
  assert.equal(await advance.isDisabled(), true);
  await press(page, 'Marquer comme fait Appeler le client');
  await advance.click();
  await told(page, 'Bloqué par : Prendre les mesures sur place, Plan des pièces');
  await press(page, 'Marquer comme fait Prendre les mesures sur place');
  workflowOf(service).sendPapers(deal);
  await page.getByRole('button', { name: 'Envoyer l’espace au client' }).click();
  await told(page, 'E-mail envoyé à sofia@cremerie.example');
  await press(page, 'OK');
  await press(page, 'Refuser Plan des pièces');
  await field(page, 'Expliquez ce qui ne va pas…').fill('Illisible');
  controls.plan(/\/review$/, { kind: 'refuse', status: 500, body: { error: 'Réessayez dans un instant.' } });
  await press(page, 'Refuser');
  await told(page, 'Réessayez dans un instant.');
  await press(page, 'OK');
  await press(page, 'Refuser Plan des pièces');
  assert.equal(await field(page, 'Expliquez ce qui ne va pas…').inputValue(), 'Illisible');
  await press(page, 'Refuser');
  await told(page, 'Refusée');
  await press(page, 'Valider Plan des pièces');
  await page.getByRole('button', { name: 'Passer à « Devis »' }).click();
  await told(page, 'Étape 3 sur 5');

  await told(page, 'Avez-vous reçu mes photos ?');
  assert.equal(await message.inputValue(), 'Bonjour Sofia, ');
  await message.fill('Bonjour Sofia, oui !');
  await page.getByRole('button', { name: '➤ Envoyer' }).click();
  await page.getByText('Bonjour Sofia, oui !', { exact: true }).and(page.locator(':not(textarea)')).waitFor();
  assert.equal(await message.inputValue(), '');

  // Who notes one call often notes the next one right after it.
  await page.getByText('+ Ajouter', { exact: true }).click();
  await page.getByRole('radio', { name: 'Appel' }).click();
  await field(page, 'Titre de la tâche…').fill('Rappeler Sofia');
  await press(page, 'Créer la tâche');
  await told(page, '📞 Rappeler Sofia');
  await page.getByText('+ Ajouter', { exact: true }).click();
  assert.equal(await page.getByRole('radio', { name: 'Appel' }).isChecked(), true);

  await page.getByRole('button', { name: '✅ Gagné' }).click();
  controls.plan(new RegExp(`/deals/${deal.id}$`), { kind: 'silent' });
  await press(page, 'Confirmer');
  await page.getByRole('button', { name: '✅ Gagné' }).waitFor({ state: 'detached' });
  await page.getByText('Vitrine de Noël').filter({ visible: true }).first().waitFor();
  await page.goBack();
  await page.getByRole('radio', { name: 'Gagnée' }).click();
  await page.getByRole('button', { name: 'Vitrine de Noël' }).waitFor();
  // No workflow was ever applied to this one.
  controls.plan(/\/progress$/, { kind: 'refuse', status: 200, body: null });
  await page.getByRole('radio', { name: 'Toutes' }).click();
  await page.getByRole('button', { name: 'Lampe de lecture sur mesure' }).click();
  await told(page, 'Aucun workflow appliqué');
  assert.deepEqual(
    errors.filter((error) => !error.includes('500')),
    [],
  );
});

road('a message that is still on its way when its deal is opened again stands there as soon as it has arrived', async ({ scene }) => {
  const { page } = await openCompany(scene, { name: 'CrmList', params: {} });
  const deal = page.getByRole('button', { name: 'Éclairage du hall' });
  await deal.click();
  await field(page, 'Écrire au client…').fill('À demain !');
  const held = new Promise<Route>((hold) => page.route('**/crm/messages', hold, { times: 1 }));
  await press(page, '➤ Envoyer');
  const request = await held;
  await page.goBack();
  await deal.click();
  await told(page, 'Parfait. Voici le plan de l’entrée.');
  await request.continue();
  // Sooner than the thread is read by itself.
  await page.getByText('À demain !', { exact: true }).and(page.locator(':not(textarea)')).waitFor({ timeout: 7000 });
});

road('a quote goes out; the client is faster than the company, and the quote becomes an invoice', async ({ scene }) => {
  const { stored, acceptAsClient } = quotesOf(scene.service.service);
  const { page } = await openCompany(scene, { name: 'DevisList', params: {} });
  await page.getByRole('button', { name: 'Noa Levi' }).click();
  await page.getByRole('button', { name: '📤 Envoyer' }).click();
  await press(page, '🇮🇱 עברית');
  await told(page, 'Envoyer le devis à noa@quais.example ?');
  // The letter leaves, but the answer is lost on its way back.
  await page.route(/\/devis\/\d+\/send$/, async (request) => {
    await request.fetch();
    await request.abort();
  });
  await press(page, 'Envoyer');
  await told(page, "Impossible d'envoyer le devis");
  await press(page, 'OK');
  await page.getByRole('button', { name: '❌ Refuser' }).click();
  acceptAsClient(COMPANY, stored.of(COMPANY)[0]!);
  await press(page, 'Refuser');
  await told(page, 'Devis déjà traité');
  await press(page, 'OK');
  await page.getByRole('button', { name: '🧾 Convertir en facture' }).click();
  await press(page, 'Convertir en facture');
  await told(page, 'Facture F-');
  assert.match(taxDocumentsOf(scene.service.service).of(COMPANY).at(-1)!.display_number!, /^F-/);
});

road('a paper for two signers reaches nobody, is sent to others, reminded and signed', async ({ scene }) => {
  const { stored, signAsClient } = envelopesOf(scene.service.service);
  const { page } = await openCompany(scene, { name: 'SignList', params: {} });

  async function fillIn(title: string, emails: string[]): Promise<void> {
    await press(page, 'Nouveau document');
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Appuyez pour choisir un PDF')]);
    await chooser.setFiles({ name: `${title}.PDF`, mimeType: 'application/pdf', buffer: writePdf([title]).content });
    assert.equal(await page.getByLabel('Titre du document *').inputValue(), title);
    await page.getByLabel('Votre email *').fill('contact@lumen.example');
    await press(page, '+ Ajouter un destinataire');
    for (const [index, email] of emails.entries()) {
      await page.getByLabel('Nom complet *').nth(index).fill(`Signataire ${index + 1}`);
      await page.getByLabel('Email', { exact: true }).and(page.locator('input')).nth(index).fill(email);
    }
    await press(page, 'Envoyer');
  }

  await fillIn('Bail', ['', '']);
  await told(page, 'Les crédits ont été recrédités.');
  await press(page, 'OK');
  await told(page, 'Document créé');
  await page.goBack();
  // On a slow line the form is left, opened again and sent once more.
  let arrive = () => {};
  const isSentAgain = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/sign\/envelopes$/, async (request) => {
    if (request.request().method() === 'POST') await isSentAgain;
    await request.continue();
  });
  await fillIn('Contrat', ['un@exemple.example', 'deux@exemple.example']);
  await page.goBack();
  await press(page, 'Nouveau document');
  await press(page, 'Envoyer');
  arrive();
  await told(page, '0/2 signés');
  await page.getByRole('button', { name: 'Relancer' }).click();
  await told(page, 'Relance envoyée');
  await page.getByRole('button', { name: 'Relancer' }).click();
  await told(page, 'relancés il y a moins d’une heure');
  await press(page, 'OK');

  const [envelope, ...others] = stored.of(COMPANY).filter(({ title }) => title === 'Contrat');
  assert.deepEqual(others, []);
  signAsClient(COMPANY, envelope!);
  signAsClient(COMPANY, envelope!);
  await page.goBack();
  await page.getByRole('button', { name: 'Contrat Contrat.PDF 2/2 signés' }).click();
  await told(page, 'Tous les signataires ont signé');
});
