import { expect } from '@playwright/test';
import type { App } from './app';
import { countRenders } from './countRenders';
import { journey } from './journey';

const TIDES = '/episodes/1101';

async function openTides(app: App): Promise<void> {
  await app.open(TIDES);
  await app.see('How Tides Keep Time', 'Executive brief');
}

const getHeaderHeight = async (app: App) => Math.round((await app.find('episode-header').boundingBox())?.height ?? NaN);
const getScroll = (app: App) => app.find('screen-episode').evaluate((page) => Math.round(page.scrollTop));

/** Waits until nothing moves the page any more. */
async function settle(app: App): Promise<number> {
  let before = NaN;
  await expect
    .poll(async () => {
      const now = await getScroll(app);
      const isStill = now === before;
      before = now;
      return isStill;
    })
    .toBe(true);
  return before;
}

journey('an episode reads as a digest, under the tabs that the listener chose', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  await app.tap('episode-title');
  await app.see(
    app.page
      .getByRole('dialog')
      .getByText(/Jonas brings a grapefruit/)
      .last(),
  );
  await app.back();
  await app.see('New episode layout');
  await app.tap('spring tide');
  await expect(app.find('episode-concept-drawer')).toContainText('The large tides around new moon');
  await expect(app.find('episode-question-0')).toHaveAttribute('aria-expanded', 'true');

  await app.tap('episode-tab-layout-tip-switch');
  await app.see('scrollable-tab-summary', app.page.getByText(/^Switched to classic tabs/));
  await app.tap('episode-more');
  await app.tap('Switch to default tabs');
  await app.see('scrollable-tab-overview');
  await app.seeNo('New episode layout');
});

journey('the pages share one header, and none of them jumps', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  const expanded = await getHeaderHeight(app);
  await app.fling('up', { distance: 400 });
  const line = await settle(app);
  const compact = await getHeaderHeight(app);
  expect(compact).toBeLessThan(expanded - 150);

  // The next page begins below the small header, and is then pulled down to its top.
  await app.fling('left', { on: 'episode-content-pager', distance: 280 });
  await app.see(app.page.getByRole('tab', { name: 'Chapters', selected: true }), 'Two bulges, one moon');
  expect([await settle(app), await getHeaderHeight(app)]).toEqual([expanded - compact, compact]);
  await app.fling('down', { distance: 400 });
  await expect.poll(() => getHeaderHeight(app)).toBe(expanded);

  await app.tap('scrollable-tab-overview');
  await app.see(app.page.getByRole('tab', { name: 'Overview', selected: true }));
  // By as much as the header has grown, the text has moved down: the same line follows it.
  expect([await settle(app), await getHeaderHeight(app)]).toEqual([line - (expanded - compact), expanded]);
});

journey('on a phone that is turned on its side, the header leaves room for the text', async ({ app }) => {
  await openTides(app);
  await app.page.setViewportSize({ width: 800, height: 360 });
  await expect.poll(() => getHeaderHeight(app)).toBeLessThan(120);
});

journey('while the header moves, no page renders', async ({ app }) => {
  await app.signIn('theo@example.com');
  const takeRenders = await countRenders(app.page, 'episode-content-pager');
  await openTides(app);
  await app.tap('scrollable-tab-chapters');
  await app.see('Two bulges, one moon');
  // The next page is built a moment later.
  await expect(app.page.getByTestId('episode-content-page-transcript').locator('> *').first()).toBeAttached();
  await expect.poll(takeRenders).toBe(0);
  const expanded = await getHeaderHeight(app);
  await app.swipe('up', { distance: 400 });
  await app.see('episode-compact-play');
  expect(await getHeaderHeight(app)).toBeLessThan(expanded - 150);
  expect(await takeRenders()).toBe(0);
});

journey('a chapter is found in the transcript, below the header, as often as it is asked for', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  const sentence = app.page.getByText(/^Welcome to Harbour Notes/).first();
  const locate = async () => {
    await app.tap('scrollable-tab-chapters');
    await app.tap(app.page.getByLabel('Locate in transcript').first());
    await app.see(sentence);
    const header = await app.find('episode-header').boundingBox();
    expect((await sentence.boundingBox())!.y).toBeGreaterThan(header!.y + header!.height);
  };
  await locate();
  await app.fling('up', { distance: 500 });
  await app.fling('up', { distance: 500 }); // on a busy machine one fling ends early
  await app.seeNo(sentence);
  await locate();
});

journey('an old address opens the episode at its moment', async ({ app }) => {
  await app.signIn();
  await app.open('/dashboard/episodes/i/ep-1101?locate=315');
  await app.see(app.page.getByText(/^That is why the sea there can rise/).first());
});

journey('theo has an episode processed, and reads it without a reload', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/episodes/1104');
  await app.see('Reading the Wind', 'AI content is not ready');
  await app.tap('Process with AI');
  await app.tap(app.page.getByRole('dialog').getByText('Process with AI'));
  await app.see('Waiting to process');
  await app.advance(5000);
  await app.see('Processing with AI', app.page.getByText(/^AI processing is \d+% complete/).first());
  await app.advance(7000);
  await app.see('Processing complete');
  await app.advance(8000);
  await app.see('Executive brief');
  await app.seeNo('episode-processing-card');
});

journey('a run that fails can be started again', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/episodes/1105');
  await app.tap('Process with AI');
  await app.tap(app.page.getByRole('dialog').getByText('Process with AI'));
  await app.see('Waiting to process');
  await app.advance(8000);
  await app.see('Processing failed', 'The audio could not be read to the end. Please try again.');
  await app.tap('Report');
  const form = app.page.getByTestId('feedback-webview').frameLocator('iframe').locator('#tally-form');
  await expect(form).toHaveAttribute('src', /errorMsg=The\+audio\+could\+not/);
  await app.tap('Close');
  await app.tap('Retry processing');
  await app.see('Waiting to process');
});

