import assert from 'node:assert/strict';
import { expect, type Locator } from '@playwright/test';
import { scenePath } from '../dev-server/domains/chat/media';
import { store, talkOf, type NewMessage } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { road, signUp, type Scene } from './harness';

const TITLE = 'JAZZ';
const LAST = 'Le dernier mot';

const words = 'Donaudampfschifffahrtsgesellschaftskapitän, puis tous les autres à la suite';
const quote = { senderName: 'Une personne au nom vraiment très long', content: words, type: 'text' };
const photo = (metadata: object): NewMessage => ({ type: 'image', content: scenePath(1), metadata });
const film = (metadata: object): NewMessage => ({ type: 'video', content: '/uploads/seed/film.mp4', metadata });

/** Something of every kind, as large as it gets. */
const everything: NewMessage[] = [
  { type: 'text', content: `https://orvane.example/${'tres-long-'.repeat(12)}`, metadata: { quote } },
  photo({ width: 4000, height: 3000, caption: words, quote, receiptTag: words }),
  photo({}),
  photo({ width: 300, height: 4000, caption: words }),
  ...[0, 1, 2].map((albumIndex) => photo({ albumId: 'a', albumIndex, ...(albumIndex === 2 && { caption: words, quote }) })),
  film({ width: 1920, height: 1080, quote }),
  film({ width: 200, height: 4000 }),
  { type: 'voice', content: '/uploads/seed/voice.m4a', metadata: { durationSeconds: 4000, transcript: words } },
  { type: 'file', content: '/uploads/seed/plan.pdf' },
  { type: 'location', metadata: { latitude: 48.8, longitude: 2.3 } },
  { type: 'contact', metadata: { contactUserId: 1, displayName: words } },
  { type: 'signal', content: words, metadata: { icon: '🔌', color: '#16a34a', label: { fr: words, he: words } } },
  { type: 'text', content: LAST },
];

async function enterFullRoom({ person, service }: Scene, width: number, language: string) {
  const session = await signUp(service, 'ana', language);
  const ben = (await signUp(service, 'ben', language)).user.id;
  const members = new Map([session.user.id, ben].map((id) => [id, 'passenger']));
  const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
  const place = { type: 'flight', id: room.id } as const;
  const said = [ben, session.user.id].flatMap((id) => everything.map((message) => ({ id, message })));
  said.forEach(({ id, message }, index) =>
    store(service.world, place, id, message, Date.now() - (said.length - index) * 60_000),
  );
  const { page } = await person({ session, language, size: { width, height: 740 } });
  await page.getByRole('button', { name: TITLE }).click();
  await page.getByText(LAST).last().waitFor();
  const talk = talkOf(service.service);
  const hear = (content: string) => talk.post(place, ben, { type: 'text', content });
  return { page, hear, talk, place, ana: session.user.id, ben };
}

/** Runs in the page: what reaches beyond the frame of the bubble that it stands in. */
function findOverhangs(): { overhangs: string[]; signs: string } {
  const overhangs: string[] = [];
  let signs = '';
  for (const frame of document.querySelectorAll('div')) {
    const { borderRadius, maxWidth } = getComputedStyle(frame);
    if (borderRadius !== '16px' || maxWidth !== '100%') continue;
    const place = frame.getBoundingClientRect();
    if (place.left < 0 || place.right > innerWidth) overhangs.push(`${frame.innerText} leaves the window`);
    for (const part of frame.querySelectorAll('*')) {
      const { left, right, top, bottom, width } = part.getBoundingClientRect();
      const beyond = Math.max(place.left - left, right - place.right, place.top - top, bottom - place.bottom);
      if (width > 0 && beyond > 1) overhangs.push(`${(part as HTMLElement).innerText || part.tagName}: ${beyond}`);
    }
    signs += frame.innerText;
  }
  return { overhangs, signs };
}

for (const [width, language] of [[320, 'fr'], [360, 'fr'], [390, 'fr'], [320, 'he']] as const) {
  road(`nothing in a bubble reaches beyond its frame on a phone ${width} points wide (${language})`, async ({ scene }) => {
    const { page } = await enterFullRoom(scene, width, language);
    let seen = '';
    await page.mouse.move(width / 2, 400);
    for (let step = 0; step < 30; step += 1) {
      await page.waitForTimeout(120);
      const { overhangs, signs } = await page.evaluate(findOverhangs);
      assert.deepEqual(overhangs, []);
      seen += signs;
      await page.mouse.wheel(0, -250);
    }
    // The films have played, and the photo at the top was there.
    for (const sign of ['⤢', '🧾', 'https://']) assert.ok(seen.includes(sign), `${sign} was in view`);
  });
}

