import assert from 'node:assert/strict';
import type { Page, Route } from '@playwright/test';
import type { RunningService } from '../dev-server';
import { attachmentsOf, portraitPath, scenePath } from '../dev-server/domains/chat/media';
import { talkOf } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { drawScene } from '../dev-server/media/scenes';
import type { StoredSession } from '../src/core/api/records/account';
import { openCompany } from './company';
import { isInFront, road, signUp } from './harness';

const join = ({ service }: RunningService, { user }: StoredSession, title: string) =>
  openRoom(service, { title, date: '2030-06-01', context_type: 'concert', members: new Map([[user.id, 'passenger']]) });

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

road('who comes back to the app sees what has changed elsewhere, for one request each', async ({ person, service }) => {
  const { controls } = service;
  const session = await signUp(service, 'ana');
  join(service, session, 'JAZZ');
  const { page } = await person({ session });
  await page.getByText('JAZZ').waitFor();
  await pause(1500);

  await isInFront(page, 'hidden');
  join(service, session, 'OPERA');
  await fetch(`${service.url}/auth/me`, {
    method: 'PATCH',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${session.token}` },
    body: JSON.stringify({ preferredLanguage: 'en' }),
  });
  controls.cutSockets(session.user.id);
  const before = controls.seen.length;
  const asked = (path: RegExp) => controls.seen.slice(before).filter(({ method, path: one }) => method === 'GET' && path.test(one)).length;
  await pause(5000);
  assert.equal(asked(/tickets|auth\/me/), 0);

  await isInFront(page, 'visible');
  await page.getByText('OPERA').waitFor();
  await page.getByRole('tab', { name: 'Active' }).waitFor();
  await pause(1000);
  assert.equal(asked(/auth\/me/), 1);
  // The list is read once for the return, and once for the new language.
  assert.equal(asked(/tickets/), 2);
});

road('an app that was opened without a line fills when the line is there', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  join(service, session, 'JAZZ');
  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(Date.now()) };
  const { page } = await person({ session, storage });
  await page.getByText('JAZZ').waitFor();
  service.controls.refuseConnections(1);
  await page.route(/\/tickets/, (route) => route.abort(), { times: 1 });
  await page.reload();
  await page.getByText('Impossible de joindre le serveur').waitFor();
  await page.getByText('JAZZ').waitFor();
});

road('what a broken line has kept away from an open conversation comes with the line', async ({ person, service }) => {
  const [session, ben] = [await signUp(service, 'ana'), (await signUp(service, 'ben')).user.id];
  const room = join(service, session, 'JAZZ');
  room.members.set(ben, 'passenger');
  room.settings.cover_photo_url = scenePath(1);
  service.world.users.get(ben)!.avatar_url = portraitPath(1);
  const place = { type: 'flight', id: room.id } as const;
  for (const [id, type] of [[9001, 'image'], [9002, 'voice']] as const) {
    const file = { mimeType: 'image/png', content: drawScene(3) };
    attachmentsOf(service.service).set(id, { ...file, type: place.type, conversationId: place.id });
    talkOf(service.service).post(place, ben, { type, content: `secure:${id}`, metadata: { width: 600, height: 400 } });
  }

  const { page } = await person({ session });
  const isLost = [scenePath(1), portraitPath(1), '/chat-media/', '/9002/link'].map((part) =>
    page.waitForEvent('requestfailed', (request) => request.url().includes(part)),
  );
  const files = /\/uploads\/|\/chat-media\/|\/9002\/link/;
  await page.route(files, (route) => route.abort());
  await page.getByRole('button', { name: 'JAZZ' }).click();
  await Promise.all(isLost);
  await page.unroute(files);

  await page.getByText('▶️').waitFor();
  // The cover, the photo, and the face in the rail and beside what was said.
  for (const [part, places] of [[scenePath(1), 1], ['/chat-media/', 1], [portraitPath(1), 2]] as const) {
    await page.waitForFunction(
      ([name, count]) => [...document.images].filter(({ src, naturalWidth }) => src.includes(name) && naturalWidth > 0).length === count,
      [part, places] as const,
    );
  }
});

road('a slow page appears on a line that breaks every few seconds', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  join(service, session, 'JAZZ');
  service.controls.plan('/tickets', { kind: 'delay', milliseconds: 5000 }, 100);
  const { page } = await person({ session });
  const breaking = setInterval(() => service.controls.cutSockets(session.user.id), 2500);
  try {
    await page.getByText('JAZZ').waitFor({ timeout: 12_000 });
  } finally {
    clearInterval(breaking);
  }
});

road('a question ends with the session of whoever was asked', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const { page } = await person({ session, screen: { name: 'Wallet', params: {} } });
  await page.getByRole('button', { name: 'Ajouter un document' }).first().click();
  const question = page.getByRole('alertdialog');
  await question.getByText('Ajouter un document').waitFor();
  service.controls.revoke(session.token);
  await isInFront(page, 'hidden');
  await isInFront(page, 'visible');
  await question.getByText('Session expirée').waitFor();
});

road('a name that was changed on another phone stands in the open profile', async ({ person, service }) => {
  const session = await signUp(service, 'ana');
  const phones = [1, 2].map(() => person({ session, screen: { name: 'Profile', params: {} } }));
  const [phone, other] = (await Promise.all(phones)).map(({ page }) => page.getByRole('textbox', { name: /pseudo|nom/i }).first());
  await phone!.waitFor();
  await isInFront(phone!.page(), 'hidden');
  await other!.fill('@anouk');
  await other!.press('Enter');
  await other!.page().getByRole('button', { name: 'Enregistrer', disabled: true }).first().waitFor();
  await isInFront(phone!.page(), 'visible');
  await phone!.page().waitForFunction(() => [...document.querySelectorAll('input')].some(({ value }) => value === '@anouk'));
});

road('what is stored while its sender looks into another app stands there once', async ({ scene }) => {
  const sendAndLeave = async (page: Page, address: RegExp, name: string) => {
    const sending = async (route: Route) => {
      const response = await route.fetch();
      await isInFront(page, 'hidden');
      const reading = page.waitForResponse(/attendance\/me$|tickets\/\d+$/);
      await isInFront(page, 'visible');
      await reading;
      await pause(300);
      await route.fulfill({ response });
    };
    await page.route(address, sending, { times: 1 });
    await page.getByRole('button', { name, exact: true }).click();
  };
  const { page: hours } = await openCompany(scene, { name: 'Attendance', params: {} });
  await sendAndLeave(hours, /clock-in$/, "Pointer l'arrivée");
  await hours.getByRole('button', { name: 'Pointer le départ' }).waitFor();
  await pause(1000);
  assert.equal(await hours.getByText('→ …').count(), 1);

  const { page: tickets } = await openCompany(scene, { name: 'HelpdeskList', params: {} });
  await tickets.getByRole('button', { name: 'Facture en double' }).click();
  const note = tickets.getByPlaceholder('Ajouter une note');
  await note.fill('Rappelé ce matin');
  await sendAndLeave(tickets, /\/notes$/, 'Envoyer');
  await note.and(tickets.locator(':placeholder-shown')).waitFor();
  assert.equal(await tickets.getByText('Rappelé ce matin', { exact: true }).count(), 1);
});