journey('who is not signed in reads the beginning', async ({ app }) => {
  await openTides(app);
  await app.seeNo('episode-star', 'Chat with episode', 'scrollable-tab-clips', 'New episode layout');
  await app.find('Sign in to read this episode').scrollIntoViewIfNeeded();
  await app.tap('Sign in');
  await app.see('Continue with Google');
});

journey('a quote becomes a card in words of its own, and Readwise asks to be connected', async ({ app }) => {
  await app.signIn('theo@example.com');
  await openTides(app);
  await app.tap('scrollable-tab-chapters');
  await app.tap('Share highlight');
  await app.see('quote-share-card', 'Copy image');
  await app.tap('Edit text');
  await app.type('The harbour holds its breath.', app.page.getByRole('textbox'));
  await app.tap('Save');
  await expect(app.find('quote-share-card')).toContainText('The harbour holds its breath.');
  await app.tap('Send to Readwise');
  await app.tap('Open connections');
  await expect(app.page).toHaveURL(/\/connections$/);
});

journey('an episode goes on where it was left, also after another one played', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  await app.tap('scrollable-tab-chapters');
  await app.tap('Play from 3:45');
  await app.see('Pause');
  await app.open('/episodes/1102');
  await app.see('The Lighthouse Ledger');
  await app.tap('episode-play');
  await expect(app.find('mini-player')).toContainText('The Lighthouse Ledger');
  await openTides(app);
  await app.tap('episode-play');
  await expect(app.find('mini-player')).toContainText('How Tides Keep Time');
  await app.tap('mini-player-open');
  await expect
    .poll(async () => Number(await app.find('player-seek').getAttribute('aria-valuenow')))
    .toBeGreaterThan(220);
});

journey('on a tablet, the pages can be read beside the transcript and beside the player', async ({ app }) => {
  await app.page.setViewportSize({ width: 1280, height: 800 });
  await app.signIn();
  await openTides(app);
  for (const layout of ['Transcript beside content', 'Player beside content']) {
    await app.tap(layout);
    const before = await settle(app);
    await app.fling('up', { on: 'Executive brief', distance: 300 });
    await expect.poll(() => getScroll(app)).toBeGreaterThan(before + 100);
  }
});

journey('a sentence becomes one clip, also if it is pressed twice and the answer is lost', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  await app.tap('scrollable-tab-transcript');
  await app.rule({ method: 'POST', path: '/api/user/clips', breakOff: true });
  const answer = await app.holdBack('POST', /\/api\/user\/clips$/);
  for (let press = 0; press < 2; press++) {
    await app.tap('transcript-sentence-1');
    await app.tap('Create clip from sentence');
    await app.see('Saving...');
  }
  answer();
  await expect(app.page).toHaveURL(/\/clips\/\d+$/);
  const sent = (await app.requests()).filter(({ method, path }) => method === 'POST' && path === '/api/user/clips');
  expect(sent).toHaveLength(1);
});

journey('a translation that fails is told in the transcript, and can be loaded again', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  await app.tap('scrollable-tab-transcript');
  await app.rule({ path: '/api/no-auth/episodes/{episodeId}/translations/{lang}', status: 500, times: 9 });
  await app.tap('episode-translate-button');
  await app.tap('translation-language-KO');
  const retry = app.page.getByTestId('episode-content-page-transcript').getByText('Try again');
  await app.see(retry);
  await app.dropRules();
  await app.tap(retry);
  await app.see('transcript-translation-sentence-0');
});

journey('a translation that fails out of sight is told by a toast, and the text stays where it is', async ({ app }) => {
  await app.signIn();
  await openTides(app);
  await app.tap('scrollable-tab-transcript');
  await app.see('transcript-sentence-0');
  await app.swipe('up', { on: 'episode-transcript-list', distance: 500 });
  await app.swipe('up', { on: 'episode-transcript-list', distance: 500 });
  await app.rule({ path: '/api/no-auth/episodes/{episodeId}/translations/{lang}', status: 404, times: 9 });
  await app.tap('episode-more');
  const sentence = app.find('transcript-sentence-10');
  const before = (await sentence.boundingBox())!.y;
  await app.tap(app.page.getByRole('dialog').getByText('Translate').first());
  const isTold = () =>
    document.querySelector('[data-testid=toast]')?.textContent === 'Sonivex could not load this right now.';
  // Looked for in the page, in each frame: on a busy machine, the toast can be gone before a journey looks again.
  await Promise.all([app.page.waitForFunction(isTold), app.tap('translation-language-KO')]);
  expect((await sentence.boundingBox())!.y).toBeCloseTo(before, 0);
});

for (const [errorCode, sight] of [
  ['redirect', 'The Lighthouse Ledger'],
  ['copyright-denied', 'Copyright restricted'],
] as const)
  journey(`an open episode hears of "${errorCode}"`, async ({ app }) => {
    await app.signIn('theo@example.com');
    await app.open('/episodes/1104');
    await app.tap('Process with AI');
    await app.tap(app.page.getByRole('dialog').getByText('Process with AI'));
    await app.see('Waiting to process');
    await app.rule({
      path: '/api/no-auth/episodes/{episodeId}/detail',
      body: { success: false, errorCode, result: { redirectSeq: 1102 } },
    });
    await app.see(sight);
    await app.seeNo('Reading the Wind');
  });
