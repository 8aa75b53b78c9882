import assert from 'node:assert/strict';
import { road, signUp } from './harness';

road('texts, titles and direction follow the account, from French to Hebrew and back', async ({ person, service }) => {
  const noam = await signUp(service, 'noam', 'he');
  const { page, errors } = await person({
    name: 'ana',
    storage: { orvane_saved_accounts: JSON.stringify([{ ...noam, id: noam.user.id, accountKind: 'personal' }]) },
  });
  const look = () =>
    page.evaluate(() => ({
      dir: document.documentElement.dir,
      lang: document.documentElement.lang,
      isMirrored: getComputedStyle(document.querySelector('#root > div')!).direction === 'rtl',
    }));

  await page.getByText('Actifs', { exact: true }).waitFor();
  assert.deepEqual(await look(), { dir: 'ltr', lang: 'fr', isMirrored: false });

  await page.getByRole('button', { name: '@noam' }).click();
  await page.getByRole('heading', { name: 'הגנו על החשבון שלכם' }).first().waitFor();
  await page.getByText('להזכיר לי אחר כך').click();
  await page.getByText('פעילים', { exact: true }).waitFor();
  assert.deepEqual(await look(), { dir: 'rtl', lang: 'he', isMirrored: true });

  await page.getByRole('button', { name: '@ana' }).click();
  await page.getByText('Me rappeler plus tard').click();
  await page.getByText('Actifs', { exact: true }).waitFor();
  assert.deepEqual(await look(), { dir: 'ltr', lang: 'fr', isMirrored: false });
  assert.deepEqual(errors, []);
});
