import { spawn } from 'node:child_process';
import { buildAndroidBundle, phoneEngine } from './builds.mjs';
import { installPackages } from './install.mjs';
import { fail } from './steps.mjs';

const usage = `npm run phone -- [screens]

Opens screens of the Android app in the phone's own JavaScript engine and prints what they say or throw. The screens are
named as in src/core/navigation/routes.ts; "all" for every one. ORVANE_PHONE_ENGINE names the engine's program.`;

const names = process.argv.slice(2);
if (names.length === 0) {
  console.log(usage);
} else {
  await installPackages();
  const engine = phoneEngine() ?? fail('ORVANE_PHONE_ENGINE names no program.');
  const env = {
    ...process.env,
    ORVANE_PHONE_ENGINE: engine,
    ORVANE_PHONE_BUNDLE: await buildAndroidBundle(),
    ORVANE_SCREENS: names.includes('all') ? 'all' : names.join(' '),
  };
  const runner = ['node_modules/@playwright/test/cli.js', 'test', '--project=phone', '--reporter=list', 'screens'];
  spawn(process.execPath, runner, { env, stdio: 'inherit' }).on('close', (code) => (process.exitCode = code ?? 1));
}
