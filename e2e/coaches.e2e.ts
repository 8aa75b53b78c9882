import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { coachMessagesOf } from '../dev-server/domains/nutrition/coaching/conversation';
import { writePdf } from '../dev-server/files';
import { drawPortrait } from '../dev-server/media/portraits';
import { isInFront, loseAnswer, road } from './harness';
import { regular } from './nutritionRegular';

const COACH = 18;
const REVIEW_MS = 61_000;

const at = (name: string, params = {}) => ({ name, params });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
const told = (page: Page, words: string) => page.getByRole('alertdialog').getByText(words, { exact: true }).waitFor();

/** What the phone's voice is given to read, and the way to let it end. */
const listen = (page: Page) =>
  page.evaluate(() => {
    const heard: string[] = [];
    Object.assign(globalThis, { heard });
    speechSynthesis.speak = ({ text }) => void heard.push(text);
  });
const heard = (page: Page) => page.evaluate(() => (globalThis as unknown as { heard: string[] }).heard);

road('questions are answered and read aloud, typed or spoken; one that is lost comes back', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'ana');
  const { page, errors } = await person({ session, screen: at('NutritionChat') });
  const field = page.getByPlaceholder('Message à votre coach IA…');
  await field.waitFor();
  await listen(page);

  service.controls.plan(/messages$/, { kind: 'refuse', status: 500, body: {} });
  await field.fill('Combien d’eau par jour ?');
  await press(page, 'Envoyer');
  await told(page, 'Une erreur est survenue. Réessayez.');
  await press(page, 'OK');
  assert.equal(await field.inputValue(), 'Combien d’eau par jour ?');
  await press(page, 'Envoyer');
  await page.getByText('Vise 1,5 à 2 litres par jour').waitFor();
  assert.equal(await field.inputValue(), '');
  await press(page, '⏹ Arrêter');
  await page.getByRole('group', { name: 'Combien d’eau par jour ?' }).press('Enter');
  await page.getByRole('button', { name: '↺ Rejouer' }).waitFor();

  await press(page, 'Enregistrer un message vocal');
  await press(page, 'Envoyer le message vocal');
  await page.getByText('Que manger avant de courir ?').waitFor();
  await page.getByText('Avant un effort').waitFor();
  assert.deepEqual(
    (await heard(page)).map((text) => text.slice(0, 8)),
    ['Vise 1,5', 'Avant un'],
  );

  // Nothing listens and nothing speaks once the chat is out of view.
  await press(page, 'Enregistrer un message vocal');
  await page.getByRole('button', { name: 'Envoyer le message vocal' }).waitFor();
  await page.getByLabel('Retour', { exact: true }).click();
  await page.getByText('Actifs', { exact: true }).waitFor();
  const { messages } = await ask('GET', '/nutrition/messages');
  assert.deepEqual(
    messages.map(({ sender_type }: any) => sender_type),
    ['ai', 'ai', 'client', 'ai', 'client', 'ai'],
  );
  assert.equal(errors.filter((error) => !error.includes('500')).length, 0, errors.join());
});

