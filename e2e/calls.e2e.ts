import assert from 'node:assert/strict';
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { attachmentsOf } from '../dev-server/domains/chat/media';
import { callsOf } from '../dev-server/domains/people/calls/calls';
import { talkOf } from '../dev-server/domains/chat/talk';
import { directConversation } from '../dev-server/membership';
import { film } from './cameraFiles';
import { type Person, pressTwice, road, type Scene, signUp } from './harness';

const SILENCE = 1e-6;

interface Voice {
  lines: RTCPeerConnection[];
}

/** Keeps what the page connects, so that a test can ask what really arrives. */
const listenIn = (page: Page) =>
  page.evaluate(() => {
    const lines: RTCPeerConnection[] = [];
    (globalThis as unknown as Voice).lines = lines;
    const Connection = globalThis.RTCPeerConnection;
    globalThis.RTCPeerConnection = class extends Connection {
      constructor(settings?: RTCConfiguration) {
        super(settings);
        lines.push(this);
      }
    };
  });

/** The sound energy that arrives in half a second. */
const heard = ({ page }: Person) =>
  page.evaluate(async () => {
    const energy = async () => {
      let sum = 0;
      const line = (globalThis as unknown as Voice).lines.at(-1)!;
      for (const report of (await line.getStats()).values()) if (report.type === 'inbound-rtp') sum += report.totalAudioEnergy;
      return sum;
    };
    const before = await energy();
    await new Promise((resolve) => setTimeout(resolve, 1100));
    return (await energy()) - before;
  });

const linesOf = ({ page }: Person) => page.evaluate(() => (globalThis as unknown as Voice).lines.length);

async function until(condition: () => Promise<boolean>, what: string): Promise<void> {
  for (const end = Date.now() + 20_000; Date.now() < end; await pause(200)) if (await condition()) return;
  throw new Error(`never: ${what}`);
}

const button = ({ page }: Person, name: string) => page.getByRole('button', { name, exact: true });
/** The words that end a call stay for a moment: whoever waits for them has to look from before on. */
const shows = ({ page }: Person, text: string) => page.getByText(text).filter({ visible: true }).first().waitFor();

/** Two people who know each other, the first in front of those who can be called. */
async function twoPeople({ person, service }: Scene, storage?: Record<string, string>) {
  const [session, friend] = [await signUp(service, 'ana'), await signUp(service, 'bob', 'en')];
  directConversation(service.service, session.user.id, friend.user.id);
  const ana = await person({ session, storage, screen: { name: 'CallContacts', params: {} } });
  const bob = await person({ session: friend, language: 'en' });
  await Promise.all([ana, bob].map(({ page }) => page.getByRole('button').first().waitFor()));
  await Promise.all([ana, bob].map(({ page }) => listenIn(page)));
  return { ana, bob };
}

const callBob = async (ana: Person) => {
  await ana.page.getByRole('button', { name: '@bob' }).click();
  await shows(ana, 'Appel en cours');
};

road('two people talk, mute, speak in turns with a translation and hang up', async ({ scene }) => {
  const { ana, bob } = await twoPeople(scene);
  await callBob(ana);
  await shows(bob, 'is calling you');
  await button(bob, 'Accept').click();
  await Promise.all([shows(ana, 'En communication'), shows(bob, 'Connected')]);
  await until(async () => (await heard(ana)) > 0 && (await heard(bob)) > 0, 'both hear each other');

  await pressTwice(button(bob, 'Mute'));
  await until(async () => (await heard(ana)) < SILENCE, 'a muted friend is silent');
  assert.ok((await heard(bob)) > SILENCE);

  // A line that is away for a moment takes nothing from the call.
  await ana.page.context().setOffline(true);
  scene.service.controls.cutSockets(ana.session!.user.id);
  await button(ana, 'Traduction instantanee').click();
  await ana.page.context().setOffline(false);
  await shows(bob, 'would like to talk with instant translation');
  // Each time other buttons are under the finger by then.
  await pressTwice(button(bob, 'Accept'));
  await until(async () => (await heard(bob)) < SILENCE, 'translation mutes both');
  await pressTwice(button(ana, 'Parler'));
  await pressTwice(button(ana, 'Terminer mon tour'));
  await Promise.all([shows(ana, 'Hello, where is the station?'), shows(bob, 'Hello, where is the station?')]);
  await pressTwice(button(bob, 'Leave translation'));
  await until(async () => (await heard(bob)) > SILENCE, 'the microphone is open again');
  assert.ok(await button(bob, 'Instant translation').isVisible(), 'nobody is asked for another translation');
  assert.ok((await heard(ana)) < SILENCE, 'who was muted stays muted');

  await Promise.all([shows(ana, 'Appel termine'), shows(bob, 'Call ended'), button(bob, 'Hang up').click()]);
  await shows(ana, 'Tu peux appeler');
  assert.deepEqual([...ana.errors, ...bob.errors].filter((line) => !line.includes('ERR_INTERNET_DISCONNECTED')), []);
});

