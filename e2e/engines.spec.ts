import { expect } from '@playwright/test';
import { journey } from './journey';

journey("every engine's cases hold on the browser's own players", async ({ app }) => {
  journey.setTimeout(120_000);
  await app.open('/gallery?section=Engines');
  await app.tap('Run the cases');
  await expect(app.find('engine-cases')).toHaveText('20 of 20', { timeout: 100_000 });
});
