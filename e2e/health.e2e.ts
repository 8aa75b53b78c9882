import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import { writePdf } from '../dev-server/files';
import { drawPortrait } from '../dev-server/media/portraits';
import { loseAnswer, road, signUp } from './harness';
import { askerFor } from './nutritionRegular';

const ANALYSIS_MS = 10_000;

const at = (name: string) => ({ name, params: {} });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

async function choose(page: Page, open: () => Promise<void>, name: string, mimeType: string, buffer: Buffer): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await open();
  await (await chooser).setFiles({ name, mimeType, buffer });
}

road('blood tests are read, compared and explained; one that says nothing fails', async ({ person, service }) => {
  const { page, errors } = await person({ name: 'ana', screen: at('NutritionBloodAnalysis') });
  const importTest = async (...lines: string[]) => {
    const stored = page.waitForResponse((answer) => answer.request().method() === 'POST');
    await choose(page, () => press(page, 'Ajouter une analyse'), 'bilan.pdf', 'application/pdf', writePdf(lines).content);
    await stored;
  };

  await importTest('Laboratoire du Parc', 'Ferritine 12 µg/L', 'Vitamine D 34,5 ng/mL');
  service.controls.moveClock(ANALYSIS_MS);
  await page.getByText('Carences détectées').waitFor();
  assert.equal(await page.getByText('OK', { exact: true }).count(), 0);
  await page.getByRole('checkbox', { name: "J'ai lu et compris" }).click();
  await page.getByText('2 marqueurs · 1 ⚠️').waitFor();

  await importTest('Ferritine 45 µg/L', 'Vitamine D 31,2 ng/mL');
  await page.getByText('EN COURS', { exact: true }).waitFor();
  service.controls.moveClock(ANALYSIS_MS);
  await page.getByText('2 marqueurs · tendances ↕').click();
  await page.getByText('+33').waitFor();
  await page.getByText('-3.3').waitFor();
  await press(page, 'Tout ouvrir');
  await page.getByText('Laboratoire du Parc').waitFor();
  await page.getByText('Ferritine ↓ bas').waitFor();

  await importTest('Une page sans résultat');
  service.controls.moveClock(ANALYSIS_MS);
  await page.getByText('Extraction échouée').first().waitFor();
  assert.deepEqual(errors, []);
});

road('a note for the doctor, written offline, wipes no deficiency; the report follows', async ({ person, service }) => {
  const path = '/nutrition/deficiency-declaration';
  const ana = await signUp(service, 'ana');
  const ask = askerFor(service, ana);
  await ask('PATCH', path, { deficiencies: ['iron', 'cobalt'], doctor_email: 'roy@example.org', cgv_accepted: true });

  service.controls.plan(path, { kind: 'drop' }, 1000);
  const { page } = await person({ session: ana, screen: at('NutritionDoctor') });
  await page.getByText('Impossible de lire votre déclaration.').waitFor();
  await page.getByLabel('Annotation de mon médecin').fill('Plus de lentilles');
  await page.getByRole('checkbox', { name: 'Zinc' }).click();
  await page.getByRole('checkbox', { name: /^Je confirme/ }).click();
  await press(page, 'Enregistrer');
  await page.getByRole('alertdialog').getByText('Impossible de joindre').waitFor();
  await press(page, 'OK');
  service.controls.clear();
  await press(page, 'Enregistrer');
  await page.getByRole('alertdialog', { name: 'Enregistré ✓' }).waitFor();
  await press(page, 'OK');
  await page.getByText('Carences actives').waitFor();
  const stored = await ask('GET', path);
  assert.deepEqual(stored.declared_deficiencies, ['iron', 'cobalt', 'zinc']);
  assert.equal(stored.doctor_notes, 'Plus de lentilles');

  await press(page, '📋  Générer mon compte-rendu');
  await page.getByText('COMPTE-RENDU NUTRITIONNEL').waitFor();
  const mail = page.getByRole('button', { name: '✉️ Ouvrir messagerie' });
  assert.ok(await mail.isDisabled());
  await page.getByRole('checkbox', { name: "J'ai lu ce compte-rendu" }).click();
  assert.ok(await mail.isEnabled());
  await page.getByText('roy@example.org').waitFor();
  await press(page, '🔄  Regénérer le compte-rendu');
  await page.getByRole('checkbox', { name: "J'ai lu ce compte-rendu", checked: false }).waitFor();

  const note = page.getByLabel('Annotation de mon médecin');
  await note.fill('');
  await page.goBack();
  await page.getByText('Actifs', { exact: true }).waitFor();
  await page.goForward();
  await note.waitFor();
  assert.equal(await note.inputValue(), '');
  await press(page, 'Enregistrer');
  await page.getByRole('alertdialog', { name: 'Enregistré ✓' }).waitFor();
  assert.equal((await ask('GET', path)).doctor_notes, '');
});

