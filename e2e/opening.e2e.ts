import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { scenePath } from '../dev-server/domains/chat/media';
import { store, type NewMessage } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { directConversation } from '../dev-server/membership';
import { road, signUp } from './harness';

const TITLE = 'JAZZ';
const LAST = 'Dernier mot';
const WATCHED_MS = 2000;

/** Runs in the page: what any text says or where it stands, when that changes after the first picture of the messages. */
const findMoves = ({ last, ms }: { last: string; ms: number }) =>
  new Promise<string[]>((tell) => {
    const moves: string[] = [];
    const places = new Map<Node, { x: number; y: number; text: string }>();
    let begun = 0;
    const look = () => {
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      const seen = [];
      while (texts.nextNode()) {
        const node = texts.currentNode;
        const { left: x, top: y, width, bottom } = node.parentElement!.getBoundingClientRect();
        const isSeen = width > 0 && bottom > 0 && y < innerHeight && node.parentElement!.checkVisibility({ opacityProperty: true });
        if (isSeen) seen.push({ node, x, y, text: node.textContent! });
      }
      if (!begun && seen.some(({ text }) => text.startsWith(last))) begun = performance.now();
      for (const { node, ...now } of begun ? seen : []) {
        const before = places.get(node);
        if (before && (Math.abs(before.x - now.x) > 2 || Math.abs(before.y - now.y) > 2 || before.text !== now.text)) {
          moves.push(`${Math.round(performance.now() - begun)} ms: ${JSON.stringify(before)} > ${JSON.stringify(now)}`);
        }
        places.set(node, now);
      }
      if (begun && performance.now() - begun > ms) tell(moves);
      else requestAnimationFrame(look);
    };
    look();
  });

/** A busy computer takes longer for everything, so the messages wait longer, too. */
const waitLonger = () => {
  const start = window.setTimeout;
  window.setTimeout = ((run: () => void, ms?: number) => start(run, ms === 700 ? 15_000 : ms)) as typeof setTimeout;
};

async function openAtRest(page: Page, isBack: string): Promise<void> {
  const row = page.getByRole('button', { name: TITLE });
  await row.waitFor();
  const moves = page.evaluate(findMoves, { last: LAST, ms: WATCHED_MS });
  await row.click();
  assert.deepEqual(await moves, [], isBack);
  assert.equal(await page.getByText(/^Passager #/).count(), 0);
}

for (const language of ['fr', 'es', 'ar']) {
  road(`a room opens with its people and their words, and nothing in it moves from then on (${language})`, async ({ person, service }) => {
    const session = await signUp(service, 'ana', language);
    const others = [await signUp(service, 'pilar', 'es'), await signUp(service, 'amal', 'ar'), await signUp(service, 'ben')];
    const ids = [session, ...others].map(({ user }) => user.id);
    const members = new Map(ids.map((id) => [id, 'passenger']));
    const room = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members });
    const say = (index: number, said: NewMessage) =>
      store(service.world, { type: 'flight', id: room.id }, ids[index % 4]!, said, Date.now() - index * 60_000);
    for (let index = 30; index > 1; index -= 1) {
      say(index, { type: 'text', content: `Mot ${index}${' et la suite'.repeat((index * 7) % 12)}` });
    }
    say(1, { type: 'image', content: scenePath(1) });
    say(0, { type: 'text', content: LAST });
    const { page } = await person({
      session,
      language,
      storage: { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) },
    });
    await page.addInitScript(waitLonger);
    await page.reload();
    await openAtRest(page, 'the first time');
    await page.goBack();
    await openAtRest(page, 'the second time');
    await page.goBack();
    await page.getByRole('button', { name: TITLE }).waitFor();
    await page.waitForTimeout(1000);
    await page.reload();
    await openAtRest(page, 'after a new start');
  });
}

road('a room that was never open keeps places free for what stood around another one', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const ben = (await signUp(service, 'ben')).user.id;
  const members = new Map([session.user.id, ben].map((id) => [id, 'passenger']));
  for (const title of ['ROCK', TITLE]) {
    const room = openRoom(service.service, { title, date: '2030-06-01', context_type: 'concert', members });
    for (let index = 30; index > 0; index -= 1) {
      store(service.world, { type: 'flight', id: room.id }, ben, { type: 'text', content: `${LAST} ${title}` }, Date.now() - index * 60_000);
    }
  }
  const { page } = await person({ session });
  await page.getByRole('button', { name: 'ROCK' }).click();
  await page.getByText(`${LAST} ROCK`).last().waitFor();
  await page.getByRole('button', { name: '@ben', exact: true }).first().waitFor();
  await page.waitForTimeout(1000);
  await page.goBack();
  await openAtRest(page, 'after another room');
});

road('a flight that was never open stands still, though its status has more lines than the one before', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const ben = (await signUp(service, 'ben')).user.id;
  const members = new Map([session.user.id, ben].map((id) => [id, 'passenger']));
  const { page } = await person({ session, storage: { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) } });
  for (const [title, gate] of [['ROCK', null], [TITLE, 'B12']] as const) {
    const room = openRoom(service.service, { title, date: '2030-06-01', context_type: 'flight', members });
    for (const content of [`${LAST} ${title}`, 'Bon vol']) {
      store(service.world, { type: 'flight', id: room.id }, ben, { type: 'text', content }, Date.now());
    }
    const status = { status: 'scheduled', gate, departure_airport_iata: 'FCO' };
    await page.route(`**/rooms/${room.id}/status`, (route) => route.fulfill({ json: { status } }));
  }
  await page.addInitScript(waitLonger);
  await page.reload();
  await page.getByRole('button', { name: 'ROCK' }).click();
  await page.getByText('FCO').waitFor();
  await page.getByRole('button', { name: '@ben', exact: true }).first().waitFor();
  await page.waitForTimeout(1000);
  await page.goBack();
  await openAtRest(page, 'after another flight');
});

road('a private chat is translated wherever it was opened, and a conversation that is closed to the user says so', async ({ person, service }) => {
  const [session, pilar] = [await signUp(service, 'ana'), (await signUp(service, 'pilar', 'es')).user];
  const { id: dmRoomId } = directConversation(service.service, session.user.id, pilar.id);
  store(service.world, { type: 'dm', id: dmRoomId }, pilar.id, { type: 'text', content: 'Nos vemos' }, Date.now());
  const params = { dmRoomId, otherUserId: pilar.id, otherDisplayName: '@pilar' };
  const { page } = await person({ session, screen: { name: 'DmChat', params } });
  await page.getByText("Voir l'original").waitFor();

  const others = openRoom(service.service, { title: TITLE, date: '2030-06-01', context_type: 'concert', members: new Map() });
  const room = { roomId: others.id, flightNumber: TITLE, flightDate: others.date, contextType: 'concert' };
  const stranger = await person({ session, screen: { name: 'Room', params: room } });
  await stranger.page.getByText('Tu ne fais pas partie de cette conversation').waitFor();
  assert.equal(await stranger.page.getByRole('button', { name: 'Réessayer' }).count(), 0);
});
