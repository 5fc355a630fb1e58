import { accessSync, constants, mkdirSync, writeFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { chromium, type Browser } from '@playwright/test';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const flags = [
  '--autoplay-policy=no-user-gesture-required',
  '--overscroll-history-navigation=0',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--disable-quic',
];

/** Starts the machine's browser, or the one of a package if there is none. */
export async function launchBrowser(): Promise<Browser> {
  return chromium.launch({ executablePath: await findBrowser(), args: flags });
}

/** CHROMIUM_PATH, else a browser on PATH, else the one of @sparticuz/chromium. */
export async function findBrowser(): Promise<string> {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  const candidates = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return candidates.find(isExecutable) ?? unpackBrowser();
}

function isExecutable(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/**
 * The package unpacks into the temporary folder and uses any "chromium" that is already there, so it gets a folder of
 * its own. The second variable makes it bring the libraries and fonts that a machine without a browser lacks.
 */
async function unpackBrowser(): Promise<string> {
  const folder = resolve('node_modules/.cache/chromium');
  const settings = { TMPDIR: folder, AWS_LAMBDA_JS_RUNTIME: 'nodejs22.x' };
  const before = { ...process.env };
  mkdirSync(folder, { recursive: true });
  Object.assign(process.env, settings);
  try {
    const { default: packaged } = await import('@sparticuz/chromium');
    const path = await packaged.executablePath();
    // The browser looks for its fonts in another folder. Without these settings every text is invisible.
    const fonts = join(folder, 'fonts.conf');
    const serif = resolve('node_modules/@expo-google-fonts/noto-serif/400Regular'); // a phone's serif
    const folders = [join(folder, 'fonts'), '/usr/share/fonts', serif].map((path) => `<dir>${path}</dir>`).join('');
    const names = ['serif', 'Times New Roman'].map((name) => `<family>${name}</family>`);
    const aliases = names.map(
      (name) => `<alias binding="same">${name}<prefer><family>Noto Serif</family></prefer></alias>`,
    );
    const cache = `<cachedir>${folder}/fonts-cache</cachedir>`;
    writeFileSync(fonts, `<fontconfig>${folders}${aliases.join('')}${cache}</fontconfig>`);
    process.env.FONTCONFIG_FILE = fonts;
    return path;
  } finally {
    for (const name of Object.keys(settings))
      if (before[name] === undefined) delete process.env[name];
      else process.env[name] = before[name];
  }
}
