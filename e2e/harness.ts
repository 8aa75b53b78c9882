import { renameSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, test, type Browser, type BrowserContextOptions, type Locator, type Page } from '@playwright/test';
import { startService, type RunningService } from '../dev-server';
import type { StoredSession } from '../src/core/api/records/account';
import { writeBarcodeClip } from './barcodeClip';
import { Phone } from './phone/Phone';

const STEP_LIMIT = 20_000;

const allPermissions = ['camera', 'microphone', 'geolocation', 'clipboard-read', 'clipboard-write', 'notifications'];

const locales: Record<string, string> = { fr: 'fr-FR', en: 'en-GB', he: 'he-IL', ar: 'ar', es: 'es-ES', ru: 'ru-RU' };

export interface PersonOptions {
  /** Signed in from the start, under this name. */
  name?: string;
  /** Signed in as an account that exists already. */
  session?: StoredSession;
  /** The phone's language; a new account takes it over. French when not given. */
  language?: string;
  /** Open above the home screen, as when the app was left there. */
  screen?: { name: string; params: object };
  /** What the phone has kept already, by key. */
  storage?: Record<string, string>;
  darkMode?: boolean;
  /** The phone's width and height in points. */
  size?: { width: number; height: number };
  /** What the phone allows; everything when not given. */
  permissions?: string[];
  position?: { latitude: number; longitude: number };
}

export type PhoneOptions = Pick<PersonOptions, 'name' | 'session' | 'screen' | 'storage'>;

export interface Person {
  page: Page;
  session: StoredSession | null;
  /** What the page complained about so far. */
  errors: string[];
}

export interface Scene {
  service: RunningService;
  /** A browser of a phone's size with the app open. */
  person: (options?: PersonOptions) => Promise<Person>;
  /** The Android app in a phone's own JavaScript engine: French, and without a picture. */
  phone: (options?: PhoneOptions) => Promise<Phone>;
}

interface Roads {
  /** The browser of all roads that a process walks, started when the first one needs it. */
  openedBrowser: () => Promise<Browser>;
  /** What the cameras of the phones see. */
  cameraClip: string | undefined;
}

/** One way through the app, with a service and phones of its own. */
export const road = test.extend<Scene & { scene: Scene }, Roads>({
  cameraClip: [undefined, { option: true, scope: 'worker' }],
  openedBrowser: [
    async ({ cameraClip }, give) => {
      let browser: Promise<Browser> | undefined;
      // A road's pages live for seconds, too short for costly machine code to pay off.
      await give(() => (browser ??= openBrowser(cameraClip, ['--js-flags=--no-opt,--no-maglev'])));
      await (await browser)?.close();
    },
    { scope: 'worker' },
  ],
  scene: async ({ openedBrowser }, give, info) => {
    const service = await startService({ staticFolder: process.env.ORVANE_WEB_FOLDER });
    const people: Person[] = [];
    const phones: Phone[] = [];
    await give({
      service,
      async person(options = {}) {
        const someone = await openPhone(await openedBrowser(), service, options);
        people.push(someone);
        return someone;
      },
      async phone(options = {}) {
        const started = await startPhone(service, options);
        phones.push(started);
        return started;
      },
    });
    if (info.status !== info.expectedStatus) {
      for (const [index, { page, errors }] of people.entries()) {
        await info.attach(`phone ${index + 1}`, { body: [page.url(), ...errors].join('\n') });
      }
    }
    for (const phone of phones) phone.close();
    await Promise.all(people.map(({ page }) => page.context().close()));
    await service.close();
  },
  service: ({ scene }, give) => give(scene.service),
  person: ({ scene }, give) => give(scene.person),
  phone: ({ scene }, give) => give(scene.phone),
});

/** The cameras of this file's phones see a product with this thirteen-digit code. */
export function showBarcode(code: string): void {
  const cameraClip = join(tmpdir(), `orvane-${code}.y4m`);
  // Each process writes it, and another one's camera may be reading.
  const unfinished = `${cameraClip}-${process.pid}`;
  writeBarcodeClip(code, unfinished);
  renameSync(unfinished, cameraClip);
  road.use({ cameraClip });
}

/** The next thing that is sent to an address arrives, its answer doesn't. */
export function loseAnswer(page: Page, address: RegExp): Promise<unknown> {
  let isLost = false;
  return page.route(address, async (route) => {
    if (isLost || route.request().method() === 'GET') return route.fallback();
    isLost = true;
    await route.fetch();
    await route.abort();
  });
}

/** As some press everything: the second time they hit whatever lies there by then. */
export async function pressTwice(button: Locator, position?: { x: number; y: number }): Promise<void> {
  const page = button.page();
  await button.click({ position });
  await page.waitForTimeout(150);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}

/** Puts the app into the background, or takes it out again. */
export const isInFront = (page: Page, state: 'visible' | 'hidden') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

