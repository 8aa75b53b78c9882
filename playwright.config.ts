import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/e2e',
  globalSetup: './e2e/provide.mjs',
  fullyParallel: true,
  workers: '100%',
  timeout: 120_000,
  use: { screenshot: 'only-on-failure' },
  projects: [
    { name: 'browser', testMatch: '*.e2e.ts' },
    ...(process.env.ORVANE_PHONE_ENGINE ? [{ name: 'phone', testMatch: '*.phone.ts' }] : []),
  ],
});
