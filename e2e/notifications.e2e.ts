import { directConversation } from '../dev-server/membership';
import type { StoredSession } from '../src/core/api/records/account';
import { type Person, road, signUp } from './harness';

const savedAccount = (account: StoredSession) =>
  JSON.stringify([{ ...account, id: account.user.id, accountKind: 'personal' }]);

const title = ({ page }: Person, name: string) => page.getByRole('heading', { name }).filter({ visible: true }).first();

road('a tapped notification finds its screen, its account and its owner', async ({ person, service }) => {
  const [session, other] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  directConversation(service.service, session.user.id, other.user.id);
  const storage = { orvane_saved_accounts: savedAccount(other), 'device-lock': 'accept' };

  // The tap that opens the app waits until somebody has unlocked it.
  const opening = { type: 'follow_request', recipientUserId: session.user.id };
  const phone = await person({ session, storage: { ...storage, 'notification-tap': JSON.stringify(opening) } });
  await phone.page.getByRole('button').first().click();
  await title(phone, 'Follow me').waitFor();

  const shade = await phone.page.context().newPage();
  const tap = async (userId: number, kind: string) => {
    await shade.goto(`${service.url}/notifications?user=${userId}`);
    await shade.getByLabel('Genre').selectOption({ label: kind });
    await shade.getByRole('button', { name: 'Toucher dans ce navigateur' }).click();
  };
  await tap(session.user.id, 'dm_message');
  await phone.page.getByText('@bob').filter({ visible: true }).first().waitFor();
  await tap(session.user.id, 'incoming_call');
  await phone.page.getByRole('button', { name: 'Refuser' }).click();
  await tap(other.user.id, 'dating_request');
  await title(phone, 'Demandes').waitFor();
  await phone.page.waitForFunction((id) => localStorage.orvane_session.includes(`"id":${id}`), other.user.id);
});
