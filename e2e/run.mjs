import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { basename, join, resolve } from 'node:path';
import { quietExpo, run } from '../scripts/steps.mjs';

const MINUTE = 60_000;
const BROWSER_LIMIT = 8 * MINUTE;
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
  const { ok, output } = await run(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', unfinished, ...exported[platform].arguments],
    { ...quietExpo, CI: '1', ...exported[platform].settings },
  );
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

/** One process that walks roads of a file, as long as the file has some that nobody else has begun. */
function runRoads(roadFile, settings) {
  return new Promise((finish) => {
    const roads = [];
    let output = '';
    const child = fork('e2e/worker.ts', [roadFile.path], {
      execArgv: ['-r', 'sucrase/register'],
      env: { ...process.env, ...settings },
      silent: true,
    });
    const limit = setTimeout(() => {
      output += `\nStopped after ${BROWSER_LIMIT / MINUTE} minutes.`;
      child.kill('SIGKILL');
    }, BROWSER_LIMIT);
    child.stdout.on('data', (part) => (output += part));
    child.stderr.on('data', (part) => (output += part));
    child.on('message', ({ count, road }) => {
      if (road) roads.push(road);
      roadFile.count = count;
      child.send(roadFile.next < count ? roadFile.next++ : -1, () => {});
    });
    child.on('close', (code) => {
      clearTimeout(limit);
      if (code !== 0) {
        roadFile.next = Infinity;
        roads.push({ name: 'the file runs to its end', failure: `ended with ${code}` });
      }
      const lost = roads.findLast(({ failure }) => failure);
      if (lost && output) lost.failure += `\n${output.trim()}`;
      finish(roads.map((road) => ({ ...road, file: basename(roadFile.path) })));
    });
  });
}

/** A file that nobody has begun, the longest first; then one that has the most roads left. */
function nextFile(files) {
  const fresh = files.find((file) => !file.isBegun);
  if (fresh) return fresh;
  const left = (file) => file.count - file.next;
  const [fullest] = [...files].sort((one, other) => left(other) - left(one));
  return left(fullest) > 0 ? fullest : undefined;
}

/** Walks the roads of all files with this ending, side by side; `chosen` are parts of their names, none means all. */
async function walkAll(ending, chosen, settings, share) {
  mkdirSync('dist/e2e', { recursive: true });
  const files = readdirSync('e2e')
    .filter(
      (name) => name.endsWith(ending) && (chosen.length === 0 || chosen.some((part) => name.includes(basename(part)))),
    )
    .map((name) => {
      const path = join('e2e', name);
      const source = readFileSync(path, 'utf8');
      // The count is a first guess, until a process has loaded the file.
      return { path, length: source.length, isBegun: false, next: 0, count: source.match(/^ *road\(/gm)?.length ?? 0 };
    })
    .sort((one, other) => other.length - one.length);
  if (files.length === 0) throw new Error(`No test with the ending ${ending} is called ${chosen.join(' or ')}.`);
  const results = [];
  const walker = async () => {
    for (let file = nextFile(files); file; file = nextFile(files)) {
      file.isBegun = true;
      results.push(...(await runRoads(file, settings)));
    }
  };
  await Promise.all(Array.from({ length: Math.max(1, Math.round(availableParallelism() * share)) }, walker));
  return results;
}

// Browsers wait a good part of their time; with one for each core they only get in each other's way.
export const runBrowserTests = async (chromium, chosen = []) =>
  walkAll('.e2e.ts', chosen, { ORVANE_CHROMIUM: chromium, ORVANE_WEB_FOLDER: await buildWebApp() }, 0.75);

/** The program that runs JavaScript as the phone does, or null when none is named. */
export function phoneEngine() {
  const engine = process.env.ORVANE_PHONE_ENGINE;
  if (!engine) return null;
  if (!existsSync(engine)) throw new Error(`ORVANE_PHONE_ENGINE names no file: ${engine}`);
  return resolve(engine);
}

export const runPhoneTests = async (engine, chosen = []) =>
  walkAll('.phone.ts', chosen, { ORVANE_PHONE_ENGINE: engine, ORVANE_PHONE_BUNDLE: await buildAndroidBundle() }, 0.5);