road('a call that nobody takes says why, and leaves nobody ringing', async ({ scene }) => {
  const { service } = scene;
  const { ana, bob } = await twoPeople(scene);
  const isCalled = () => shows(bob, 'is calling you');

  await callBob(ana);
  await isCalled();
  await Promise.all([shows(ana, 'Appel refuse'), button(bob, 'Decline').click()]);
  await shows(ana, 'Tu peux appeler');

  await callBob(ana);
  await isCalled();
  const missed = Promise.all([shows(ana, 'Appel manque'), shows(bob, 'Missed call')]);
  service.controls.moveClock(46_000);
  await missed;
  await shows(ana, 'Tu peux appeler');

  // The invitation goes out after its sender has given up.
  await ana.page.context().setOffline(true);
  service.controls.cutSockets(ana.session!.user.id);
  await callBob(ana);
  await button(ana, 'Raccrocher').click();
  await shows(ana, 'Tu peux appeler');
  await Promise.all([shows(bob, 'Call ended'), ana.page.context().setOffline(false)]);
  assert.deepEqual(callsOf(service.service).of(bob.session!.user.id), []);

  // Bob's screen still shows the last call.
  await callBob(ana);
  await isCalled();
  const session = await signUp(service, 'cleo');
  directConversation(service.service, session.user.id, bob.session!.user.id);
  const cleo = await scene.person({ session, screen: { name: 'CallContacts', params: {} } });
  await cleo.page.getByRole('button', { name: '@bob' }).click();
  await shows(cleo, 'Occupe');
});

road('whoever takes a call on a second phone that still rings leaves it to the first', async ({ scene }) => {
  const { ana, bob } = await twoPeople(scene);
  const late: Person[] = [];
  for (let count = 0; count < 2; count += 1) late.push(await scene.person({ session: bob.session!, language: 'en' }));
  await Promise.all(late.map(({ page }) => page.getByRole('button').first().waitFor()));
  await late[1]!.page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = async () => {
      throw new DOMException('no', 'NotAllowedError');
    };
  });
  await callBob(ana);
  await Promise.all([bob, ...late].map((phone) => shows(phone, 'is calling you')));

  // They miss that the call has been taken.
  await Promise.all(late.map(({ page }) => page.context().setOffline(true)));
  scene.service.controls.cutSockets(bob.session!.user.id);
  await button(bob, 'Accept').click();
  await Promise.all([shows(ana, 'En communication'), shows(bob, 'Connected')]);
  for (const phone of late) {
    await phone.page.context().setOffline(false);
    await Promise.all([shows(phone, 'Call ended'), button(phone, 'Accept').click()]);
  }
  await until(async () => (await heard(ana)) > 0 && (await heard(bob)) > 0, 'the two still hear each other');
});

/** What the page plays so that one hears it. */
const sounding = (page: Page) =>
  page.evaluate(() => {
    const media = (globalThis as unknown as { media: Set<HTMLMediaElement> }).media;
    return [...media].filter(({ paused, muted, src }) => !paused && !muted && src).map(({ tagName }) => tagName).join();
  });

