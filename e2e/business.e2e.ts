import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { openCompany } from './company';
import { road } from './harness';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function openHub(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'General' }).first().click();
  await page.getByRole('button', { name: 'Mes apps' }).click();
  await press(page, 'Espace Pro');
}

road('a pro account is made, locked at the next start, opened by its backup password and left again', async ({ person }) => {
  const { page, errors } = await person({ name: 'ana' });
  await openHub(page);
  await press(page, 'Créer mon espace pro');
  await page.getByPlaceholder('Raison sociale').fill('Atelier Ana');
  await page.getByPlaceholder("Numéro d'identité fiscale (optionnel)").fill('FR 1234');
  await press(page, 'Créer mon compte pro');
  await page.getByText('entre 5 et 15 chiffres').waitFor();
  await page.getByPlaceholder("Numéro d'identité fiscale (optionnel)").fill('');
  await press(page, 'Créer mon compte pro');
  await press(page, "Passer pour l'instant");
  await press(page, 'Continuer');
  await page.getByText('Atelier Ana').first().waitFor();
  assert.deepEqual(errors, []);

  await page.goBack();
  await openHub(page);
  await page.getByText('Mot de passe de secours').click();
  await page.getByPlaceholder('Mot de passe', { exact: true }).fill('une phrase ');
  await page.getByPlaceholder('Confirmer le mot de passe').fill('une phrase ');
  await press(page, 'Enregistrer');
  await press(page, 'Mon salon Business');

  await page.reload();
  await page.getByText('Me rappeler plus tard').click();
  await openHub(page);
  await page.getByPlaceholder('Mot de passe', { exact: true }).fill('autre chose');
  await press(page, 'Confirmer');
  await page.getByRole('alert').waitFor();
  await page.getByPlaceholder('Mot de passe', { exact: true }).fill('une phrase');
  await press(page, 'Confirmer');
  await page.getByText('Vos outils professionnels.').waitFor();
  await page.goBack();
  await page.getByText("D'autres apps arrivent").waitFor();
  await page.goBack();
  await page.getByRole('button', { name: '@ana' }).click();
  await page.getByText('Me rappeler plus tard').click();
  await openHub(page);
  await page.getByPlaceholder('Mot de passe', { exact: true }).waitFor();
});

road('the page for a first backup password that was open when the app ended asks for the unlocking first', async ({ scene }) => {
  const place = { name: 'BusinessSetPassword', params: {} };
  const { page } = await openCompany(scene, place, { storage: { 'device-lock': 'refuse' } });
  await page.getByRole('button', { name: 'Définir un mot de passe maintenant' }).waitFor();
  assert.equal(await page.getByPlaceholder('Confirmer le mot de passe').count(), 0);
  await page.evaluate(() => localStorage.setItem('device-lock', 'accept'));
  await press(page, 'Réessayer par biométrie');
  await page.getByText('Vos outils professionnels.').waitFor();
});
