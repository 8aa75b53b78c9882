import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './steps.mjs';

const withWindow = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome'];
/**
 * The browser without a window comes first: the roads take a third less processor time in it. Whoever walks through one
 * step by step wants to see it.
 */
const names = process.env.PWDEBUG ? withWindow : ['chromium-headless-shell', ...withWindow];
const applications = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return [...names.flatMap((name) => folders.map((folder) => join(folder, name))), ...applications].find((file) =>
    existsSync(file),
  );
}

/** The browser of the tests: the one that is set, the one that is there, or the system's own package. */
export async function provideChromium() {
  const chosen = process.env.ORVANE_CHROMIUM;
  if (chosen && !existsSync(chosen)) throw new Error(`ORVANE_CHROMIUM names no file: ${chosen}`);
  return chosen || findChromium() || (await installChromium());
}

async function installChromium() {
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo', '-n'];
  const apt = [...asRoot, 'env', 'DEBIAN_FRONTEND=noninteractive', 'apt-get', '-qq'];
  if (process.platform === 'linux') {
    await run(apt[0], [...apt.slice(1), 'update']);
    const install = (name) => run(apt[0], [...apt.slice(1), 'install', '-y', '--no-install-recommends', name]);
    const { ok } = await install(names[0]);
    if (!ok) await install('chromium');
  }
  const installed = findChromium();
  if (installed) return installed;
  throw new Error('The browser tests need Chromium or Chrome: install one, or name its program in ORVANE_CHROMIUM.');
}
