import { expect } from '@playwright/test';
import { journey } from './journey';

journey.beforeEach(({ app }) => app.signIn());

journey('a search among the stars finds one episode, and all come back', async ({ app }) => {
  await app.open('/library');
  await app.see('How Tides Keep Time');
  await app.tap('Episodes: Inbox');
  await app.tap('Stars');
  await app.see('Gulls at Noon', 'The Comma');
  await app.tap('Search episodes or podcasts');
  await app.type('The Comma', 'Search episodes or podcasts');
  await app.tap('Confirm');
  await app.seeNo('Gulls at Noon');
  await app.see('The Comma');
  await app.tap('Clear search');
  await app.see('Gulls at Noon', 'The Comma');
});

journey('the inbox loads more as it is scrolled, and lets old episodes go', async ({ app }) => {
  const old = app.page.getByText('First Light', { exact: true });
  const list = app.find('library-episodes');
  const scrollToEnd = () => list.evaluate((element) => void (element.scrollTop = element.scrollHeight));
  await app.open('/library');
  await app.see('How Tides Keep Time');
  await expect(async () => {
    await scrollToEnd();
    await expect(old).toBeVisible({ timeout: 500 });
  }).toPass();

  await list.evaluate((element) => void (element.scrollTop = 0));
  await app.tap(app.page.getByRole('button', { name: 'More actions' }).last());
  await app.tap('Dismiss old');
  await app.tap('Before 30 days ago');
  await app.see('Remove inbox episodes older than 30 days? They will not be marked read or completed.');
  await app.tap(app.page.getByRole('button', { name: 'Dismiss old' }));
  await app.seeNo('Dismiss old inbox episodes?');
  await app.see('How Tides Keep Time');
  await expect(async () => {
    await scrollToEnd();
    await expect(app.find('Load more')).toBeHidden({ timeout: 500 });
  }).toPass();
  await expect(old).toBeHidden();
});

journey('a finger that opens the menu of a row chooses nothing as it lifts', async ({ app }) => {
  await app.open('/library');
  await app.hold('Attic in a Storm');
  await app.see('More actions');
  await app.tap('Close');
  await app.seeNo('The episode was added to the end of your queue.');
});

journey('an episode goes into a new list, once', async ({ app }) => {
  await app.open('/library');
  const addToList = async () => {
    await app.tap(app.find('episode-1101').getByLabel('More actions'));
    await app.tap('Add to list');
  };
  await addToList();
  await app.tap('Create list');
  await app.type('Night watch', 'List name');
  await app.tap('Save');
  const lists = app.find('add-to-list-sheet').getByRole('button', { name: /\d episodes?/ });
  await expect(lists.first()).toContainText('Night watch');
  await app.rule({ method: 'POST', path: '/api/user/lists/{id}/episodes', breakOff: true });
  await app.tap('Night watch');
  await app.see('Added to Night watch');

  await addToList();
  await app.tap('Night watch');
  await app.see('Already in Night watch');

  await app.tap('Lists');
  await app.tap('Night watch');
  await app.see('How Tides Keep Time');
});

journey('who closes "Add to list" early still hears of it, and keeps the next sheet', async ({ app }) => {
  const answer = await app.holdBack('POST', /\/api\/user\/lists\/\d+\/episodes$/);
  await app.open('/library');
  const addToList = async () => {
    await app.tap(app.find('episode-1101').getByLabel('More actions'));
    await app.tap('Add to list');
  };
  await addToList();
  await app.tap('With the Kids');
  await app.tap('Close');
  await app.seeNo('add-to-list-sheet');
  await addToList();
  await app.see('Create list');
  answer();
  await app.see('Added to With the Kids');
  await app.see('Create list');
});

journey('a removal that has not arrived is told, although another one has', async ({ app, page }) => {
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await app.open('/lists/30');
  const remove = async (seq: number) => {
    await app.tap(app.find(`episode-${seq}`).getByLabel('More actions'));
    await app.tap(page.getByText(/^Remove .* from this list$/).filter({ visible: true }));
  };
  await page.route('**/api/user/lists/30/episodes', async (route) => {
    if (!route.request().postData()!.includes('3801')) return route.continue();
    await isAnswered;
    await route.fulfill({ status: 502 });
  });
  await remove(3801);
  await remove(1306);
  await app.seeNo('episode-1306');
  answer();
  await app.see('Could not remove this item');
});