/** The address of the file that opens in a tab of its own; a browser that can't show its kind saves it instead. */
export async function openedFile(page: Page, press: () => Promise<void>): Promise<string> {
  const address = new Promise<string>((resolve) => {
    const tell = (opened: { url: () => string }) => /^(?!about:)./.test(opened.url()) && resolve(opened.url());
    page.once('download', tell);
    page.once('popup', (tab) => {
      tell(tab);
      tab.on('framenavigated', tell);
      tab.on('download', tell);
    });
  });
  await press();
  return address;
}

/** A new account, made through the service as the app makes it. */
export async function signUp(service: RunningService, name: string, language = 'fr'): Promise<StoredSession> {
  const send = async (method: string, path: string, body: object, token?: string) => {
    const answer = await fetch(service.url + path, {
      method,
      headers: { 'Content-Type': 'application/json', ...(token ? { Authorization: `Bearer ${token}` } : {}) },
      body: JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${await answer.text()}`);
    return (await answer.json()) as StoredSession;
  };
  const { token, user } = await send('POST', '/auth/device-signup', { displayName: `@${name}` });
  if (user.preferred_language === language) return { token, user };
  const { user: changed } = await send('PATCH', '/auth/me', { preferredLanguage: language }, token);
  return { token, user: { ...user, ...changed } };
}

/** A seeded person's session. */
export async function actAs(service: RunningService, userId: number, language = 'fr'): Promise<StoredSession> {
  const token = service.controls.actAs(userId);
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` };
  await fetch(`${service.url}/auth/me`, {
    method: 'PATCH',
    headers,
    body: JSON.stringify({ preferredLanguage: language }),
  });
  const answer = await fetch(`${service.url}/auth/me`, { headers });
  return { token, user: ((await answer.json()) as StoredSession).user };
}

const storedSession = (session: StoredSession): Record<string, string> => ({
  orvane_session: JSON.stringify(session),
  orvane_token: session.token,
  orvane_user: JSON.stringify(session.user),
});

const leftAt = (session: StoredSession, screen: PersonOptions['screen']): Record<string, string> => ({
  [`document:orvane_nav_state_${session.user.id}.json`]: JSON.stringify({ index: 1, routes: [{ name: 'Rooms' }, { key: 'left open', ...screen }] }),
});

/** What the phone knows from before. */
async function memoryOf(service: RunningService, { name, language = 'fr', screen, ...options }: PersonOptions) {
  const session = options.session ?? (name ? await signUp(service, name, language) : null);
  const storage: Record<string, string> = {
    ...(session ? storedSession(session) : {}),
    ...(session && screen ? leftAt(session, screen) : {}),
    ...options.storage,
  };
  return { session, storage };
}

export async function openPhone(browser: Browser, service: RunningService, options: PersonOptions): Promise<Person> {
  const language = options.language ?? 'fr';
  const { session, storage } = await memoryOf(service, options);
  const settings: BrowserContextOptions = {
    viewport: options.size ?? { width: 390, height: 844 },
    hasTouch: true,
    locale: locales[language] ?? language,
    colorScheme: options.darkMode ? 'dark' : 'light',
    permissions: options.permissions ?? allPermissions,
    geolocation: options.position ?? { latitude: 48.8566, longitude: 2.3522 },
  };
  const context = await browser.newContext(settings);
  context.setDefaultTimeout(STEP_LIMIT);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (line) => {
    if (line.type() === 'error') errors.push(`${line.text()} (${line.location().url})`);
  });
  // The browser's own way of filling a storage opens a page for it first, which costs as much again as this light one.
  await page.goto(`${service.url}/confidentialite-app`);
  await page.evaluate((entries) => entries.forEach(([name, value]) => localStorage.setItem(name, value)), Object.entries(storage));
  await page.goto(service.url);
  return { page, session, errors };
}

async function startPhone(service: RunningService, options: PhoneOptions): Promise<Phone> {
  const { ORVANE_PHONE_ENGINE: engine, ORVANE_PHONE_BUNDLE: bundle } = process.env;
  const { storage } = await memoryOf(service, options);
  return Phone.start(engine!, bundle!, service.url, storage);
}

/**
 * What a browser does beside the page; of a switch that is given twice only the last counts, so this repeats what the
 * driver switches off and the roads depend on. The address bar's lists alone took as long as the app at each new page.
 */
const withoutFeatures = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'MediaRouter',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
];

export const openBrowser = (cameraClip?: string, more: string[] = []): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.ORVANE_CHROMIUM,
    args: [
      `--disable-features=${withoutFeatures.join(',')}`,
      ...more,
      '--disable-gpu',
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--use-fake-device-for-media-stream',
      // Without a window the browser can't ask for the camera, not even when the answer is settled.
      ...(/headless[-_]shell/.test(process.env.ORVANE_CHROMIUM ?? '') ? ['--use-fake-ui-for-media-stream'] : []),
      ...(cameraClip ? [`--use-file-for-fake-video-capture=${cameraClip}`] : []),
    ],
  });
