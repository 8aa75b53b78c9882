import assert from 'node:assert/strict';
import { road } from './harness';

road('the app opens and has something to say', async ({ person }) => {
  const { page, errors } = await person();
  await page.getByRole('button').first().waitFor();
  assert.deepEqual(errors, []);
});
