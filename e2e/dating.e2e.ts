import type { Page } from '@playwright/test';
import { road } from './harness';

async function introduce(page: Page, { gender, seeking, birthday }: { gender: string; seeking: string; birthday: string }) {
  await page.getByLabel('Date de naissance').fill(birthday);
  await page.getByRole('radiogroup', { name: 'Tu es' }).getByRole('radio', { name: gender }).click();
  await page.getByRole('radio', { name: 'Heterosexuel(le)' }).click();
  await page.getByRole('checkbox', { name: seeking, exact: true }).click();
  await page.getByRole('radio', { name: 'Aucune' }).click();
  await page.getByRole('radio', { name: 'Relation serieuse' }).click();
  await page.getByRole('button', { name: 'Enregistrer' }).click();
}

road('two people find each other, match and talk; who is under age is told so', async ({ person }) => {
  const screen = { name: 'DatingProfile', params: {} };
  const { page: ana } = await person({ name: 'ana', screen });
  const { page: ben } = await person({ name: 'ben', screen: { name: 'DatingDiscover', params: {} } });

  await introduce(ana, { gender: 'Femme', seeking: 'Homme', birthday: '01012015' });
  await ana.getByText('Les rencontres sont réservées aux 18 ans et plus').waitFor();
  await ana.getByRole('button', { name: 'OK' }).click();
  await ana.getByRole('alertdialog').waitFor({ state: 'hidden' });
  await ana.getByLabel('Date de naissance').fill('01011994');
  await ana.getByRole('button', { name: 'Enregistrer' }).click();
  await ana.getByRole('button', { name: '🔍 Filtres' }).waitFor();

  await ben.getByRole('button', { name: /Creer mon profil/ }).click();
  await introduce(ben, { gender: 'Homme', seeking: 'Femme', birthday: '01011992' });
  await ben.getByRole('button', { name: '🔍 Filtres' }).click();
  await ben.getByRole('checkbox', { name: 'Aucune' }).click();
  await ben.getByRole('button', { name: /Interesse.* @ana/ }).click();
  await ben.getByText('Demande envoyee').waitFor();
  await ben.goBack();
  await ben.getByText('🔍 Filtres').waitFor({ state: 'detached' });

  await ana.getByRole('button', { name: 'Demandes' }).click();
  await ana.getByText('@ben').waitFor();
  await ana.getByRole('button', { name: 'Accepter' }).click();
  await ana.getByText('Vous vous etes rencontres ?').waitFor();
  await ana.getByRole('button', { name: 'Confirmer' }).click();
  await ana.getByText("En attente que l'autre confirme aussi la rencontre.").waitFor();
});
