import { existsSync, readFileSync } from 'node:fs';
import { fail, run } from './steps.mjs';

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {});

/** npm writes down what it has installed; anything that the lock file asks for beyond it is missing. */
function isComplete() {
  const installed = read('node_modules/.package-lock.json').packages ?? {};
  const locked = read('package-lock.json').packages ?? {};
  const named = read('package.json');
  const sameNames = ['dependencies', 'devDependencies'].every((group) =>
    Object.entries(named[group] ?? {}).every(([name, range]) => locked['']?.[group]?.[name] === range),
  );
  return (
    sameNames &&
    Object.entries(locked).every(
      ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
    )
  );
}

export async function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || major === 21 || (major === 20 && minor < 19))
    fail(`Orvane needs Node.js 20.19, 22 or newer; this is ${process.version}.`);
  if (isComplete()) return;
  console.log('Installing packages, about a minute …');
  const command = existsSync('node_modules') ? 'install' : 'ci';
  const { ok, output } = await run('npm', [command, '--no-progress']);
  if (!ok) fail(`${output}\nThe packages could not be installed; npm's words are above.`);
}
