import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const TITLE = 'When the harbour holds its breath';
const getPath = (app: App) => new URL(app.page.url()).pathname;

journey('a clip leads to its moment, and once deleted, back to the other clips', async ({ app }) => {
  await app.signIn();
  await app.advance(6000); // one of the other clips is still being made
  await app.open('/clips/301');
  await app.see(TITLE, '1:55 – 2:25', 'Review', 'Summary', 'Content');
  await app.find('Other clips from this episode').scrollIntoViewIfNeeded();
  await app.see('7 more clips · 6 ready to export');
  await app.swipe('down', { distance: 600 });
  await app.swipe('down', { distance: 600 });

  await app.tap('clip-locate');
  await app.see(app.page.getByText(/^It lasted perhaps ten minutes/).last(), 'episode-header');
  await app.back();

  await app.tap('clip-play');
  await app.see('Open clip review');
  await app.tap('clip-more');
  await app.tap('Delete clip');
  await app.see('Delete this clip?');
  await app.page.getByRole('button', { name: 'Delete clip' }).last().tap();
  await expect.poll(() => getPath(app)).toBe('/library/clips');
  await app.see('Every bay is a bathtub');
  await app.seeNo(TITLE, 'Open clip review');
  await app.back();
  await expect.poll(() => getPath(app)).not.toMatch(/clips/);
});

journey('whoever leaves the page while its clip is being deleted, stays where he went', async ({ app }) => {
  await app.signIn();
  await app.open('/clips/302');
  await app.tap('clip-card-301');
  await app.see('Summary', '1:55 – 2:25');
  const answer = await app.holdBack('DELETE', /\/api\/user\/clips\/\d+$/);
  await app.tap('clip-more');
  await app.tap('Delete clip');
  await app.see('Delete this clip?');
  await app.page.getByRole('button', { name: 'Delete clip' }).last().tap();
  await app.back();
  await expect.poll(() => getPath(app)).toBe('/clips/302');
  answer();
  await expect(app.find('clip-others').getByText(/^6 more clips/)).toBeVisible();
  expect(getPath(app)).toBe('/clips/302');
});

journey('a clip whose deletion is carried out without a reply leaves the list', async ({ app }) => {
  await app.signIn();
  await app.open('/library/clips');
  await app.tap(`More actions for ${TITLE}`);
  await app.rule({ method: 'DELETE', path: '/api/user/clips/{id}', breakOff: true });
  await app.tap('Delete clip');
  await app.tap(app.page.getByTestId('dialog').getByRole('button', { name: 'Remove' }));
  await app.seeNo(TITLE, 'Could not delete clip');
  await app.see('Every bay is a bathtub');
});

journey('a clip is shared as a picture and as a link, for as long as its owner wants', async ({ app }) => {
  await app.signIn();
  await app.open('/clips/301');
  await app.tap('clip-share-open');
  await app.see(`${TITLE} — How Tides Keep Time`);
  await expect(app.find('Share image')).toBeEnabled();
  await expect(app.find('Share link')).toBeDisabled();

  await app.rule({ method: 'PUT', path: '/api/user/clips/{id}/share', status: 500 });
  await app.tap('clip-share-public');
  await app.see('Could not update public sharing');
  await app.tap('OK');
  await expect(app.find('clip-share-public')).not.toBeChecked();

  const isShared = app.page.waitForResponse((reply) => reply.url().endsWith('/api/user/clips/301/share'));
  await app.tap('clip-share-public');
  const link = `/dashboard/clips/s/${await (await isShared).json()}`;
  await expect(app.find('Share link')).toBeEnabled();
  await app.tap('Close');

  await app.open(link);
  await app.see(TITLE);
  await app.open('/clips/301');
  await app.tap('clip-share-open');
  await app.tap('clip-share-public');
  await expect(app.find('Share link')).toBeDisabled();
  await app.open(link);
  await app.see('This shared clip is unavailable or is no longer public.');
});

journey('whoever has the link watches the clip on its page, and it pauses when the page is left', async ({ app }) => {
  await app.open('/dashboard/clips/s/clip-open');
  await app.see('Every bay is a bathtub', 'Locate');
  await app.seeNo('Export', 'Share', 'More actions');
  await app.tap('Review');
  await app.see('Pause', 'Clip video');
  const isPaused = () => app.page.evaluate(() => document.querySelector('video')!.paused);
  await expect.poll(isPaused).toBe(false);
  await app.tap('clip-episode');
  await app.see('screen-episode');
  await expect.poll(isPaused).toBe(true);
});

journey('clips go to Readwise, alone and all together', async ({ app }) => {
  await app.signIn();
  await app.open('/clips/321');
  await app.tap('clip-export-open');
  await app.tap('Send to Readwise');
  await app.see('Export complete', '1 exported · 0 skipped');
  await app.tap('Done');
  await app.tap('clip-export-open');
  await expect(app.page.getByLabel(/^Sent to Readwise · .* · Manual$/).first()).toBeVisible();
  await app.tap('Close');

  await app.find('Export all').scrollIntoViewIfNeeded();
  await app.tap('Export all');
  await app.tap('Send to Readwise');
  await app.see('Some clips were already sent', 'Send 4 unsent', 'Send all 5');
});