/** Half a minute of a quiet note. */
function note(): Buffer {
  const sound = Buffer.alloc(44 + 8000 * 30, 128);
  sound.write('RIFF', 0);
  sound.writeUInt32LE(sound.length - 8, 4);
  sound.write('WAVEfmt ', 8);
  for (const [place, value] of [[16, 16], [24, 8000], [28, 8000], [40, sound.length - 44]] as const) sound.writeUInt32LE(value, place);
  for (const [place, value] of [[20, 1], [22, 1], [32, 1], [34, 8]] as const) sound.writeUInt16LE(value, place);
  sound.write('data', 36);
  return sound.map((byte, place) => (place < 44 ? byte : 128 + Math.round(20 * Math.sin(place / 4)))) as Buffer;
}

road('one thing sounds at a time, and nothing into a recording or a call', async ({ person, service }) => {
  const [session, friend] = [await signUp(service, 'ana'), await signUp(service, 'bob')];
  const { id } = directConversation(service.service, session.user.id, friend.user.id);
  const bob = await person({ session: friend, screen: { name: 'CallContacts', params: {} } });
  const post = (type: 'voice' | 'video', mimeType: string, content: Buffer) =>
    talkOf(service.service).post({ type: 'dm', id }, friend.user.id, {
      type,
      content: service.service.files.publish({ mimeType, content }),
      metadata: { durationSeconds: 30 },
    });
  const clip = await film(bob.page, 3000);
  for (let count = 0; count < 2; count += 1) post('voice', 'audio/wav', note());
  post('video', clip.mimeType, clip.buffer);

  const params = { dmRoomId: id, otherUserId: friend.user.id, otherDisplayName: '@bob' };
  const ana = await person({ session, screen: { name: 'DmChat', params } });
  const { page } = ana;
  await page.evaluate(() => {
    const media = new Set<HTMLMediaElement>();
    (globalThis as unknown as { media: typeof media }).media = media;
    const { play } = Object.getOwnPropertyDescriptors(HTMLMediaElement.prototype);
    Object.defineProperty(HTMLMediaElement.prototype, 'play', {
      value(this: HTMLMediaElement) {
        media.add(this);
        return play.value!.call(this);
      },
    });
  });
  const soundsOnly = (what: string) => until(async () => (await sounding(page)) === what, `only "${what}" sounds`);

  const voices = page.getByRole('button', { name: '🎤' });
  await voices.first().click();
  await soundsOnly('AUDIO');
  await voices.last().click();
  await voices.first().getByText('▶️').waitFor();
  await soundsOnly('AUDIO');
  await page.getByRole('button', { name: '⤢' }).click();
  await soundsOnly('VIDEO');
  await page.getByRole('button', { name: 'Fermer' }).click();

  await voices.first().click();
  await soundsOnly('AUDIO');
  await button(ana, 'Message vocal').click();
  await shows(ana, 'Enregistrement en cours');
  await soundsOnly('');
  await voices.first().click();
  await shows(ana, 'Tu pourras écouter');
  await button(ana, 'OK').click();
  await page.getByRole('button', { name: /^✕/ }).click();

  await voices.first().click();
  await soundsOnly('AUDIO');
  await bob.page.getByRole('button', { name: '@ana' }).click();
  await shows(ana, 'appelle');
  await soundsOnly('');
  await button(ana, 'Refuser').click();
  await voices.first().getByText('▶️').waitFor();
});

road('a voice note is heard long after its conversation was opened', async ({ person, service }) => {
  const [session, bob] = [await signUp(service, 'ana'), (await signUp(service, 'bob')).user.id];
  const { id } = directConversation(service.service, session.user.id, bob);
  const place = { type: 'dm', id } as const;
  attachmentsOf(service.service).set(9001, { mimeType: 'audio/wav', content: note(), type: 'dm', conversationId: id });
  talkOf(service.service).post(place, bob, { type: 'voice', content: 'secure:9001', metadata: { durationSeconds: 30 } });
  const params = { dmRoomId: id, otherUserId: bob, otherDisplayName: '@bob' };
  const { page } = await person({ session, screen: { name: 'DmChat', params } });
  const voice = page.getByRole('button', { name: '🎤' });
  await voice.waitFor();
  // The link that it was drawn with lasts for five minutes.
  await page.clock.install();
  service.controls.moveClock(6 * 60_000);
  await page.clock.fastForward(6 * 60_000);
  await voice.click();
  await voice.getByText(/0:0[2-9]/).waitFor();
});