journey('one sheet reads a list and holds its form', async ({ app }) => {
  await app.rule({ path: '/api/user/lists/{id}', status: 400 });
  await app.open('/lists/21/edit');
  await app.see('Try again');
  const sheet = await app.find('list-editor-sheet').elementHandle();
  await app.tap('Try again');
  await app.type('Evening Shelf', 'List name');
  expect(await sheet!.isVisible()).toBe(true);
  await app.back();
  await app.see('Discard changes?');
});

journey('a collection goes into the queue and into a list', async ({ app }) => {
  await app.open('/collections');
  await app.tap('Ten Minutes of Quiet');
  await app.tap('Add all to queue');
  await app.see('5 episodes were added to your queue.');

  await app.tap('Save to list');
  await app.see('Add all 5 episodes in this collection to one of your episode lists.');
  await app.tap('Create list');
  await app.tap('Save');
  await app.tap(app.find('add-to-list-sheet').getByText('Ten Minutes of Quiet'));
  await app.see('Added 5 episodes to Ten Minutes of Quiet.');
});

journey('a download is read and heard without network, and deleted', async ({ app }) => {
  await app.open('/');
  await app.tap('Open player for The Lighthouse Ledger');
  await app.tap('player-more');
  await app.tap('Download');
  await app.tap(app.page.getByRole('button', { name: 'Download' }).last());
  await app.seeNo('Download episode');

  await app.open('/downloads');
  await app.see('14 MB stored on this device');
  await app.page.context().setOffline(true);
  await app.tap('The Lighthouse Ledger');
  await app.see('Offline Mode');
  await app.tap('Transcript');
  await app.see(app.find('episode-transcript-list').getByText('A ledger in the lamp room').first());
  await app.tap('episode-play');
  await app.see('Pause');

  await app.back();
  await app.swipe('left', { on: 'download-ep-1102', distance: 120 });
  await app.tap('Delete download');
  await app.tap(app.find('dialog').getByRole('button', { name: 'Delete download' }));
  await app.see('No downloads yet');
});

journey('a download that plays is deleted on its own page, and the player leads to the online one', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Downloads');
  await app.tap('Download');
  await app.see('ready, 14 MB, with text');
  await app.open('/downloads');
  await app.tap('The Lighthouse Ledger');
  await app.tap('episode-play');
  await app.see('Pause');

  await app.tap('episode-more');
  await app.tap('Delete download');
  const drawn = await app.page.evaluateHandle(() => {
    const texts: (string | null)[] = [];
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => Array.from(addedNodes))) texts.push(node.textContent);
    }).observe(document.body, { childList: true, subtree: true });
    return texts;
  });
  await app.tap(app.find('dialog').getByRole('button', { name: 'Delete download' }));
  await app.see('No downloads yet');
  // A phone would go on showing it while the page slides away.
  expect((await drawn.jsonValue()).join()).not.toContain('This episode is unavailable.');
  await app.tap('Open player for The Lighthouse Ledger');
  await app.tap('player-episode-title');
  await expect(app.page).toHaveURL(/\/episodes\/1102$/);
});

journey('an episode opened from far down the list leads back to the same row', async ({ app }) => {
  await app.open('/library');
  await app.see('How Tides Keep Time');
  const list = app.find('library-episodes');
  const getOffset = () => list.evaluate((element) => element.scrollTop);
  while ((await getOffset()) < 2500) await app.fling('up', { distance: 400 }); // beyond the first page
  let offset = -1;
  await expect(async () => {
    const before = offset;
    offset = await getOffset();
    expect(offset).toBe(before);
  }).toPass({ intervals: [300] });

  await app.page.touchscreen.tap(200, 400);
  await expect(app.page).toHaveURL(/\/episodes\//);
  await app.back();
  await app.see('library-episodes');
  expect(await getOffset()).toBe(offset);
});

journey('a row that stands open takes no tap elsewhere', async ({ app }) => {
  await app.open('/library');
  const standsOpen = app.page.getByTestId('episode-1101-cover');
  const openRow = async () => {
    await app.swipe('left', { on: 'episode-1101', distance: 120 });
    await expect(standsOpen).toBeAttached();
  };
  await openRow();
  await app.tap('Podcasts');
  await app.tap(app.find('library-panel-podcasts').getByText('Harbour Notes'));
  await expect(app.page).toHaveURL(/\/podcasts\//);
  await app.back();
  await app.tap('Episodes');

  await openRow();
  await app.tap('Open player for The Lighthouse Ledger');
  await app.tap('Queue (3)');
  await app.tap('Evening Harbour');
  await app.see('Evening Harbour', 'Pause');
});
