import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const card = ({ page }: App, name: 'notion' | 'readwise', text: string) =>
  page.getByTestId(`connection-${name}`).getByText(text, { exact: true }).filter({ visible: true }).first();

const choose = async (app: App, list: string, option: string) => {
  await app.tap(app.page.getByRole('button', { name: list }).filter({ visible: true }));
  await app.tap(option);
  await app.seeNo('option-sheet');
};

journey('Notion is connected, set up, and gets new clips by itself', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/connections');
  const notion = app.page.waitForEvent('popup');
  await app.tap(card(app, 'notion', 'Connect'));
  await (await notion).getByText('Allow').click();
  await expect(card(app, 'notion', 'Connected')).toBeVisible(); // the tap may have scrolled it away
  await app.see('Choose a clip database in the Notion configuration first.');

  await app.tap('Configure');
  await choose(app, 'Episode database', 'Episodes');
  await choose(app, 'Podcast name', 'constructor');
  await choose(app, 'Clip database (optional)', 'Clips');
  await app.tap('Save');
  await app.see('Notion configuration saved.');
  await app.tap('Auto-send new clips to Notion');
  await app.see('New clips will be sent to Notion automatically');

  await app.tap(card(app, 'notion', 'Disconnect'));
  await app.see('Disconnect this service?');
  await app.tap(app.page.getByTestId('dialog').getByText('Disconnect', { exact: true }));
  await expect(card(app, 'notion', 'Not connected')).toBeVisible();
});

journey('a Readwise token and an Obsidian vault', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/connections');
  await app.tap(card(app, 'readwise', 'Connect'));
  await app.type('  abc123 ', 'Readwise access token');
  await app.tap('Save');
  await app.see('Update token');

  await app.tap('Get pairing code');
  await app.see('obsidian-pairing-code');
  await app.advance(4000);
  await app.tap('Done');
  await app.see('Switch vault');
});

journey('a return from Notion that opens the app is completed once', async ({ app }) => {
  await app.signIn('theo@example.com');
  await app.open('/connections');
  const notion = app.page.waitForEvent('popup');
  await app.tap(card(app, 'notion', 'Connect'));
  const address = await (await notion).getByText('Allow').getAttribute('href');
  await (await notion).close();
  await expect(app.page.getByTestId('connection-notion').getByRole('button', { name: 'Connect' })).toBeEnabled();

  await app.open(address!);
  await app.see(card(app, 'notion', 'Connected'));
  await app.open(address!);
  await app.see('Sonivex could not connect to Notion.');
  await app.tap('Back');
  await app.see('screen-connections');
});