/** Runs in the page. */
function isEndInView(words: string): boolean {
  const lastOf = (path: string) =>
    document.evaluate(`(//*[${path}])[last()]`, document, null, 9).singleNodeValue as Element | null;
  const [last, field, arrow] = [`text()='${words}'`, 'self::textarea', "text()='⬇'"].map(lastOf);
  if (!last || !field || arrow) return false;
  return last.getBoundingClientRect().bottom < field.getBoundingClientRect().top;
}

road('who stands at the end of a room stays there while the keyboard comes and goes and others write', async ({ scene }) => {
  const { page, hear } = await enterFullRoom(scene, 390, 'fr');
  for (const height of [844, 520, 844, 520, 740, 844]) {
    const words = `À ${height} points, ${'encore '.repeat(20)}`;
    hear(words);
    await page.setViewportSize({ width: 390, height });
    hear(words);
    await page.waitForTimeout(100);
    hear(LAST);
    await page.waitForTimeout(300);
    // A slow computer draws later; what has slipped away stays away.
    await page.waitForFunction(isEndInView, LAST);
  }
});

/** To press what still moves, the browser's driver would scroll there, and the list no longer be at its end. */
async function awaitRest(one: Locator): Promise<void> {
  await expect(one).toBeInViewport({ ratio: 0.9, timeout: 20_000 });
  await one.page().waitForTimeout(300);
}

road('of an album the held picture goes, also when the list moves under the finger', async ({ scene }) => {
  const { page, hear, talk, place, ana } = await enterFullRoom(scene, 390, 'fr');
  const album = [0, 1, 2].map((albumIndex) => talk.postCopy(place, ana, photo({ albumId: 'b', albumIndex })));
  const third = page.getByRole('button', { name: '📷 Photo 3/3' }).last();
  await awaitRest(third);
  await third.hover();
  await page.mouse.down();
  hear('Bravo');
  const remove = page.getByRole('button', { name: 'Supprimer mon message' });
  await remove.waitFor();
  await page.mouse.up();
  await remove.click();
  await page.getByText('Message supprime').waitFor();
  assert.deepEqual(album.map(({ deleted_at }) => deleted_at !== null), [false, false, true]);
});

road('what is open full screen stays while the room goes on, until it is closed or deleted', async ({ scene }) => {
  const { page, hear, talk, place, ana, ben } = await enterFullRoom(scene, 390, 'fr');
  const back = page.getByRole('button', { name: 'Fermer', exact: true }).first();
  const album = [0, 1, 2].map((albumIndex) => photo({ albumId: 'b', albumIndex, caption: 'Les trois' }));
  const help: NewMessage = { type: 'signal', content: 'Une prise ?', metadata: { icon: '🔌', color: '#16a34a' } };
  const things = [
    { said: [photo({ width: 300, height: 200, caption: 'La une' })], button: 'La une', shows: '[aria-modal] img' },
    { said: album, button: '📷 Photo 2/3', shows: 'text="2 / 3"' },
    { said: [film({ width: 300, height: 200 })], button: /^(⤢|🎥 Video)$/, shows: '[aria-modal] video' },
    { said: [help], button: '✓✓ 1', shows: '[aria-modal] >> text="@ben"' },
  ];
  for (const [thing, { said, button, shows }] of things.entries()) {
    const messages = said.map((one) => talk.postCopy(place, ana, one));
    if (said[0] === help) talk.read(ben, place);
    const opener = page.getByRole('button', { name: button, exact: true }).last();
    await awaitRest(opener);
    await opener.click();
    const shown = page.locator(shows).first();
    await shown.waitFor();
    for (let index = 1; index <= 25; index += 1) hear(`${thing} ${index}, ${'encore '.repeat(20)}`);
    await page.getByText(`${thing} 25,`).waitFor();
    await page.waitForTimeout(300);
    assert.ok(await shown.isVisible(), `${button} is still open`);
    if (said[0] === help) for (const { id } of messages) talk.remove(ana, id);
    else await back.click();
    await shown.waitFor({ state: 'detached' });
  }
});
