import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { basename, join, resolve } from 'node:path';
import { quietExpo, run } from '../scripts/steps.mjs';
import { inTurn } from '../scripts/turns.mjs';

const MINUTE = 60_000;
/** Beyond the road's own limit, for a process that doesn't answer any more. */
const ROAD_LIMIT = 3 * MINUTE;
const MANY = 1000;
const sources = [
  'src',
  'assets',
  'modules',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts/deferSharedCode.cjs',
  'package-lock.json',
];

function filesUnder(path) {
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesUnder(join(path, name)));
}

/** Unminified and as text, the Android bundle says where it fails. */
const exported = {
  web: { arguments: [], settings: { EXPO_PUBLIC_API_ORIGIN: 'page', EXPO_PUBLIC_FOOD_DATABASE_ORIGIN: 'page' } },
  android: {
    arguments: ['--no-minify', '--no-bytecode'],
    settings: { EXPO_PUBLIC_API_ORIGIN: 'https://api.orvane.example' },
  },
};

/** The exported app for the sources as they are now; each state has a folder of its own, so runs don't disturb each other. */
async function buildApp(platform) {
  const builds = join('dist', platform);
  const state = createHash('sha256');
  for (const file of sources.flatMap(filesUnder)) {
    if (!/\.test\.tsx?$/.test(file)) state.update(file).update(readFileSync(file));
  }
  const folder = join(builds, state.digest('hex').slice(0, 12));
  if (existsSync(folder)) {
    utimesSync(folder, new Date(), new Date());
    return folder;
  }
  const unfinished = `${folder}-${process.pid}`;
  const program = ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', unfinished];
  const settings = { ...quietExpo, CI: '1', ...exported[platform].settings };
  const { ok, output } = await inTurn(() => run(process.execPath, [...program, ...exported[platform].arguments], settings), 2);
  if (!ok) throw new Error(`The app could not be built for ${platform}:\n${output}`);
  if (existsSync(folder)) rmSync(unfinished, { recursive: true });
  else renameSync(unfinished, folder);
  for (const name of readdirSync(builds)) {
    const old = join(builds, name);
    if (Date.now() - statSync(old).mtimeMs > 60 * MINUTE) rmSync(old, { recursive: true, force: true });
  }
  return folder;
}

export const buildWebApp = () => buildApp('web');

/** The one script of the Android app. */
async function buildAndroidBundle() {
  const [script] = filesUnder(join(await buildApp('android'), '_expo/static/js/android'));
  return script;
}

/** A process that walks the roads it is told, one after the other. */
function startWalker(settings) {
  let output = '';
  const child = fork('e2e/worker.ts', [], {
    execArgv: ['-r', 'sucrase/register'],
    env: { ...process.env, ...settings },
    silent: true,
  });
  // The streams' own end may never come: a browser's helper holds them for longer. What a crash says follows at once.
  const ended = new Promise((resolve) => child.on('exit', (code, signal) => setTimeout(resolve, 100, code ?? signal)));
  child.stdout.on('data', (part) => (output += part));
  child.stderr.on('data', (part) => (output += part));
  return {
    isRunning: () => child.connected,
    async walk(path, index) {
      output = '';
      const limit = setTimeout(() => child.kill('SIGKILL'), ROAD_LIMIT);
      const lost = ended.then((code) => ({ road: { name: `road ${index + 1}`, failure: `Its process ended with ${code}.` } }));
      const report = new Promise((resolve) => child.once('message', resolve));
      child.send({ path, index }, () => {});
      const { count, road } = await Promise.race([report, lost]);
      clearTimeout(limit);
      if (road?.failure && output) road.failure += `\n${output.trim()}`;
      return { count, road };
    },
    end() {
      if (child.connected) child.disconnect();
      return ended;
    },
  };
}

const left = (file) => file.count - file.next;

/** A file that nobody has begun, the longest first; then one that has the most roads left. */
function nextFile(files) {
  const fresh = files.find(({ next }) => next === 0);
  if (fresh) return fresh;
  const [fullest] = [...files].sort((one, other) => left(other) - left(one));
  return left(fullest) > 0 ? fullest : undefined;
}

/** Walks the roads of all files with this ending, side by side; `chosen` are parts of their names, none means all. */
async function walkAll(ending, chosen, settings) {
  mkdirSync('dist/e2e', { recursive: true });
  const files = readdirSync('e2e')
    .filter(
      (name) => name.endsWith(ending) && (chosen.length === 0 || chosen.some((part) => name.includes(basename(part)))),
    )
    .map((name) => {
      const path = join('e2e', name);
      const source = readFileSync(path, 'utf8');
      // A guess, until a process has loaded the file: a road within a loop stands for many.
      const count = /^ +road\(/m.test(source) ? MANY : (source.match(/^road\(/gm)?.length ?? 1);
      return { name, path, length: source.length, next: 0, count };
    })
    .sort((one, other) => other.length - one.length);
  if (files.length === 0) throw new Error(`No test with the ending ${ending} is called ${chosen.join(' or ')}.`);
  const results = [];
  const walkOn = async () => {
    let walker;
    let file;
    const step = async () => {
      file = file && left(file) > 0 ? file : nextFile(files);
      if (!file) return false;
      const index = file.next++;
      if (!walker?.isRunning()) walker = startWalker(settings);
      const { count = file.count, road } = await walker.walk(file.path, index);
      file.count = count;
      if (road) results.push({ ...road, file: file.name });
      return true;
    };
    while (await inTurn(step));
    await walker?.end();
  };
  await Promise.all(Array.from({ length: availableParallelism() }, walkOn));
  return results;
}

export const runBrowserTests = async (chromium, chosen = []) =>
  walkAll('.e2e.ts', chosen, { ORVANE_CHROMIUM: chromium, ORVANE_WEB_FOLDER: await buildWebApp() });

/** The program that runs JavaScript as the phone does, or null when none is named. */
export function phoneEngine() {
  const engine = process.env.ORVANE_PHONE_ENGINE;
  if (!engine) return null;
  if (!existsSync(engine)) throw new Error(`ORVANE_PHONE_ENGINE names no file: ${engine}`);
  return resolve(engine);
}

export const runPhoneTests = async (engine, chosen = []) =>
  walkAll('.phone.ts', chosen, { ORVANE_PHONE_ENGINE: engine, ORVANE_PHONE_BUNDLE: await buildAndroidBundle() });
