import type { Browser, CDPSession } from '@playwright/test';

/** What the work below takes on the slow phone that the speeds are told for, four times as long as on a good computer. */
const PHONE_MS = 35;
const LOOK_EVERY_MS = 500;
const FIRST_LOOKS = 8;
const SAMPLES = 5;
const FIRST_GUESS = 3;
/** How much of a difference is made up at once: a single look is off by a fifth. */
const STEP = 0.3;

/** Runs in a page: builds what a list is made of and measures it. */
function layOutLines(): number {
  const begun = performance.now();
  for (let times = 0; times < 4; times += 1) {
    const list = document.createElement('div');
    for (let line = 0; line < 100; line += 1) {
      const row = document.createElement('div');
      row.style.padding = `${line % 7}px`;
      row.textContent = `Ligne ${line} et la suite`;
      list.append(row);
    }
    document.body.append(list);
    list.getBoundingClientRect();
    list.remove();
  }
  return performance.now() - begun;
}

/**
 * Slows pages down to one and the same phone. The browser's own brake only divides the speed that the computer has at the
 * moment, which others on it can halve within a minute; a page aside shows how fast braked pages really are.
 */
export async function openSlowPhones(browser: Browser) {
  const gauge = await browser.newPage();
  const own = await gauge.context().newCDPSession(gauge);
  const phones = new Set([own]);
  let rate = FIRST_GUESS;
  const brake = (line: CDPSession) =>
    // Closed phones need no brake.
    line.send('Emulation.setCPUThrottlingRate', { rate }).catch(() => void phones.delete(line));

  async function adjust(): Promise<void> {
    const times: number[] = [];
    while (times.length < SAMPLES) times.push(await gauge.evaluate(layOutLines));
    times.sort((one, other) => one - other);
    rate = Math.max(1, rate * (PHONE_MS / times[SAMPLES >> 1]!) ** STEP);
    await Promise.all([...phones].map(brake));
  }

  await brake(own);
  for (let looks = 0; looks < FIRST_LOOKS; looks += 1) await adjust();
  const follow = () => setTimeout(() => void adjust().then(follow, () => {}), LOOK_EVERY_MS);
  follow();

  return {
    async slow(line: CDPSession): Promise<void> {
      phones.add(line);
      await brake(line);
    },
    async release(line: CDPSession): Promise<void> {
      phones.delete(line);
      await line.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    },
  };
}
