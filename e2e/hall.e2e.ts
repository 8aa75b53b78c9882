import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { openHall } from './hall';
import { isInFront, road, signUp } from './harness';

const TITLE = 'CONCERT';
const LIVELY = { messagesPerSecond: 10, readers: 200 };

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const seen = (page: Page, line: string) => page.getByText(new RegExp(`^${line}( |$)`)).filter({ visible: true }).first().waitFor();

/** The line that stands in the middle of the list, and how high. */
const middleOf = (page: Page) =>
  page.evaluate(async () => {
    // The list may still correct itself before the next picture.
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    const heightOf = (one: Element) => Math.round(one.getBoundingClientRect().top);
    const lines = Array.from(document.querySelectorAll('[role=group][aria-label^="Ligne "]')).filter((one) => one.checkVisibility());
    let list = lines[0]!.parentElement!;
    while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement!;
    const middle = heightOf(list) + list.clientHeight / 2;
    const [line] = lines.filter((one) => heightOf(one) <= middle).sort((one, other) => heightOf(other) - heightOf(one));
    return { line: Number(line!.ariaLabel!.split(' ')[1]), top: heightOf(line!) };
  });

async function scroll(page: Page, points: number, times = 1): Promise<void> {
  await page.mouse.move(200, 400);
  for (let time = 0; time < times; time += 1) {
    await page.mouse.wheel(0, points);
    await pause(100);
  }
}

/**
 * A finger that goes down slowly: the list, which moves to its end several times meanwhile, must not slip away under it.
 * It takes hold while nothing happens: a browser that waits too long for a busy page's word goes on without the page.
 */
async function drag(page: Page, onceHeld: () => void): Promise<void> {
  const line = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    line.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] });
  await touch('touchStart', 350);
  for (let way = 24; way <= 240; way += 12) {
    await touch('touchMove', 350 + way);
    if (way === 24) onceHeld();
    await pause(60);
  }
  await touch('touchEnd');
}

road('in a full concert hall one follows, reads old lines in peace, and is back at once after a long pause', async ({ person, service }) => {
  const ana = await signUp(service, 'ana');
  const hall = openHall(service, { title: TITLE, members: 3000, held: 300, guests: [ana.user.id] });
  const { page } = await person({ session: ana });
  await page.getByRole('button', { name: TITLE }).click();
  await seen(page, hall.newestLine);

  let stop = hall.begin(LIVELY);
  await pause(1000);
  stop();
  await seen(page, hall.newestLine);
  await pause(500);
  const atEnd = Number(hall.newestLine.split(' ')[1]);
  await drag(page, () => (stop = hall.begin(LIVELY)));
  const { line: held } = await middleOf(page);
  assert.ok(held <= atEnd, `${held} after ${atEnd}`);
  await scroll(page, -500, 6);
  await pause(1000);
  const place = await middleOf(page);
  await pause(3000);
  assert.deepEqual(await middleOf(page), place);
  await page.getByText('⬇').click();
  await pause(2000);
  stop();
  await seen(page, hall.newestLine);

  // So many at once that the oldest leave the phone.
  hall.write(2200);
  await seen(page, hall.newestLine);

  await isInFront(page, 'hidden');
  await page.context().setOffline(true);
  service.controls.cutSockets(ana.user.id);
  hall.write(12_000);
  const asked = () => service.controls.seen.filter(({ path }) => path.startsWith('/messages?')).length;
  const before = asked();
  await page.context().setOffline(false);
  await isInFront(page, 'visible');
  await seen(page, hall.newestLine);
  await pause(1000);
  assert.ok(asked() - before <= 4, `${asked() - before} pages were asked for`);
  const newest = Number(hall.newestLine.split(' ')[1]);
  assert.ok(newest - (await middleOf(page)).line < 10);
  // Whoever goes up gets what was written meanwhile, without a hole.
  let line = newest;
  for (let turns = 0; turns < 60 && line > newest - 120; turns += 1) {
    await scroll(page, -400);
    const next = (await middleOf(page)).line;
    assert.ok(line - next < 25, `from ${line} to ${next}`);
    line = next;
  }
  assert.ok(line <= newest - 120);
});
