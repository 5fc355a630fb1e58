import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

/** Five clips of one episode, all ready. */
const CLIP_PAGE = '/clips/321';

async function openReview(app: App): Promise<void> {
  await app.tap('Review all');
  await app.tap('Open clip review');
  await expect(app.find('clip-review-count')).toHaveText('1 / 5');
}

async function chooseAction(app: App, action: string): Promise<void> {
  await app.tap('clip-review-more');
  await app.tap(action);
}

journey.beforeEach(async ({ app }) => {
  await app.signIn();
  await app.open(CLIP_PAGE);
});

journey('a review steps through the clips, and its end brings the episode from before back', async ({ app }) => {
  await app.tap('Open player for The Lighthouse Ledger');
  await app.tap('player-toggle');
  await app.tap('Forward 30 seconds');
  await expect(app.find('player-seek')).toHaveAttribute('aria-valuenow', /^3\d$/);
  await app.back();
  await openReview(app);

  await app.tap('clip-review-next');
  await expect(app.find('clip-review-count')).toHaveText('2 / 5');
  await expect(app.find('clip-review-seek')).not.toHaveAttribute('aria-valuenow', '0'); // it plays
  await app.tap('clip-review-up-next');
  await app.see('Clips queue · 2/5');
  await app.tap('Play The baker has understood everything');
  await app.see('Clips queue · 5/5');
  await app.tap('clip-review-back-to-clip');
  await app.tap('clip-review-up-next');
  await app.back();
  await app.see('End of queue · Tap to view all');

  await chooseAction(app, 'End clip review');
  await app.seeNo('clip-review-sheet', 'clip-review-mini-player');
  await app.see('Play'); // the episode, paused
  await app.tap('Open player for The Lighthouse Ledger');
  await expect(app.find('player-seek')).toHaveAttribute('aria-valuenow', /^[34]\d$/);
});

journey('while replies are slow, nothing of one clip shows beside another', async ({ app }) => {
  await openReview(app);
  for (const path of ['/api/user/clips/{id}', '/api/user/clip-playback/{id}'] as const) {
    await app.rule({ path, delayMs: 400, times: 20 });
  }
  // In each frame: the place in the review, the title, and the moment in the episode.
  const frames = await app.page.evaluateHandle(() => {
    const seen = new Set<string>();
    const read = (id: string) =>
      [...document.querySelectorAll<HTMLElement>(`[data-testid="${id}"]`)].find(
        (element) => !element.closest('[data-truesheet-measure]'),
      )?.innerText;
    const look = () => {
      seen.add([read('clip-review-count'), read('clip-review-title'), read('clip-review-locate')].join(' · '));
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });
  for (const place of [2, 3, 4, 5]) {
    await app.tap('clip-review-next');
    await expect(app.find('clip-review-count')).toHaveText(`${place} / 5`);
  }
  await expect(app.find('clip-review-share')).toBeEnabled();
  expect(await frames.evaluate((seen) => seen.size)).toBe(5);
});

journey('a clip leads to its moment in the episode, and back leads to where the review was opened', async ({ app }) => {
  await openReview(app);
  await app.tap('clip-review-locate');
  await expect(app.page).toHaveURL(/\/episodes\/1126\?locate=40$/);
  const sentence = app.page.getByText(/They will find out when they arrive. We begin outside/);
  await app.see(sentence.last(), 'Open player for The Lighthouse Ledger');
  await app.back();
  await expect(app.page).toHaveURL(new RegExp(`${CLIP_PAGE}$`));

  await app.tap('Open clip review');
  await chooseAction(app, 'Open clip details');
  await expect(app.page).toHaveURL(/\/clips\/\d+$/);
  await app.see('clip-review-mini-player');
});
