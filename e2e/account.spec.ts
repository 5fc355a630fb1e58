import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const EPISODE = 'The Lighthouse Ledger';

async function signOut(app: App): Promise<void> {
  await app.tap('You');
  await app.tap('Sign out');
  await app.seeNo('you-modal-sheet');
  await app.see('Sign in');
}

async function signInByHand(app: App, email: string): Promise<void> {
  await app.tap('Sign in');
  await app.tap('Sign in with password');
  await app.type(email, 'auth-email');
  await app.type('Listen123', 'auth-password');
  await app.tap('auth-submit');
  await app.see('You');
}

const fieldOf = ({ page }: App, name: string) => page.getByRole('textbox', { name }).filter({ visible: true });

/** Presses a button of the dialog. The page behind it often has one with the same name. */
const answer = (app: App, label: string) =>
  app.tap(app.page.getByTestId('dialog').getByRole('button', { name: label, exact: true }));

journey('a sign-out takes along all that is the account’s, and the next sign-in brings it back', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Downloads');
  await app.tap('Download');
  await app.see('ready, 14 MB, with text');
  await app.open('/');
  await app.tap('Play');
  await app.tap(`Open player for ${EPISODE}`);
  await app.tap('Forward 30 seconds');
  const seek = app.find('player-seek');
  await expect.poll(async () => Number(await seek.getAttribute('aria-valuenow'))).toBeGreaterThanOrEqual(30);
  await app.back();

  await signOut(app);
  await app.seeNo('mini-player');
  const sent = (await app.requests()).map(({ path }) => path);
  const ofPlace = sent.lastIndexOf('/api/user/playlist/playing');
  expect(ofPlace, 'the place was sent').toBeGreaterThan(-1);
  expect(ofPlace, 'the place was sent while signed in').toBeLessThan(sent.indexOf('/auth/v1/logout'));

  // No page is loaded anew from here on, so that whatever the app still holds would show.
  await signInByHand(app, 'theo@example.com');
  await app.see('Queue is empty');
  await app.tap('Library');
  await app.see('No episodes match this filter.');
  await app.tap('Clips');
  await app.see('Create a clip from an episode to see it here.');
  await app.tap('Downloads');
  await app.see('No downloads yet');
  await app.back();
  await signOut(app);

  await signInByHand(app, 'mira@example.com');
  await app.tap('Downloads');
  await app.see(app.page.getByTestId('download-ep-1102'));
  await app.tap(`Open player for ${EPISODE}`);
  await expect.poll(async () => Number(await seek.getAttribute('aria-valuenow'))).toBeGreaterThanOrEqual(30);
  await app.see('Queue (3)');
});

journey('the next account doesn’t ask what the last one wanted to know', async ({ app, page }) => {
  await page.setViewportSize({ width: 1180, height: 820 });
  await app.signIn();
  await app.open('/ask/q?q=How do tides keep time?');
  await app.see('[1]');
  await signOut(app);
  await signInByHand(app, 'theo@example.com');
  await app.see('What kind of episodes are you looking for?');
  await app.tap('History');
  await app.see('Your questions and answers will appear here.');
  const asked = (await app.requests()).filter(({ method, path }) => method === 'POST' && path === '/api/ai/answer');
  expect(asked).toHaveLength(1);
});

journey('a new access token is shown once, and asks to be copied', async ({ app, context }) => {
  await app.signIn('theo@example.com');
  await app.open('/settings/developer');
  await app.see('No access tokens');
  await app.tap('New token');
  await app.type('  Home server ', 'Token name');
  await app.tap('Generate');
  await app.see('Copy this access token now. You won’t be able to see it again.');
  const token = (await app.find('new-access-token').textContent())!;
  expect(token).toMatch(/^snx_/);

  await app.tap('Done');
  await app.see('Close without copying?');
  await app.tap('Cancel');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.tap('Copy token');
  await app.see('Copied');
  await app.tap('Done');
  await app.see('Home server', 'Active');
  await expect(app.page.getByTestId('new-access-token')).toHaveCount(0);
  const kept = await app.page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect((kept + (await app.page.content())).includes(token), 'the token is left somewhere').toBe(false);

  await app.tap('Disable, Home server');
  await answer(app, 'Disable');
  await app.see('Disabled');
  await app.tap('Delete, Home server');
  await answer(app, 'Delete');
  await app.see('No access tokens');

  // The service makes a token, but its answer is lost.
  await app.rule({ method: 'POST', path: '/api/dev-manage/access-tokens', breakOff: true });
  await app.tap('Generate token');
  await app.tap('Generate');
  await app.tap('OK');
  await app.back();
  await app.see('Untitled token');
});

journey('a new nickname shows on the You page, and a refused deletion signs nobody out', async ({ app }) => {
  await app.signIn('ines@example.com');
  await app.open('/');
  await app.tap('You');
  await app.tap('Settings');
  await app.tap('Account');
  await app.type('Ines from the lighthouse', fieldOf(app, 'Nickname'));
  await app.tap('Save');
  await app.see(app.page.getByTestId('account-identity-card').getByText('Ines from the lighthouse'));

  await app.tap('Delete account');
  await app.type('Ines@example.com', fieldOf(app, 'Re-enter your email'));
  await expect(app.page.getByRole('button', { name: 'Delete account' })).toBeDisabled();
  await app.type('ines@example.com', fieldOf(app, 'Re-enter your email'));
  await app.tap(app.page.getByRole('button', { name: 'Delete account' }));
  await answer(app, 'Delete account');
  await app.see('Leave your Enterprise organization before you delete this account.');
  await app.tap('OK');
  await app.back();
  await app.back();
  // The page may have been scrolled a little for the tap on "Settings".
  await expect(app.find('screen-you').getByText('Ines from the lighthouse')).toBeVisible();
});

journey('a deleted account is signed out, though the sign-in service is away', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/account');
  await app.tap('Delete account');
  await app.type('theo@example.com', fieldOf(app, 'Re-enter your email'));
  await app.page.route('**/auth/v1/logout**', (route) => route.abort());
  await app.tap(app.page.getByRole('button', { name: 'Delete account' }));
  await answer(app, 'Delete account');
  await app.seeNo('you-modal-sheet');
  await app.see('Sign in');
});

journey('feedback is sent from the You page, which comes back by itself', async ({ app }) => {
  await app.signIn();
  await app.open('/you');
  await app.tap('Feedback');
  await app.seeNo('screen-you'); // the page has stopped sliding
  const form = app.page.getByTestId('feedback-webview').frameLocator('iframe').frameLocator('#tally-form');
  await form.getByPlaceholder('What would you like to tell us?').fill('More tides, please');
  await form.getByText('Send').click();
  await expect(form.getByText('Thank you.')).toBeVisible();
  await app.see('screen-you');
  await app.seeNo('feedback-webview');
  await app.tap('Close');
  await expect(app.page, 'a link has opened the sheet, so Home lies below it').toHaveURL(/\/home$/);
});

journey('an update that was put off comes back only when the listener looks for it', async ({ app }) => {
  await app.open('/gallery?section=Updates');
  await app.tap('Start an old version');
  await app.see('New version available', 'What’s new');
  await app.tap('Remind me later');
  await app.seeNo('android-update-sheet');

  await app.open('/gallery?section=Updates');
  await app.tap('Start an old version');
  await app.see('Stable');
  await app.tap('Check for updates');
  await app.see('New version available');
  await app.back();
  await app.rule({ path: '/api/no-auth/version/apk', status: 404 });
  await app.tap('Check for updates');
  await app.see('You’re on the latest version.');
});
