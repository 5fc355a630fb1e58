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
