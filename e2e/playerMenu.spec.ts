import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

async function openMenu(app: App): Promise<void> {
  await app.tap('player-more');
  await app.see('More actions');
}

journey.beforeEach(async ({ app }) => {
  await app.signIn();
  await app.open('/');
  await app.tap('Open player for The Lighthouse Ledger');
});

journey('the current episode is added to a new list', async ({ app }) => {
  await openMenu(app);
  await app.tap('Add to list');
  await app.tap('Create list');
  await app.type('Night watch', 'List name');
  await app.tap('Choose an icon');
  await app.tap('star icon');
  await app.tap('Save');
  await app.see('0 episodes');
  await app.tap('Night watch');
  await app.see('Added to Night watch');

  await openMenu(app);
  await app.tap('Add to list');
  await app.tap('Night watch');
  await app.see('Already in Night watch');
});

journey('the current episode is downloaded with a translation, and starred', async ({ app }) => {
  await openMenu(app);
  await app.tap('Download');
  await app.tap('download-translation-Korean');
  await app.tap(app.page.getByRole('button', { name: 'Download' }).last());
  await app.seeNo('Download episode');

  await openMenu(app);
  await app.tap('Manage download');
  await expect(app.page.getByText('Stored offline').filter({ visible: true })).toHaveCount(3);
  await app.back();
  await app.seeNo('Download episode');

  await openMenu(app);
  await app.tap('Star');
  await openMenu(app);
  await app.see('Starred');
});