road('two body photos bring an analysis, also when the line breaks between them', async ({ person, service }) => {
  const { page, session } = await person({ name: 'ana', screen: at('NutritionBodyPhoto') });
  await page.getByText('Renseigne ton année de naissance').waitFor();
  await askerFor(service, session!)('PUT', '/nutrition/profile', { birth_year: 1990 });
  await press(page, 'Réessayer');

  const takePhoto = async (name: string) => {
    await press(page, name);
    await choose(page, () => press(page, 'Choisir depuis la galerie'), 'photo.png', 'image/png', drawPortrait(1));
  };
  // The same address also tells what is there.
  const refuseUpload = (route: Route) =>
    route.request().method() === 'POST' ? route.fulfill({ status: 503, json: {} }) : route.fallback();
  await page.route('**/nutrition/body-photos', refuseUpload);
  await takePhoto('Prendre la photo de face');
  await page.getByText('Upload échoué').waitFor();
  await page.unroute('**/nutrition/body-photos', refuseUpload);
  await press(page, 'Réessayer');
  await page.getByText('Enregistrée avec succès').waitFor();
  await loseAnswer(page, /\/side$/);
  await takePhoto('Prendre la photo de côté');
  await page.getByText('📸 Dernière session').waitFor();
  service.controls.moveClock(ANALYSIS_MS);
  await page.getByText('✓ Analysé').click();
  await page.getByText('Analyse calibrée pour').waitFor();
});

road('one describes oneself by form and by voice, and gets a calorie goal', async ({ person, service }) => {
  const { page, session, errors } = await person({ name: 'ana', screen: at('NutritionProfile') });
  const reminders = page.getByRole('switch', { name: 'Rappels de pesée' });
  await reminders.click();
  await page.goBack();
  await reminders.waitFor({ state: 'detached' });
  await page.goForward();
  await reminders.waitFor();
  // It was not saved, and must not look as if it were.
  assert.ok(await reminders.isChecked());
  await press(page, '🧮 Calculer');
  await page.getByRole('alertdialog').getByText('• Taille (cm)').waitFor();
  await press(page, 'OK');
  await page.getByRole('radio', { name: 'Femme' }).click();
  await page.getByLabel('Année de naissance').fill('1990');
  await page.getByLabel('Taille (cm)', { exact: true }).fill('165,5');
  await page.getByRole('switch', { name: 'Casher' }).click();

  await press(page, 'Commencer ma présentation');
  await page.getByText('Enregistrement… 1s / 90s').waitFor();
  const answer = service.controls.hold('/nutrition/voice-memoir');
  await press(page, '⏹ Arrêter et analyser');
  await page.getByRole('radio', { name: 'Très actif' }).click();
  answer();
  await page.getByText('Carences évoquées : Fer, Vitamine B12').waitFor();
  assert.ok(await page.getByRole('radio', { name: 'Très actif' }).isChecked());
  assert.equal(await page.getByLabel('Poids actuel (kg)').inputValue(), '74.5');
  await press(page, '🧮 Calculer');
  await page.getByText('📉 Perte modérée').click();
  const goal = Number(await page.getByLabel('Calories par jour').inputValue());
  assert.ok(goal > 1200 && goal < 2000, String(goal));
  // The sheet gives the focus back where it was opened; the user has scrolled on by then.
  const save = page.getByRole('button', { name: 'Enregistrer mon profil' });
  await save.scrollIntoViewIfNeeded();
  await page.getByText('Choisir votre objectif calorique').waitFor({ state: 'detached' });
  await page.waitForFunction(() => document.activeElement!.textContent!.includes('Calculer'));
  const { y } = (await save.boundingBox())!;
  assert.ok(y > 0 && y < page.viewportSize()!.height, String(y));
  await save.click();
  await page.getByRole('alertdialog', { name: 'Enregistré ✅' }).waitFor();

  const { profile } = await askerFor(service, session!)('GET', '/nutrition/profile');
  const { gender, birth_year, height_cm, weight_kg, daily_calories, dietary_tags, notify_nutrition } = profile;
  assert.deepEqual(
    { gender, birth_year, height_cm, weight_kg, daily_calories, dietary_tags, notify_nutrition },
    {
      gender: 'female',
      birth_year: 1990,
      height_cm: 165.5,
      weight_kg: 74.5,
      daily_calories: goal,
      dietary_tags: ['Casher'],
      notify_nutrition: undefined,
    },
  );
  assert.deepEqual(errors, []);
});

