import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { store, talkOf } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { localDay } from '../src/core/format/days';
import { companyOwner } from './company';
import { isInFront, road, type Person } from './harness';
import { askerFor, regular } from './nutritionRegular';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

road('the check-in, a chat and the company stay open over midnight, the chat on a flight, too', async ({ person, service }) => {
  const soon = Date.now() + HOUR;
  const lateEvening = new Date(soon).setHours(23, 50, 0, 0);
  service.controls.moveClock(lateEvening - Date.now());
  const [today, tomorrow] = [localDay(new Date(lateEvening)), localDay(new Date(lateEvening + HOUR))];

  const { session, ask } = await regular(service, 'eva');
  const writer = (await regular(service, 'ben')).session.user.id;
  const members = new Map([session.user.id, writer].map((id) => [id, 'passenger']));
  const room = openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });
  const jazz = { type: 'flight', id: room.id } as const;
  store(service.world, jazz, writer, { type: 'text', content: 'Bonne nuit' }, lateEvening - MINUTE);

  const owner = await companyOwner(service, { name: 'BusinessApps', params: {} });
  const [{ adminToken }] = JSON.parse(owner.storage!.orvane_saved_accounts!);
  const manage = askerFor(service, { token: adminToken, user: owner.session!.user });
  for (const [meeting_date, title] of [[today, 'Bilan du soir'], [tomorrow, 'Petit déjeuner']]) {
    await manage('POST', '/admin/mini-apps/agenda/meetings', {
      title,
      meeting_date,
      start_time: '08:00',
      meeting_type: 'phone',
      status: 'scheduled',
    });
  }

  const storage = { [`orvane_recovery_snoozed_at_${session.user.id}`]: String(lateEvening) };
  const place = { roomId: room.id, flightNumber: 'JAZZ', flightDate: '2030-06-01' };
  const phones = await Promise.all([
    person({ session, storage, screen: { name: 'NutritionCheckIn', params: {} } }),
    person({ session, storage, screen: { name: 'Room', params: place } }),
    person(owner),
    person({ session, storage, screen: { name: 'NutritionSupplements', params: {} } }),
  ]);
  const [checkIn, chat, company, supplements] = phones.map(({ page }: Person) => page) as [Page, Page, Page, Page];
  const pass = async (ms: number) => {
    service.controls.moveClock(ms);
    await Promise.all(phones.map(({ page }) => page.clock.fastForward(ms)));
  };
  for (const { page } of phones) {
    await page.clock.install({ time: lateEvening });
    await page.reload();
  }

  const weight = checkIn.getByLabel('Poids ce matin (kg)');
  const dayOnShow = (text: string) => checkIn.getByText(text, { exact: true }).waitFor();
  await dayOnShow("Aujourd'hui");
  await weight.fill('79,5');
  await chat.getByText("Aujourd'hui", { exact: true }).waitFor();
  await chat.getByText('23:49', { exact: true }).waitFor();
  await company.getByText('Bilan du soir').waitFor();
  const counted = supplements.waitForResponse('**/supplements/log');
  await supplements.getByRole('button', { name: /^Une prise de plus/ }).first().click();
  await supplements.getByText("1 supplément pris aujourd'hui").waitFor();
  await counted;

  await pass(12 * MINUTE);
  const written = (day: string) =>
    new Date(`${day}T12:00:00`).toLocaleDateString('fr', { weekday: 'long', day: 'numeric', month: 'long' });
  await dayOnShow(written(today));
  assert.equal(await weight.inputValue(), '79,5');
  await chat.getByText('Hier', { exact: true }).waitFor();
  assert.equal(await chat.getByText('23:49', { exact: true }).count(), 0);
  await company.getByText('Petit déjeuner').waitFor();
  await supplements.getByText('Personnalisés selon votre profil').waitFor();
  assert.equal(await company.getByText('Bilan du soir').count(), 0);

  await isInFront(checkIn, 'hidden');
  await pass(7 * HOUR);
  await isInFront(checkIn, 'visible');
  await dayOnShow("Aujourd'hui");
  assert.equal(await weight.inputValue(), '');
  await weight.fill('80');
  await press(checkIn, 'Enregistrer le check-in');
  await press(checkIn, 'OK');
  await press(checkIn, 'Jour précédent');
  assert.equal(await weight.inputValue(), '79,5');
  await press(checkIn, 'Enregistrer le check-in');
  await press(checkIn, 'OK');

  // Somebody reads on after a flight.
  const { created_at } = talkOf(service.service).post(jazz, writer, { type: 'text', content: 'Bonjour' });
  const clockIn = (timeZone?: string) =>
    new Date(created_at).toLocaleTimeString('fr', { hour: '2-digit', minute: '2-digit', timeZone });
  await chat.getByText(clockIn(), { exact: true }).waitFor();
  const line = await chat.context().newCDPSession(chat);
  await line.send('Emulation.setTimezoneOverride', { timezoneId: 'Asia/Kathmandu' });
  await isInFront(chat, 'hidden');
  await isInFront(chat, 'visible');
  await chat.getByText(clockIn('Asia/Kathmandu'), { exact: true }).waitFor();

  const { check_ins } = await ask('GET', '/nutrition/check-ins');
  assert.deepEqual(
    check_ins.map(({ check_in_date, weight_kg }: any) => [check_in_date, weight_kg]),
    [
      [tomorrow, 80],
      [today, 79.5],
    ],
  );
});
