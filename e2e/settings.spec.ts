import { expect } from '@playwright/test';
import { journey } from './journey';

const DARK = { page: 'rgb(18, 16, 25)', text: 'rgb(251, 250, 247)' };

journey('a theme and a language change all that is on the screen, also below the sheet', async ({ app, page }) => {
  await app.signIn();
  await app.open('/library');
  await app.tap('You');
  await app.tap('Settings');
  await app.tap('General');
  await app.tap('Dark');
  await expect(app.find('Theme')).toHaveCSS('color', DARK.text);
  await expect(page.getByTestId('screen-library')).toHaveCSS('background-color', DARK.page);

  await app.tap(page.getByRole('button', { name: /^App language: / }).filter({ visible: true }));
  await app.tap('日本語');
  await app.see('全般', 'テーマ');
  await app.back();
  await app.see('設定');
  await app.back();
  await app.tap('閉じる');
  await app.see('ライブラリ', 'ポッドキャスト');
  await expect(page).toHaveURL(/\/library$/);
});
