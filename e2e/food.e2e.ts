import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { dayFrom } from '../dev-server/days';
import { changeProfile } from '../dev-server/domains/nutrition/tracking/profile';
import { loseAnswer, road, showBarcode, signUp } from './harness';
import { regular } from './nutritionRegular';

const ANALYSIS_MS = 6000;

showBarcode('2000037010131');

const at = (name: string) => ({ name, params: {} });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

road('a product is judged in the shop; half a portion of it is eaten and counts', async ({ person, service }) => {
  const { session } = await regular(service, 'ana');
  changeProfile(service.service, session.user.id, { allergens: ['Gluten', ''], dietary_tags: ['Casher'] });
  const { page, errors } = await person({ session, screen: at('NutritionHome') });
  await press(page, 'Scanner');
  await page.getByRole('heading', { name: 'Biscuits fourrés au cacao' }).waitFor();
  await page.getByText('• gluten').waitFor();
  assert.equal(await page.getByText('• milk').count(), 0);
  await page.getByText('Tartrazine').waitFor();
  await press(page, 'Analyser ce produit');
  await page.getByText('Déconseillé').waitFor();
  const caller = await signUp(service, 'bob');
  service.service.toUser(session.user.id, 'call:invite', { callId: 1, callerId: caller.user.id, callerName: '@bob' });
  await press(page, 'Refuser');
  await page.getByText('Déconseillé').waitFor();
  await page.getByRole('button', { name: 'Fermer', exact: true }).last().click();

  await press(page, 'Journal');
  await press(page, 'Scanner un code-barres');
  for (let presses = 0; presses < 5; presses += 1) await press(page, 'Diminuer la portion');
  await page.getByText('25 g', { exact: true }).waitFor();
  // It is stored, though the answer gets lost.
  await loseAnswer(page, /\/nutrition\/meals$/);
  await press(page, 'Ajouter ce repas');
  await page.getByText('Biscuits fourrés au cacao Petit Large 25g').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Journal, 1 repas' }).waitFor();
  await page.getByText('120', { exact: true }).first().waitFor();
  assert.deepEqual(errors.filter((error) => !error.includes('ERR_FAILED')), []);
});

road('a product that nobody knows is read from its label', async ({ person, service }) => {
  const { session, ask, eat } = await regular(service, 'bob');
  // Its analysis never ran, and can't be had now either.
  eat(dayFrom(Date.now()), 0, 'interrupted');
  service.controls.plan(/reanalyze$/, { kind: 'refuse', status: 500, body: {} }, Infinity);
  service.controls.plan('/api/v2/product', { kind: 'refuse', status: 404, body: {} });
  const { page } = await person({ session, screen: at('NutritionMealLog') });
  await page.getByText('⏳ Analyse IA en cours...').waitFor();
  service.controls.cutSockets(session.user.id);
  await press(page, 'Scanner un code-barres');
  await page.getByText('Produit non trouvé').waitFor();
  await press(page, '📷 Photographier le tableau nutritionnel');
  service.controls.plan('/nutrition/meals/read-label', { kind: 'refuse', status: 503, body: {} });
  const shutter = page.getByRole('button', { name: 'Prendre une photo' });
  const photograph = async (words: string) => {
    // The camera takes a moment to open.
    while (!(await page.getByText(words).isVisible())) {
      if (await shutter.isVisible()) await shutter.click({ timeout: 500 }).catch(() => {});
      await page.waitForTimeout(100);
    }
  };
  await photograph('Étiquette illisible');
  await press(page, 'Réessayer');
  await photograph('Granola aux noisettes');
  await page.getByText('350 g', { exact: true }).waitFor();
  await press(page, 'Ajouter ce repas');
  await page.getByText('1582 kcal').first().waitFor();
  const { meals } = await ask('GET', `/nutrition/meals?date=${dayFrom(Date.now())}`);
  assert.deepEqual([meals.length, meals[1].eaten_at], [2, `${dayFrom(Date.now())}T12:00:00`]);
  await page.getByText('⏳ Analyse IA en cours...').waitFor({ state: 'hidden' });
  assert.equal(service.controls.seen.filter(({ path }) => path.endsWith('reanalyze')).length, 1);
});

road('a photographed dish is described in place of what stood there, and beside what was typed since', async ({ person, service }) => {
  const { session } = await regular(service, 'lea');
  const { page } = await person({ session, screen: at('NutritionHome') });
  const field = page.getByPlaceholder(/^Décrivez votre repas/);
  const analyse = page.getByRole('button', { name: '✨ Analyser' });
  async function photograph(): Promise<() => void> {
    await press(page, 'Photographier le plat');
    // The camera takes a moment to open.
    while (!(await analyse.isVisible())) {
      await page.getByRole('button', { name: 'Prendre une photo' }).click({ timeout: 500 }).catch(() => {});
      await page.waitForTimeout(100);
    }
    const answer = service.controls.hold('/nutrition/meals/describe-photo');
    await analyse.click();
    await page.getByText('Analyse IA du plat...').waitFor();
    return answer;
  }
  await press(page, 'Journal');
  await field.fill('Du poisson');
  (await photograph())();
  await page.getByText("✨ Généré par l'IA — vous pouvez modifier").waitFor();
  assert.equal(await field.inputValue(), 'Saumon, quinoa et brocoli vapeur');

  const answer = await photograph();
  await page.goBack();
  await press(page, 'Journal');
  await field.fill('Un gratin');
  answer();
  await field.and(page.getByText('Un gratin Pâtes complètes, tomates et un peu de comté')).waitFor();
});

road('a meal that is said stays with its day while its analysis takes its time', async ({ person, service }) => {
  const { session } = await regular(service, 'eva');
  const { page, errors } = await person({ session, screen: at('NutritionMealLog') });
  const field = page.getByPlaceholder(/^Décrivez votre repas/);
  await field.fill('Midi :');
  await press(page, 'Dicter le repas');
  await press(page, 'Terminer la dictée');
  await field.and(page.getByText(/^Midi : Une assiette de riz/)).waitFor();

  // The answer comes when another day is on show and the next meal is being typed.
  const answer = service.controls.hold('/nutrition/meals');
  await press(page, 'Ajouter');
  await press(page, 'Jour précédent');
  await page.getByText('Ajouter un repas pour hier').waitFor();
  await field.fill('Une pomme');
  answer();
  await page.getByText("Ajouter 🤖 Analyser avec l'IA").waitFor();
  assert.equal(await field.inputValue(), 'Une pomme');
  await page.getByText('Aucun repas enregistré ce jour-là').waitFor();
  await press(page, 'Ajouter un verre : Soda');
  await page.getByText('104 kcal · 25 cl').waitFor();

  await press(page, 'Jour suivant');
  await page.getByText('⏳ Analyse IA en cours...').waitFor();
  assert.equal(await page.getByText('Total boissons').count(), 0);
  service.controls.moveClock(ANALYSIS_MS);
  await page.getByText(/^P: \d+g$/).waitFor();
  await page.getByText('💡').waitFor();
  await press(page, /^Supprimer Midi/);
  await press(page, 'Supprimer');
  await page.getByText("Aucun repas enregistré aujourd'hui").waitFor();

  // It comes when its own day has been left and opened again.
  const lateAnswer = service.controls.hold('/nutrition/meals');
  await press(page, 'Ajouter');
  await press(page, 'Jour précédent');
  await page.getByText('Aucun repas enregistré ce jour-là').waitFor();
  await press(page, 'Jour suivant');
  lateAnswer();
  await page.getByText('⏳ Analyse IA en cours...').waitFor();
  assert.deepEqual(errors, []);
});
