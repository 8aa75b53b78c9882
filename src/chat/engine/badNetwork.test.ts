import { startService } from '../../../dev-server';
import type { KeptFiles } from '@/platform/files/keptFiles.types';
import { talkTo } from '@/platform/testing/settings';
import { badNetwork, seededRandom } from '../testing/badNetwork';
import { emptyRoom, endsWithTest, phoneOf, until } from '../testing/phone';

const SPEED = 20;
const EACH = 334;
/** Of each phone, in its own time: so long the app runs, and so long it takes to start again. */
const RUN_MS = 8000;
const START_MS = 1500;
const ANSWER_TIMEOUT_MS = 20_000;

test('on a line that keeps breaking, and though Android ends the app again and again, everything arrives, in one order and once', async () => {
  const random = seededRandom(7);
  const running = await startService();
  const network = await badNetwork(running.url, random, { delay: 25, lifetime: 700 });
  talkTo(network.url);
  endsWithTest(network.close);
  endsWithTest(() => running.close());
  const users = [1, 2, 3];
  const room = emptyRoom(running, 'LY386', users);
  const start = (id: number, files?: KeptFiles) => {
    const phone = phoneOf(running, id, { url: network.url, speed: SPEED, files });
    phone.open('flight', room);
    return phone;
  };
  const phones = users.map((id) => start(id));
  let failures = 0;
  let ends = 0;

  /** Whoever wants to write while the app starts has to wait. */
  async function restart(index: number): Promise<void> {
    ends += 1;
    const files = phones[index]!.end();
    await new Promise((resolve) => setTimeout(resolve, START_MS / SPEED));
    phones[index] = start(users[index]!, files);
  }

  const retryFailed = () => {
    for (const phone of phones) {
      if (!phone.socket.connected) continue;
      for (const { id } of phone.failed) {
        failures += 1;
        phone.retrySend(id);
      }
    }
  };

  const runsUntil = phones.map(() => Date.now() + (random() * RUN_MS) / SPEED);
  const said: string[] = [];
  for (let number = 0; number < EACH; number += 1) {
    for (const index of phones.keys()) {
      if (Date.now() > runsUntil[index]!) {
        await restart(index);
        runsUntil[index] = Date.now() + ((0.5 + random()) * RUN_MS) / SPEED;
      }
      if (random() < 0.02) running.controls.planEmit('message:send', random() < 0.5 ? 'lose' : 'lose-answer');
      // People say the same again and again, too.
      const text = number % 4 === 3 ? `${users[index]}: ok` : `${users[index]}: ${number}`;
      said.push(text);
      phones[index]!.handleSendText(text);
      await new Promise((resolve) => setTimeout(resolve, random() * 12));
    }
    if (number % 10 === 0) retryFailed();
  }

  network.calmDown();
  running.controls.clear();
  // An entry that another message covers shows again only when its own answer has failed to come.
  await new Promise((resolve) => setTimeout(resolve, (1.1 * ANSWER_TIMEOUT_MS) / SPEED));
  await until(() => {
    retryFailed();
    return phones.every((phone) => phone.messages.every((message) => !message.local_status));
  }, 8000);
  const stored = running.world.messages.filter((message) => message.room_id === room);
  const newest = stored.at(-1)!.id;
  await until(() => phones.every((phone) => phone.messages.at(-1)?.id === newest));
  // On a busy computer an entry may fail only now, or a list begin anew while another one is read.
  await until(() => {
    retryFailed();
    for (const phone of phones) void phone.loadOlderMessages();
    return phones.every((phone) => phone.messages.length === stored.length);
  }, 15_000);

  for (const phone of phones) expect(phone.messages.map(({ id }) => id)).toEqual(stored.map(({ id }) => id));
  const byText = (one: string, other: string) => one.localeCompare(other);
  expect(stored.map(({ content }) => content!).sort(byText)).toEqual(said.sort(byText));
  expect(failures).toBeGreaterThan(5);
  expect(ends).toBeGreaterThan(5);
}, 120_000);
