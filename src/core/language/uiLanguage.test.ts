/*
 * Pins how the locales of a device lead to an interface language, and which locale then formats
 * numbers and dates.
 */
import { resolveFormattingLocale, resolveSystemUiLanguage, resolveUiLanguage, type DeviceLocale } from './uiLanguage';

const tags = (...languageTags: string[]): DeviceLocale[] => languageTags.map((languageTag) => ({ languageTag }));

// A script outranks a region, so 'zh-Hans-HK' is Simplified although 'zh-HK' alone is Traditional,
// and a separate script code outranks the tag. Locales are tried in order: 'fr-FR' matches
// nothing, so 'ja-JP' decides.
test.each<[DeviceLocale[], string]>([
  [tags('zh-Hant-TW'), 'zh-Hant'],
  [tags('zh-TW'), 'zh-Hant'],
  [tags('zh_HK'), 'zh-Hant'],
  [tags('zh-MO'), 'zh-Hant'],
  [tags('zh-Hans-HK'), 'zh-Hans'],
  [tags('zh-CN'), 'zh-Hans'],
  [tags('zh'), 'zh-Hans'],
  [[{ languageTag: 'zh', regionCode: 'tw' }], 'zh-Hant'],
  [[{ languageTag: 'zh-TW', languageScriptCode: 'Hans' }], 'zh-Hans'],
  [tags('EN-us'), 'en'],
  [tags('fr-FR', 'ja-JP'), 'ja'],
  [tags('fr-FR', 'de-DE'), 'en'],
  [[], 'en'],
])('a device that prefers %j speaks %s', (locales, language) => {
  expect(resolveSystemUiLanguage(locales)).toBe(language);
});

// Only the first locale can lend its regional form, and only for the same language. 'en-US@posix'
// does match 'en', but Intl rejects the tag, so the bare language is used.
test.each([
  ['system', tags('en-GB'), 'en', 'en-GB'],
  ['ja', tags('en-GB'), 'ja', 'ja'],
  ['system', tags('fr-FR', 'ja-JP'), 'ja', 'ja'],
  ['zh-Hant', tags('zh-Hant-HK'), 'zh-Hant', 'zh-Hant-HK'],
  ['system', tags('en-US@posix'), 'en', 'en'],
] as const)(
  'preference %s on %j: language %s, numbers and dates of %s',
  (preference, locales, language, formatting) => {
    expect(resolveUiLanguage(preference, locales)).toBe(language);
    expect(resolveFormattingLocale(language, locales)).toBe(formatting);
  },
);
