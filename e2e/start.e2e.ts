import assert from 'node:assert/strict';
import { road } from './harness';

road('the app opens and has something to say', async ({ person }) => {
  const { page, errors } = await person();
  await page.getByRole('button').first().waitFor();
  assert.deepEqual(errors, []);
});

road('a screen whose code does not arrive can be tried again', async ({ person }) => {
  const { page } = await person();
  const code = /LoginOtherDeviceScreen-\w+\.js/;
  await page.route(code, (request) => request.abort());
  await page.getByText("J'ai déjà un compte").click();
  await page.getByRole('alert').waitFor();
  await page.unroute(code);
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await page.getByLabel('Pseudo').waitFor();
});
