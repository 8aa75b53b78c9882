import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { quietExpo, run } from './steps.mjs';
import { inTurn } from './turns.mjs';

const MINUTE = 60_000;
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
export async function buildAndroidBundle() {
  const [script] = filesUnder(join(await buildApp('android'), '_expo/static/js/android'));
  return script;
}

/** The program that runs JavaScript as the phone does, or null when none is named. */
export function phoneEngine() {
  const engine = process.env.ORVANE_PHONE_ENGINE;
  if (!engine) return null;
  if (!existsSync(engine)) throw new Error(`ORVANE_PHONE_ENGINE names no file: ${engine}`);
  return resolve(engine);
}