road('a coach is found from the chat, chosen, rated, kept from the photos and left', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'bob');
  await ask('PATCH', '/nutrition/privacy', { coach_can_see_blood: true });
  const { page, errors } = await person({ session, screen: at('NutritionChat') });
  await press(page, /Coach \+/);
  await page.getByText('Mehdi Benali').click();
  await press(page, 'Choisir ce coach →');
  await page.getByRole('alertdialog').getByText('Prix : 24.00 €/mois').waitFor();
  await press(page, 'Confirmer');
  await told(page, 'Coach sélectionné ✅');
  await press(page, 'OK');
  assert.equal((await ask('GET', '/nutrition/profile')).profile.coach_admin_id, COACH);

  // After a return on a weak line the page still knows whose coach it shows.
  service.controls.plan('/nutrition/coach/info', { kind: 'refuse', status: 500, body: {} });
  const isAsked = page.waitForResponse(/coach\/info/);
  for (const state of ['hidden', 'visible'] as const) await isInFront(page, state);
  await isAsked;
  await page.waitForTimeout(300);
  await press(page, '⭐ Évaluer mon coach');
  await page.getByRole('radio', { name: /^4/ }).click();
  await page.getByLabel('Commentaire (facultatif)').fill('  À l’écoute ');
  await press(page, 'Envoyer mon avis');
  await press(page, 'OK');
  await press(page, '⭐ Évaluer mon coach');
  await page.getByText('Modifier mon avis').waitFor();
  assert.deepEqual(await ask('GET', `/nutrition/coach/rating/${COACH}`), { rating: 4, comment: 'À l’écoute' });
  for (let steps = 0; steps < 3; steps += 1) await page.goBack();
  await page.getByPlaceholder("Message à l'IA et à votre coach…").fill('Entre nous ?');
  const coach = page.getByRole('checkbox', { name: /Coach/ });
  await coach.click();
  await page.goBack();
  await page.getByText('Actifs', { exact: true }).waitFor();
  await page.goForward();
  await page.getByText('Entre nous ?').waitFor();
  await coach.waitFor();
  assert.equal(await coach.isChecked(), false);
  // What the coach writes while the line is away is there when it returns.
  const written = { sender_type: 'coach', content: 'Bien dormi ?', created_at: new Date().toISOString() };
  coachMessagesOf(service.service).add(session.user.id, written);
  service.controls.cutSockets(session.user.id);
  await page.getByText('Bien dormi ?').waitFor();

  // The reports fail, and what the coach may see is shown all the same.
  service.controls.plan('/nutrition/coach-reports', { kind: 'refuse', status: 500, body: {} });
  service.controls.plan('/nutrition/privacy', { kind: 'refuse', status: 200, body: {} });
  const notes = await person({ session, screen: at('NutritionCoachNotes') });
  const blood = notes.page.getByRole('switch', { name: '🩸 Analyses sanguines' });
  const photos = notes.page.getByRole('switch', { name: '📸 Photos corporelles' });
  await notes.page.getByRole('button', { name: 'Réessayer' }).nth(1).waitFor();
  assert.ok(await blood.isDisabled());
  await notes.page.getByRole('button', { name: 'Réessayer' }).nth(1).click();
  await notes.page.getByRole('switch', { name: '🩸 Analyses sanguines', checked: true }).waitFor();
  await press(notes.page, 'Réessayer');
  await notes.page.getByText('Nouveau', { exact: true }).click();
  await notes.page.getByText('Bienvenue ! J’ai parcouru ta semaine.').waitFor();
  await notes.page.getByText('Nouveau', { exact: true }).waitFor({ state: 'detached' });
  service.controls.plan('/nutrition/privacy', { kind: 'refuse', status: 500, body: {} });
  await photos.click();
  await press(notes.page, 'OK');
  assert.deepEqual([await blood.isChecked(), await photos.isChecked()], [true, false]);

  await notes.page.getByText('Changer de coach').click();
  await press(notes.page, 'Confirmer');
  await notes.page.getByText('Actifs', { exact: true }).waitFor();
  assert.deepEqual(await ask('GET', '/nutrition/coach/info'), {});
  assert.deepEqual(errors.filter((error) => !error.includes('500')), []);
});

