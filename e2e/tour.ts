import { mkdirSync, readFileSync } from 'node:fs';
import type { Browser, Locator, Page } from '@playwright/test';
import { startService, type RunningService } from '../dev-server';
import type { Spoiling } from '../dev-server/spoiled';
import type { StoredSession } from '../src/core/api/records/account';
import { actAs, openBrowser, openPhone, signUp } from './harness';
import { signedOutStops, tourStops } from './tourStops';

const FOLDER = 'dist/tour';
const FAULT_FINDER = readFileSync('e2e/tourFaults.js', 'utf8');
const COMPANY = 100;
const AT_ONCE = 3;
const SHEET = 10;
const STEP_LIMIT = 5000;

interface Picture {
  stop: string;
  language: string;
  size: string;
}

const wishes = process.argv.slice(2);
const take = (pattern: RegExp) => wishes.filter((wish) => pattern.test(wish));
const valueOf = (name: string) => take(new RegExp(`^${name}=`)).map((wish) => wish.slice(name.length + 1));

const languagePattern = /^(fr|en|es|he|ar|ru)$/;
const sizePattern = /^\d+x\d+$/;
/** With "fail=/" the page itself still arrives, and the light one on which a phone is prepared. */
const ownFiles = '(?!/(_expo|assets|favicon|confidentialite-app|$))';
const howPattern = /^(dark|new|pro|all|long|as=.*|fail=.*|spoil=(lists|ids))$/;
const languages = take(languagePattern);
const sizes = take(sizePattern);
const [isDark, isNew, isPro, hasLongNames, showsAll] = ['dark', 'new', 'pro', 'long', 'all'].map((word) => wishes.includes(word));
const named = wishes.filter((wish) => ![languagePattern, sizePattern, howPattern].some((how) => how.test(wish)));
const stops = showsAll ? [...signedOutStops, ...Object.keys(tourStops), ...named] : named;

async function visitor(service: RunningService, language: string): Promise<StoredSession> {
  if (isNew) return signUp(service, 'nina', language);
  const id = isPro ? COMPANY : Number(valueOf('as')[0] ?? 1);
  return actAs(service, id, language);
}

function lengthenNames({ world }: RunningService): void {
  for (const user of world.users.values()) user.display_name = `${user.display_name}_De_La_Rochefoucauld_Montbel`;
  for (const room of world.rooms.values()) room.title = `${room.title} et la grande soirée de tous les anciens élèves`;
}

/** A text by its key in the catalogue, or the words themselves. */
function wordsOf(text: string, language: string): string {
  let found: unknown = JSON.parse(readFileSync(`src/i18n/catalogues/${language}.json`, 'utf8'));
  for (const part of text.split('.')) found = (found as Record<string, unknown> | undefined)?.[part];
  return typeof found === 'string' ? found : text;
}

async function follow(page: Page, step: string, language: string): Promise<void> {
  const [target, value] = step.split(' = ').map((part) => wordsOf(part.trim(), language));
  const visible = (...choices: Locator[]) =>
    choices.reduce((all, one) => all.or(one)).filter({ visible: true }).last();
  const exact = { exact: true };
  const timeout = STEP_LIMIT;
  if (value === undefined) await visible(page.getByText(target!, exact), page.getByLabel(target!, exact)).click({ timeout });
  else await visible(page.getByPlaceholder(target!, exact), page.getByLabel(target!, exact)).fill(value, { timeout });
}

/** Until nothing loads and the words stand still. */
async function settle(page: Page): Promise<void> {
  const read = () =>
    page.evaluate(() => {
      const isTurning = [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow])')].some((one) => one.checkVisibility());
      return document.body.innerText + (isTurning ? 1 : 0);
    });
  let before = '';
  let quiet = 0;
  for (let checks = 0; quiet < 3 && checks < 30; checks += 1) {
    await page.waitForTimeout(250);
    const now = await read();
    quiet = now === before && now.endsWith('0') ? quiet + 1 : 0;
    before = now;
  }
}

