import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

/** The messages of the gallery's sheets and dialogs so far. */
const told = (app: App) => expect(app.page.getByTestId('sheet-log'));

journey.describe('sheets and dialogs', () => {
  journey.beforeEach(({ app }) => app.open('/gallery?section=Sheets%20and%20dialogs'));

  journey('a quick swipe closes a sheet, a short pull does not', async ({ app }) => {
    await app.tap('Short');
    await told(app).toHaveText('opened');
    await app.fling('down', { on: 'A sheet above', distance: 100 });
    await told(app).toHaveText('opened close closed');
    await app.tap('Short');
    await told(app).toHaveText('opened close closed opened');
    await app.swipe('down', { on: 'A sheet above', distance: 40 });
    await app.tap('A toast above');
    await app.see('Shown above the sheet');
    await told(app).toHaveText('opened close closed opened');
  });

  journey('scrolling back to the top leaves the sheet open', async ({ app }) => {
    await app.tap('Long, with a footer');
    await told(app).toHaveText('opened');
    await app.swipe('up', { distance: 100 });
    await app.fling('down', { distance: 300 });
    await app.see('1. What was said here can be read again.');
    await app.fling('down', { distance: 100 });
    await told(app).toHaveText('opened close closed');
  });

  journey('the keyboard goes into a sheet, stays there, and comes back', async ({ app, page }) => {
    await app.find('Short').focus();
    await page.keyboard.press('Enter');
    await told(app).toHaveText('opened');
    const sheet = page.getByRole('dialog', { name: 'Short' });
    const buttons = await sheet.getByRole('button').count();
    for (let press = 0; press <= buttons; press++) await page.keyboard.press('Tab');
    await expect(sheet.getByRole('button', { name: 'Close' })).toBeFocused();
    await app.back();
    await expect(app.find('Short')).toBeFocused();
  });

  journey('Escape closes the upper sheet, then the lower; the toast moves along', async ({ app }) => {
    await app.tap('Short');
    await app.tap('A toast above');
    await app.see('Shown above the sheet');
    await app.tap('A sheet above');
    await told(app).toHaveText('opened opened');
    await app.see('Shown above the sheet');
    await app.back();
    await told(app).toHaveText('opened opened close closed');
    await app.see('A toast above');
    await app.tap('A question above');
    await app.see('Ask over a sheet?');
    await app.back();
    await told(app).toHaveText('opened opened close closed asked:false');
    await app.back();
    await told(app).toHaveText('opened opened close closed asked:false close closed');
  });

  journey('if two questions are asked at once, the second is shown and answered', async ({ app }) => {
    await app.tap('Two at once');
    await app.see('second');
    await app.tap('Continue');
    await told(app).toHaveText('first:false second:true');
  });

  journey('pages keep typed text, and quick taps end on the last page', async ({ app }) => {
    await app.tap('Pages');
    await app.type('typed', 'Stays as you left it');
    await app.tap('A long page');
    await app.back();
    await app.tap('A short page');
    await app.see('One line.');
    await app.back();
    await expect(app.find('Stays as you left it')).toHaveValue('typed');
    await app.back();
    await app.seeNo('First page');
  });
});

journey.describe('swipe rows', () => {
  journey.beforeEach(({ app }) => app.open('/gallery?section=Rows'));

  journey('a short drag opens one row at a time, a tap closes it', async ({ app }) => {
    await app.swipe('left', { on: 'swipe-Stays', distance: 70 });
    await app.see('Archive');
    await app.swipe('right', { on: 'swipe-Fails', distance: 70 });
    await app.seeNo('Archive');
    await app.tap('swipe-Fails-cover');
    await app.seeNo('Up next');
  });

  journey('a long drag runs the action, which may ask first', async ({ app }) => {
    await app.swipe('left', { on: 'swipe-Asks first', distance: 240 });
    await app.tap('Cancel');
    await app.see('Asks first');
    await app.swipe('left', { on: 'swipe-Goes at once', distance: 240 });
    await app.seeNo('Goes at once');
    await app.swipe('left', { on: 'swipe-Fails', distance: 240 });
    await app.see('The episode could not be removed.');
    await app.tap('OK');
    await app.see('Fails');
  });
});
