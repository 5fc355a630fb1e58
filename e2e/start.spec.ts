import { expect } from '@playwright/test';
import { journey } from './journey';

journey('the app starts on Home, and its tabs answer', async ({ app }) => {
  await app.open('/');
  await app.see('Home');
  await app.tap('Library');
  await expect(app.page).toHaveURL(/\/library$/);
});

journey('a second browser tab shows why it cannot start', async ({ app, context }) => {
  await app.open('/');
  await app.see('Home');
  const second = await context.newPage();
  await second.goto('/');
  await expect(second.getByText('open in another tab')).toBeVisible();
});

journey('a damaged database is replaced, and the app works again', async ({ app, page }) => {
  await app.open('/');
  await app.see('Home');
  await page.goto('/terms');
  // The engine closes its files a little after its page has ended.
  await expect(() => page.evaluate(overwriteDatabases)).toPass();
  await app.open('/');
  await app.see(page.getByText('Sonivex’s data on this device is damaged.'));
  await app.tap('Try again');
  await app.see('Home');
});

/** Each file of the browser's engine begins with 4096 bytes of its own. */
async function overwriteDatabases(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle('expo-sqlite');
  for await (const file of folder.values()) {
    const writing = await (file as FileSystemFileHandle).createWritable({ keepExistingData: true });
    await writing.write({ type: 'write', position: 4096, data: '?'.repeat(100) });
    await writing.close();
  }
}
