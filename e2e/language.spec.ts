import { expect, type Page } from '@playwright/test';
import { journey } from './journey';

journey('the language changes at once, and is still there after a restart', async ({ app }) => {
  await app.open('/gallery?section=Brand%20and%20notices');
  await app.find('Library').scrollIntoViewIfNeeded();
  await app.tap('ja');
  await app.find('ライブラリ').scrollIntoViewIfNeeded();
  await app.open('/');
  await app.see('ホーム', '質問', 'ライブラリ');
});

const ANOTHER_SCRIPT = /[\p{Script=Han}\p{Script=Hangul}\p{Script=Hiragana}\p{Script=Katakana}]/u;

/** Visible or spoken texts that have only Latin letters. */
async function findEnglish(page: Page): Promise<string[]> {
  const texts = await page.evaluate(() =>
    [...document.querySelectorAll('body *')]
      .filter((element) => element.checkVisibility({ visibilityProperty: true }))
      .flatMap((element) => [
        ...[...element.childNodes].map((node) => (node.nodeType === Node.TEXT_NODE ? node.textContent : null)),
        element.getAttribute('aria-label'),
        element.getAttribute('placeholder'),
      ]),
  );
  return texts.filter((text): text is string => text !== null && /\p{L}/u.test(text) && !ANOTHER_SCRIPT.test(text));
}

for (const [locale, title] of [
  ['ja-JP', 'Sonivexにログイン'],
  ['ko-KR', 'Sonivex에 로그인'],
  ['zh-CN', '登录 Sonivex'],
  ['zh-TW', '登入 Sonivex'],
])
  journey.describe(`on a phone in ${locale}`, () => {
    journey.use({ locale });

    journey('the sign-in is in that language', async ({ app, page }) => {
      await app.open('/sign-in');
      await app.see(title!);
      expect(await findEnglish(page)).toEqual(['Sonivex']);
    });
  });
