import { defineConfig } from '@playwright/test';

const port = process.env.E2E_PORT ?? '8141';
const cataloguePort = `${Number(port) + 2}`;
process.env.CATALOGUE_URL = `http://127.0.0.1:${cataloguePort}`;

const serve = (script: string, PORT: string) => ({
  command: `npx tsx ${script}`,
  url: `http://127.0.0.1:${PORT}/local`,
  env: { PORT },
  reuseExistingServer: false,
});

/** Journeys run against the production build, the widget catalogue and the local services, at the size of a phone. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.pw.ts',
  // All journeys share the one world of the local services.
  workers: 1,
  forbidOnly: !!process.env.CI,
  // A machine under load may be late once; a journey that only passes the second time is reported as flaky.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'en-US',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: ['--disable-quic', '--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
  webServer: [serve('local/main.ts', port), serve('catalogue/serve.ts', cataloguePort)],
});
