import { spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { join, resolve } from 'node:path';
import { execPath } from 'node:process';
import { parseArgs } from 'node:util';
import type { Browser, Page } from '@playwright/test';
import { App } from '../e2e/app';
import { launchBrowser } from '../e2e/browser';
import { startService } from '../service/startService';
import type { PictureOrder } from '../android-host/pictures';
import { builds, ensureBuild } from './builds';
import { projectFolder } from './projectFolder';
import { listPaths } from './samplePaths';

const usage = `Takes pictures of the app's pages, each with a fresh sample library.

  npm run screenshots -- / /settings --as mira --to folder

    --to folder     where the pictures go (test-results/screens)
    --as mira       signs this account of the sample library in (mira, theo, ines)
    --size phone    only this size (phone, tablet)
    --theme dark    only this theme (light, dark)
    --tap "Text"    taps this text, test id or name before the picture; may be given more than once
    --all           every page of the app
    --full          the whole height of the page
    --android       as a phone lays it out, from the Android script
    --width 360     with --android: the width in points; may be given more than once (412)
    --text 1.3      with --android: the size of texts from the phone's settings; may be given more than once (1)
    --web folder    where the browser build is kept (dist-web)
    --no-build      takes the build as it stands
    --help          shows this`;

const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    to: { type: 'string', default: 'test-results/screens' },
    as: { type: 'string' },
    size: { type: 'string' },
    theme: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    full: { type: 'boolean', default: false },
    all: { type: 'boolean', default: false },
    android: { type: 'boolean', default: false },
    width: { type: 'string', multiple: true, default: ['412'] },
    text: { type: 'string', multiple: true, default: ['1'] },
    web: { type: 'string', default: builds.web.folder },
    'no-build': { type: 'boolean', default: false },
    help: { type: 'boolean', default: false },
  },
});

const paths = options.all ? listPaths() : positionals;
const sizes = { phone: { width: 390, height: 844 }, tablet: { width: 1100, height: 800 } };
const themes = ['light', 'dark'] as const;
type Theme = (typeof themes)[number];

async function takePicture(browser: Browser, origin: string, path: string, size: keyof typeof sizes, theme: Theme) {
  const context = await browser.newContext({
    baseURL: origin,
    viewport: sizes[size],
    colorScheme: theme,
    hasTouch: true,
    isMobile: true,
    extraHTTPHeaders: { 'sonivex-world': randomUUID() },
  });
  const page = await context.newPage();
  const problems = collectProblems(page);
  const app = new App(page, origin);
  const file = join(options.to, `${nameOf(path)}-${size}-${theme}.png`);
  try {
    if (options.as) await app.signIn(options.as.includes('@') ? options.as : `${options.as}@example.com`);
    await app.open(path);
    await settle(page);
    for (const target of options.tap) {
      await app.tap(target);
      await settle(page);
    }
  } catch (error) {
    problems.add((error as Error).message);
  }
  await page.screenshot({ path: file, fullPage: options.full });
  await context.close();
  console.log([file, ...problems].join('\n    '));
}

const nameOf = (path: string) => path.replace(/^\/|\/$/g, '').replace(/[^\w-]+/g, '_') || 'home';

function collectProblems(page: Page): Set<string> {
  const problems = new Set<string>();
  page.on('pageerror', (error) => problems.add(`thrown: ${error.stack?.slice(0, 800) ?? error.message}`));
  page.on('console', (message) => {
    if (message.type() === 'error') problems.add(message.text().slice(0, 400));
  });
  return problems;
}

const LONGEST_START_MS = 60_000;

/** Waits for the page, its replies, fonts and animations. Some pages never stop sending requests: hence the short limit. */
async function settle(page: Page): Promise<void> {
  const content = page.getByText(/\S/).and(page.locator('#root *')).filter({ visible: true }).first();
  await content.waitFor({ timeout: LONGEST_START_MS }).catch(() => {
    throw new Error('The page has shown nothing for a minute.');
  });
  await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => undefined);
  await page.evaluate(() => document.fonts.ready.then(() => undefined));
  await page.waitForTimeout(500);
  // On a busy machine, the page may still be drawing.
  await page.evaluate(() => new Promise((done) => requestIdleCallback(done)));
}

/** One process for each phone: the script replaces Node's globals with Android's. */
async function takeAndroidPictures(): Promise<void> {
  if (!options['no-build']) {
    await ensureBuild(builds.androidScript);
    await runAlone('android-host/contract/write.ts');
  }
  const phones = options.width.flatMap((width) =>
    options.text.flatMap((text) =>
      themes.filter((theme) => (options.theme ?? theme) === theme).map((theme) => ({ width, text, theme })),
    ),
  );
  for (const { width, text, theme } of phones) {
    const order: PictureOrder = {
      screen: { width: Number(width), fontScale: Number(text), isDark: theme === 'dark' },
      pages: paths.map((path) => ({ path, file: `${nameOf(path)}-android-${width}-${text}-${theme}.png` })),
      taps: options.tap,
      account: options.as && (options.as.includes('@') ? options.as : `${options.as}@example.com`),
      to: resolve(options.to),
    };
    await runAlone('android-host/pictures.ts', JSON.stringify(order));
  }
}

/** Runs a script of this project in a process of its own. */
function runAlone(path: string, ...args: string[]): Promise<void> {
  const child = spawn(execPath, ['--import', 'tsx', path, ...args], { cwd: projectFolder, stdio: 'inherit' });
  return new Promise((done, fail) => {
    child.on('error', fail);
    child.on('close', (code) => (code === 0 ? done() : fail(new Error(`${path} has failed.`))));
  });
}

async function takePictures(): Promise<void> {
  const webRoot = resolve(options.web);
  if (!options['no-build']) await ensureBuild({ ...builds.web, folder: webRoot });
  const service = await startService({ port: 0, webRoot });
  const browser = await launchBrowser();
  for (const path of paths)
    for (const size of ['phone', 'tablet'] as const)
      for (const theme of themes)
        if ((options.size ?? size) === size && (options.theme ?? theme) === theme)
          await takePicture(browser, service.origin, path, size, theme);
  await browser.close();
  await service.close();
}

if (paths.length && !options.help)
  (options.android ? takeAndroidPictures() : takePictures()).catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
else console.log(usage);
