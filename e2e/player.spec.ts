import { expect, type Locator } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const HEAD = 'The Lighthouse Ledger';

async function openPlayer(app: App): Promise<void> {
  await app.signIn();
  await app.open('/');
  await app.tap('mini-player-open');
  await seeOpen(app);
}

const getTop = async (target: Locator) => Math.round((await target.boundingBox())?.y ?? NaN);
const seeOpen = (app: App) => expect.poll(() => getTop(app.find('episode-player'))).toBe(0);
const getSecond = async (app: App) => Number(await app.find('player-seek').getAttribute('aria-valuenow'));

journey('an episode plays from the mini player to the full player and back', async ({ app }) => {
  await app.signIn();
  await app.open('/');
  await app.see('mini-player', `Open player for ${HEAD}`, 'Play');
  await app.tap('Play');
  await app.see('Pause');

  await app.tap(`Open player for ${HEAD}`);
  await seeOpen(app);
  await expect.poll(() => getSecond(app), 'the time goes on').toBeGreaterThan(0);
  await app.tap('Forward 30 seconds');
  await expect.poll(() => getSecond(app)).toBeGreaterThanOrEqual(30);

  await app.tap('player-speed');
  await app.tap(app.page.getByRole('radio', { name: '1.5×' }));
  await app.back();
  await app.see('Playback speed, 1.5 times');

  await app.tap('player-chapter');
  await app.tap('player-outline-chapter-2');
  await expect.poll(() => getSecond(app), 'the last chapter').toBeGreaterThan(300);
  await app.find('player-artwork').tap({ trial: true }); // waits until the sheet's shade is gone

  await app.swipe('down', { on: 'player-artwork', distance: 300 });
  await app.see('mini-player', 'Pause');
  await app.seeNo('player-seek');
});

journey('a finger can pull the player down and push it up again', async ({ app }) => {
  await openPlayer(app);
  const { fingers } = app;
  await fingers.down({ x: 195, y: 250 });
  await fingers.glide({ x: 195, y: 250 }, { x: 195, y: 350 });
  await expect.poll(() => getTop(app.find('episode-player'))).toBeGreaterThan(60);
  await fingers.glide({ x: 195, y: 350 }, { x: 195, y: 290 });
  await fingers.up();
  await seeOpen(app);

  await app.fling('down', { on: 'player-header', distance: 400 });
  await app.see('mini-player');
});

journey('dragging the seek bar moves nothing else', async ({ app }) => {
  await openPlayer(app);
  const bar = (await app.find('player-seek').boundingBox())!;
  const y = bar.y + bar.height / 2;
  await app.fingers.down({ x: bar.x + 10, y });
  for (let step = 1; step <= 10; step++)
    await app.fingers.move({ x: bar.x + (bar.width / 20) * step, y: y + step * 8 });
  await app.see('Chapter 2 of 3');
  expect(await getTop(app.find('episode-player'))).toBe(0);
  await app.fingers.up();
  await expect.poll(() => getSecond(app)).toBe(300);
});

journey('keys reach the open player and nothing behind it', async ({ app, page }) => {
  await openPlayer(app);
  await page.getByTestId('tab-library').focus();
  await expect(page.getByTestId('tab-library')).not.toBeFocused();
  await app.find('player-seek').focus();
  await page.keyboard.press('ArrowRight');
  await expect.poll(() => getSecond(app)).toBe(30);
});

journey('a phone that is turned shows the whole player', async ({ app }) => {
  await openPlayer(app);
  const seeAll = async (lowestTop: number) => {
    await expect
      .poll(() => getTop(app.find('episode-player')), 'no higher than its content')
      .toBeGreaterThan(lowestTop);
    for (const part of ['player-seek', 'player-toggle', 'player-queue', 'player-create-clip'])
      await expect(app.find(part)).toBeInViewport({ ratio: 1 });
  };
  await app.page.setViewportSize({ width: 844, height: 390 });
  await seeAll(30);
  await app.page.setViewportSize({ width: 1100, height: 800 });
  await seeAll(100);

  await app.tap('player-queue');
  await app.tap('Small Bridges');
  await app.see('player-youtube');
  await app.page.setViewportSize({ width: 844, height: 390 });
  await seeAll(30);

  await app.tap('player-speed');
  await app.see('playback-speed-sheet');
  await app.page.setViewportSize({ width: 390, height: 844 });
  await app.see('playback-speed-sheet');
});

journey.describe('in a very low window', () => {
  journey.use({ viewport: { width: 844, height: 300 } });

  journey('content goes back to its top before the player follows the finger', async ({ app }) => {
    await app.signIn();
    await app.open('/');
    await app.tap('mini-player-open');
    const player = app.find('episode-player');
    await expect.poll(() => getTop(player)).toBe(32);
    const content = app.find('player-scroll');
    const getOffset = () => content.evaluate((node) => Math.round(node.scrollTop));
    const lowest = await content.evaluate((node) => node.scrollHeight - node.clientHeight);
    await app.swipe('up', { on: 'player-artwork', distance: 150 });
    await expect.poll(getOffset).toBe(lowest);

    const end = 100 + lowest;
    const { fingers } = app;
    await fingers.down({ x: 200, y: 100 });
    await fingers.glide({ x: 200, y: 100 }, { x: 200, y: end - 10 });
    expect(await getTop(player)).toBe(32);
    await fingers.glide({ x: 200, y: end - 10 }, { x: 200, y: end + 50 });
    await expect.poll(getOffset).toBe(0);
    await expect.poll(() => getTop(player)).toBeGreaterThan(50);
    await fingers.up();
    await expect.poll(() => getTop(player)).toBe(32);
  });
});

journey('one YouTube view plays above the mini player, hidden, and in the full player', async ({ app }) => {
  await openPlayer(app);
  await app.tap('player-queue');
  await app.tap('Small Bridges');
  await app.see('player-youtube');
  const video = await app.find('player-youtube').locator('iframe').elementHandle();
  const isSame = () => video!.evaluate((frame) => frame.isConnected && frame === document.querySelector('iframe'));

  await app.tap('player-close');
  await app.tap('Hide video');
  await app.seeNo('mini-video-open');
  await app.tap('Show video');
  await app.tap('mini-video-open');
  await seeOpen(app);
  await expect.poll(() => getSecond(app), 'it went on playing').toBeGreaterThan(1);
  expect(await isSame()).toBe(true);
});
