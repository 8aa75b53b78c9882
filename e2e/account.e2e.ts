import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { road } from './harness';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const homeOf = (page: Page) => page.getByRole('heading', { name: 'Orvane', exact: true }).first();

async function signUpAs(page: Page, name: string): Promise<void> {
  await press(page, 'Commencer');
  await page.getByPlaceholder('Ton prenom ou pseudo').fill(name);
  await press(page, 'Creer mon compte');
  await press(page, "Passer pour l'instant");
  await page.getByText(`Bienvenue @${name} !`).waitFor();
}

road('a new user arrives home, protects the account and signs in with it on a second phone', async ({ person }) => {
  const { page, errors } = await person();
  await signUpAs(page, 'zoe');
  await press(page, 'Continuer');
  await homeOf(page).waitFor();

  await page.reload();
  await page.getByRole('radio', { name: 'Mot de passe de secours' }).click();
  await page.getByPlaceholder('8 caractères minimum').fill('une phrase longue');
  await page.getByPlaceholder('Même mot de passe').fill('une phrase longue');
  await page.getByPlaceholder('JJ/MM/AAAA').fill('12031990');
  await press(page, 'Confirmer');
  await homeOf(page).waitFor();
  await page.reload();
  await homeOf(page).waitFor();
  assert.deepEqual(errors, []);

  const second = await person();
  await second.page.getByText("J'ai déjà un compte").click();
  await second.page.getByLabel('Pseudo').fill('@zoe');
  await second.page.getByLabel('Date de naissance').fill('12/03/1990');
  await second.page.getByLabel('Mot de passe de secours').fill('mauvais');
  await press(second.page, 'Se connecter');
  await second.page.getByRole('alert').waitFor();
  await second.page.getByLabel('Mot de passe de secours').fill('une phrase longue');
  await press(second.page, 'Se connecter');
  await homeOf(second.page).waitFor();
});

road('a taken handle is kept with a date of birth', async ({ person }) => {
  await signUpAs((await person()).page, 'noa');
  const { page } = await person({ size: { width: 320, height: 568 } });
  await press(page, 'Commencer');
  await page.getByPlaceholder('Ton prenom ou pseudo').fill('noa');
  await press(page, 'Creer mon compte');
  await press(page, "Passer pour l'instant");
  // The page moves to what the answer has added to it.
  await page.waitForFunction(() => {
    const added = [...document.querySelectorAll('button')].find((button) => button.textContent === 'Continuer avec ce pseudo');
    return added && added.getBoundingClientRect().bottom <= innerHeight;
  });
  await page.getByPlaceholder('JJ/MM/AAAA').fill('01012000');
  await press(page, 'Continuer avec ce pseudo');
  await page.getByText('Bienvenue @noa').waitFor();
});

road(
  'an unreachable service keeps what was typed at sign-up, and does not keep a known user out',
  async ({ person, service }) => {
    const { page } = await person();
    await press(page, 'Commencer');
    await page.getByPlaceholder('Ton prenom ou pseudo').fill('ida');
    await press(page, 'Creer mon compte');
    service.controls.plan('/auth/device-signup', { kind: 'drop' }, 1000);
    await press(page, "Passer pour l'instant");
    await page.getByRole('alert').waitFor();
    assert.equal(await page.getByPlaceholder('Ton prenom ou pseudo').inputValue(), 'ida');
    service.controls.clear();
    await press(page, "Passer pour l'instant");
    await page.getByText('Bienvenue @ida !').waitFor();

    const known = await person({ name: 'eli' });
    await homeOf(known.page).waitFor();
    service.controls.plan(/^\/(auth|tickets)/, { kind: 'drop' }, 1000);
    await known.page.reload();
    await known.page.getByText('Me rappeler plus tard').click();
    await homeOf(known.page).waitFor();
  },
);

road(
  'a locked phone opens with its lock only, and without asking the service for the account',
  async ({ person, service }) => {
    const { page } = await person({ name: 'lev', storage: { 'device-lock': 'refuse' } });
    await page.getByRole('heading', { name: '@lev' }).waitFor();
    await press(page, 'Deverrouiller');
    await page.getByRole('alert').waitFor();
    await page.evaluate(() => localStorage.setItem('device-lock', 'accept'));
    const before = service.controls.seen.length;
    await press(page, 'Deverrouiller');
    await homeOf(page).waitFor();
    const asked = service.controls.seen.slice(before).map(({ method, path }) => `${method} ${path}`);
    assert.ok(!asked.some((request) => request.startsWith('POST /auth/')), asked.join('\n'));
  },
);
