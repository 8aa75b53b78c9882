import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import { openCompany } from './company';
import { road } from './harness';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

road('a sentence becomes a meeting, whose notes outlive a failed and then a new video link', async ({ scene }) => {
  const { page, errors } = await openCompany(scene, { name: 'AgendaList', params: {} });
  const { controls } = scene.service;
  const field = (label: string) => page.getByLabel(label, { exact: true });

  await press(page, 'Nouveau rendez-vous');
  await field('Téléphone').last().fill('+33 6 12 34 56 78');
  await page.getByRole('radio', { name: 'Depuis un message ✨' }).click();
  await page.getByPlaceholder('Ex: Rendez-vous avec Julien').fill('Rendez-vous avec Julien demain à 14h au bureau');
  controls.plan('/admin/mini-apps/agenda/ai-parse', { kind: 'refuse', status: 429, body: { code: 'ai_quota' } });
  await press(page, "Extraire avec l'IA");
  await page.getByText("limite d'utilisation de l'assistant").waitFor();
  await press(page, 'OK');
  await press(page, "Extraire avec l'IA");
  await page.getByRole('radio', { name: 'Formulaire', checked: true }).waitFor();
  assert.equal(await field('Lieu').inputValue(), 'bureau');
  assert.equal(await field('Heure de début *').inputValue(), '14:00');
  assert.equal(await field('Téléphone').last().inputValue(), '+33 6 12 34 56 78');
  await field('Heure de fin').fill('15h');
  await press(page, 'Créer le rendez-vous');
  await page.getByText('heures au format HH:MM').waitFor();
  await press(page, 'OK');
  await field('Heure de fin').fill('15:00');
  // The form is closed before its answer comes, and comes back with what it held.
  const held = new Promise<Route>((hold) => page.route('**/agenda/meetings', hold, { times: 1 }));
  await press(page, 'Créer le rendez-vous');
  const request = await held;
  await press(page, 'Fermer');
  await field('Heure de fin').waitFor({ state: 'detached' });
  await request.abort();
  await page.getByText("Impossible d'enregistrer le rendez-vous").waitFor();
  await press(page, 'OK');
  assert.equal(await field('Heure de fin').inputValue(), '15:00');

  // It also waits for whoever has opened another one meanwhile.
  const heldAgain = new Promise<Route>((hold) => page.route('**/agenda/meetings', hold, { times: 1 }));
  await press(page, 'Créer le rendez-vous');
  const again = await heldAgain;
  await press(page, 'Fermer');
  await page.getByRole('button', { name: 'Point de chantier' }).click();
  await again.abort();
  await press(page, 'OK');
  await press(page, 'Fermer');
  await press(page, 'Nouveau rendez-vous');
  assert.equal(await field('Heure de fin').inputValue(), '15:00');
  await press(page, 'Créer le rendez-vous');

  const card = page.getByRole('button', { name: 'Rendez-vous avec Julien' });
  await card.click();
  await field('Notes').fill('Relire la clause 4.');
  controls.plan(/zoom-link/, { kind: 'refuse', status: 402, body: {} });
  await press(page, '🎥 Créer un lien Zoom');
  await page.getByText('Connectez votre compte Zoom').waitFor();
  await press(page, 'OK');
  await field('Notes').fill('Relire la clause 4. Apporter le plan.');
  await press(page, '🎥 Créer un lien Zoom');
  await page.getByText('🎥 Rejoindre la réunion').waitFor();
  await card.click();
  assert.equal(await field('Notes').inputValue(), 'Relire la clause 4. Apporter le plan.');
  const [visio] = await Promise.all([page.waitForEvent('popup'), press(page, '🎥 Rejoindre la réunion')]);
  await visio.getByText('La réunion a commencé').waitFor();
  await press(page, '✨ Générer un compte-rendu IA');
  await page.getByText('En bref : Relire la clause 4. — Apporter le plan.').waitFor();

  await card.click();
  await press(page, 'Annuler le rendez-vous');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Annuler le rendez-vous' }).click();
  await card.waitFor({ state: 'detached' });
  controls.plan('/admin/mini-apps/agenda/meetings', { kind: 'refuse', status: 500, body: {} });
  await page.getByRole('radio', { name: 'Annulés' }).click();
  await page.getByText('Chargement impossible').waitFor();
  await press(page, 'Réessayer');
  await card.waitFor();

  await page.goBack();
  await press(page, 'Conférences');
  const [instant] = await Promise.all([
    page.waitForEvent('popup'),
    press(page, 'Démarrer une réunion Google Meet'),
  ]);
  await instant.getByText('La réunion a commencé').waitFor();
  assert.deepEqual(
    errors.filter((error) => !error.includes('/admin/mini-apps/agenda')),
    [],
  );
});

road('a meeting is cancelled while the answer about another one is still to come', async ({ scene }) => {
  const { page } = await openCompany(scene, { name: 'AgendaList', params: {} });
  const answer = scene.service.controls.hold(/agenda\/meetings\/\d+/);
  const meetings = ['Point de chantier', 'Livraison des'].map((name) => page.getByRole('button', { name }));
  const [form, question] = [page.getByRole('dialog'), page.getByRole('alertdialog')];
  for (const meeting of meetings) {
    await meeting.click();
    await form.getByRole('button', { name: 'Annuler le rendez-vous' }).click();
    await question.getByRole('button', { name: 'Annuler le rendez-vous' }).click();
    await question.waitFor({ state: 'detached' });
    if (meeting === meetings[0]) await form.getByRole('button', { name: 'Fermer' }).click();
  }
  answer();
  for (const meeting of meetings) await meeting.waitFor({ state: 'detached' });
});

road('what is read out of a message stays out of the forms that are opened after its own', async ({ scene }) => {
  const { page } = await openCompany(scene, { name: 'AgendaList', params: {} });
  const title = page.getByLabel('Titre *', { exact: true });
  for (const name of ['Nouveau rendez-vous', /Point de chantier/]) {
    await page.getByRole('button', { name }).click();
    await page.getByRole('radio', { name: 'Depuis un message ✨' }).click();
    await page.getByPlaceholder('Ex: Rendez-vous avec Julien').fill('Rendez-vous avec Julien demain à 14h au bureau');
    const held = new Promise<Route>((hold) => page.route('**/agenda/ai-parse', hold, { times: 1 }));
    await press(page, "Extraire avec l'IA");
    const request = await held;
    await press(page, 'Fermer');
    await page.getByRole('button', { name }).click();
    await title.fill('Dentiste');
    const answered = page.waitForResponse('**/agenda/ai-parse');
    await request.continue();
    await (await answered).finished();
    await page.waitForTimeout(300);
    assert.equal(await title.inputValue(), 'Dentiste');
    await press(page, 'Fermer');
  }
});
