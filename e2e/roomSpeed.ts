import type { CDPSession, Page } from 'playwright-core';
import { startService } from '../dev-server';
import { store, talkOf } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { openBrowser, openPhone, signUp } from './harness';

const TITLE = 'JAZZ';
const HELD = 5000;
const SLOWDOWN = 4;
const ROUNDS = 8;
const ACTS = 5;
const ALLOWED_RATIO = 1.1;
/** Long enough for what an act sets off. */
const ACT_MS = 400;
const LIMIT_MS = 5 * 60_000;

interface Phone {
  page: Page;
  line: CDPSession;
  /** Milliseconds of the page's main thread for one of each, by round. */
  letter: number[];
  arrival: number[];
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A room of 5,000 messages on two slow phones: behind one's messages the pictures turn, behind the other's they stand. */
async function run(): Promise<void> {
  const service = await startService({ staticFolder: process.env.ORVANE_WEB_FOLDER });
  const browser = await openBrowser();
  const writer = (await signUp(service, 'ben')).user.id;
  const readers = [await signUp(service, 'ana'), await signUp(service, 'eve')];
  const members = new Map([writer, ...readers.map(({ user }) => user.id)].map((id) => [id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const place = { type: 'flight', id: room.id } as const;
  for (let index = HELD; index > 0; index -= 1) {
    const content = `Ligne ${index}${' et la suite'.repeat((index * 7) % 12)}`;
    store(service.world, place, writer, { type: 'text', content }, Date.now() - index * 60_000);
  }

  async function enter(session: (typeof readers)[number], background: string): Promise<Phone> {
    const storage = { orvane_chat_background_pref: background };
    const { page } = await openPhone(browser, service, { session, storage });
    const line = await page.context().newCDPSession(page);
    // The processor's time rather than the clock's: whatever else runs on the computer counts little.
    await line.send('Performance.enable', { timeDomain: 'threadTicks' });
    await page.getByRole('button', { name: TITLE }).click();
    await page.getByText('Ligne 1 et').waitFor();
    await page.getByRole('textbox').last().focus();
    await line.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
    return { page, line, letter: [], arrival: [] };
  }

  async function busyMs({ line }: Phone): Promise<number> {
    const { metrics } = await line.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  }

  async function costOf(phone: Phone, act: () => Promise<unknown>): Promise<number> {
    await phone.page.bringToFront();
    await pause(2 * ACT_MS);
    const before = await busyMs(phone);
    for (let times = 0; times < ACTS; times += 1) {
      await act();
      await pause(ACT_MS);
    }
    return ((await busyMs(phone)) - before) / ACTS;
  }

  const moving = await enter(readers[0]!, 'animated');
  const standing = await enter(readers[1]!, 'static');
  const arrive = async () => talkOf(service.service).post(place, writer, { type: 'text', content: 'Encore une ligne' });
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const phone of round % 2 ? [moving, standing] : [standing, moving]) {
      phone.letter.push(await costOf(phone, () => phone.page.keyboard.press('a')));
      phone.arrival.push(await costOf(phone, arrive));
    }
  }
  for (const [kind, name] of [['letter', 'A letter typed'], ['arrival', 'A message arriving']] as const) {
    const [one, other] = [median(moving[kind]), median(standing[kind])];
    const ratio = one / other;
    console.log(
      `${name} costs ${ratio.toFixed(2)} times as much before moving pictures as before standing ones ` +
        `(${one.toFixed(0)} and ${other.toFixed(0)} ms, processor slowed ${SLOWDOWN} times)`,
    );
    if (ratio > ALLOWED_RATIO) process.exitCode = 1;
  }
  await browser.close();
  await service.close();
}

setTimeout(() => {
  console.error('The room was not measured in time.');
  process.exit(1);
}, LIMIT_MS).unref();
void run();
