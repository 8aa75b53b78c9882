import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { buildAndroidBundle, buildWebApp, phoneEngine } from './builds.mjs';
import { provideChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { fail, run } from './steps.mjs';
import { inTurn } from './turns.mjs';

/** So many processes test units; each of them works without a pause. */
const UNIT_WORKERS = 3;
/** The roads in the browser begin beside them, and use all processors once these are free. */
const BESIDE_UNITS = Math.max(1, availableParallelism() - UNIT_WORKERS);
const PHONES = 3;

const node = (...args) => inTurn(() => run(process.execPath, args));

async function types() {
  const { ok, output } = await node('node_modules/typescript/bin/tsc', '--noEmit');
  return { passed: 0, failed: 0, trouble: ok ? [] : [output] };
}

async function lint() {
  const { ok, output } = await node('node_modules/oxlint/bin/oxlint', '--type-aware');
  return { passed: 0, failed: 0, trouble: ok ? [] : [output] };
}

/** What a program has written into the report that it was asked for; its own words where there is none. */
async function reported(start, read) {
  const folder = mkdtempSync(join(tmpdir(), 'orvane-'));
  const report = join(folder, 'report.json');
  const { ok, output } = await start(report);
  try {
    const { passed, failed, trouble = [] } = read(JSON.parse(readFileSync(report, 'utf8')));
    return { passed, failed, trouble: ok || trouble.length > 0 ? trouble : [output] };
  } catch {
    return { passed: 0, failed: 1, trouble: [output] };
  } finally {
    rmSync(folder, { recursive: true });
  }
}

const unit = (chosen) =>
  reported(
    (report) => {
      const jest = ['node_modules/jest/bin/jest', `--maxWorkers=${UNIT_WORKERS}`, '--json', `--outputFile=${report}`];
      return inTurn(() => run(process.execPath, [...jest, ...chosen]), UNIT_WORKERS);
    },
    ({ numPassedTests, numFailedTests, numRuntimeErrorTestSuites, testResults }) => ({
      passed: numPassedTests,
      failed: numFailedTests + numRuntimeErrorTestSuites,
      trouble: testResults.filter(({ status }) => status === 'failed').map(({ name, message }) => `${name}\n${message}`),
    }),
  );

/** Walks the roads whose files are named so; none means all. */
const roads = (project, atOnce, chosen, settings) =>
  reported(
    (report) => {
      const how = [`--project=${project}`, `--workers=${atOnce}`, '--reporter=dot,json'];
      const runner = ['node_modules/@playwright/test/cli.js', 'test', ...how];
      const walk = () => run(process.execPath, [...runner, ...chosen], { ...settings, PLAYWRIGHT_JSON_OUTPUT_FILE: report });
      return inTurn(walk, Math.min(atOnce, BESIDE_UNITS));
    },
    ({ stats }) => ({ passed: stats.expected, failed: stats.unexpected }),
  );

async function browser(chosen) {
  const [ORVANE_CHROMIUM, ORVANE_WEB_FOLDER] = await Promise.all([chromium, buildWebApp()]);
  return roads('browser', availableParallelism(), chosen, { ORVANE_CHROMIUM, ORVANE_WEB_FOLDER, ORVANE_PHONE_ENGINE: '' });
}

/** The Android app in the phone's own JavaScript engine. */
async function phone(chosen) {
  const engine = phoneEngine();
  if (!engine) return { leftOut: 'ORVANE_PHONE_ENGINE names no program that runs JavaScript as the phone does' };
  return roads('phone', PHONES, chosen, { ORVANE_PHONE_ENGINE: engine, ORVANE_PHONE_BUNDLE: await buildAndroidBundle() });
}

const parts = { types, lint, unit, browser, phone };
const [part, ...chosen] = process.argv.slice(2);
if (part && !(part in parts)) fail(`There is no part "${part}": npm test -- ${Object.keys(parts).join(' | ')}`);
const wanted = part ? [part] : Object.keys(parts);

const chromium = wanted.includes('browser') ? provideChromium() : undefined;
chromium?.catch(() => {});
await installPackages();

let passed = 0;
let failed = 0;
await Promise.all(
  wanted.map(async (name) => {
    const begun = Date.now();
    const result = await parts[name](chosen).catch((error) => ({ passed: 0, failed: 1, trouble: [error.message] }));
    if (result.leftOut) {
      console.log(`- ${name} is left out: ${result.leftOut}`);
      return;
    }
    passed += result.passed;
    failed += result.failed;
    const isGreen = result.trouble.length === 0;
    if (!isGreen) process.exitCode = 1;
    const count = result.passed + result.failed ? `${result.passed} passed, ${result.failed} failed, ` : '';
    console.log(`${isGreen ? '✓' : '✗'} ${name} (${count}${Math.round((Date.now() - begun) / 1000)} s)`);
    for (const text of result.trouble) console.log(`\n${text.trim()}\n`);
  }),
);
console.log(`${passed} passed, ${failed} failed`);
