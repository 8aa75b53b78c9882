import assert from 'node:assert/strict';
import { dayFrom } from '../dev-server/days';
import { openRoom } from '../dev-server/domains/rooms';
import { loseAnswer, road, signUp } from './harness';

const versailles = { latitude: 48.8049, longitude: 2.1204 };

road('an owner puts an event on the map, somebody near asks to come in, is let in and writes', async ({ person, service }) => {
  const [owner, guest] = await Promise.all([signUp(service, 'ana'), signUp(service, 'ben')]);
  const room = openRoom(service.service, {
    title: 'PIQUE-NIQUE #A1B2',
    date: dayFrom(Date.now(), 1),
    context_type: 'other',
    created_by: owner.user.id,
    members: new Map([[owner.user.id, 'owner']]),
  });
  const { page: ana } = await person({
    session: owner,
    screen: { name: 'RoomSettings', params: { roomId: room.id, initialTab: 'location' } },
  });
  await ana.getByText('Aucun lieu défini').waitFor();
  await ana.getByRole('button', { name: 'Modifier' }).first().click();
  await ana.getByPlaceholder('Ville, salle, adresse…').fill('Versailles');
  await ana.getByRole('button', { name: /Versailles/ }).first().click();
  await ana.getByText(/^Versailles/).waitFor();

  const { page: ben } = await person({
    session: guest,
    screen: { name: 'NearbyRooms', params: {} },
    position: versailles,
  });
  await ben.getByRole('button', { name: '+', exact: true }).click();
  await ben.getByText('Rayon : 2 km').waitFor();
  await ben.getByRole('button', { name: 'Scanner autour de moi' }).click();
  await ben.getByText(/^Versailles/).waitFor();
  // On a slow line one is asked before the other has answered.
  service.controls.plan(/join-request$/, { kind: 'delay', milliseconds: 1000 }, 2);
  const asking = ben.getByRole('button', { name: 'Demander à rejoindre' });
  for (const room of [asking.first(), asking.last()]) await room.click();
  await ben.getByRole('button', { name: 'Demande envoyée' }).nth(1).waitFor();

  await ana.goBack();
  await ana.getByRole('button', { name: 'General' }).first().click();
  await ana.getByRole('button', { name: 'Autour de moi' }).click();
  await ana.getByRole('button', { name: 'Demandes reçues' }).click();
  await ana.getByText('@ben').waitFor();
  await ana.getByRole('button', { name: 'Approuver' }).click();
  await ana.getByText('Aucune demande en attente').waitFor();

  await ben.goBack();
  await ben.getByRole('button', { name: 'PIQUE-NIQUE' }).click();
  await ben.getByPlaceholder('Message').fill('Merci !');
  await ben.getByRole('button', { name: 'Envoyer' }).click();
  while (service.world.messages.at(-1)?.content !== 'Merci !') await ben.waitForTimeout(50);
});

road('a caption that is typed while its record is on its way stays; two who know each other meet', async ({ person, service }) => {
  const [owner, friend] = await Promise.all([signUp(service, 'ana'), signUp(service, 'ben')]);
  const room = openRoom(service.service, {
    title: 'LY386',
    date: dayFrom(Date.now()),
    context_type: 'flight',
    created_by: owner.user.id,
    members: new Map([
      [owner.user.id, 'owner'],
      [friend.user.id, 'guest'],
    ]),
  });
  const answer = service.controls.hold(`/rooms/${room.id}`);
  const { page: ana } = await person({ session: owner, screen: { name: 'RoomSettings', params: { roomId: room.id } } });
  const caption = ana.getByLabel('Legende de la photo');
  await caption.focus();
  await caption.blur();
  assert.ok(!service.controls.seen.some(({ path }) => path.includes('cover-photo')));
  await caption.fill('Vers le soleil');
  answer();
  await ana.getByText('Prive', { exact: true }).waitFor();
  assert.equal(await caption.inputValue(), 'Vers le soleil');
  await loseAnswer(ana, /\/visibility$/);
  await ana.getByRole('switch', { name: 'Prive' }).click();
  await ana.getByRole('button', { name: 'OK' }).click();
  await ana.getByText('Public', { exact: true }).waitFor();
  await ana.goBack();
  await ana.getByRole('button', { name: 'LY386' }).waitFor();
  while (room.settings.cover_photo_caption !== 'Vers le soleil') await ana.waitForTimeout(50);

  const { page: ben } = await person({ session: friend, screen: { name: 'PeopleNearby', params: {} }, position: versailles });
  await loseAnswer(ben, /\/discovery\/me$/);
  await ben.getByRole('switch').click();
  await ben.getByText("Personne à proximité pour l'instant").waitFor();
  const near = { latitude: 48.8053, longitude: 2.1204 };
  const { page: anaOutside } = await person({
    session: owner,
    screen: { name: 'PeopleNearby', params: {} },
    position: near,
  });
  await anaOutside.getByRole('switch').click();
  await anaOutside.getByText('@ben').waitFor();
  await ben.getByRole('button', { name: 'Actualiser' }).click();
  await ben.getByText('à environ 44 m').waitFor();
});

road('the owner of a company room lets only himself write, and who has it open sees so at once', async ({ person, service }) => {
  const [owner, client] = await Promise.all([signUp(service, 'ana'), signUp(service, 'ben')]);
  const room = openRoom(service.service, {
    title: 'ATELIER ANA',
    date: dayFrom(Date.now()),
    context_type: 'business',
    created_by: owner.user.id,
    members: new Map([
      [owner.user.id, 'owner'],
      [client.user.id, 'guest'],
    ]),
    settings: { clients_can_post_in_main: true },
  });
  const { id: roomId, title: flightNumber, date: flightDate } = room;
  const { page: ben } = await person({
    session: client,
    screen: { name: 'Room', params: { roomId, flightNumber, flightDate, contextType: 'business' } },
  });
  const field = ben.getByPlaceholder('Message');
  await field.fill('Encore ouvert demain ?');
  const { page: ana } = await person({ session: owner, screen: { name: 'RoomSettings', params: { roomId } } });
  await ana.getByRole('switch', { name: 'Autorisee' }).click();
  await field.waitFor({ state: 'detached' });
  await ana.getByRole('switch', { name: 'Reservee a vous' }).click();
  await field.waitFor();
  assert.equal(await field.inputValue(), 'Encore ouvert demain ?');
});
