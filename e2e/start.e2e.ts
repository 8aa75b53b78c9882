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

/** Decides how long a visitor on a bad line waits. What a new feature adds comes with its own screens. */
const HOME_LIMIT = 1_560_000;

road('home loads no more than it needs', async ({ person }) => {
  const { page } = await person({ name: 'ana' });
  await page.getByRole('button', { name: 'Ajouter un salon' }).waitFor();
  await page.waitForLoadState('networkidle');
  const files = await page.evaluate(() => {
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Once home stands, the room's code is fetched ahead.
    const own = loaded.filter(({ name }) => /\/(_expo|assets)\//.test(name) && !/\/(__room|RoomScreen)-/.test(name));
    // What was fetched ahead is listed again when it is used.
    return [...new Map(own.map(({ name, decodedBodySize }) => [name.split('/').at(-1)!, decodedBodySize]))];
  });
  const list = files.map(([name, size]) => `${size} ${name}`).join('\n');
  assert.ok(files.some(([name]) => name.startsWith('__home-')), list);
  const total = files.reduce((sum, [, size]) => sum + size, 0);
  assert.ok(total > 1_000_000 && total < HOME_LIMIT, `home loads ${total} bytes:\n${list}`);
});
