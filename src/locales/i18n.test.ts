/*
 * Checks the shared `i18n` instance against the real texts: switching language, plural forms,
 * inserted values and lookups by run-time names. Rewording a text quoted here means changing its
 * expectation too.
 */
import { i18n, textOf } from './i18n';

// The language is shared state, so a test that leaves it on Japanese would affect the next one.
afterEach(() => i18n.changeLanguage('en'));

test('the language changes at once, without waiting', () => {
  // Not awaited on purpose: the next line must already see the new language.
  void i18n.changeLanguage('ja');
  expect(i18n.t('tabs.library')).toBe('ライブラリ');
  void i18n.changeLanguage('zh-Hant');
  expect(i18n.t('tabs.library')).toBe('資料庫');
});

test('a count chooses the plural form of the language', () => {
  expect(i18n.t('podcast.episodeCount', { count: 1 })).toBe('1 episode');
  // English uses the plural for zero.
  expect(i18n.t('podcast.episodeCount', { count: 0 })).toBe('0 episodes');
  expect(i18n.t('collection.episodes', { count: 1 })).toBe('1 episode');
  void i18n.changeLanguage('ja');
  // Japanese has a single plural form, so 1 needs no special text.
  expect(i18n.t('episode.chapters.quotesCount', { count: 1 })).toBe('1件の引用');
});

// These values would change if they were read again as placeholders, nested keys, HTML or
// replacement patterns such as `$&`.
test.each(['{{count}}', '{{title}}', '$t(common.ok)', '<b>&amp;</b>', '$& $1', 'a\nb'])(
  'a value that holds %j is shown as it stands',
  (value) => {
    expect(i18n.t('episode.currentChapterButton', { current: 1, total: 2, title: value })).toBe(
      `Chapter 1 of 2: ${value}`,
    );
    expect(i18n.t('queue.savedDescription', { count: 3, name: value })).toBe(`3 episodes were saved to “${value}”.`);
    expect(i18n.t('exportRecords.sent', { target: value, date: value, trigger: 'API' })).toBe(
      `Sent to ${value} · ${value} · API`,
    );
  },
);

test('textOf gives the text of a name, or null', () => {
  expect(textOf('import.errors', 'not-found')).toMatch(/^Sonivex could not find/);
  expect(textOf('common.languages', 'Traditional Chinese')).toBe('Traditional Chinese');
  // Includes names that every object inherits and one with a colon; neither may pass for a text.
  for (const unknown of ['', 'common:ok', 'Klingon', 'constructor', 'toString', '{{x}}'])
    expect(textOf('common.languages', unknown)).toBeNull();
});
