import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const FIELD = 'Search podcasts and episodes';
const getButton = (app: App, name: string) => app.page.getByRole('button', { exact: true, name });
const getPath = (app: App) => new URL(app.page.url()).pathname;

journey('Home shows its sections, and the announcement until it is put away', async ({ app }) => {
  await app.open('/home');
  await app.see('home-collections');
  await app.seeNo('Chapters you can read'); // it would move the page
  await app.tap('tab-library');
  await expect(app.page.getByText('Chapters you can read')).toBeAttached();
  await app.tap('tab-home');
  await app.tap('Open announcement: Chapters you can read');
  await app.see('Hold it to keep it as a clip', 'See what is new');
  await app.tap('Done');
  await app.seeNo('See what is new');
  await app.tap('Dismiss announcement');
  await app.seeNo('Chapters you can read');
  await app.open('/home');
  for (const section of ['Collections', 'Popular episodes', 'Popular podcasts', 'Latest']) {
    await app.find(section).scrollIntoViewIfNeeded();
    await app.see(section);
  }
  await app.seeNo('For you', 'Chapters you can read');

  await app.tap('Popular episodes');
  await app.see('#1, The Lighthouse Ledger, Harbour Notes, 10 min');
  await app.tap('YouTube');
  await app.see('#1, Small Bridges, YouTube, Open Window Talks, 9 min');
});

journey('Home begins with its last notices, and late replies do not move it', async ({ app, page }) => {
  const notices = [page.getByText('Chapters you can read'), page.getByText(/automatic exports? need/)];
  await app.signIn();
  await app.open('/home');
  await app.tap('tab-library');
  for (const notice of notices) await expect(notice).toBeAttached();

  await app.rule({ delayMs: 700, path: '/api/user/episode-export-tasks/summary', times: 99 });
  await app.rule({ delayMs: 700, path: '/api/no-auth/config', times: 99 });
  // Once more if the app was closed before it had stored the notices.
  await expect(async () => {
    const lateReply = page.waitForResponse(/config/);
    await app.open('/home');
    await app.see('Import');
    const place = await app.find('Import').boundingBox();
    await lateReply;
    await app.see('home-collections');
    for (const notice of notices) expect(await notice.isVisible()).toBe(true);
    expect(await app.find('Import').boundingBox()).toEqual(place);
  }).toPass();
});

journey('after a sign-in, Home waits for the sections of the account', async ({ app }) => {
  const account = 'mira@example.com';
  const settings = { 'td/ss': ['latest', '-collections', '-foryou', '-episodes', '-podcasts'] };
  const body = { platform: {}, user: { settings } };
  await app.rule({ body, delayMs: 1000, path: '/api/no-auth/config', times: 99, user: account });
  await app.open('/home');
  await app.see('home-collections');
  await app.tap('Sign in');
  await app.tap('Sign in with password');
  await app.type(account, 'auth-email');
  await app.type('Listen123', 'auth-password');
  await app.tap('auth-submit');
  await app.seeNo('home-collections');
  await app.see('home-latest');
  const getReads = async () =>
    (await app.requests()).flatMap(({ path, query, user }) =>
      path === '/api/trending' && user === account ? query : [],
    );
  await expect.poll(getReads).toEqual([{ options: { include: ['latest'] } }]);
});

journey('a search finds while one types, and is remembered once it led somewhere', async ({ app }) => {
  await app.open('/search');
  await app.type('tide', FIELD);
  await app.see('Episodes, 25');
  await expect(app.find('search-results').getByText('Tides', { exact: true }).first()).toBeVisible();
  await app.tap('Podcasts');
  await app.see('Podcasts, 3', 'Harbour Notes');

  await app.tap('Harbour Notes');
  await app.see('screen-podcast');
  await app.back();
  await app.see('Podcasts, 3', 'Harbour Notes');
  await app.tap('Clear search');
  await app.see('Recent searches', 'tide');
  await app.tap('tide');
  await app.see('Episodes, 25');

  const link = 'https://import.example.com/show/harbour';
  await app.type(link, FIELD);
  await app.see('This looks like a podcast or episode link.');
  await app.type('lamp', FIELD);
  await app.see('Episodes');
  await app.type(link, FIELD);
  await app.tap('Review and import');
  await expect.poll(() => getPath(app)).toBe('/import');
  const searches = (await app.requests()).filter(({ path }) => path.includes('search'));
  expect(JSON.stringify(searches)).not.toContain('import.example.com');
});

