import assert from 'node:assert/strict';
import { openCompany } from './company';
import { road } from './harness';

road('the back office opens signed in, and a foreign page finds nothing of it', async (scene) => {
  const { page } = await openCompany(scene, { name: 'ErpWebView', params: {} });
  const office = page.frameLocator('iframe').first();
  await office.getByText('Connecté : Atelier Lumen').waitFor();
  await office.frameLocator('iframe').getByText('Aucune session ici').waitFor();

  await office.getByRole('link', { name: 'Présences' }).click();
  await office.getByRole('heading', { name: 'Présences' }).waitFor();
  await page.getByRole('button', { name: '‹ Retour' }).click();
  await office.getByRole('heading', { name: 'ERP' }).waitFor();

  const [elsewhere] = await Promise.all([
    page.waitForEvent('popup'),
    office.getByRole('link', { name: 'Une page étrangère' }).click(),
  ]);
  await elsewhere.getByText('Aucune session ici').waitFor();
  await office.getByText('Connecté : Atelier Lumen').waitFor();
  await page.getByRole('button', { name: 'Fermer' }).click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  assert.deepEqual(await page.evaluate(() => Object.keys(sessionStorage)), []);
});
