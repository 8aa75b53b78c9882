import assert from 'node:assert/strict';
import { expect, type Locator, type Page } from '@playwright/test';
import { dayFrom } from '../dev-server/days';
import type { RunningService } from '../dev-server';
import { openRoom } from '../dev-server/domains/rooms';
import type { StoredSession } from '../src/core/api/records/account';
import { pressTwice, road, signUp } from './harness';

const tomorrow = dayFrom(Date.now(), 1);
const typedTomorrow = tomorrow.split('-').reverse().join('/');

const row = (page: Page, title: string) => page.getByRole('button', { name: title });

async function joinFlight(page: Page, number: string): Promise<void> {
  await page.getByLabel('Numéro de vol').fill(number);
  await page.getByLabel('Date', { exact: true }).fill(typedTomorrow);
  await page.getByLabel('Reference de reservation').fill('QX7RT2');
  await page.getByRole('button', { name: 'Rejoindre le salon' }).click();
}

/** With the mouse, from the middle of the row. */
async function drag(page: Page, what: Locator, distance: number): Promise<void> {
  await what.hover();
  const { x, y, width, height } = (await what.boundingBox())!;
  const start = { x: x + width / 2, y: y + height / 2 };
  await page.mouse.down();
  await page.mouse.move(start.x + distance, start.y, { steps: 8 });
  await page.mouse.up();
}

road('one joins a flight and creates an event, a friend comes in by its code', async ({ person }) => {
  const ana = await person({ name: 'ana' });
  await ana.page.getByRole('button', { name: 'Ajouter un salon' }).click();
  await joinFlight(ana.page, 'ly386');
  await ana.page.getByText('Rejoindre le salon').waitFor({ state: 'hidden' });
  await ana.page.goBack();
  await row(ana.page, 'LY386').waitFor();

  await ana.page.getByRole('button', { name: '+', exact: true }).click();
  await ana.page.getByRole('button', { name: 'Ajouter un salon' }).click();
  await ana.page.getByRole('radio', { name: 'Autre' }).click();
  await ana.page.getByLabel("Type d'evenement").fill('resta');
  await ana.page.getByRole('button', { name: 'Restaurant' }).click();
  await ana.page.getByLabel('Nom ou precision').fill('Salle B');
  await ana.page.getByLabel('Date', { exact: true }).fill(typedTomorrow);
  await ana.page.getByRole('button', { name: 'Rejoindre le salon' }).click();
  await ana.page.getByText('Ton salon est pret !').waitFor();
  const code = await ana.page.getByText(/^[A-Z\d]{8}$/).innerText();

  const ben = await person({ name: 'ben' });
  await ben.page.getByRole('button', { name: 'Rejoindre avec un code' }).click();
  await ben.page.getByLabel("Code d'invitation").fill('NULLEPART');
  await ben.page.getByRole('button', { name: 'Rejoindre' }).click();
  await ben.page.getByText("Ce code n'existe pas").waitFor();
  await ben.page.getByLabel("Code d'invitation").fill(` ${code} `);
  await ben.page.getByRole('button', { name: 'Rejoindre' }).click();
  await ben.page.getByLabel("Code d'invitation").waitFor({ state: 'hidden' });
  await ben.page.goBack();

  await ana.page.getByRole('button', { name: 'Aller au salon' }).click();
  await ana.page.getByText('Ton salon est pret !').waitFor({ state: 'hidden' });
  await ana.page.goBack();
  for (const { page } of [ana, ben]) await row(page, 'RESTAURANT - SALLE B #').waitFor();
});

/** An account that has joined these rooms already. */
async function memberOf(running: RunningService, titles: string[], language = 'fr'): Promise<StoredSession> {
  const session = await signUp(running, 'ana', language);
  for (const title of titles) {
    const members = new Map([[session.user.id, 'passenger']]);
    openRoom(running.service, { title, date: tomorrow, context_type: 'concert', members });
  }
  return session;
}

