import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { launchBrowser } from '../e2e/browser';
import { projectFolder } from './projectFolder';

/*
 * Draws the app's logo into all pictures that contain it. Run it after a change in this file:
 *
 *   node --import tsx tools/drawBrand.ts
 *
 * The logo is an S made of text lines. One line is highlighted.
 */

const WHITE = '#FFFDF8';
const AMBER = '#F5B547';

/** Start and end of each line, as fractions of the logo's width. */
const lines = [
  [0.17, 1],
  [0, 0.43],
  [0.1, 0.9],
  [0.57, 1],
  [0, 0.83],
] as const;
const LINE_HEIGHT = 8.6;
const LINE_GAP = 3.9;

type Look = {
  /** Thickness of the lines in percent of the picture. */
  width: number;
  color?: string;
  highlight?: string;
  background?: 'square' | 'circle';
};

function drawMark({ width, color = WHITE, highlight = AMBER, background }: Look): string {
  const scale = width / 50;
  const top = 50 - ((lines.length * (LINE_HEIGHT + LINE_GAP) - LINE_GAP) * scale) / 2;
  const bars = lines.map(([start, end], index) => {
    const y = top + index * (LINE_HEIGHT + LINE_GAP) * scale;
    const place = `x="${50 - width / 2 + start * width}" y="${y}" width="${(end - start) * width}"`;
    return `<rect ${place} height="${LINE_HEIGHT * scale}" rx="${(LINE_HEIGHT * scale) / 2}" fill="${index === 2 ? highlight : color}"/>`;
  });
  const ground = background
    ? `<linearGradient id="violet" x2="1" y2="1"><stop stop-color="#8370F2"/><stop offset="1" stop-color="#5138CB"/></linearGradient>
       <rect width="100" height="100" rx="${background === 'circle' ? 50 : 0}" fill="url(#violet)"/>`
    : '';
  return `<svg viewBox="0 0 100 100" style="display:block">${ground}${bars.join('')}</svg>`;
}

const pictures: Record<string, Look & { size: number }> = {
  'sonivex-mark.png': { size: 256, width: 52, background: 'square' },
  'icon.png': { size: 1024, width: 50, background: 'square' },
  // Android crops the launcher icon to different shapes. Only the middle two thirds are always visible.
  'adaptive.png': { size: 1024, width: 34 },
  'splash.png': { size: 480, width: 52, background: 'circle' },
  // The status bar uses only the shape, not the colours.
  'notification.png': { size: 96, width: 84, color: '#FFFFFF', highlight: '#FFFFFF' },
  // Replaces missing covers, on light and dark backgrounds.
  'artwork-fallback.png': {
    size: 240,
    width: 40,
    color: 'rgba(128, 116, 158, 0.34)',
    highlight: 'rgba(128, 116, 158, 0.6)',
  },
};

async function draw(page: Page, name: string, { size, ...look }: Look & { size: number }) {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<body style="margin:0">${drawMark(look)}`);
  await page.screenshot({ path: join(projectFolder, 'assets', name), omitBackground: true });
}

async function drawAll() {
  const browser = await launchBrowser();
  const page = await browser.newPage();
  for (const [name, picture] of Object.entries(pictures)) await draw(page, name, picture);
  await browser.close();
}

void drawAll();