road('nothing listens behind another screen', async ({ person }) => {
  const { page } = await person({ name: 'ana', screen: at('NutritionProfile') });
  const sent: string[] = [];
  page.on('request', (request) => void sent.push(`${request.method()} ${request.url()}`));
  await press(page, 'Commencer ma présentation');
  await page.getByText('Enregistrement… 1s / 90s').waitFor();
  await page.getByText('🎯 Mes sessions de régime').click();
  await page.getByText('Aucune session').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Commencer ma présentation' }).waitFor();
  assert.deepEqual(sent.filter((request) => request.startsWith('POST') && request.includes('voice')), []);
});

road('a plan made in the wizard on a small phone shows its warning, and stands in the journal', async ({ person }) => {
  const { page } = await person({ name: 'ana', screen: at('NutritionDietPlan'), size: { width: 360, height: 640 } });
  const next = () => press(page, 'Suivant →');
  await page.getByLabel('Kilogrammes à perdre').fill('13');
  await next();
  await page.getByRole('radio', { name: '4 semaines' }).click();
  assert.ok(await page.getByRole('button', { name: '⚠️ Durée trop courte' }).isDisabled());
  await page.getByRole('radio', { name: '8 semaines' }).click();
  await next();
  await page.getByRole('checkbox', { name: 'Oriental' }).click();
  await page.getByRole('checkbox', { name: 'Équilibré' }).click();
  await next();
  await press(page, '✨ Générer mon plan personnalisé');
  await page.getByText('✅ Plan créé — 8 semaines').waitFor();
  const { y } = (await page.getByText('Ce rythme est trop rapide').boundingBox())!;
  assert.ok(y > 0, `the warning stands at ${y}`);
  await press(page, '📔 Voir dans le journal');
  await page.getByText('Couscous aux sept légumes').waitFor();
});

road('more foods that do not come are asked for once, and again at the next scroll', async ({ person, service }) => {
  const { page } = await person({ name: 'ana', screen: at('NutritionFoodDatabase') });
  let lost = 0;
  const lose = async (route: Route) => {
    lost += 1;
    await page.waitForTimeout(50);
    await route.abort();
  };
  await page.route(/offset=30/, lose);
  const foods = page.getByText(/^\d+ kcal$/);
  await foods.first().waitFor();
  while (lost === 0) await foods.last().scrollIntoViewIfNeeded();
  await page.waitForTimeout(1000);
  assert.equal(lost, 1);
  await page.unroute(/offset=30/, lose);
  while (!service.controls.seen.some(({ path }) => path.includes('offset=30'))) {
    for (const food of [foods.first(), foods.last()]) {
      await food.scrollIntoViewIfNeeded();
      await page.waitForTimeout(50);
    }
  }
});