road('rooms are put away, taken back and left, with the mouse or from the keyboard', async ({ person, service }) => {
  const session = await memberOf(service, ['JAZZ', 'OPERA']);
  const { page } = await person({ session });

  await drag(page, row(page, 'JAZZ'), 60);
  await drag(page, row(page, 'JAZZ'), 120);
  await row(page, 'JAZZ').waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'Archives' }).click();
  await row(page, 'JAZZ').waitFor();
  await page.getByRole('button', { name: 'Restaurer' }).focus();
  await page.keyboard.press('Enter');
  await page.getByText("Aucun salon archive pour l'instant").waitFor();
  await page.getByRole('tab', { name: 'Actifs' }).click();
  await row(page, 'JAZZ').waitFor();

  await drag(page, row(page, 'OPERA'), -120);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Annuler' }).click();
  service.controls.plan('/tickets/room/', { kind: 'refuse', status: 500, body: {} });
  for (const outcome of ['Impossible de quitter ce salon', null]) {
    await drag(page, row(page, 'OPERA'), -120);
    await page.getByRole('alertdialog').getByRole('button', { name: 'Quitter' }).click();
    if (outcome) {
      await page.getByText(outcome).waitFor();
      await page.getByRole('button', { name: 'OK' }).click();
    }
  }
  await row(page, 'OPERA').waitFor({ state: 'detached' });
  const kept = [...service.world.rooms.values()].filter(({ members }) => members.has(session.user.id));
  assert.deepEqual(kept.map(({ title }) => title), ['JAZZ']);
});

road('a flight that nobody knows is found among those of the day', async ({ person, service }) => {
  const cities = Array.from({ length: 20 }, (_, index) => `Ville ${index + 10}`);
  const flights = cities.flatMap((from) =>
    cities.map((to) => ({ flightNumber: 'LY386', departureIata: from, departureCity: from, arrivalIata: to, arrivalCity: to })),
  );
  service.controls.plan('/tickets/active-flights', { kind: 'refuse', status: 200, body: { flights } });
  const { page } = await person({ name: 'ana' });
  await page.getByRole('button', { name: 'Ajouter un salon' }).click();
  await joinFlight(page, 'LY999');
  await page.getByRole('button', { name: 'Parcourir les vols deja actifs ce jour-la' }).click();
  // Each step's list begins at its top, and the second press chooses nothing from it.
  await pressTwice(page.getByRole('button', { name: 'Ville 29' }));
  await expect(page.getByRole('button', { name: 'Ville 10' })).toBeInViewport();
  await page.getByRole('button', { name: 'Ville 10' }).click();
  await page.getByRole('button', { name: 'LY386' }).click();
  await page.getByRole('button', { name: 'Rejoindre le salon' }).click();
  await page.getByText('Rejoindre le salon').waitFor({ state: 'hidden' });
  // The form has given way to the room, so one step back is home.
  await page.goBack();
  await row(page, 'LY386').waitFor();
});

road('in Hebrew the menu and the rows come from the other side, and the closed menu is in nobody\'s way', async ({
  person,
  service,
}) => {
  const session = await memberOf(service, ['JAZZ', 'OPERA'], 'he');
  const { page } = await person({ session, language: 'he' });

  const handle = page.locator('[aria-expanded]').first();
  const follow = page.getByRole('button', { name: 'Follow me' });
  await drag(page, handle, 80);
  await drag(page, handle, -80);
  await follow.waitFor();
  assert.ok((await follow.boundingBox())!.x > 290);
  await drag(page, follow, 70);
  await follow.waitFor({ state: 'hidden' });

  await drag(page, row(page, 'JAZZ'), -120);
  await row(page, 'JAZZ').waitFor({ state: 'detached' });
  // Where the open panel would lie.
  const { y, height } = (await row(page, 'OPERA').boundingBox())!;
  await page.mouse.click(330, y + height / 2);
  await page.getByPlaceholder('כתבו הודעה...').waitFor();
});