road('a call under another screen goes on, can be reached again and leaves without taking that screen along', async ({ scene }) => {
  const { service } = scene.service;
  const { ana, bob } = await twoPeople(scene);
  const cleo = await signUp(scene.service, 'cleo');
  const chat = directConversation(service, ana.session!.user.id, cleo.user.id);
  const shade = await ana.page.context().newPage();
  await shade.goto(`${scene.service.url}/confidentialite-app`);
  await ana.page.bringToFront();

  await callBob(ana);
  await button(bob, 'Accept').click();
  await shows(ana, 'En communication');
  const payload = { type: 'dm_message', dmRoomId: chat.id, otherUserId: cleo.user.id, otherDisplayName: '@cleo' };
  await shade.evaluate((tap) => localStorage.setItem('notification-tap', tap), JSON.stringify(payload));
  const field = ana.page.getByRole('textbox').filter({ visible: true });
  await field.fill('Je suis au');
  await button(ana, 'Appeler').filter({ visible: true }).click();
  await shows(ana, 'En communication');
  await until(async () => (await heard(ana)) > 0 && (await heard(bob)) > 0, 'both still hear each other');
  assert.equal(callsOf(service).of(bob.session!.user.id).length, 1);

  await shade.evaluate((tap) => localStorage.setItem('notification-tap', tap), JSON.stringify({ ...payload, again: true }));
  await field.waitFor();
  await Promise.all([shows(bob, 'Call ended'), button(bob, 'Hang up').click()]);
  await ana.page.getByText(/En communication|Appel termine/).waitFor({ state: 'detached' });
  await field.press('End');
  await field.pressSequentially(' quai');
  assert.equal(await field.inputValue(), 'Je suis au quai');
  assert.deepEqual([...ana.errors, ...bob.errors], []);
});

road('a call whose end got lost on the way ends by itself, and one in another account’s name is hung up', async ({ scene }) => {
  const { service, controls } = scene.service;
  const cleo = await signUp(scene.service, 'cleo');
  const saved = [{ ...cleo, id: cleo.user.id, accountKind: 'personal' }];
  const { ana, bob } = await twoPeople(scene, { orvane_saved_accounts: JSON.stringify(saved) });
  const isOver = async () => {
    await shows(ana, 'Tu peux appeler');
    await until(async () => callsOf(service).of(bob.session!.user.id).length === 0, 'the service knows of no call');
  };

  await callBob(ana);
  await button(bob, 'Accept').click();
  await Promise.all([shows(ana, 'En communication'), shows(bob, 'Connected')]);
  controls.planEmit('call:end', 'lose');
  await button(bob, 'Hang up').click();
  // The phone notices by the silence of the line, which takes a while.
  await ana.page.getByText('Appel termine').filter({ visible: true }).first().waitFor({ timeout: 45_000 });
  await isOver();

  await Promise.all([ana, bob].map(({ page }) => page.clock.install()));
  await callBob(ana);
  controls.planEmit('call:accept', 'lose');
  await button(bob, 'Accept').click();
  // From here on the phone counts the seconds.
  await until(async () => (await linesOf(bob)) === 2, 'Bob waits for the line');
  await Promise.all([shows(ana, 'Appel termine'), shows(bob, 'Call ended'), bob.page.clock.fastForward(25_000)]);
  await isOver();

  await callBob(ana);
  await shows(bob, 'is calling you');
  controls.planEmit('call:decline', 'lose');
  await button(bob, 'Decline').click();
  await Promise.all([shows(ana, 'Appel manque'), ana.page.clock.fastForward(48_000)]);
  await isOver();

  await callBob(ana);
  await shows(bob, 'is calling you');
  const shade = await ana.page.context().newPage();
  await shade.goto(`${scene.service.url}/confidentialite-app`);
  const tap = JSON.stringify({ type: 'follow_request', recipientUserId: cleo.user.id });
  // Long before the service gives up a line that is away.
  const ended = bob.page.getByText('Call ended').waitFor({ timeout: 10_000 });
  await shade.evaluate((value) => localStorage.setItem('notification-tap', value), tap);
  await ended;
  assert.deepEqual([...ana.errors, ...bob.errors], []);
});
