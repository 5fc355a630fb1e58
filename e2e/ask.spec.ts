import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const FIELD = 'What kind of episodes are you looking for?';
const WAITING = 'Finding episodes and putting your answer together…';

const getAddress = (app: App) => decodeURIComponent(app.page.url().replace(/^https?:\/\/[^/]+/, ''));
const getQuestions = async (app: App) =>
  (await app.requests()).filter(({ method, path }) => method === 'POST' && path === '/api/ai/answer');

journey('an answer leads to the sentences that were said, and is found again', async ({ app, page }) => {
  await app.signIn();
  await app.open('/ask');
  await app.type('  How do tides keep time? ', FIELD);
  await page.keyboard.press('Enter');
  await app.see('How do tides keep time?', WAITING);
  await app.see('Sources', 'Answer', '[1]');
  await app.find('Related').scrollIntoViewIfNeeded();
  await app.see('Related', 'How do I read a tide table?');

  await app.tap('[1]');
  await app.see('#1', '2:05', page.getByText(/Slack water is when the harbour holds its breath/).last());
  await app.tap('Play now');
  await app.tap('Open player for How Tides Keep Time');
  await expect
    .poll(async () => Number(await app.find('player-seek').getAttribute('aria-valuenow')))
    .toBeGreaterThan(124);
  await app.back();

  await app.tap('[4]');
  await app.tap('View episode');
  await expect.poll(() => getAddress(app)).toBe('/episodes/1101?locate=100');
  await app.see('About fifty minutes later. You could set a rather slow clock by it.');
  // The sheet that still closes on the page below may take the first press.
  await expect(async () => {
    await app.back();
    await expect(page).toHaveURL(/\/ask\/q/, { timeout: 2000 });
  }).toPass();
  await app.see('[4]');
  await app.back();
  await expect(app.find(FIELD)).toHaveValue('  How do tides keep time? ');
  await app.find('Recent questions').scrollIntoViewIfNeeded();
  await app.tap(page.getByTestId('screen-ask').getByRole('button', { name: 'How do tides keep time?' }));
  await app.see('Sources', '[1]');
  expect(await getQuestions(app)).toMatchObject([{ body: { question: 'How do tides keep time?', related: false } }]);
});

journey('a failed question is asked again, and a related one opens above the answer', async ({ app }) => {
  await app.signIn();
  await app.rule({ method: 'POST', path: '/api/ai/answer', status: 500 });
  await app.open('/ask/q?q=How do I season a pan?');
  await app.see('Sonivex could not answer this question.');
  await app.seeNo('Ask another question…');
  await app.tap('Try again');
  await app.see('[1]');
  await app.tap('How long do pickles need?');
  await app.see(WAITING);
  expect((await getQuestions(app)).map(({ body }) => body)).toMatchObject([
    { related: false },
    { related: false },
    { question: 'How long do pickles need?', related: true },
  ]);
  await app.back();
  await app.see('How long do pickles need?', 'Ask another question…');
});

journey('an answer may have no sources', async ({ app }) => {
  await app.signIn();
  const result = { answer: 'Nobody has spoken of that.', hash: 'ans-none', relatedQuestions: null, sources: null };
  await app.rule({ method: 'POST', path: '/api/ai/answer', body: { success: true, result } });
  await app.open('/ask/q?q=Who invented the spoon?');
  await app.see('Nobody has spoken of that.');
  await app.seeNo('Sources', 'Related');
});

journey('a shared answer opens without an account', async ({ app, page }) => {
  await app.open('/dashboard/answer/ans-tides');
  await app.see('What is slack water?', 'Sources', '[1]');
  await app.seeNo('Ask another question…');
  await app.tap('View all');
  await app.tap(page.getByLabel(/^\[5\], Slack Water/));
  await app.see('#5', 'Play now');
});

journey('the history is searched, and leads to answers and to a new question', async ({ app }) => {
  await app.signIn();
  await app.open('/ask/history');
  await app.see('Today', 'Past 7 days', 'What is slack water?');
  await app.type('juggle', 'Search questions');
  await app.see('Earlier', 'Can I learn to juggle after sixty?');
  await app.seeNo('Today');
  await app.tap('Can I learn to juggle after sixty?');
  await app.see('Answer');
  await app.tap('History');
  await app.see('Can I learn to juggle after sixty?');
  await app.tap('New question');
  await app.see(FIELD);
});
