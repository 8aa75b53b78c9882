import assert from 'node:assert/strict';
import type { Page } from '@playwright/test';
import type { Spoiling } from '../dev-server/spoiled';
import { openCompany } from './company';
import { road, type Person, type Scene } from './harness';
import { tourStops } from './tourStops';

const PERSON = 1;
const FOR_EVER_MS = 10_000;
const NO_WORDS = /\b(undefined|null|NaN)\b|Invalid Date|\[object|\{\{|Une erreur est survenue\./;
const FOR_COMPANIES =
  /^(Business(?!CreatePro|ReconnectPro)|Invoices|Helpdesk|Erp|Team|Agenda|Conf|Copy|AiSet|Chatbot|Analytics|Sequ|Articles|Attendance|Tasks|Trading|Crm|Contacts|Devis|Sign)/;

type Stop = keyof typeof tourStops;
/** All but a page of the service's own. */
const stops = (Object.keys(tourStops) as Stop[]).filter((name) => name !== 'BackofficeWebView');

/** Puts a screen above home without loading the page anew: the browser has no address for it. */
const open = (page: Page, name: string, params: unknown) =>
  page.evaluate(
    ([screen, given]) => {
      const home = document.getElementById('root') as any;
      const container = home[Object.keys(home).find((key) => key.startsWith('__reactContainer'))!];
      const fibers = [container.stateNode.current];
      for (let fiber = fibers.pop(); fiber; fiber = fibers.pop()) {
        const navigation = fiber.memoizedProps && fiber.memoizedProps.navigation;
        if (navigation && navigation.reset) {
          return navigation.reset({ index: 1, routes: [{ name: 'Rooms' }, { name: screen, params: given }] });
        }
        fibers.push(...[fiber.sibling, fiber.child].filter(Boolean));
      }
      throw new Error('No screen is open');
    },
    [name, params] as const,
  );

/** What is wrong with the screen in view once it shows more than its title and nothing moves any more. */
async function look({ page }: Person, isWaiting: () => boolean): Promise<string[]> {
  let before = '';
  let still = 0;
  for (const begun = Date.now(); Date.now() - begun < FOR_EVER_MS; ) {
    await page.waitForTimeout(60);
    const [text, isTurning] = await page.evaluate(() => [
      document.body.innerText.replace(document.title, '').trim(),
      [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow])')].some((one) => one.checkVisibility()),
    ] as const);
    still = !isTurning && !isWaiting() && text && text === before ? still + 1 : 0;
    if (still === 2) return text.split('\n').filter((line) => NO_WORDS.test(line));
    before = text;
  }
  return ['it stays empty, or loads for ever'];
}

async function lookAtAll(scene: Scene, someone: Person, names: Stop[], how: Spoiling): Promise<void> {
  const { page, session, errors } = someone;
  const waiting = new Set<unknown>();
  page.on('request', (request) => waiting.add(request));
  for (const end of ['requestfinished', 'requestfailed'] as const) page.on(end as 'requestfinished', (request) => waiting.delete(request));
  const isWaiting = () => waiting.size > 0;
  await look(someone, isWaiting);
  const params = names.map((name) => tourStops[name]!(scene.service, session!.user.id));
  scene.service.controls.spoil(how);
  scene.service.controls.emit(session!.user.id, 'signal:resolved', null);
  const faults: string[] = [];
  for (const [index, name] of names.entries()) {
    await open(page, name, params[index]);
    const wrong = await look(someone, isWaiting);
    const complaints = errors.splice(0).filter((error) => !error.includes('Failed to load resource'));
    faults.push(...[...wrong, ...complaints].map((fault) => `${name}: ${fault}`));
  }
  assert.deepEqual(faults, []);
}

for (const how of ['lists', 'ids'] as const) {
  const answers = how === 'lists' ? 'null for every list' : 'records that hold only their ids';

  for (const part of ['Nutrition', 'other'] as const) {
    road(`${answers} leave every ${part} screen of a person usable`, async ({ scene }) => {
      const token = scene.service.controls.actAs(PERSON);
      const user = { id: PERSON, display_name: '@Amélie', preferred_language: 'fr' };
      const someone = await scene.person({ session: { token, user }, storage: { orvane_biometric_skipped: 'true' } });
      const own = stops.filter((name) => !FOR_COMPANIES.test(name) && name.startsWith('Nutrition') === (part === 'Nutrition'));
      await lookAtAll(scene, someone, own, how);
    });
  }

  road(`${answers} leave every screen of a company usable`, async ({ scene }) => {
    const company = await openCompany(scene, { name: 'BusinessApps', params: {} });
    await company.page.getByText('Vos outils professionnels.').waitFor();
    await lookAtAll(scene, company, stops.filter((name) => FOR_COMPANIES.test(name)), how);
  });
}
