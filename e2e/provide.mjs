import { buildAndroidBundle, buildWebApp, phoneEngine } from '../scripts/builds.mjs';
import { provideChromium } from '../scripts/chromium.mjs';

/** What the roads stand on, for whoever starts the runner itself: an editor, or `npx playwright test chat --debug`. */
export default async function provide() {
  const { env } = process;
  if (env.ORVANE_WEB_FOLDER || env.ORVANE_PHONE_BUNDLE) return;
  env.ORVANE_CHROMIUM = await provideChromium();
  env.ORVANE_WEB_FOLDER = await buildWebApp();
  if (phoneEngine()) env.ORVANE_PHONE_BUNDLE = await buildAndroidBundle();
}
