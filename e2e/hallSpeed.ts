import type { CDPSession, Page } from '@playwright/test';
import { startService } from '../dev-server';
import { openHall } from './hall';
import { openBrowser, openPhone, signUp } from './harness';
import { openSlowPhones } from './slowPhone';

const TITLE = 'CONCERT';
const MEMBERS = 3000;
const HELD = 500;
const MESSAGES_PER_SECOND = 20;
const READERS = [200, 1000];
const LASTS_MS = 60_000;
const LETTER_EVERY_MS = 1500;
const SETTLED_MS = 5000;
const CATCH_UP_MS = 30_000;
const LIMIT_MS = 5 * 60_000;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

interface Watched {
  /** The longest time without a new picture, in milliseconds. */
  stall: number;
  letters: number[];
}

/** Runs in the page: how long it showed nothing new at a time, and how long each letter took to be seen. */
function watch(): void {
  const watched: Watched = { stall: 0, letters: [] };
  Object.assign(window, { watched });
  const look = () => {
    const asked = performance.now();
    requestAnimationFrame(() => {
      watched.stall = Math.max(watched.stall, performance.now() - asked);
      setTimeout(look, 100);
    });
  };
  look();
  addEventListener(
    'keydown',
    // What is due to be drawn has been drawn when the next task runs.
    ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => watched.letters.push(performance.now() - timeStamp))),
    { capture: true },
  );
}

async function metric(line: CDPSession, wanted: string): Promise<number> {
  const { metrics } = await line.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === wanted)!.value;
}

async function heldMegabytes(line: CDPSession): Promise<number> {
  await line.send('HeapProfiler.collectGarbage');
  return (await metric(line, 'JSHeapUsedSize')) / 2 ** 20;
}

const typeLetters = async (page: Page, until: number) => {
  for (; Date.now() < until; await pause(LETTER_EVERY_MS)) await page.keyboard.press('a');
};

/** A concert hall on a slow phone: what a minute in it costs. */
async function run(): Promise<void> {
  for (const readers of READERS) {
    const service = await startService({ staticFolder: process.env.ORVANE_WEB_FOLDER });
    const browser = await openBrowser();
    const session = await signUp(service, 'ana');
    const hall = openHall(service, { title: TITLE, members: MEMBERS, held: HELD, guests: [session.user.id] });
    const { page } = await openPhone(browser, service, { session });
    const line = await page.context().newCDPSession(page);
    await line.send('Performance.enable', { timeDomain: 'threadTicks' });
    await page.getByRole('button', { name: TITLE }).click();
    await page.getByText(hall.newestLine).first().waitFor();
    await page.getByRole('textbox').last().focus();
    await pause(SETTLED_MS);
    const heldBefore = await heldMegabytes(line);
    const phones = await openSlowPhones(browser);
    await phones.slow(line);
    await page.evaluate(watch);
    let breaks = 0;
    service.service.realtime.on('connection', () => (breaks += 1));

    const stop = hall.begin({ messagesPerSecond: MESSAGES_PER_SECOND, readers });
    const [begun, busyBefore] = [Date.now(), await metric(line, 'TaskDuration')];
    await typeLetters(page, begun + LASTS_MS);
    stop();
    const ended = Date.now();
    const newest = page.getByText(hall.newestLine).first();
    const isThere = await newest.waitFor({ timeout: CATCH_UP_MS }).then(() => true, () => false);
    const late = isThere ? `${Date.now() - ended} ms later` : 'not there yet';
    // Work that was put off counts, too.
    const busy = (1000 * ((await metric(line, 'TaskDuration')) - busyBefore)) / (ended - begun);
    const { stall, letters } = await page.evaluate(() => (window as unknown as { watched: Watched }).watched);
    await phones.release(line);
    const grown = (await heldMegabytes(line)) - heldBefore;
    letters.sort((one, other) => one - other);
    console.log(
      `A hall of ${MEMBERS}, ${MESSAGES_PER_SECOND} messages a second, ${readers} reading along: ` +
        `main thread ${(100 * busy).toFixed(0)} %, longest stall ${stall.toFixed(0)} ms, ` +
        `a letter seen after ${letters[letters.length >> 1]!.toFixed(0)} ms (at worst ${letters.at(-1)!.toFixed(0)}), ` +
        `${grown.toFixed(1)} MB more held, ${breaks} breaks of the line, the newest message ${late}`,
    );
    if (breaks > 0 || !isThere) process.exitCode = 1;
    await browser.close();
    await service.close();
  }
}

setTimeout(() => {
  console.error('The hall was not measured in time.');
  process.exit(1);
}, LIMIT_MS).unref();
void run();
