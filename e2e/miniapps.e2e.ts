import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { openRoom } from '../dev-server/domains/rooms/rooms';
import { directConversation } from '../dev-server/membership';
import { loseAnswer, pressTwice, road, signUp } from './harness';

const terminal = { latitude: 32.0826, longitude: 34.7967 };
const towardsTheAirport = { latitude: 32.03, longitude: 34.83 };

road('a rider finds a bus from where they are, leaves later, comes back to the search and follows the ride', async ({ person }) => {
  const { page } = await person({ name: 'ana', screen: { name: 'Transit', params: {} }, position: terminal });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await button('Utiliser ma position').click();
  // Pressed twice, it leaves the choice open all the same.
  await pressTwice(button('Changer'));
  await button('Utiliser ma position').click();
  await page.getByText(/📍 \u2068?Ma position/).waitFor();

  await page.getByPlaceholder('Ville...').fill('JERU');
  // Nor is the city's centre taken, which comes in under the finger.
  await pressTwice(button('Jérusalem Jerusalem'));
  await button('Gare centrale').click();
  await page.getByText(/🏁 \u2068?Jerusalem Central Bus Station/).waitFor();

  // The fields behind the list may say the same; late in the evening the ride is proposed for tomorrow.
  await button('Date de depart').click();
  await page.getByRole('button', { name: 'Demain', exact: true }).click();
  await button('Heure de depart').click();
  await page.getByRole('button', { name: '08:15', exact: true }).click();
  await page.reload();
  await button(/Me rappeler plus tard/).click();
  await button('General').first().click();
  await button('Mes apps').click();
  await button('Transport public').click();
  await button('Date de depart Demain').waitFor();
  await button('Heure de depart 08:15').waitFor();

  await button('🚀 On y va').first().click();
  await page.getByText('Trajet en cours').waitFor();
  await button('📍 Suivre ma position en direct').click();
  await page.getByText('Arret 6 sur 10').waitFor();
  await page.context().setGeolocation(towardsTheAirport);
  await page.getByText('Arret 8 sur 10').waitFor();

  // Each step back takes back one step.
  await page.goBack();
  await page.getByText('Trajet en cours').waitFor({ state: 'hidden' });
  await page.goBack();
  await page.getByText('🏁').waitFor({ state: 'hidden' });
  await page.goBack();
  await button('Utiliser ma position').waitFor();
  await page.goBack();
  await button('Utiliser ma position').waitFor({ state: 'hidden' });
});

road('a command writes to somebody, once and for all, and another one finds their room', async ({ person, service }) => {
  const [ana, ben] = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const members = new Map([ana, ben].map(({ user }) => [user.id, 'passenger']));
  openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });
  directConversation(service.service, ana.user.id, ben.user.id);
  const { page } = await person({ session: ana, screen: { name: 'Zindo', params: {} } });
  const say = async (command: string) => {
    await page.getByPlaceholder('...ou tape ta commande').fill(command);
    await page.getByRole('button', { name: 'Envoyer' }).click();
  };

  service.controls.plan('/zindo/send', { kind: 'refuse', status: 503, body: {} });
  await say("envoie un message à Ben pour lui dire que j'arrive");
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await page.getByRole('button', { name: 'Message envoyé' }).waitFor();
  assert.deepEqual(service.world.messages.filter(({ sender_id }) => sender_id === ana.user.id).map(({ content }) => content), ["j'arrive"]);

  // What becomes of a message is no answer to the next command.
  service.controls.plan('/zindo/send', { kind: 'delay', milliseconds: 1500 });
  const sent = page.waitForResponse('**/zindo/send');
  await say('envoie un message à Ben : je suis là');
  await page.getByText('envoie un message à Ben : je suis là').waitFor();
  await say('montre-moi les salons de Ben');
  await sent;
  await page.getByRole('button', { name: 'Confirmer' }).click();
  await page.getByRole('button', { name: 'JAZZ' }).waitFor();
  assert.equal(await page.getByRole('button', { name: 'Message envoyé' }).count(), 0);
  await page.getByRole('button', { name: 'JAZZ' }).click();
  await page.getByPlaceholder(/Ecrire un message/).waitFor();
  await page.goBack();

  // Taken at the second try, a command is gone from the field; and whoever leaves while it is thought about has sent it.
  service.controls.plan('/zindo/command', { kind: 'refuse', status: 503, body: {} });
  await say('envoie un message à Ben : deux minutes');
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await page.getByRole('button', { name: 'Message envoyé' }).waitFor();
  assert.equal(await page.getByPlaceholder('...ou tape ta commande').inputValue(), '');
  service.controls.plan('/zindo/command', { kind: 'delay', milliseconds: 1500 });
  await say('envoie un message à Ben : à tout de suite');
  await page.goBack();
  while (service.world.messages.at(-1)?.content !== 'à tout de suite') await page.waitForTimeout(50);
});

async function speak(page: Page, side: string): Promise<void> {
  const microphone = page.getByRole('button', { name: `🎤 ${side}` });
  // The second press doesn't end what the first one has begun.
  await pressTwice(microphone);
  await page.getByRole('button', { name: "Annuler l'enregistrement" }).waitFor();
  // A recording of no length is none.
  await page.waitForTimeout(300);
  await microphone.click();
}

road('two turns are kept while a third is being said, and the third stays', async ({ person, service }) => {
  const { page } = await person({ name: 'ana', screen: { name: 'LiveTranslate', params: {} } });
  await speak(page, 'Moi');
  await page.getByText('Hello, where is the station?').waitFor();
  await speak(page, "L'autre personne");
  await page.getByText('Tout droit, puis à gauche.').waitFor();

  const answer = service.controls.hold('/translate/conversations');
  await loseAnswer(page, /\/conversations$/);
  await page.getByRole('button', { name: 'Enregistrer la conversation' }).click();
  await speak(page, 'Moi');
  await page.getByText('Is it far on foot?').waitFor();
  answer();
  await page.getByText('Conversation enregistrée').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText('Tout droit, puis à gauche.').waitFor({ state: 'hidden' });
  await page.getByText('Is it far on foot?').waitFor();

  await page.getByRole('button', { name: 'Historique du traducteur' }).click();
  await page.getByRole('button', { name: '2 échange(s)' }).click();
  await page.getByText('Tout droit, puis à gauche.').waitFor();
});

road('whoever says where they are learns when Shabbat begins there, and is reminded', async ({ person }) => {
  const { page } = await person({ name: 'ana', screen: { name: 'Shabbat', params: {} }, position: terminal });
  const reminder = page.getByRole('switch');
  assert.ok(await reminder.isDisabled());
  await page.getByRole('button', { name: 'Utiliser ma position actuelle' }).click();
  await page.getByText('Havdala').waitFor();
  await reminder.click();
  await page.getByRole('button', { name: '+ Jours avant' }).click();
  await page.getByText('2', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Envoyer dans Orvane' }).click();
  await page.getByRole('button', { name: 'Envoyer dans Orvane' }).waitFor({ state: 'hidden' });
  await page.goBack();
  await page.getByText('2', { exact: true }).waitFor();
});
