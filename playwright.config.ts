import { defineConfig } from '@playwright/test';

/** The server says where it listens; the name in the pattern puts the address into the environment. */
const startsAt = /Journeys start at (?<sonivex_origin>\S+)/;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: process.env.CI ? 4 : undefined,
  // Fingers move in real time, and a busy machine can make a drag of a flick. What passes late is listed as flaky.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  timeout: 60_000,
  expect: { timeout: 15_000 },
  webServer: {
    command: 'node --import tsx tools/serveJourneys.ts',
    wait: { stdout: startsAt },
    timeout: 600_000, // the first start builds the app
    gracefulShutdown: { signal: 'SIGTERM', timeout: 2000 },
  },
  use: {
    baseURL: process.env.SONIVEX_ORIGIN,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    screenshot: 'only-on-failure',
  },
});