async function photograph(browser: Browser, { stop, language, size }: Picture): Promise<string | undefined> {
  const [place = '', ...steps] = stop.split(' > ');
  const [name = ''] = place.split(' ');
  const given = place.slice(name.length).trim();
  const service = await startService({ staticFolder: process.env.ORVANE_WEB_FOLDER });
  const file = `${FOLDER}/${[stop.replace(/[^\p{L}\p{N}]+/gu, '-').slice(0, 150), language, size, isDark && 'dark', hasLongNames && 'long'].filter(Boolean).join(' ')}.png`;
  if (hasLongNames) lengthenNames(service);
  try {
    const isOut = name === 'Welcome';
    const session = isOut ? undefined : await visitor(service, language);
    const params = given ? JSON.parse(given) : tourStops[name as keyof typeof tourStops]?.(service, session?.user.id ?? 0);
    for (const path of valueOf('fail')) service.controls.plan(new RegExp(`^${ownFiles}${path}`), { kind: 'drop' }, Infinity);
    for (const how of valueOf('spoil')) service.controls.spoil(how as Spoiling);
    const [width = 390, height = 844] = size.split('x').map(Number);
    const { page, errors } = await openPhone(browser, service, {
      session,
      language,
      size: { width, height },
      darkMode: isDark,
      screen: name === 'Rooms' || isOut ? undefined : { name, params },
      // The device lock opens the business area by itself.
      storage: isOut ? {} : { orvane_biometric_skipped: 'true', ...(isPro && { 'device-lock': 'accept' }) },
    });
    await settle(page);
    for (const step of steps) {
      await follow(page, step, language);
      await settle(page);
    }
    await page.screenshot({ path: file });
    console.log([file, ...[...errors, ...(await page.evaluate<string[]>(FAULT_FINDER))].map((error) => `  ${error}`)].join('\n'));
    await page.context().close();
    return file;
  } catch (error) {
    console.error(`${stop} (${language}, ${size}): ${error instanceof Error ? error.message : String(error)}`);
    process.exitCode = 1;
    return undefined;
  } finally {
    await service.close();
  }
}

/** All pictures of one language and size side by side. */
async function makeSheets(browser: Browser, files: string[]): Promise<void> {
  const phoneOf = (file: string) => file.split(' ').slice(1).join(' ');
  for (const name of new Set(files.map(phoneOf))) {
    const group = files.filter((file) => phoneOf(file) === name).sort();
    for (let start = 0; start < group.length; start += SHEET) {
      const page = await browser.newPage({ viewport: { width: 1600, height: 100 } });
      const figures = group.slice(start, start + SHEET).map((file) => {
        const title = file.slice(FOLDER.length + 1).split(' ')[0];
        return `<figure style="margin:8px;width:300px;font:14px sans-serif">${title}
          <img style="width:100%;border:1px solid" src="data:image/png;base64,${readFileSync(file, 'base64')}"></figure>`;
      });
      await page.setContent(`<body style="display:flex;flex-wrap:wrap;margin:0">${figures.join('')}`);
      const sheet = `${FOLDER}/sheet-${start / SHEET + 1} ${name}`;
      await page.screenshot({ path: sheet, fullPage: true });
      console.log(sheet);
      await page.close();
    }
  }
}

async function main(): Promise<void> {
  mkdirSync(FOLDER, { recursive: true });
  const browser = await openBrowser();
  const waiting = (languages.length ? languages : ['fr']).flatMap((language) =>
    (sizes.length ? sizes : ['390x844']).flatMap((size) => stops.map((stop) => ({ stop, language, size }))),
  );
  const files: string[] = [];
  const walk = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const file = await photograph(browser, next);
      if (file) files.push(file);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, walk));
  if (files.length > 1) await makeSheets(browser, files);
  await browser.close();
}

void main().then(() => process.exit());
