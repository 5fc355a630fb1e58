import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

journey('a link brings in a podcast, and a failure says why', async ({ app }) => {
  await app.signIn();
  await app.open('/import');
  await app.type('import.example.com/show/the-long-walk', 'import-url');
  await app.see('Enter a complete http or https link.');
  await expect(app.find('import-submit')).toBeDisabled();

  await app.type('https://import.example.com/error/not-found', 'import-url');
  await app.tap('import-submit');
  await app.see('Import failed', 'Sonivex could not find this content. It may be gone or have no public RSS feed.');
  await app.tap('OK');

  await app.type(' https://import.example.com/members/the-long-walk ', 'import-url');
  await app.page.keyboard.press('Enter');
  await app.see('Import complete', app.page.getByText(/^The Long Walk\s+This was imported as private/));
  await app.tap('OK');
  await expect(app.page).toHaveURL(/\/podcasts\/\d+$/);
});

journey('an import that ends after its page was left only says so', async ({ app }) => {
  await app.signIn();
  await app.open('/library');
  await app.tap('Import');
  const answer = await app.holdBack('POST', /\/api\/podcasts\/import$/);
  await app.type('https://import.example.com/show/the-long-walk', 'import-url');
  await app.tap('import-submit');
  await app.back();
  await expect(app.page).toHaveURL(/\/library$/);
  answer();
  await app.see('Import complete');
  await expect(app.page).toHaveURL(/\/library$/);
});

const toOutline = (feed: string) => `<outline text="${feed}" xmlUrl="https://import.example.com/show/${feed}"/>`;

const chooseFile = (app: App, text: string) =>
  app.pickFile('opml-choose-file', { buffer: Buffer.from(text), mimeType: 'text/x-opml', name: 'podcasts.opml' });

journey('the podcasts of another app come in with a file', async ({ app }) => {
  await app.signIn();
  await app.open('/import');
  await app.tap('Import OPML');
  await chooseFile(app, 'Tides, Lamps, Maps');
  await app.see('This file is not valid OPML.');
  await app.tap('OK');
  await chooseFile(app, `<opml><body>${['Tides', 'Lamps', 'Maps', 'Tides'].map(toOutline).join('')}</body></opml>`);
  await app.see('1 duplicate feed URL was removed.', 'Validating feeds');
  await app.tap('Import Lamps');
  await app.advance(5000);
  await app.see('Review and confirm', '2 of 3 selected');
  await app.tap('Save and import 2 podcasts');
  await app.see('Importing podcasts');
  await app.advance(5000);
  await app.see('Import complete', 'Imported 2, already following 0, failed 0');
  await app.tap('Done');
  await app.see('opml-import-intro');
});
