import assert from 'node:assert/strict';
import { scenePath } from '../dev-server/domains/chat/media';
import { directConversation } from '../dev-server/membership';
import { road, signUp } from './harness';

const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

road('calls and tapped notifications open above a sheet, a picture and a question, which wait below', async ({ person, service }) => {
  const [session, bob] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  const chat = directConversation(service.service, session.user.id, bob.user.id);
  const { page, errors } = await person({ session, screen: { name: 'Wallet', params: {} } });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const shade = await page.context().newPage();
  await shade.goto(`${service.url}/confidentialite-app`);
  await page.bringToFront();

  let calls = 0;
  async function refuseCall(): Promise<void> {
    calls += 1;
    service.service.toUser(session.user.id, 'call:invite', { callId: calls, callerId: bob.user.id, callerName: '@bob' });
    await button('Refuser').click();
    // The call keeps the focus until it has faded away.
    await button('Refuser').waitFor({ state: 'detached' });
  }
  async function writeToBob(text: string): Promise<void> {
    const payload = { type: 'dm_message', dmRoomId: chat.id, otherUserId: bob.user.id, otherDisplayName: '@bob', text };
    await shade.evaluate((tap) => localStorage.setItem('notification-tap', tap), JSON.stringify(payload));
    const field = page.getByRole('textbox', { name: 'Message' }).filter({ visible: true });
    // A browser gives the focus back when a layer has faded away.
    await page.locator('[aria-modal]').first().waitFor({ state: 'detached' });
    await field.click();
    await field.pressSequentially(text);
    assert.ok((await field.inputValue()).endsWith(text));
    await page.goBack();
  }

  await button('Ajouter un document').click();
  const choosing = page.waitForEvent('filechooser');
  await button('Choisir une photo').click();
  await (await choosing).setFiles({ name: 'carte.png', mimeType: 'image/png', buffer: PIXEL });
  const name = page.getByLabel('Nom du document (optionnel)');
  await name.fill('Ma carte');
  await refuseCall();
  await name.press('End');
  await name.pressSequentially(' de train');
  await writeToBob('Oui');
  assert.equal(await name.inputValue(), 'Ma carte de train');
  await button('Ajouter au portefeuille').click();

  await page.getByRole('button', { name: /^Supprimer Ma carte/ }).click();
  const question = page.getByRole('alertdialog');
  await question.waitFor();
  await refuseCall();
  await question.waitFor();
  await writeToBob(' ou non');
  await question.getByRole('button', { name: 'Annuler' }).click();

  await button('Ma carte de train').click();
  await button('Fermer').waitFor();
  await refuseCall();
  await button('Fermer').waitFor();
  assert.deepEqual(errors, []);
});

road('the browser goes back from what lies on top, and not forward into a call', async ({ person, service }) => {
  const [session, bob] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  const headers = { Authorization: `Bearer ${session.token}`, 'Content-Type': 'application/json' };
  await fetch(`${service.url}/invites/BIENVENUE/redeem`, { method: 'POST', headers });
  const body = JSON.stringify({ url: scenePath(1), label: 'Ma carte', mimeType: 'image/png', scope: 'permanent' });
  await fetch(`${service.url}/wallet`, { method: 'POST', headers, body });
  const { page } = await person({ session });
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const layer = page.locator('[aria-modal]');
  const leaveLayer = async () => {
    await layer.waitFor();
    await page.goBack();
    await layer.waitFor({ state: 'detached' });
  };

  await button('+').click();
  await leaveLayer();
  await button('+').click();
  await page.getByText('Rejoindre avec un code').last().click();
  await page.getByLabel("Code d'invitation").waitFor();
  await page.goBack();

  await button('🎒').or(button('Mon portefeuille')).first().click();
  await button('Ma carte').click();
  await leaveLayer();
  await button('Ajouter un document').click();
  await leaveLayer();
  await button(/^Supprimer Ma carte/).click();
  await leaveLayer();
  await button('Ma carte').waitFor();

  service.service.toUser(session.user.id, 'call:invite', { callId: 1, callerId: bob.user.id, callerName: '@bob' });
  await button('Refuser').click();
  await button('Ma carte').waitFor();
  await page.goForward();
  await page.waitForTimeout(500);
  assert.ok(await button('Ma carte').isVisible());
  await page.goBack();
  await button('+').waitFor();
});
