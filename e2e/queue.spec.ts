import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

/** mira's queue, from its first entry. */
const QUEUE = ['The Lighthouse Ledger', 'Evening Harbour', 'Small Bridges'];

async function openQueue(app: App): Promise<void> {
  await app.open('/');
  await app.tap(`Open player for ${QUEUE[0]}`);
  await app.tap('Queue (3)');
  await app.see('Episode queue', 'queue-list');
}

/** The titles of the list's rows, from the top. */
const expectNext = (app: App, titles: string[]) =>
  expect
    .poll(() =>
      app
        .find('queue-list')
        .getByLabel(/^Reorder /)
        .evaluateAll((handles) => handles.map((handle) => handle.getAttribute('aria-label'))),
    )
    .toEqual(titles.map((title) => `Reorder ${title}`));

journey.beforeEach(({ app }) => app.signIn());

journey('a row that was dragged up is still there after a reload', async ({ app }) => {
  await openQueue(app);
  await app.see('Synced · 3 episodes', '2 up next');
  await expectNext(app, QUEUE.slice(1));
  await app.dragRow(`Reorder ${QUEUE[2]}`, `Reorder ${QUEUE[1]}`);
  await expectNext(app, [QUEUE[2]!, QUEUE[1]!]);

  await openQueue(app);
  await expectNext(app, [QUEUE[2]!, QUEUE[1]!]);
});

journey('a move that the service refuses is undone, with a message', async ({ app }) => {
  await openQueue(app);
  await app.rule({ method: 'PUT', path: '/api/user/playlist/items', status: 500 });
  await app.dragRow(`Reorder ${QUEUE[2]}`, `Reorder ${QUEUE[1]}`);
  await app.see('Queue update failed');
  await app.tap('OK');
  await expectNext(app, QUEUE.slice(1));
});

journey('a slow change does not take the listener away from the next page', async ({ app }) => {
  await openQueue(app);
  await app.rule({ method: 'DELETE', path: '/api/user/playlist/items', delayMs: 1500 });
  await app.tap(`More actions for ${QUEUE[2]}`);
  await app.tap('Remove from queue');
  await app.tap('Back');
  await app.tap(`More actions for ${QUEUE[1]}`);
  await app.see('Play now');
  await expect(app.find('Move to end'), 'the change has ended').toBeEnabled();
  await app.see('Play now');
});

journey('the queue is cleared only after a confirmation', async ({ app }) => {
  await openQueue(app);
  await app.tap('Queue options');
  await app.tap('Clear queue');
  await app.see('Clear episode queue?');
  await app.tap('Cancel');
  await app.back();
  await app.see(QUEUE[0]!);

  await app.tap('Queue options');
  await app.tap('Clear queue');
  await app.tap(app.page.getByRole('button', { name: 'Clear queue' }).last());
  await app.see('Add an episode to start your listening queue.', 'Synced · 0 episodes');
});

journey('a full queue asks before it drops its last episode', async ({ app }) => {
  await app.open('/gallery?section=Queue');
  await app.see('3 in the queue');
  await app.tap('A hundred on this device');
  await app.see('100 in the queue');
  await app.tap('One more');
  await app.see('Queue is full', 'Your queue is full. Remove 1 episode(s) from the end and continue?');
  await app.tap('Remove tail and continue');
  await app.see('The episode will play next.', '100 in the queue');
});

journey('the queue is saved as a list', async ({ app }) => {
  await openQueue(app);
  await app.tap('Queue options');
  await app.tap('Save as list');
  await app.type('Harbour nights', 'My listening queue');
  await app.tap('queue-list-icon-trigger');
  await app.tap('queue-list-icon-headphones');
  const path = '/api/user/playlist/save-list';
  const result = { listName: 'Harbour nights', savedCount: 2, skippedCount: 1 };
  await app.rule({ method: 'POST', path, status: 200, body: { success: true, result } });
  await app.tap('Save list');
  await app.see('2 episodes were saved to “Harbour nights”. 1 missing episode was skipped.', QUEUE[0]!);
  const saved = (await app.requests()).find(({ template }) => template === path);
  expect(saved?.body).toMatchObject({ icon: 'headphones', mode: 'create', name: 'Harbour nights' });
});

journey('a list is overwritten after a confirmation; a refusal keeps the choice', async ({ app }) => {
  await openQueue(app);
  await app.tap('Queue options');
  await app.tap('Save as list');
  await app.tap('Overwrite');
  await app.tap('Choose an episode list');
  await app.tap('Long Drives');
  const overwrite = async () => {
    await app.tap(app.page.getByRole('button', { name: 'Overwrite' }).last());
    await app.see('This replaces all episodes in “Long Drives” with the current queue.');
    await app.tap(app.page.getByRole('button', { name: 'Overwrite' }).last());
  };
  const path = '/api/user/playlist/save-list';
  await app.rule({ method: 'POST', path, status: 200, body: { success: false, errorCode: 'no-valid-episodes' } });
  await overwrite();
  await app.see('No playable episodes could be saved.');
  await app.tap('OK');
  await overwrite();
  await app.see('3 episodes were saved to “Long Drives”.');
});

journey('a list replaces the queue after a question, which nobody gets who has left its page', async ({ app }) => {
  await app.open('/library/lists');
  await app.tap('Morning Shelf');
  await app.rule({ path: '/api/user/lists/{id}/episodes/playlist', delayMs: 1500 });
  await app.tap('Replace queue');
  await app.tap('Onions, Forty Minutes');
  await app.see('episode-play');
  await app.back();
  await expect(app.find('Replace queue'), 'the list has been read').toBeEnabled();
  await app.seeNo('Replace episode queue?');

  await app.tap('Replace queue');
  await app.see('Replace episode queue?');
  await app.tap(app.find('dialog').getByRole('button', { name: 'Replace queue' }));
  await app.see('Episode queue replaced');
});
