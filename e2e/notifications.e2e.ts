import assert from 'node:assert/strict';
import { quotesOf } from '../dev-server/domains/business/quotes';
import { talkOf } from '../dev-server/domains/chat/talk';
import { directConversation } from '../dev-server/membership';
import type { StoredSession } from '../src/core/api/records/account';
import { openCompany } from './company';
import { type Person, road, type Scene, signUp } from './harness';

const savedAccount = (account: StoredSession) =>
  JSON.stringify([{ ...account, id: account.user.id, accountKind: 'personal' }]);

const title = ({ page }: Person, name: string) => page.getByRole('heading', { name }).filter({ visible: true }).first();

async function notificationsOf(phone: Person, service: Scene['service']) {
  const shade = await phone.page.context().newPage();
  return async (userId: number, kind: string) => {
    await shade.goto(`${service.url}/notifications?user=${userId}`);
    await shade.getByLabel('Genre').selectOption({ label: kind });
    await shade.getByRole('button', { name: 'Toucher dans ce navigateur' }).click();
  };
}

road('a tapped notification finds its screen, its account and its owner', async ({ person, service }) => {
  const [session, other] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  directConversation(service.service, session.user.id, other.user.id);
  const storage = { orvane_saved_accounts: savedAccount(other), 'device-lock': 'accept' };

  // The tap that opens the app waits until somebody has unlocked it.
  const opening = { type: 'follow_request', recipientUserId: session.user.id };
  const phone = await person({ session, storage: { ...storage, 'notification-tap': JSON.stringify(opening) } });
  await phone.page.getByRole('button').first().click();
  await title(phone, 'Follow me').waitFor();

  const tap = await notificationsOf(phone, service);
  await tap(session.user.id, 'dm_message');
  await title(phone, '@bob').waitFor();
  await tap(session.user.id, 'dating_request');
  await title(phone, 'Demandes').waitFor();
  for (let calls = 0; calls < 2; calls += 1) {
    await tap(session.user.id, 'incoming_call');
    await phone.page.getByRole('button', { name: 'Refuser' }).click();
    await title(phone, 'Demandes').waitFor();
  }
  // The chat that was open comes back as it is, with the name that this one doesn't tell, and there is only one.
  await tap(session.user.id, 'dating_meeting_confirmed');
  await title(phone, '@bob').waitFor();
  await phone.page.goBack();
  await title(phone, 'Demandes').waitFor();
  await phone.page.goBack();
  await title(phone, 'Follow me').waitFor();
  await phone.page.goBack();
  await title(phone, 'Orvane').waitFor();
  await tap(other.user.id, 'dating_request');
  await title(phone, 'Demandes').waitFor();
  await phone.page.waitForFunction((id) => localStorage.orvane_session.includes(`"id":${id}`), other.user.id);
});

road('a notification about the page in front shows it as it is now, with nothing over it', async ({ scene }) => {
  const { service } = scene.service;
  const phone = await openCompany(scene, { name: 'DevisList', params: {} });
  const { page, session } = phone;
  const ownerId = session!.user.id;
  const tap = await notificationsOf(phone, scene.service);
  const quote = quotesOf(service).stored.of(ownerId).find(({ status }) => status === 'sent')!;
  const row = page.getByRole('button').filter({ hasText: quote.quote_number });
  await row.getByText('Envoyé').waitFor();
  quotesOf(service).acceptAsClient(ownerId, quote);
  await tap(ownerId, 'devis_confirmed');
  await row.getByText('Accepté').waitFor();

  const bob = await signUp(scene.service, 'bob');
  const chat = directConversation(service, ownerId, bob.user.id);
  const write = (content: string) => talkOf(service).post({ type: 'dm', id: chat.id }, bob.user.id, { type: 'text', content });
  write('Tu es là ?');
  const message = JSON.stringify({ type: 'dm_message', dmRoomId: chat.id, otherUserId: bob.user.id, otherDisplayName: '@bob' });
  const shade = await page.context().newPage();
  await shade.goto(`${scene.service.url}/confidentialite-app`);
  const tapMessage = async () => {
    await shade.evaluate(() => localStorage.removeItem('notification-tap'));
    await shade.evaluate((value) => localStorage.setItem('notification-tap', value), message);
  };
  await tapMessage();
  await page.getByText('Tu es là ?').click({ delay: 700 });
  const reply = page.getByRole('button', { name: '↩️ Repondre', exact: true });
  await reply.waitFor();
  write('Alors ?');
  await tapMessage();
  await reply.waitFor({ state: 'detached' });
  await page.getByText('Alors ?').click({ trial: true });
});

road("a company's notification above the lock opens once, with what lay below it", async ({ scene }) => {
  const phone = await openCompany(scene, { name: 'BusinessApps', params: {} }, { storage: { 'device-lock': 'refuse' } });
  const { page, session } = phone;
  const again = page.getByRole('button', { name: 'Réessayer par biométrie' });
  await again.waitFor();
  const tap = await notificationsOf(phone, scene.service);
  await tap(session!.user.id, 'dating_request');
  await title(phone, 'Demandes').waitFor();
  await tap(session!.user.id, 'helpdesk_ticket');
  await again.waitFor();
  assert.equal(await again.count(), 1);
  await page.evaluate(() => localStorage.setItem('device-lock', 'accept'));
  await again.click();
  await again.waitFor({ state: 'detached' });
  await page.waitForTimeout(700);
  await page.goBack();
  await title(phone, 'Apps').waitFor();
  await page.goBack();
  await title(phone, 'Demandes').waitFor();
  await page.goBack();
  await title(phone, 'Orvane').waitFor();
});
