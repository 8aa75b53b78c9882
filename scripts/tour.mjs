import { spawn } from 'node:child_process';
import { buildWebApp } from './builds.mjs';
import { provideChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';

const usage = `npm run tour -- [how] [screens]

How, in any order; several languages and sizes are all shown:
  fr en es he ar ru   the language                       (fr)
  390x844             the phone; a tall one shows a whole long page
  dark                in dark colours
  long                people and rooms with long names
  as=5                as this seeded person              (1, who has rooms and friends)
  new                 as somebody who has just signed up
  pro                 as a company, its business area unlocked
  fail=/rooms         the service can't be reached for paths that begin so; fail=/ for none
  spoil=lists         the service sends null for every list
  spoil=ids           the service sends records that hold nothing but their ids
Screens, by route name; "all" for those of e2e/tourStops.ts:
  Room                            with the parameters that e2e/tourStops.ts finds for it
  'GroupChat {"groupId":7}'       with these
  'JoinByCode > joinByCode.submit' then press this text (a text key or the words themselves)
  'JoinByCode > joinByCode.placeholder = NOPE > joinByCode.submit'   fill in a field before`;

if (process.argv.length < 3) {
  console.log(usage);
} else {
  await installPackages();
  const env = { ...process.env, ORVANE_CHROMIUM: await provideChromium(), ORVANE_WEB_FOLDER: await buildWebApp() };
  const tour = ['-r', 'sucrase/register', 'e2e/tour.ts', ...process.argv.slice(2)];
  spawn(process.execPath, tour, { env, stdio: 'inherit' }).on('close', (code) => (process.exitCode = code ?? 1));
}
