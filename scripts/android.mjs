/*
 * Builds the app and runs it on Android: it finds the SDK, leads two ports of each ready phone to
 * this computer, writes the native project anew and hands over to Expo's run:android. The SDK
 * comes first because adb and the build are both reached through it.
 */
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { installPackages } from './install.mjs';
import { fail, ports, quietExpo, run } from './steps.mjs';

const usualPlaces = [
  ['Library', 'Android', 'sdk'],
  ['Android', 'Sdk'],
  ['Android', 'sdk'],
  ['AppData', 'Local', 'Android', 'Sdk'],
];

function findSdk() {
  // A folder named in the environment is the only one tried, so a wrong setting is reported
  // instead of being hidden by an SDK in a usual place.
  const chosen = process.env.ANDROID_HOME || process.env.ANDROID_SDK_ROOT;
  const places = chosen ? [chosen] : usualPlaces.map((place) => join(homedir(), ...place));
  const sdk = places.find((place) => existsSync(place));
  if (sdk) return sdk;
  return fail(
    chosen
      ? `There is no Android SDK at ${chosen}, where ANDROID_HOME points.`
      : 'Building for a phone needs the Android SDK: install it, and name its folder in ANDROID_HOME.',
  );
}

async function connectedPhones(adb) {
  const { ok, output } = await run(adb, ['devices']);
  if (!ok) fail(`The Android SDK's adb can't be run (${adb}):\n${output}`);
  const devices = output.split(/\r?\n/).flatMap((line) => {
    // Only a line with a tab names a device: "emulator-5554", tab, "device" gives that name and
    // state, while the heading and empty lines don't match and drop out.
    const [, name, state] = /^([^\t]+)\t(.+)/.exec(line) ?? [];
    return name ? [{ name, state }] : [];
  });
  // One ready phone is enough to go on, and others are passed over; only when none is ready do
  // their states decide the message.
  const ready = devices.filter(({ state }) => state === 'device').map(({ name }) => name);
  if (ready.length > 0) return ready;
  if (devices.some(({ state }) => state === 'unauthorized')) {
    return fail('The phone has not allowed this computer yet: unlock it and accept USB debugging.');
  }
  if (devices.length > 0) {
    return fail(`The phone can't be reached. adb says:\n${devices.map(({ name, state }) => `${name}: ${state}`).join('\n')}`);
  }
  return fail('No phone is connected: plug one in with USB debugging switched on, or start an emulator.');
}

await installPackages();
const sdk = findSdk();
const adb = join(sdk, 'platform-tools', process.platform === 'win32' ? 'adb.exe' : 'adb');
const { app, service } = ports();

// On the phone, localhost is the phone: both ports lead from there to this computer.
for (const phone of await connectedPhones(adb)) {
  for (const port of [app, service]) {
    const { ok, output } = await run(adb, ['-s', phone, 'reverse', `tcp:${port}`, `tcp:${port}`]);
    if (!ok) fail(`Port ${port} of the phone ${phone} could not be led to this computer:\n${output}`);
  }
}

const expo = 'node_modules/expo/bin/cli';
/**
 * The SDK may have been found without the variable, so it is named here for the programs started
 * below.
 */
const env = { ...process.env, ANDROID_HOME: sdk, EXPO_PUBLIC_API_PORT: String(service) };

// The settings are written into the native project, so that of an earlier build would keep the earlier ones.
console.log('Writing the native project …');
const project = await run(process.execPath, [expo, 'prebuild', '--platform', 'android', '--no-install', '--clean'], {
  ...env,
  ...quietExpo,
  CI: '1',
  EXPO_NO_GIT_STATUS: '1',
});
if (!project.ok) fail(`The native project could not be written:\n${project.output}`);

const program = [expo, 'run:android', '--port', String(app), ...process.argv.slice(2)];
// The build's exit code becomes the script's own; a build ended by a signal has null for a code
// and counts as 1.
spawn(process.execPath, program, { env, stdio: 'inherit' }).on('close', (code) => (process.exitCode = code ?? 1));
