import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { dayFrom } from '../dev-server/days';
import { road, signUp } from './harness';
import { askerFor, regular } from './nutritionRegular';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

road('a newcomer reads the terms, which first fail to load, is shown around and arrives', async ({ person, service }) => {
  service.controls.plan('/public/mini-apps/nutrition/tos', { kind: 'refuse', status: 500, body: {} });
  const { page, session } = await person({ name: 'ana', screen: { name: 'NutritionHome', params: {} } });
  await page.getByText('Impossible de charger les conditions.').waitFor();
  await press(page, 'Fermer');
  await page.getByText('Actifs', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'General' }).first().click();
  await press(page, 'Mes apps');
  await press(page, 'Nutrition & Santé');

  const accept = page.getByRole('button', { name: "J'accepte les conditions d'utilisation" });
  await accept.waitFor();
  assert.ok(await accept.isDisabled());
  await page.getByText('7. Modifications').hover();
  await page.mouse.wheel(0, 5000);
  await accept.click({ timeout: 2500 });
  for (const title of ['Ton profil nutritionnel', 'Tes photos de progression', 'Tes analyses sanguines']) {
    await page.getByRole('heading', { name: title }).waitFor();
    await press(page, 'Suivant →');
  }
  await page.getByRole('checkbox', { name: "Ne plus afficher à l'ouverture" }).click();
  await press(page, 'Commencer');
  await page.getByRole('heading', { name: 'Réussis grâce à un coach' }).waitFor({ state: 'detached' });
  await page.getByText('✨ Complétez votre profil pour commencer').waitFor();
  const status = await askerFor(service, session!)('GET', '/nutrition/tos/status');
  assert.deepEqual(status, { needs_acceptance: false, onboarding_dismissed: true });
});

road('the dashboard follows the day that is chosen, an analysis and the goal', async ({ person, service }) => {
  const { session, ask, eat } = await regular(service, 'bob');
  const [today, yesterday] = [dayFrom(Date.now()), dayFrom(Date.now(), -1)];
  const pending = eat(today, 500, 'processing');
  eat(yesterday, 900);
  const { page, errors } = await person({ session, screen: { name: 'NutritionHome', params: {} } });
  const eaten = (calories: number) => page.getByText(String(calories), { exact: true }).first().waitFor();
  await eaten(500);
  Object.assign(pending, { calories: 650, analysis_status: 'done' });
  await eaten(650);

  // Three quick presses, the first answer late: the last goal is the one that stays.
  service.controls.plan('/nutrition/profile', { kind: 'delay', milliseconds: 600 });
  for (let presses = 0; presses < 3; presses += 1) await press(page, "Augmenter l'objectif");
  await page.getByText('2150 kcal', { exact: true }).waitFor();
  await page.getByText('cible : 108g').waitFor();
  assert.equal((await ask('GET', '/nutrition/profile')).profile.daily_calories, 2150);

  // Yesterday's answer comes when today is on show again.
  service.controls.plan('/nutrition/dashboard', { kind: 'delay', milliseconds: 800 });
  const late = page.waitForResponse((answer) => answer.url().includes(yesterday));
  await press(page, 'Jour précédent');
  await press(page, 'Jour suivant');
  await eaten(650);
  await late;
  await eaten(650);
  assert.equal(await page.getByText('900', { exact: true }).count(), 0);
  await press(page, 'Jour précédent');
  await eaten(900);

  await press(page, 'Salon');
  await page.getByPlaceholder('Ecrire un message...').waitFor();
  assert.deepEqual(errors, []);
});

road('a meal whose analysis goes on behind another screen is followed at each return', async ({ person, service }) => {
  const { session, eat } = await regular(service, 'lou');
  const meals = [eat(dayFrom(Date.now()), 0, 'processing')];
  const { page } = await person({ session, screen: { name: 'NutritionHome', params: {} } });
  await page.getByText('1 repas').waitFor();
  await press(page, 'Stats');
  await page.getByText('📊 Statistiques').waitFor();
  meals.push(eat(dayFrom(Date.now()), 0, 'processing'));
  await page.goBack();
  await page.getByText('2 repas').waitFor();
  for (const meal of meals) Object.assign(meal, { calories: 310, analysis_status: 'done' });
  await page.getByText('620', { exact: true }).first().waitFor();
});

road('what comes up over the dashboard comes one after the other', async ({ person, service }) => {
  const session = await signUp(service, 'max');
  const ask = askerFor(service, session);
  await ask('PUT', '/nutrition/profile', { weight_kg: 86, daily_calories: 2000 });
  for (const [ago, weight_kg] of [86, 85, 83, 82, 80].entries()) {
    await ask('POST', '/nutrition/check-ins', { check_in_date: dayFrom(Date.now(), ago - 4), weight_kg });
  }
  const { page } = await person({ session, screen: { name: 'NutritionHome', params: {} } });
  const advice = page.getByText('🏥 Analyse sanguine recommandée');
  const invitation = page.getByRole('heading', { name: 'Et si tu devenais coach ?' });
  const isAlone = async () => assert.equal((await advice.count()) + (await invitation.count()), 0);
  const accept = page.getByRole('button', { name: "J'accepte les conditions d'utilisation", disabled: false });
  await accept.waitFor();
  await isAlone();
  await accept.click();
  await page.getByRole('heading', { name: 'Ton profil nutritionnel' }).waitFor();
  await isAlone();
  await press(page, 'Fermer');
  await advice.waitFor();
  assert.equal(await invitation.count(), 0);
  await press(page, 'Plus tard');
  await invitation.waitFor();
});

