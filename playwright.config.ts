import { defineConfig } from '@playwright/test';

/** Browser tests run on the production build, each against a health service of its own. */
export default defineConfig({
  testDir: 'e2e',
  testIgnore: process.env['NO_WEBKIT'] ? 'webkit.spec.ts' : [],
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  workers: process.env['WORKERS'] ? Number(process.env['WORKERS']) : '75%',
  timeout: 90_000,
  expect: { timeout: 20_000 },
  // On a busy machine, a test can fail by chance. The end of the run names those that pass at the second try.
  retries: 1,
  reporter: 'list',
  use: {
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
    viewport: { width: 1280, height: 900 },
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env['CHROMIUM'] ?? '/usr/bin/chromium',
      // A simulated camera, and a patient who allows the app to use it.
      args: [
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        '--disable-quic',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
  },
});
