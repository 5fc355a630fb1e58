import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test(
  'on a phone on its side, pages with a tall header open with their rows in sight',
  { timeout: 60_000 },
  async (t) => {
    const service = await startLocalService();
    t.after(service.stop);
    const secrets = await service.signIn();
    const screen = { fontScale: 1.3, height: 360, width: 800 };
    const app = await launchAndroidApp({ path: '/home', settings: service.settings, secrets, screen });
    for (const [path, row] of [
      ['/podcasts/11', 'How Tides Keep Time'],
      ['/podcasts/17', 'No results found.'],
      ['/collections/51', 'Evening Harbour'],
      ['/lists/23', 'Ada Berg and Jonas Field'],
    ] as const) {
      app.open(path);
      await app.waitFor(() => app.isInSight(row), `${row} on ${path}`);
    }
  },
);
