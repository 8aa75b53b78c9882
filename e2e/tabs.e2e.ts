import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { openRoom } from '../dev-server/domains/rooms';
import { isInFront, road, signUp } from './harness';

async function say(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox').last().fill(text);
  await page.getByRole('button', { name: 'Envoyer' }).last().click();
  await page.getByText('Non envoyé').waitFor();
}

road('each tab keeps what it has not sent, and an account that leaves in one leaves in both', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const members = new Map([[session.user.id, 'passenger']]);
  const room = openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });
  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) };
  const screen = { name: 'Room', params: { roomId: room.id, flightNumber: 'JAZZ', flightDate: '2030-06-01' } };
  const { page: first } = await person({ session, storage, screen });
  await first.getByRole('textbox').last().waitFor();
  const second = await first.context().newPage();
  await second.goto(service.url);
  await second.getByRole('textbox').last().waitFor();

  const tabs = [[first, 'Dans le tunnel'], [second, 'Sous la mer']] as const;
  await first.context().setOffline(true);
  service.controls.cutSockets(session.user.id);
  for (const [page, text] of tabs) {
    await page.getByText('Connexion...').waitFor();
    await say(page, text);
  }
  await first.context().setOffline(false);
  for (const [page] of tabs) await page.reload();
  for (const [page, text] of tabs) {
    await page.getByText(text).waitFor();
    assert.equal(await page.getByText('Non envoyé').count(), 1);
  }

  await first.goBack();
  await first.getByRole('button', { name: 'Profil' }).click();
  await first.getByText('Repartir de zero sur cet appareil').click();
  await first.getByRole('button', { name: 'Oui, repartir de zero' }).click();
  for (const [page] of tabs) await page.getByText('Commencer').waitFor();
  await isInFront(second, 'hidden');
  const left = await second.evaluate(() => Object.entries(localStorage).filter(([, value]) => /tunnel|mer|@ana/.test(value)));
  assert.deepEqual(left, []);
});
