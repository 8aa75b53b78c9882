import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { attachmentsOf, scenePath } from '../dev-server/domains/chat/media';
import { store } from '../dev-server/domains/chat/talk';
import { openRoom } from '../dev-server/domains/rooms';
import { drawScene } from '../dev-server/media/scenes';
import { road, signUp, type Scene } from './harness';

const TITLE = 'FETE DES VOISINS';

/** Ana and Ben in the room of a party that Ana gives. */
async function atTheParty({ person, service }: Scene) {
  const sessions = [await signUp(service, 'ana'), await signUp(service, 'ben')];
  const [anaId, benId] = sessions.map(({ user }) => user.id) as [number, number];
  const members = new Map([anaId, benId].map((id) => [id, 'guest']));
  const settings = { is_public: true, join_code: 'VOISINS' };
  const room = openRoom(service.service, {
    title: TITLE,
    date: '2030-06-01',
    context_type: 'other',
    created_by: anaId,
    members,
    settings,
  });
  const open = async (session: (typeof sessions)[number]) => {
    const { page } = await person({ session });
    await page.getByRole('button', { name: TITLE }).click();
    return page;
  };
  return { room, anaId, benId, openAna: () => open(sessions[0]!), openBen: () => open(sessions[1]!) };
}

async function openFromMenu(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'General' }).first().click();
  await page.getByRole('button', { name }).click();
}

road('a call for help is found among the open ones and answered; the room gets a new cover', async ({ scene }) => {
  const { openAna, openBen } = await atTheParty(scene);
  const [ana, ben] = [await openAna(), await openBen()];
  await ana.getByRole('button', { name: 'Chargeur' }).click();
  await ana.getByRole('textbox').last().fill('Plus que 2 %');
  await ana.getByRole('button', { name: 'Envoyer' }).click();
  await ben.getByText('Plus que 2 %').waitFor();

  await openFromMenu(ben, 'Signaux actifs');
  await ben.getByText('Plus que 2 %').last().waitFor();
  await ben.goBack();
  await ben.getByText('🙋 Je peux aider').click();
  await ana.getByText('1 personne propose son aide').waitFor();
  await openFromMenu(ana, 'Signaux actifs');
  await ana.getByText('🙋 1').waitFor();
  await ana.goBack();

  await openFromMenu(ana, 'Parametres du salon');
  const choosing = ana.waitForEvent('filechooser');
  await ana.getByRole('button', { name: '🖼️ Galerie' }).click();
  await (await choosing).setFiles({ name: 'cour.png', mimeType: 'image/png', buffer: drawScene(5) });
  await ana.getByRole('button', { name: 'Photo de couverture' }).waitFor();
  await ana.getByLabel('Legende de la photo').fill('La cour, enfin au soleil');
  await ana.goBack();
  await ana.getByRole('button', { name: 'La cour, enfin au soleil' }).click();
  await ana.getByRole('button', { name: '🔍 Voir la photo' }).waitFor();

  await ben.goBack();
  await ben.getByRole('button', { name: TITLE }).click();
  await ben.getByRole('button', { name: 'La cour, enfin au soleil' }).click();
  await ben.getByRole('button', { name: 'Fermer' }).click();
});

road('an album is made of the best photos and opened from its link', async ({ scene }) => {
  const { room, anaId, benId, openAna, openBen } = await atTheParty(scene);
  const { service } = scene.service;
  const place = { type: 'flight', id: room.id } as const;
  const now = Date.now();
  for (let index = 0; index < 200; index += 1) {
    store(service.world, place, benId, { type: 'image', content: scenePath(index) }, now - (300 - index) * 60_000);
  }
  const secret = { mimeType: 'image/png', content: drawScene(3), type: 'flight', conversationId: room.id } as const;
  attachmentsOf(service).set(77, secret);
  store(service.world, place, anaId, { type: 'image', content: 'secure:77' }, now);

  const ana = await openAna();
  await ana.getByRole('button', { name: 'Photos' }).click();
  await ana.getByRole('button', { name: '@ana 1/201' }).click();
  await ana.getByRole('button', { name: '›' }).click();
  await ana.getByRole('dialog').getByText('@ben').waitFor();
  const saving = ana.waitForEvent('download');
  await ana.getByRole('button', { name: 'Enregistrer sur mon appareil' }).click();
  assert.match((await saving).suggestedFilename(), /^orvane-\d+\.png$/);
  await ana.getByRole('button', { name: 'OK' }).click();
  await ana.getByRole('button', { name: 'Fermer' }).click();

  await ana.getByRole('button', { name: 'Creer un album souvenir' }).click();
  await ana.getByRole('radio', { name: 'Anniversaire' }).click();
  await ana.getByLabel("Texte d'introduction (optionnel)").fill('Pour nous tous');
  await ana.getByRole('checkbox', { name: '1/201', exact: true }).click();
  await ana.getByRole('checkbox', { name: '2/201', exact: true }).click();
  await ana.getByRole('checkbox', { name: 'Photo de couverture 2/201' }).click();
  // The album is made, but the line breaks before the app hears of it.
  await ana.route('**/photo-albums', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await ana.getByRole('button', { name: "Generer l'album" }).click();
  await ana.getByText('1 / 3').waitFor();
  await ana.getByRole('button', { name: '›' }).click();
  await ana.getByText('2 / 3').waitFor();
  await ana.goBack();
  await ana.getByRole('button', { name: /^Anniversaire/ }).waitFor();

  const ben = await openBen();
  const opening = ben.context().waitForEvent('page');
  await ben.getByText(/\/album\/\d+$/).last().click();
  const album = await opening;
  await album.getByText('Pour nous tous').waitFor();
  await album.waitForFunction(() => [...document.images].every(({ naturalWidth }) => naturalWidth > 0));
  assert.equal(await album.locator('img').count(), 2);
});

road('hundreds of albums leave the photos in reach, and only those in view are drawn', async ({ scene }) => {
  const { room, anaId, openAna } = await atTheParty(scene);
  const made = { theme_key: 'party', is_public: true, created_at: '2026-06-01T10:00:00Z', page_urls: [scenePath(1)] };
  const albums = Array.from({ length: 300 }, (_, index) => ({ ...made, id: index + 1, created_by: index ? 0 : anaId }));
  scene.service.controls.plan('/photo-albums/room/', { kind: 'refuse', status: 200, body: { albums } }, Infinity);
  store(scene.service.world, { type: 'flight', id: room.id }, anaId, { type: 'image', content: scenePath(2) }, Date.now());
  const ana = await openAna();
  await ana.getByRole('button', { name: 'Photos' }).click();
  const rows = ana.getByRole('button', { name: /^Soiree entre amis/ });
  const photo = ana.getByRole('button', { name: '@ana 1/1' });
  await photo.waitFor();
  await rows.nth(2).waitFor();
  assert.equal(await rows.count(), 3);
  await ana.getByRole('switch', { name: 'Afficher tous les albums' }).click();
  await rows.nth(3).waitFor();
  assert.ok((await rows.count()) < 40);
  await ana.getByRole('switch', { name: 'Uniquement mes albums' }).click();
  await photo.waitFor();
  assert.equal(await rows.count(), 1);
});