road('the advice to have a blood test is answered once', async ({ person, service }) => {
  const { session, ask } = await regular(service, 'tom');
  await ask('POST', '/nutrition/check-ins', { check_in_date: dayFrom(Date.now(), -30), weight_kg: 86 });
  await ask('POST', '/nutrition/check-ins', { check_in_date: dayFrom(Date.now()), weight_kg: 80 });
  const { page } = await person({ session, screen: { name: 'NutritionHome', params: {} } });
  // The dashboard is read once more before the service knows the answer.
  service.controls.plan('/nutrition/blood-check/dismiss', { kind: 'delay', milliseconds: 1500 });
  const dismissal = page.waitForResponse(/blood-check\/dismiss/);
  await press(page, "✓ C'est noté, j'ai pris un rendez-vous");
  await press(page, 'Stats');
  await page.getByText('📊 Statistiques').waitFor();
  const reading = page.waitForResponse(/nutrition\/dashboard/);
  await page.goBack();
  await reading;
  await press(page, 'Stats');
  await page.getByText('📊 Statistiques').waitFor();
  await page.goBack();
  await dismissal;
  await page.goBack();
  await page.getByRole('button', { name: 'General' }).first().click();
  await press(page, 'Mes apps');
  await press(page, 'Nutrition & Santé');
  await page.getByText('Évolution du poids').waitFor();
  await press(page, 'Stats');
  await page.getByText('📊 Statistiques').waitFor();
});

road('what is typed for a day stays with it, and the statistics add up', async ({ person, service }) => {
  const { session, ask, eat } = await regular(service, 'eva');
  const [today, yesterday] = [dayFrom(Date.now()), dayFrom(Date.now(), -1)];
  eat(today, 1500);
  eat(yesterday, 1700);
  const { page } = await person({ session, screen: { name: 'NutritionCheckIn', params: {} } });
  const weight = page.getByLabel('Poids ce matin (kg)');
  const notes = page.getByLabel('Notes libres');

  await weight.fill('79,5');
  await press(page, 'Jour précédent');
  assert.equal(await weight.inputValue(), '');
  await notes.fill('courbatures');
  await page.getByPlaceholder('Durée en minutes (ex: 30)').fill('45');
  await press(page, 'Ajouter');
  await page.getByText('💡').waitFor();
  assert.equal(await notes.inputValue(), 'courbatures');
  await press(page, 'Enregistrer le check-in');
  await press(page, 'OK');

  await press(page, 'Jour suivant');
  assert.deepEqual([await weight.inputValue(), await notes.inputValue()], ['79,5', '']);
  service.controls.plan('/nutrition/check-ins', { kind: 'refuse', status: 503, body: {} });
  await press(page, 'Enregistrer le check-in');
  await press(page, 'OK');
  assert.equal(await weight.inputValue(), '79,5');
  await press(page, 'Enregistrer le check-in');
  await page.getByText('Check-in enregistré ✓').waitFor();
  await press(page, 'OK');
  const { check_ins } = await ask('GET', '/nutrition/check-ins');
  assert.deepEqual(
    check_ins.map(({ check_in_date, weight_kg, notes: said }: any) => [check_in_date, weight_kg, said]),
    [
      [today, 79.5, null],
      [yesterday, null, 'courbatures'],
    ],
  );

  await page.goBack();
  await page.getByText('Actifs', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'General' }).first().click();
  await press(page, 'Mes apps');
  await press(page, 'Nutrition & Santé');
  await press(page, 'Stats');
  await page.getByText('Résumé — 2 jours sur 7').waitFor();
  await page.getByText('1600', { exact: true }).waitFor();
  await page.getByText('79.5 kg').last().waitFor();

  // A failure is shown as one, never as another period's figures.
  service.controls.plan('/nutrition/stats', { kind: 'refuse', status: 500, body: {} });
  await page.getByRole('radio', { name: '30 jours' }).click();
  await page.getByText('Une erreur est survenue. Réessayez.').waitFor();
  await page.getByRole('radio', { name: '30 jours' }).click();
  await page.getByText('Résumé — 2 jours sur 30').waitFor();

  // The week is analysed while another period is read.
  const answer = service.controls.hold('/nutrition/stats/weekly-analysis');
  await page.getByRole('radio', { name: '7 jours' }).click();
  await press(page, '🧠 Analyser ma semaine');
  await page.getByRole('radio', { name: '30 jours' }).click();
  await page.getByText('Résumé — 2 jours sur 30').waitFor();
  answer();
  await page.getByRole('radio', { name: '7 jours' }).click();
  await page.getByText('🧠 Bilan de semaine').waitFor();
});