journey('a podcast of the directory comes to the service with a tap', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/search?q=harbour');
  await app.tap('Podcasts');
  await app.rule({ body: { success: false }, method: 'POST', path: '/api/podcasts/itunes' });
  await app.tap('The Harbour Dentist, Dr Ingrid Moe');
  await app.see('This podcast could not be added. Please try again.');
  await app.tap('OK');

  // The page opens before the service has read the podcast's feed.
  const podcast = { Id: 'pod-101', Name: 'The Harbour Dentist', Owner: 'Dr Ingrid Moe', Seq: 101 };
  const result = { podcast, seq: 101 };
  await app.rule({ body: { result, success: true }, path: '/api/no-auth/podcasts/{podId}/detail' });
  await app.rule({ body: [], path: '/api/no-auth/podcasts/{podId}/episodes/inf' });
  await app.tap('The Harbour Dentist, Dr Ingrid Moe');
  await app.see('screen-podcast', 'Dr Ingrid Moe', 'No results found.');
  await expect(getButton(app, 'Play latest')).toBeDisabled();

  await app.tap(getButton(app, 'Follow'));
  await app.see('Where It All Began');
  await expect(getButton(app, 'Play latest')).toBeEnabled();
});

journey("a podcast's search, opened before its episodes have come, isn't hidden by the keyboard", async ({ app }) => {
  await app.rule({ delayMs: 1500, path: '/api/no-auth/podcasts/{podId}/episodes/inf' });
  await app.open('/podcasts/11');
  await app.tap('Search episodes');
  const getTop = async () => (await app.find('podcast-toolbar').boundingBox())!.y;
  await expect.poll(getTop).toBeLessThan(100);
  await app.see('How Tides Keep Time');
  expect(await getTop()).toBeLessThan(100);
});

journey('a podcast is followed, and its latest episode plays whatever the list shows', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/podcasts/11');
  // The small header has a button of the same name; out of sight, it has no role.
  await app.tap(getButton(app, 'Follow'));
  await app.see(getButton(app, 'Following'));
  await app.tap('Turn on notifications');
  await app.see('Notifications on');
  await app.tap('OK');
  await app.tap('Star');
  await app.see('Starred', 'Turn off notifications');

  await app.tap('Ready, 36');
  await app.tap('Sort: Newest');
  await app.tap('Oldest');
  await app.tap('Search episodes');
  await expect.poll(async () => (await app.find('podcast-toolbar').boundingBox())!.y).toBeLessThan(100);
  await app.page.keyboard.type('Fog'); // the field keeps its focus while the list scrolls it up
  await app.tap('Confirm');
  await app.seeNo('How Tides Keep Time');
  await app.rule({ hang: true, path: '/api/no-auth/episodes/{episodeId}/detail', times: 99 });
  await app.tap('Play latest');
  await app.see('Open player for How Tides Keep Time');

  await app.tap(getButton(app, 'Following'));
  await app.see('Unfollow this podcast?');
  await app.tap('Unfollow');
  await app.see(getButton(app, 'Follow'));
});

journey('the toolbar of a podcast rides on its header, and stays below it', async ({ app }) => {
  await app.open('/podcasts/11');
  await app.see('How Tides Keep Time');
  const list = app.find('podcast-episodes');
  const edgeOf = async (part: string) => {
    const box = (await app.find(part).boundingBox())!;
    return { bottom: Math.round(box.y + box.height), top: Math.round(box.y) };
  };
  const open = await edgeOf('podcast-header');
  const pin = open.bottom - 62;
  for (const offset of [0, pin - 12, pin, pin + 200]) {
    await list.evaluate((element, top) => (element.scrollTop = top), offset);
    const lowerEdge = open.bottom - Math.min(offset, pin);
    await expect.poll(async () => (await edgeOf('podcast-header')).bottom).toBe(lowerEdge);
    await expect.poll(async () => (await edgeOf('podcast-toolbar')).top).toBe(lowerEdge);
    expect(await list.evaluate((element) => element.scrollTop)).toBe(offset);
  }
});
