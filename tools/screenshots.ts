import { createReadStream, existsSync, mkdirSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium, type Browser } from '@playwright/test';
import { findBrowser } from '../e2e/browser.ts';
import { builds, ensureBuild } from './builds';

const usage = `Takes pictures of the app's pages.
  npm run screenshots -- / /settings --to folder
    --to folder       where the pictures go (test-results/screens)
    --web folder      where the browser build is kept (dist-web)
    --as address      signs this account of the sample library in (mira@example.com …)
    --size phone      only this size (phone, tablet)
    --theme dark      only this theme (light, dark)
    --tap text        taps this text or test id first; may be given more than once
    --no-build        takes the build as it stands
    --full            the whole height of the page`;

const sizes = { phone: { width: 390, height: 844 }, tablet: { width: 1100, height: 800 } };
const themes = ['light', 'dark'] as const;

const { values: options, positionals: paths } = parseArgs({
  allowPositionals: true,
  options: {
    to: { type: 'string', default: 'test-results/screens' },
    web: { type: 'string', default: 'dist-web' },
    as: { type: 'string' },
    size: { type: 'string' },
    theme: { type: 'string' },
    tap: { type: 'string', multiple: true, default: [] },
    'no-build': { type: 'boolean', default: false },
    full: { type: 'boolean', default: false },
    help: { type: 'boolean', default: false },
  },
});

type Shot = { path: string; size: keyof typeof sizes; theme: (typeof themes)[number] };

async function take(browser: Browser, origin: string, { path, size, theme }: Shot) {
  const context = await browser.newContext({
    baseURL: origin,
    viewport: sizes[size],
    colorScheme: theme,
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  const problems = new Set<string>();
  page.on('pageerror', (error) => problems.add(`thrown: ${error.stack?.slice(0, 600) ?? error.message}`));
  page.on('console', (message) => {
    if (message.type() === 'error') problems.add(message.text().slice(0, 300));
  });
  await page.goto(path);
  await page.waitForLoadState('networkidle', { timeout: 8000 }).catch(() => problems.add('the network never rests'));
  for (const target of options.tap) {
    await page
      .getByTestId(target)
      .or(page.getByText(target, { exact: true }))
      .first()
      .tap({ timeout: 5000 });
    await page.waitForTimeout(600);
  }
  await page.evaluate(() => document.fonts.ready.then(() => undefined));
  const name = `${path.replace(/^\/|\/$/g, '').replace(/[^\w-]+/g, '_') || 'home'}-${size}-${theme}.png`;
  await page.screenshot({ path: join(options.to, name), fullPage: options.full });
  await context.close();
  console.log(join(options.to, name), ...[...problems].map((problem) => `\n   ${problem}`));
}

function serve(folder: string): Promise<string> {
  const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.wasm': 'application/wasm' };
  const server = createServer((request, reply) => {
    const { pathname } = new URL(request.url ?? '/', 'http://local');
    const wanted = join(folder, decodeURIComponent(pathname));
    const file = existsSync(wanted) && statSync(wanted).isFile() ? wanted : join(folder, 'index.html');
    reply.setHeader('content-type', types[extname(file)] ?? 'application/octet-stream');
    createReadStream(file).pipe(reply);
  });
  return new Promise((done) => {
    server.listen(0, '127.0.0.1', () => done(`http://127.0.0.1:${(server.address() as AddressInfo).port}`));
  });
}

async function main() {
  if (options.help || !paths.length) return console.log(usage);
  if (!options['no-build']) await ensureBuild({ ...builds.web, folder: resolve(options.web) });
  mkdirSync(options.to, { recursive: true });
  const origin = await serve(options.web);
  const browser = await chromium.launch({ executablePath: await findBrowser() });
  for (const path of paths)
    for (const size of Object.keys(sizes) as Shot['size'][])
      for (const theme of themes)
        if ((options.size ?? size) === size && (options.theme ?? theme) === theme)
          await take(browser, origin, { path, size, theme }).catch((error: Error) =>
            console.log(`${path} (${size}, ${theme}): ${error.message.slice(0, 500)}`),
          );
  await browser.close();
}

main().then(
  () => process.exit(0),
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
