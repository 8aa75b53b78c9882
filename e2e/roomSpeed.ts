import type { CDPSession, Page } from '@playwright/test';
import { startService } from '../dev-server';
import { store, talkOf } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { openBrowser, openPhone, signUp } from './harness';
import { openSlowPhones } from './slowPhone';

const TITLE = 'JAZZ';
const OTHER_TITLE = 'ROCK';
const HELD = 5000;
const ROUNDS = 8;
const ACTS = 5;
const ALLOWED_RATIO = 1.1;
/** Long enough for what an act sets off. */
const ACT_MS = 400;
const VISITS = 7;
const SCROLLS = 40;
const SCROLL_POINTS = 300;
const SCROLL_PAUSE_MS = 40;
const LIMIT_MS = 8 * 60_000;
/** By then home has done what it does once it stands. */
const SETTLED_MS = 1500;
const SCREEN_MS = 1000 / 60;

interface Phone {
  page: Page;
  line: CDPSession;
  /** Milliseconds of the page's main thread for one of each, by round. */
  letter: number[];
  arrival: number[];
}

interface Visit {
  /** Milliseconds from the press on the room until its newest message is seen. */
  opening: number;
  /** The part of the screen's pictures that came too late while the messages ran past. */
  dropped: number;
}

/** The median of the better half: whatever else the computer does only adds. */
const typical = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 2]!;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Runs in the page. */
const timeUntilSeen = (words: string) =>
  new Promise<number>((tell) => {
    let pressedAt = 0;
    addEventListener('pointerup', ({ timeStamp }) => (pressedAt = timeStamp), { capture: true, once: true });
    const isSeen = (node: Element) => {
      const { top, bottom } = node.getBoundingClientRect();
      return top > 0 && bottom < innerHeight && node.checkVisibility({ opacityProperty: true });
    };
    const look = () => {
      const found = document.evaluate(`//*[starts-with(text(), '${words}')]`, document, null, 9).singleNodeValue;
      if (!pressedAt || !found || !isSeen(found as Element)) return setTimeout(look, 8);
      // What is due to be drawn has been drawn when the next task runs.
      return requestAnimationFrame(() => setTimeout(() => tell(performance.now() - pressedAt)));
    };
    look();
  });

/** Runs in the page. */
const countPictures = (ms: number) =>
  new Promise<{ count: number; ms: number }>((tell) => {
    const begun = performance.now();
    let count = 0;
    const next = () => {
      count += 1;
      const now = performance.now();
      if (now - begun < ms) requestAnimationFrame(next);
      else tell({ count, ms: now - begun });
    };
    requestAnimationFrame(next);
  });

/** A room of 5,000 messages on two slow phones: behind one's messages the pictures turn, behind the other's they stand. */
async function run(): Promise<void> {
  const service = await startService({ staticFolder: process.env.ORVANE_WEB_FOLDER });
  const browser = await openBrowser();
  const phones = await openSlowPhones(browser);
  const writer = (await signUp(service, 'ben')).user.id;
  const readers = [await signUp(service, 'ana'), await signUp(service, 'eve')];
  const members = new Map([writer, ...readers.map(({ user }) => user.id)].map((id) => [id, 'passenger']));
  const concert = { date: '2030-06-01', context_type: 'concert', members } as const;
  const room = openRoom(service.service, { ...concert, title: TITLE });
  openRoom(service.service, { ...concert, title: OTHER_TITLE });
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
    await phones.slow(line);
    return { page, line, letter: [], arrival: [] };
  }

  /** Somebody opens the room on a slow phone, as the first one there or after another. */
  async function open(session: (typeof readers)[number], isFirst: boolean) {
    const { page } = await openPhone(browser, service, { session });
    const row = page.getByRole('button', { name: TITLE });
    await row.waitFor();
    if (!isFirst) {
      await page.getByRole('button', { name: OTHER_TITLE }).click();
      await pause(SETTLED_MS);
      await page.goBack();
      await row.waitFor();
    }
    await pause(SETTLED_MS);
    const line = await page.context().newCDPSession(page);
    await phones.slow(line);
    const opening = page.evaluate(timeUntilSeen, 'Ligne 1 et');
    await row.click();
    return { page, opening: await opening };
  }

  /** Looks for something far up, too. */
  async function visit(session: (typeof readers)[number]): Promise<Visit> {
    const { page, opening } = await open(session, false);
    await pause(SETTLED_MS);
    await page.mouse.move(200, 400);
    const pictures = page.evaluate(countPictures, SCROLLS * SCROLL_PAUSE_MS);
    for (let times = 0; times < SCROLLS; times += 1) {
      await page.mouse.wheel(0, -SCROLL_POINTS);
      await pause(SCROLL_PAUSE_MS);
    }
    const { count, ms } = await pictures;
    await page.context().close();
    return { opening, dropped: Math.max(0, 1 - (count * SCREEN_MS) / ms) };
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

  const visits: Visit[] = [];
  const firstOpenings: number[] = [];
  for (let round = 0; round < VISITS; round += 1) {
    visits.push(await visit(readers[0]!));
    const first = await open(readers[0]!, true);
    firstOpenings.push(first.opening);
    await first.page.context().close();
  }
  console.log(
    `Opening the room takes ${typical(visits.map(({ opening }) => opening)).toFixed(0)} ms, as the first one on a phone ` +
      `${typical(firstOpenings).toFixed(0)} ms, and scrolling drops ${(100 * typical(visits.map(({ dropped }) => dropped))).toFixed(0)} % of the pictures`,
  );

  // Announcements change every few seconds, each phone's at moments of its own.
  service.controls.plan('/banners/active', { kind: 'refuse', status: 404, body: {} }, Infinity);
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
    const [one, other] = [typical(moving[kind]), typical(standing[kind])];
    const ratio = one / other;
    console.log(
      `${name} costs ${ratio.toFixed(2)} times as much before moving pictures as before standing ones ` +
        `(${one.toFixed(0)} and ${other.toFixed(0)} ms)`,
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
