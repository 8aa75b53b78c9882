import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { staffOf } from '../dev-server/domains/business/shared/staff';
import { dealsOf } from '../dev-server/domains/business/shared/clients';
import { formatAmount } from '../src/business/shared/formatAmount';
import { openCompany } from './company';
import { isInFront, road } from './harness';

const COMPANY = 100;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

road('a text is refused by the quota, written and copied; settings that did not load cannot be overwritten', async ({ scene }) => {
  const { controls } = scene.service;
  const { page, errors } = await openCompany(scene, { name: 'CopywriterList', params: {} });
  await field(page, 'Brief').fill('La nouvelle lampe est arrivée');
  controls.plan('/admin/mini-apps/copywriter/generate', { kind: 'refuse', status: 429, body: { code: 'ai_quota' } });
  await page.getByRole('button', { name: 'Générer' }).click();
  await page.getByText("limite d'utilisation de l'assistant").waitFor();
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Générer' }).click();
  await page.getByText('Résultat').waitFor();
  await press(page, 'Copier');
  await page.getByText('Texte copié').waitFor();
  await press(page, 'OK');
  assert.match(await page.evaluate(() => navigator.clipboard.readText()), /La nouvelle lampe est arrivée\./);
  await page.getByRole('tab', { name: 'Historique' }).click();
  await page.getByRole('button', { name: 'Réutiliser' }).first().click();
  assert.equal(await field(page, 'Brief').inputValue(), 'La nouvelle lampe est arrivée');
  // An older text is taken up again while a new one is being written.
  controls.plan('/admin/mini-apps/copywriter/generate', { kind: 'delay', milliseconds: 1500 });
  await field(page, 'Brief').fill('Les soldes commencent');
  await press(page, 'Générer');
  await page.getByRole('tab', { name: 'Historique' }).click();
  await page.getByRole('button', { name: 'Réutiliser' }).last().click();
  const reused = await field(page, 'Brief').inputValue();
  await page.getByRole('button', { name: 'Générer', exact: true }).waitFor();
  assert.equal(await field(page, 'Brief').inputValue(), reused);
  assert.equal(await page.getByText('Les soldes commencent.').count(), 0);

  controls.plan('/admin/ai-settings/brand-voice', { kind: 'refuse', status: 500, body: {} });
  await press(page, 'Brand Voice');
  await page.getByText('Chargement impossible').waitFor();
  assert.equal(await page.getByRole('button', { name: 'Enregistrer' }).count(), 0);
  await press(page, 'Réessayer');
  await field(page, 'Votre rôle / métier').fill('ébéniste');
  // The session ends under the form; another one takes its place, and what was typed goes with that one.
  controls.plan('/admin/ai-settings/brand-voice', { kind: 'refuse', status: 401, body: { code: 'token_expired' } });
  await press(page, 'Enregistrer');
  await page.getByText('Votre profil IA a été mis à jour.').waitFor();
  await press(page, 'OK');
  await press(page, 'Brand Voice');
  await field(page, 'Votre rôle / métier').waitFor();
  assert.equal(await field(page, 'Votre rôle / métier').inputValue(), 'ébéniste');
  assert.equal(await field(page, "Nom de l'entreprise").inputValue(), 'Atelier Lumen');
  assert.deepEqual(
    errors.filter((error) => !/copywriter|brand-voice/.test(error)),
    [],
  );
});

road('a chatbot whose settings could not be loaded keeps them; then it is set up and tried out', async ({ scene }) => {
  const { controls } = scene.service;
  controls.plan('/admin/mini-apps/chatbot/settings', { kind: 'refuse', status: 500, body: {} });
  const { page } = await openCompany(scene, { name: 'ChatbotSettings', params: {} });
  await page.getByText('Chargement impossible').waitFor();
  assert.equal(await page.getByRole('switch').count(), 0);
  await press(page, 'Réessayer');
  await page.getByRole('switch').click();
  await field(page, 'Nom du chatbot').fill('Sophie');
  await press(page, 'Enregistrer');
  await page.getByText('Paramètres du chatbot mis à jour.').waitFor();
  await press(page, 'OK');
  await press(page, 'Chatbot IA');
  await page.getByPlaceholder('Bonjour, je voudrais').fill('Quels sont vos horaires ?');
  await page.getByRole('radio', { name: 'Anglais' }).last().click();
  await press(page, 'Envoyer');
  await page.getByText('thank you for your message').waitFor();
  await page.getByText('— Sophie').waitFor();
  await page.getByRole('switch').click();
  assert.equal(await page.getByRole('button', { name: 'Envoyer' }).isDisabled(), true);
});

road('figures by person and period are what the deals add up to; an article is looked up', async ({ scene }) => {
  const { service, controls } = scene.service;
  const { page, errors } = await openCompany(scene, { name: 'AnalyticsDashboard', params: {} });
  const deals = dealsOf(service).of(COMPANY);
  const idOf = (name: string) => staffOf(service).of(COMPANY).find((member) => member.name === name)!.id;
  const [ines, bastien] = [idOf('Inès Carrel'), idOf('Bastien Morel')];

  const figure = (label: string) => page.getByText(label, { exact: true }).first().locator('..');
  async function check(months: number, ids?: number[]): Promise<void> {
    const now = new Date();
    const start = new Date(now.getFullYear(), now.getMonth() - months + 1, 1);
    const theirs = deals.filter((deal) => new Date(deal.created_at) >= start && (!ids || ids.includes(deal.team_member_id!)));
    const won = theirs.filter(({ status }) => status === 'won');
    const revenue = won.reduce((total, { amount }) => total + Number(amount), 0);
    await page.getByText(`CRM — ${months} derniers mois`).waitFor();
    await figure('Dossiers créés').filter({ hasText: new RegExp(`\\D${theirs.length}$`) }).waitFor();
    await figure("Chiffre d'affaires réalisé").filter({ hasText: formatAmount(revenue) }).waitFor();
  }

  await check(6);
  await choose(page, '12 mois');
  await check(12);
  // Who comes back to them the next day sees what has been added since.
  await isInFront(page, 'hidden');
  dealsOf(service).add(COMPANY, { ...deals[0]!, created_at: new Date().toISOString() });
  await isInFront(page, 'visible');
  await check(12);
  // The slower answer to what was chosen before must not take the place of the later one.
  controls.plan('/admin/mini-apps/analytics/metrics', { kind: 'delay', milliseconds: 600 });
  await choose(page, '6 mois');
  await choose(page, '3 mois');
  await check(3);
  await choose(page, '👔 Inès Carrel');
  await check(3, [ines, bastien]);
  await choose(page, '6 mois');
  await choose(page, '↳ Bastien Morel');
  await check(6, [bastien]);
  await page.getByText('Vue : Bastien Morel').waitFor();

  await page.goBack();
  controls.plan('/admin/mini-apps/articles', { kind: 'refuse', status: 401, body: { code: 'token_expired' } });
  await press(page, 'Articles');
  await page.getByText('6 articles').waitFor();
  await page.getByPlaceholder('Rechercher un article…').fill(' câble ');
  await page.keyboard.press('Enter');
  await page.getByText('1 article', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Câble textile noir' }).click();
  await page.getByText('Fils du Rhône').waitFor();
  assert.deepEqual(
    errors.filter((error) => !error.includes('/articles')),
    [],
  );
});
