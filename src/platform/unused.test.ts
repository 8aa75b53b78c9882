/*
 * Fails when package.json lists a package that nothing uses, or when a source exports a name that
 * no other source mentions. Both tests search the plain text of the same files and resolve no
 * imports, so a mention in a comment counts as well.
 */
import { existsSync, readFileSync, readdirSync } from 'node:fs';

const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'));

/**
 * app.config.ts stays out because the first test weighs a mention there by itself, as settings.
 */
const sources = [
  ...readdirSync('.').filter((name) => /^[^.].*\.([cm]?js|ts)$/.test(name)),
  ...['src', 'dev-server', 'e2e', 'scripts', 'modules'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
  ),
].filter((name) => /\.([cm]?js|tsx?)$/.test(name) && name !== 'app.config.ts');

/** Modules that the phone itself calls. */
const worksAlone = ['expo-splash-screen'];

test('every installed package is used', () => {
  const { dependencies, devDependencies } = read('package.json');
  const installed: { peerDependencies?: object }[] = Object.values(read('package-lock.json').packages);
  // A package that another one expects as its peer counts as used, though no source names it.
  const needed = new Set(installed.flatMap(({ peerDependencies = {} }) => Object.keys(peerDependencies)));
  const settings = readFileSync('app.config.ts', 'utf8');
  const code = sources.map((name) => readFileSync(name, 'utf8')).join('\n');

  const isUsed = (name: string) => {
    // A quote or slash must stand on both sides: 'expo' and 'expo/fetch' count for expo,
    // 'expo-font' doesn't.
    const mention = new RegExp(`['"/]${name}['"/]`);
    // As a plugin, a package is used when it only changes the native project; a module needs somebody to call it.
    const hasModule = existsSync(`node_modules/${name}/expo-module.config.json`) && !worksAlone.includes(name);
    return mention.test(code) || needed.has(name) || (!hasModule && mention.test(settings));
  };
  const names = Object.keys({ ...dependencies, ...devDependencies });
  expect(names.filter((name) => !name.startsWith('@types/') && !isUsed(name))).toEqual([]);
});

/** The whole service stands in its client, also what the app doesn't call yet. */
const standsAlone = ['adminTaxIdLoginApi'];

test('every export is used in another file', () => {
  // This test's own text is blanked, or the names excepted above would count as used here.
  const texts = sources.map((name) => (name.endsWith('/unused.test.ts') ? '' : readFileSync(name, 'utf8')));
  const files = new Map<string, number>();
  // The Set counts a word once per file, so 1 means that only the exporting file has it.
  for (const text of texts) for (const word of new Set(text.match(/\w+/g))) files.set(word, (files.get(word) ?? 0) + 1);

  const exported = /^export (?:async )?(?:const|function|class|interface|type) (\w+)/gm;
  const names = texts.flatMap((text) => [...text.matchAll(exported)].map((found) => found[1]!));
  expect(names.filter((name) => files.get(name) === 1 && !standsAlone.includes(name))).toEqual([]);
});
