import { spawn } from 'node:child_process';
import { get } from 'node:http';
import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';
import { createInterface } from 'node:readline';
import { text } from 'node:stream/consumers';
import { installPackages } from './install.mjs';
import { fail, ports, quietExpo } from './steps.mjs';

/** What the bundler and the toolkit say about themselves; errors and the app's own words are worth showing. */
const chatter = [
  'Starting ',
  'React Compiler enabled',
  'Expo Router',
  'Networking has been disabled',
  'versions endpoint',
  'offline-mode',
  'Logs for your project',
  'DevTools',
  ' Bundled ',
  'Running application',
  '{"hydrate"',
  'Development-level warnings',
  'Performance optimizations',
  '  DEBUG  ',
];
/** Complaints about what a library does and gets away with; the lines below say where. */
const harmless = [
  'flushSync was called from inside a lifecycle method',
  // Sizes that changed while a browser was telling about them; it tells the rest with its next picture.
  'Web  ERROR  null',
  // A list makes one row more than it had expected.
  'No unused container available',
];

const { service: servicePort, app: appPort } = ports();

await installPackages();
await insistOnPort(servicePort, 'ORVANE_PORT');
await insistOnPort(appPort, 'ORVANE_APP_PORT');

const children = [];
let ending = false;
process.on('SIGINT', () => end(0));
process.on('SIGTERM', () => end(0));

await Promise.all([startService(), startApp()]);
console.log('Building the app …');
const buildRest = await buildFirstScreens().catch(() => async () => {});

const address = networkAddress();
console.log(`\nOrvane is at http://localhost:${appPort}`);
if (address) console.log(`On a phone in the same network, open http://${address}:${appPort} in its browser.`);
console.log('Ctrl-C ends it.\n');
await buildRest().catch(() => {});

/**
 * The bundler builds each screen when a browser first asks for it. Here those that everybody opens are asked for before
 * the address is known; the returned function does the same for all others.
 */
async function buildFirstScreens() {
  // Each over a line of its own: the busy bundler closes one that is about to be used again.
  const read = (path) =>
    new Promise((resolve, reject) => {
      const asked = get(`http://localhost:${appPort}${path}`, { agent: false }, (answer) => text(answer).then(resolve, reject));
      asked.on('error', reject);
    });
  const [, entry] = /<script src="([^"]+)"/.exec(await read('/')) ?? [];
  const screens = (await read(entry)).match(/[^"]+\/(OnboardingProfileScreen|RoomsScreen|room\/RoomScreen)\.bundle\?[^"]+/g) ?? [];
  await Promise.all(screens.map(read));
  // As one script, and nobody waits for it: its modules are then at hand for the screens' own.
  return () => read(entry.replace('lazy=true', 'lazy=false'));
}

function startService() {
  const service = start('The development server', ['-r', 'sucrase/register', 'dev-server/main.ts'], {
    env: { ...process.env, ORVANE_PORT: String(servicePort) },
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  });
  return new Promise((resolve) => service.once('message', resolve));
}

function startApp() {
  const app = start('The app', ['node_modules/expo/bin/cli', 'start', '--web', '--port', String(appPort)], {
    env: { ...process.env, ...quietExpo, EXPO_PUBLIC_API_PORT: String(servicePort) },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  return new Promise((resolve) => {
    for (const output of [app.stdout, app.stderr]) {
      let isHarmless = false;
      createInterface({ input: output }).on('line', (line) => {
        if (line.includes(`Waiting on http://localhost:${appPort}`)) return resolve();
        if (/^(Web|Android) /.test(line)) isHarmless = harmless.some((words) => line.includes(words));
        if (line && !isHarmless && !chatter.some((words) => line.includes(words))) console.log(line);
      });
    }
  });
}

/** When one of the two ends, so does the other. */
function start(name, args, options) {
  const child = spawn(process.execPath, args, options);
  child.on('exit', (code) => {
    if (!ending) console.error(`${name} has ended${code ? ` with code ${code}` : ''}.`);
    end(code ?? 1);
  });
  children.push(child);
  return child;
}

function end(code) {
  if (ending) return;
  ending = true;
  process.exitCode = code;
  for (const child of children) child.kill();
}

async function insistOnPort(port, setting) {
  const isFree = await new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });
  if (!isFree)
    fail(`Port ${port} is in use: stop what holds it, or choose another with ${setting}=${port + 1} npm start`);
}

/** This computer as other devices in its network see it. */
function networkAddress() {
  const addresses = Object.values(networkInterfaces()).flat();
  return addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address;
}
