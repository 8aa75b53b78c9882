import assert from 'node:assert/strict';
import type { StoredSession } from '../src/core/api/records/account';
import { type Person, pressTwice, road, signUp } from './harness';

const savedOnPhone = (...accounts: StoredSession[]) => ({
  orvane_saved_accounts: JSON.stringify(
    accounts.map((account) => ({ ...account, id: account.user.id, accountKind: 'personal' })),
  ),
});

/** The accounts that the phone keeps: the signed-in one first. */
async function accountsOn({ page }: Person): Promise<(string | null)[]> {
  const stored = await page.evaluate(() => Object.fromEntries(Object.entries<string>(localStorage)));
  const session = JSON.parse(stored.orvane_session ?? 'null') as StoredSession | null;
  const saved = JSON.parse(stored.orvane_saved_accounts ?? '[]') as StoredSession[];
  return [session, ...saved].map((account) => account?.user.display_name ?? null);
}

road('a banned account gives way to the other one on the phone', async ({ person, service }) => {
  const [other, third] = [await signUp(service, 'bob'), await signUp(service, 'cleo')];
  const ana = await person({
    name: 'ana',
    storage: savedOnPhone(other, third),
    screen: { name: 'Profile', params: {} },
  });
  const name = ana.page.getByRole('textbox').first();
  await name.fill('@anna');
  // Told by the refusal of what the user does, whose failure needs no dialog of its own.
  service.world.bans.set(ana.session!.user.id, 'Messages publicitaires');
  await name.press('Enter');
  await ana.page.getByText('Messages publicitaires').waitFor();
  await ana.page.getByRole('alertdialog').waitFor({ state: 'detached' });
  await ana.page.getByRole('button', { name: 'Compris' }).click();
  await ana.page.getByText('Messages publicitaires').waitFor({ state: 'detached' });
  assert.deepEqual(await accountsOn(ana), ['@bob', '@cleo']);
});

road('a saved account that is banned leaves the phone without a word', async ({ person, service }) => {
  const bob = await signUp(service, 'bob');
  const answer = service.controls.hold('/tickets');
  const ana = await person({ name: 'ana', storage: savedOnPhone(bob) });
  await ana.page.getByRole('button', { name: '@bob' }).click();
  await ana.page.getByText('Me rappeler plus tard').click();
  await ana.page.getByRole('button', { name: '@ana' }).waitFor();
  service.controls.ban(ana.session!.user.id);
  answer();
  // The answer to what was asked for before the change tells of the ban.
  await ana.page.getByRole('button', { name: '@ana' }).waitFor({ state: 'detached' });
  assert.deepEqual(await accountsOn(ana), ['@bob']);
  assert.equal(await ana.page.getByText('Ton compte a ete suspendu').count(), 0);
});

for (const others of [['bob'], []]) {
  road(
    `a revoked session is explained, with ${others.length} other accounts on the phone`,
    async ({ person, service }) => {
      const saved = await Promise.all(others.map((name) => signUp(service, name)));
      const session = await signUp(service, 'ana');
      service.controls.revoke(session.token);
      const ana = await person({ session, storage: savedOnPhone(...saved) });
      await ana.page.getByText('Session expirée').waitFor();
      await ana.page.getByText(others.length ? 'Tu as été basculé' : 'Reconnecte-toi avec ton pseudo').waitFor();
      assert.deepEqual(await accountsOn(ana), others.length ? ['@bob'] : [null]);
    },
  );
}

road('neither a second press nor the forward button leads back into the account before', async ({ person, service }) => {
  const bob = await signUp(service, 'bob');
  const snoozed = { [`orvane_recovery_snoozed_at_${bob.user.id}`]: String(Date.now()) };
  const ana = await person({ name: 'ana', storage: { ...savedOnPhone(bob), ...snoozed } });
  const { page } = ana;
  await page.getByRole('button', { name: 'General' }).first().click();
  await page.getByRole('button', { name: 'Mes apps' }).click();
  await page.getByText('Espace Pro').waitFor();
  await page.goBack();
  await pressTwice(page.getByRole('button', { name: '@bob' }));
  await page.getByRole('button', { name: '@ana' }).waitFor();
  await page.goForward();
  await page.waitForTimeout(300);
  assert.equal(await page.getByText('Espace Pro').isVisible(), false);
  assert.deepEqual(await accountsOn(ana), ['@bob', '@ana']);
});

road('an alert comes up over an open sheet', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const headers = { Authorization: `Bearer ${session.token}` };
  await fetch(`${service.url}/invites/BIENVENUE/redeem`, { method: 'POST', headers });
  const { page } = await person({ session });
  await page.getByText('BIENVENUE').first().click();
  await page.getByRole('button', { name: 'Joindre' }).click();
  await page.getByRole('button', { name: 'Fermer' }).waitFor();
  service.controls.plan('/auth/unread-count', { kind: 'refuse', status: 401, body: {} });
  service.controls.plan('/auth/me', { kind: 'refuse', status: 401, body: {} }, 20);
  service.controls.emit(session.user.id, 'message:read_update', {});
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText('Serveur momentanément indisponible').waitFor({ state: 'detached' });
});
