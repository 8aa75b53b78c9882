import { phoneEngine, runPhoneTests } from '../e2e/run.mjs';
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
  if (!names.includes('all')) process.env.ORVANE_SCREENS = names.join(' ');
  const results = await runPhoneTests(engine, ['screens']);
  for (const { name, failure, seen } of results) {
    console.log(`\n${failure ? '✗' : '✓'} ${name}\n${failure ?? seen}`);
    if (failure) process.exitCode = 1;
  }
}
