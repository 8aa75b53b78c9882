import { openRoom } from '../dev-server/domains/rooms';
import { road, signUp } from './harness';

road('some of a room make a sub-group, and one hears what the other said there', async ({ person, service }) => {
  const names = ['ana', 'ben', 'cleo'];
  const sessions = await Promise.all(names.map((name) => signUp(service, name)));
  const members = new Map(sessions.map(({ user }) => [user.id, 'passenger']));
  const room = openRoom(service.service, { title: 'JAZZ', date: '2030-06-01', context_type: 'concert', members });

  const atTheGroups = async (index: number) => {
    const screen = { name: 'GroupsList', params: { roomId: room.id, flightNumber: room.title } };
    return (await person({ session: sessions[index], screen })).page;
  };

  const ana = await atTheGroups(0);
  await ana.getByRole('button', { name: 'Creer un sous-groupe' }).click();
  await ana.getByLabel('Nom du sous-groupe').fill('  Premier rang ');
  const create = ana.getByRole('button', { name: 'Creer le sous-groupe' });
  await create.click();
  await ana.getByText('Choisis au moins une personne').waitFor();
  await ana.getByRole('button', { name: 'OK' }).click();
  await ana.getByRole('switch', { name: '@ben' }).click();
  await ana.getByLabel('Qui en fait partie ?').fill('cleo');
  await ana.getByRole('switch', { name: '@ben' }).waitFor({ state: 'hidden' });
  await create.click();
  await ana.getByText('Sous-groupe de 2 personnes').waitFor();

  await ana.getByRole('button', { name: 'Message vocal' }).click();
  await ana.getByText('Enregistrement en cours').waitFor();
  await ana.waitForTimeout(1200);
  await ana.getByRole('button', { name: 'Envoyer' }).click();
  await ana.getByRole('button', { name: '🎤 0:0' }).waitFor();

  const ben = await atTheGroups(1);
  await ben.getByText('🐾 1', { exact: true }).waitFor();
  await ben.getByRole('button', { name: 'Premier rang' }).click();
  await ben.getByRole('button', { name: '🎤 0:0' }).click();
  await ben.getByRole('button', { name: '⏸' }).waitFor();
  await ana.getByText('✓✓ 1').waitFor();

  await ana.goBack();
  await ana.getByRole('button', { name: 'Premier rang' }).waitFor();
  const cleo = await atTheGroups(2);
  await cleo.getByText("Aucun sous-groupe pour l'instant.").waitFor();
});
