import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import { companyOwner } from './company';
import { road } from './harness';
import { askerFor } from './nutritionRegular';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

async function saveWith(page: Page, name: string): Promise<void> {
  await press(page, name);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
}

interface SharedForm {
  screen: string;
  save: string;
  /** What one phone changes, and what the other does that was open before. */
  first: (page: Page) => Promise<unknown>;
  second: (page: Page) => Promise<unknown>;
  path: string;
  /** What both have written, out of the service's answer. */
  stored: (answer: any) => unknown[];
  expected: unknown[];
}

const forms: SharedForm[] = [
  {
    screen: 'DatingProfile',
    save: 'Enregistrer',
    first: (page) => page.getByRole('switch').click(),
    second: (page) => field(page, 'A propos de toi').fill('Je lis'),
    path: '/dating/profile/mine',
    stored: ({ profile }) => [profile.is_visible, profile.bio],
    expected: [false, 'Je lis'],
  },
  {
    screen: 'NutritionCheckIn',
    save: 'Enregistrer le check-in',
    first: async (page) => {
      await field(page, 'Poids ce matin (kg)').fill('71,5');
      await page.getByRole('radio', { name: '7.5h' }).click();
    },
    second: (page) => field(page, 'Notes libres').fill('En forme'),
    path: '/nutrition/check-ins',
    stored: ({ check_ins: [today] }) => [today.weight_kg, today.sleep_hours, today.notes],
    expected: [71.5, 7.5, 'En forme'],
  },
  {
    screen: 'NutritionProfile',
    save: 'Enregistrer mon profil',
    first: async (page) => {
      await field(page, 'Taille (cm)').fill('171');
      await page.getByRole('switch', { name: 'Halal' }).click();
    },
    second: (page) => page.getByRole('switch', { name: 'Sans gluten' }).click(),
    path: '/nutrition/profile',
    stored: ({ profile }) => [profile.height_cm, profile.dietary_tags],
    expected: [171, ['Halal', 'Sans gluten']],
  },
  {
    screen: 'BusinessCompanyProfile',
    save: 'Enregistrer',
    first: (page) => field(page, 'Téléphone').fill('+33 4 00 00 00 00'),
    second: (page) => field(page, 'Site web').fill('https://lumen.example'),
    path: '/admin/business-profile',
    stored: ({ profile }) => [profile.company_phone, profile.company_website],
    expected: ['+33 4 00 00 00 00', 'https://lumen.example'],
  },
  {
    screen: 'AiSettingsMobile',
    save: 'Enregistrer',
    first: (page) => field(page, 'Public cible').fill('Architectes'),
    second: (page) => field(page, 'Mots à éviter').fill('synergie'),
    path: '/admin/ai-settings/brand-voice',
    stored: ({ settings }) => [settings.target_audience, settings.avoid_words],
    expected: ['Architectes', 'synergie'],
  },
  {
    screen: 'ChatbotSettings',
    save: 'Enregistrer',
    first: (page) => page.getByRole('switch').click(),
    second: (page) => field(page, 'Nom du chatbot').fill('Sophie'),
    path: '/admin/mini-apps/chatbot/settings',
    stored: ({ settings }) => [settings.is_enabled, settings.bot_name],
    expected: [true, 'Sophie'],
  },
];

road('a form that was open before another phone saved puts none of its old values back', async ({ person, service }) => {
  const { session } = await companyOwner(service, { name: 'Rooms', params: {} });
  await askerFor(service, session!)('PUT', '/dating/profile', {
    gender: 'woman',
    orientation: 'hetero',
    seekingGenders: ['man'],
    religion: 'none',
    smoker: false,
    hobbies: [],
    relationshipIntent: 'serious',
    isVisible: true,
    minAgePref: 18,
    maxAgePref: 99,
    maxDistanceKm: 100,
    dateOfBirth: '1990-01-02',
  });
  for (const { screen, save, first, second, path, stored, expected } of forms) {
    const owner = await companyOwner(service, { name: screen, params: {} });
    const [{ page: phone }, { page: browser }] = [await person(owner), await person(owner)];
    for (const page of [phone, browser]) await page.getByRole('button', { name: save, exact: true }).waitFor();
    await first(phone);
    await saveWith(phone, save);
    await second(browser);
    await saveWith(browser, save);
    const [{ adminToken }] = JSON.parse(owner.storage!.orvane_saved_accounts!);
    const token = path.startsWith('/admin') ? adminToken : owner.session!.token;
    const answer = await askerFor(service, { token, user: owner.session!.user })('GET', path);
    assert.deepEqual(stored(answer), expected, screen);
    await Promise.all([phone.close(), browser.close()]);
  }
});

road('a meeting that a colleague has moved stays there when notes are added, and an unsaved note waits', async ({ person, service }) => {
  const owner = await companyOwner(service, { name: 'AgendaList', params: {} });
  const [{ page }, { page: colleague }] = [await person(owner), await person(owner)];
  const meeting = (on: Page) => on.getByRole('button', { name: 'Point de chantier' });
  await meeting(page).click();
  await meeting(colleague).click();
  await field(colleague, 'Heure de début *').fill('07:15');
  await press(colleague, 'Enregistrer');
  await colleague.getByText(/07:15/).waitFor();

  await field(page, 'Notes').fill('Apporter le plan');
  await page.keyboard.press('Escape');
  await field(page, 'Notes').waitFor({ state: 'detached' });
  await meeting(page).click();
  assert.equal(await field(page, 'Notes').inputValue(), 'Apporter le plan');
  await press(page, '✨ Générer un compte-rendu IA');
  await page.getByText('En bref : Apporter le plan').waitFor();
  await page.getByText(/07:15/).waitFor();
});
