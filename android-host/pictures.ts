import console from 'node:console';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import process from 'node:process';
import { setTimeout as wait } from 'node:timers/promises';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import type { screen } from './phone/screen';

export type PictureOrder = {
  screen: Partial<typeof screen>;
  /** The pages, with the files for their pictures. */
  pages: { path: string; file: string }[];
  taps: string[];
  account?: string;
  to: string;
};

/** A picture waits this long for replies and animations. */
const LONGEST_WAIT = 3500;

/** Takes pictures of pages as one phone shows them. Each phone needs its own process: see README.md. */
async function takePictures({ screen, pages, taps, account, to }: PictureOrder): Promise<void> {
  mkdirSync(to, { recursive: true });
  const service = await startLocalService();
  const secrets = account ? await service.signIn(account) : undefined;
  const app = await launchAndroidApp({ path: pages[0]!.path, settings: service.settings, secrets, screen });
  for (const [index, { path, file }] of pages.entries()) {
    if (index > 0) app.open(path);
    const problems: string[] = [];
    await Promise.race([app.settleViews(), wait(LONGEST_WAIT)]);
    try {
      for (const target of taps) {
        await app.tap(target);
        await Promise.race([app.settleViews(), wait(LONGEST_WAIT)]);
      }
    } catch (error) {
      problems.push((error as Error).message.slice(0, 600));
    }
    writeFileSync(join(to, file), await app.takePicture());
    problems.push(...app.problems.splice(0));
    console.log([join(to, file), ...problems].join('\n    '));
    if (index < pages.length - 1) app.back();
    await wait(100);
  }
  service.stop();
  process.exit();
}

takePictures(JSON.parse(process.argv[2]!) as PictureOrder).catch((error: Error) => {
  console.error(error.stack);
  process.exit(1);
});
