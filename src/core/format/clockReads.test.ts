import { readdirSync, readFileSync } from 'node:fs';

/** As a default, a reading of the clock goes unseen by the linter and stays as a component has first drawn it. */
const HIDDEN = /[(,]\s*\w+(: [\w |]+)? = (new Date\(\)|Date\.now\(\)|localDay\([^)]*\))/;

test('whoever needs the moment is given it', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) => /(?<!\.test)\.tsx?$/.test(name));
  expect(sources.length).toBeGreaterThan(500);
  expect(sources.filter((name) => HIDDEN.test(readFileSync(`src/${name}`, 'utf8')))).toEqual([]);
  expect('function sorted(rows: Row[], now: number = Date.now())').toMatch(HIDDEN);
});
