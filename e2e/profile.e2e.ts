import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import type { StoredSession } from '../src/core/api/records/account';
import { pressTwice, road, signUp } from './harness';

const atProfile = { name: 'Profile', params: {} };

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const savedOnPhone = (account: StoredSession) => ({
  orvane_saved_accounts: JSON.stringify([{ ...account, id: account.user.id, accountKind: 'personal' }]),
});

road('one changes the language to Hebrew and back, and the page follows', async ({ person }) => {
  const { page, errors } = await person({ name: 'ana' });
  await press(page, 'Mon profil');
  const direction = () => page.evaluate(() => document.documentElement.dir);
  await page.getByRole('radio', { name: 'עברית' }).click();
  await page.getByRole('heading', { name: 'שפה', exact: true }).waitFor();
  assert.equal(await direction(), 'rtl');
  await page.getByRole('radio', { name: 'Français' }).click();
  await page.getByRole('heading', { name: 'Langue', exact: true }).waitFor();
  assert.equal(await direction(), 'ltr');
  assert.deepEqual(errors, []);
});

road('one logs out and unlocks the account without asking the service for it', async ({ person, service }) => {
  const { page } = await person({ name: 'ana', screen: atProfile });
  await press(page, 'Se deconnecter');
  await page.getByRole('heading', { name: '@ana' }).waitFor();
  const before = service.controls.seen.length;
  await press(page, 'Deverrouiller');
  await page.getByText('Me rappeler plus tard').click();
  await page.getByText('Actifs', { exact: true }).waitFor();
  const asked = service.controls.seen.slice(before).map(({ method, path }) => `${method} ${path}`);
  assert.ok(!asked.some((request) => request.startsWith('POST /auth/')), asked.join('\n'));
});

road('a forgotten account leaves the phone to the other one', async ({ person, service }) => {
  const bob = await signUp(service, 'bob');
  const { page, session } = await person({ name: 'ana', screen: atProfile, storage: savedOnPhone(bob) });
  await press(page, 'Repartir de zero sur cet appareil (nouveau compte)');
  await press(page, 'Oui, repartir de zero');
  await page.getByText('Me rappeler plus tard').click();
  await page.getByText('Actifs', { exact: true }).waitFor();
  await press(page, 'Mon profil');
  assert.equal(await page.getByLabel('Pseudo', { exact: true }).inputValue(), '@bob');
  const stored = await page.evaluate(() => JSON.stringify(Object.entries<string>(localStorage)));
  assert.ok(!stored.includes(session!.token));
  assert.ok(service.world.users.has(session!.user.id));
});

road('one deletes the account after two questions; a refusal is told and loses nothing', async ({ person, service }) => {
  const { page, session } = await person({ name: 'ana', screen: atProfile });
  const confirm = async () => {
    await press(page, 'Supprimer mon compte');
    // The last question comes in under the finger.
    await pressTwice(page.getByRole('button', { name: 'Continuer' }));
    await press(page, 'Supprimer définitivement');
  };
  const refusal = { kind: 'refuse', status: 409, body: { error: 'Un salon pro est encore ouvert' } } as const;
  service.controls.plan('/auth/me', refusal, 1000);
  await confirm();
  await page.getByText('Un salon pro est encore ouvert').waitFor();
  await press(page, 'OK');
  service.controls.clear();
  await confirm();
  await page.getByRole('button', { name: 'Commencer' }).waitFor();
  assert.ok(!service.world.users.has(session!.user.id));
});
