import { expect } from '@playwright/test';
import { encode } from 'uqr';
import type { App } from './app';
import { journey } from './journey';

const openGallery = async (app: App, section: string) => {
  await app.open(`/gallery?section=${encodeURIComponent(section)}`);
  await app.see('Gallery');
};

journey('pages that the listener may not open show the reason', async ({ app }) => {
  await openGallery(app, 'Closed pages');
  for (const text of ['Access denied', 'Copyright restricted', 'Request limit exceeded', 'Try again']) {
    await app.find(text).scrollIntoViewIfNeeded();
    await app.see(text);
  }
});

for (const [path, list, row] of [
  ['/podcasts/11', 'podcast-episodes', 'How Tides Keep Time'],
  ['/podcasts/17', 'podcast-episodes', 'No results found.'],
  ['/collections/51', 'collection-episodes', 'Evening Harbour'],
  ['/lists/23', 'list-items', 'Harbour Notes'],
] as const) {
  journey(`on a phone on its side, ${path} opens with its rows in sight, and a turn moves nothing`, async ({ app }) => {
    await app.signIn();
    await app.page.setViewportSize({ width: 844, height: 390 });
    await app.open(path);
    const getTop = async () => (await app.find(list).getByText(row).first().boundingBox())?.y;
    await expect.poll(getTop).toBeLessThan(240);
    const top = await getTop();
    await app.page.setViewportSize({ width: 390, height: 844 });
    await expect.poll(getTop).toBe(top);
  });
}

journey.describe('a share card', () => {
  journey.use({ deviceScaleFactor: 3 });

  journey('becomes a picture whose QR code leads to the quote', async ({ app }) => {
    await openGallery(app, 'Share cards');
    const card = app.find('quote-share-card');
    await expect(app.find('Share image')).toBeEnabled();
    const [file] = await Promise.all([app.page.waitForEvent('download'), app.tap('Share image')]);
    expect(file.suggestedFilename()).toBe('How Tides Keep Time-highlight.png');

    const { origin } = new URL(app.page.url());
    const { data, size } = encode(`${origin}/dashboard/episodes/1101?locate=94`, { border: 0, ecc: 'M' });
    const drawn = await card.evaluate(readCode, { size, address: await file.createReadStream().then(toDataUrl) });
    expect(drawn).toEqual(data.map((row) => row.map(Boolean)));
  });
});

async function toDataUrl(stream: AsyncIterable<Buffer>) {
  const parts: Buffer[] = [];
  for await (const part of stream) parts.push(part);
  return `data:image/png;base64,${Buffer.concat(parts).toString('base64')}`;
}

/** Reads every cell of the QR code from the picture, at the place where the card on the page shows it. */
async function readCode(card: Element, { size, address }: { size: number; address: string }): Promise<boolean[][]> {
  const picture = await createImageBitmap(await (await fetch(address)).blob());
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, 0, 0);
  const frame = card.getBoundingClientRect();
  const code = Array.from(card.querySelectorAll('svg')).at(-1)!.getBoundingClientRect();
  const scale = picture.width / frame.width;
  const module = code.width / (size + 4);
  const isDark = (row: number, column: number) => {
    const x = (code.left - frame.left + (column + 2.5) * module) * scale;
    const y = (code.top - frame.top + (row + 2.5) * module) * scale;
    return context.getImageData(Math.floor(x), Math.floor(y), 1, 1).data[0]! < 128;
  };
  return Array.from({ length: size }, (_, row) => Array.from({ length: size }, (_, column) => isDark(row, column)));
}