road('an application with three papers is accepted, and the coach is presented', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'eva');
  const { page } = await person({ session, screen: at('NutritionCoachFormation') });
  await press(page, 'Déposer ma candidature →');
  const next = () => press(page, 'Continuer →');
  await page.getByLabel('Prénom *').fill('Eva');
  await page.getByLabel('Nom *', { exact: true }).fill('Martin');
  await page.getByLabel('E-mail professionnel *').fill('Eva@Exemple');
  await page.getByLabel('Téléphone *').fill('+33612345678');
  await next();
  await told(page, 'E-mail invalide');
  await press(page, 'OK');
  await page.getByLabel('E-mail professionnel *').fill('Eva@Exemple.fr ');
  await next();
  await page.getByRole('checkbox', { name: 'Diététicien(ne)' }).click();
  await next();
  await press(page, "J'accepte les conditions →");

  const choose = async (paper: RegExp, name: string, mimeType: string, buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await press(page, paper);
    await (await chooser).setFiles({ name, mimeType, buffer });
    await page.getByText(`✅ ${name}`).waitFor();
  };
  const pdf = writePdf(['Document']).content;
  await choose(/Carte d'identité/, 'floue.png', 'image/png', drawPortrait(1));
  await choose(/Carte d'identité/, 'carte.png', 'image/png', drawPortrait(2));
  await choose(/Facture/, 'facture.pdf', 'application/pdf', pdf);
  assert.ok(await page.getByRole('button', { name: 'Envoyer ma candidature' }).isDisabled());
  await choose(/Diplôme/, 'diplome.pdf', 'application/pdf', pdf);
  service.controls.plan('/nutrition/coach/apply', { kind: 'refuse', status: 503, body: { error: 'Réessayez dans un instant' } });
  await press(page, 'Envoyer ma candidature');
  await told(page, 'Réessayez dans un instant');
  await press(page, 'OK');
  await loseAnswer(page, /coach\/apply$/);
  await press(page, 'Envoyer ma candidature');
  await told(page, 'Candidature envoyée 🎉');
  await press(page, 'OK');
  await page.getByText("En cours d'examen").waitFor();

  service.controls.moveClock(REVIEW_MS);
  await press(page, '↺ Actualiser');
  await press(page, 'Configurer mon profil coach →');
  await page.getByLabel('Votre présentation').fill('je cuisine avec vous');
  await press(page, "✨ Améliorer avec l'IA");
  await press(page, 'Utiliser cette version →');
  await press(page, "✨ Améliorer avec l'IA");
  await page.getByText("✨ Version améliorée par l'IA").waitFor();
  // What is typed while it is being saved isn't saved yet.
  const answer = service.controls.hold('/nutrition/coach/profile');
  await press(page, 'Enregistrer');
  await page.getByLabel('Votre présentation').press('Control+End');
  await page.getByLabel('Votre présentation').pressSequentially(' À bientôt !');
  answer();
  await press(page, 'OK');
  await press(page, 'Enregistrer');
  await press(page, 'OK');
  await press(page, 'Configurer mon profil coach →');
  await page.getByLabel('Votre présentation').waitFor();
  assert.equal(await page.getByText("✨ Version améliorée par l'IA").count(), 0);
  await page.goBack();
  await page.getByText('Acceptée — Vous êtes coach !').waitFor();
  const { coach } = await ask('GET', `/public/mini-apps/nutrition/coaches/${session.user.id}`);
  assert.equal(coach.display_name, 'Eva Martin');
  assert.match(coach.bio, /^Je cuisine avec vous\..* À bientôt !$/s);

  // A status that cannot be read is no invitation to apply again.
  service.controls.plan('/nutrition/coach/application-status', { kind: 'refuse', status: 500, body: {} });
  const { page: other } = await person({ session, screen: at('NutritionCoachApplicationStatus') });
  await told(other, 'Impossible de charger le statut de votre candidature.');
  await press(other, 'OK');
  assert.equal(await other.getByText('Aucune candidature trouvée.').count(), 0);
  await press(other, 'Réessayer');
  await other.getByText('Acceptée — Vous êtes coach !').waitFor();

  const { page: training } = await person({ session, screen: at('NutritionCoachFormation') });
  const backOffice = training.waitForEvent('popup');
  await press(training, 'Déjà coach ? Ouvrir mon espace');
  await (await backOffice).waitForURL(/\/back-office\/#token=/);
});
