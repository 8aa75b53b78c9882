/*
 * Runs the speed measurements one after another, each in its own Node process, with Chromium and
 * the built web app named in their environment.
 */
import { spawnSync } from 'node:child_process';
import { buildWebApp } from './builds.mjs';
import { provideChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';

const programs = [
  ['-r', './scripts/aliases.cjs', '-r', 'sucrase/register', 'scripts/engineSpeed.ts'],
  ['-r', 'sucrase/register', 'e2e/roomSpeed.ts'],
  ['-r', 'sucrase/register', 'e2e/hallSpeed.ts'],
];

await installPackages();
const env = { ...process.env, ORVANE_CHROMIUM: await provideChromium(), ORVANE_WEB_FOLDER: await buildWebApp() };
for (const program of programs) {
  // A failed measurement doesn't keep the later ones from running, but the exit code stays 1.
  if (spawnSync(process.execPath, program, { env, stdio: 'inherit' }).status !== 0) process.exitCode = 1;
}
