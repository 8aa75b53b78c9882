import assert from 'node:assert/strict';
import type { Route } from '@playwright/test';
import { writePdf } from '../dev-server/files';
import { openedFile, road } from './harness';

road('a document is added, opened, shown without a network and deleted, and no copy stays behind', async ({ person, service }) => {
  const { page, session } = await person({ name: 'ana', screen: { name: 'Wallet', params: {} } });
  await page.getByText("Aucun document pour l'instant.").waitFor();
  const add = page.getByRole('button', { name: 'Ajouter un document' });
  await add.click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Document PDF' }).click();
  const pdf = writePdf(['PASSEPORT']);
  const held = new Promise<Route>((hold) => page.route('**/upload/document', hold, { times: 1 }));
  await (await choosing).setFiles({ name: 'passeport.pdf', mimeType: pdf.mimeType, buffer: pdf.content });
  const upload = await held;
  await page.goBack();
  await add.waitFor({ state: 'detached' });
  await page.goForward();
  // Another one that was named by now would give way to it.
  await add.and(page.locator(':disabled, [aria-disabled=true]')).waitFor();
  await upload.continue();
  const name = page.getByLabel('Nom du document (optionnel)');
  assert.equal(await name.inputValue(), 'passeport.pdf');
  await name.fill('Mon passeport');
  await page.getByRole('button', { name: 'Ajouter au portefeuille' }).click();
  const row = page.getByRole('button', { name: 'Mon passeport', exact: true });
  await row.waitFor();

  assert.match(await openedFile(page, () => row.click()), /^blob:/);
  assert.ok(!page.url().includes(session!.token));

  service.controls.plan('/wallet', { kind: 'drop' }, 20);
  await page.goBack();
  await page.reload();
  await page.getByText(/^Me rappeler plus tard/).click();
  await page.getByRole('button', { name: 'Mon portefeuille' }).click();
  await page.getByRole('button', { name: 'Réessayer' }).waitFor();
  await row.waitFor();

  service.controls.clear();
  await page.getByRole('button', { name: /^Supprimer Mon passeport/ }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Supprimer' }).click();
  await page.getByText("Aucun document pour l'instant.").waitFor();
  await page.waitForFunction(() => !Object.values(localStorage).join().includes('Mon passeport'));
});
