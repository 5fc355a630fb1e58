import { expect } from '@playwright/test';
import { journey } from './journey';

journey.beforeEach(({ app }) => app.signIn());

journey('a search among the stars finds one episode, and all come back', async ({ app }) => {
  await app.open('/library');
  await app.see('How Tides Keep Time');
  await app.tap('Episodes: Inbox');
  await app.tap('Stars');
  await app.see('Evening Harbour', 'The Comma');
  await app.tap('Search episodes or podcasts');
  await app.type('The Comma', 'Search episodes or podcasts');
  await app.tap('Confirm');
  await app.seeNo('Evening Harbour');
  await app.see('The Comma');
  await app.tap('Clear search');
  await app.see('Evening Harbour', 'The Comma');
});

journey('old episodes leave the inbox after a question', async ({ app }) => {
  await app.open('/library');
  const loadMore = async () => {
    await app.find('library-episodes').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  };
  const countInbox = async () =>
    (await app.requests()).filter(({ template }) => template === '/api/user/episodes/inbox').length;
  await app.see('How Tides Keep Time');
  await loadMore();
  await expect.poll(countInbox).toBe(2);

  await app.tap('More actions');
  await app.tap('Dismiss old');
  await app.tap('Before 30 days ago');
  await app.see('Remove inbox episodes older than 30 days? They will not be marked read or completed.');
  await app.tap(app.page.getByRole('button', { name: 'Dismiss old' }));
  await app.seeNo('Dismiss old inbox episodes?');
});
