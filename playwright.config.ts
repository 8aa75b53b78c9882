/*
 * Runs the browser tests in e2e once provide.mjs has finished, and adds the *.phone.ts tests as a
 * second project when ORVANE_PHONE_ENGINE is set.
 */
import { defineConfig } from '@playwright/test';

const phone = { name: 'phone', testMatch: '*.phone.ts', outputDir: 'dist/e2e/phone' };

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/provide.mjs',
  fullyParallel: true,
  workers: '100%',
  timeout: 120_000,
  use: { screenshot: 'only-on-failure' },
  projects: [
    { name: 'browser', testMatch: '*.e2e.ts', outputDir: 'dist/e2e/browser' },
    ...(process.env.ORVANE_PHONE_ENGINE ? [phone] : []),
  ],
});
