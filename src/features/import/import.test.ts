import { isImportableUrl } from './importableUrl';
import { isOpmlImportPolling, isOpmlImportTerminal } from './opml/opmlImport';

test.each([
  [' https://example.com/feed.xml ', true],
  ['HTTP://example.com', true],
  ['example.com/feed', false],
  ['javascript:alert(1)', false],
  ['feed://example.com', false],
  ['tides', false],
  ['', false],
])('%j can be imported: %s', (text, isImportable) => {
  expect(isImportableUrl(text)).toBe(isImportable);
});

test('an import that waits for the listener neither runs nor has ended', () => {
  expect([isOpmlImportPolling('Ready'), isOpmlImportTerminal('Ready')]).toEqual([false, false]);
  expect([isOpmlImportPolling('Cancelling'), isOpmlImportTerminal('CompletedWithErrors')]).toEqual([true, true]);
});
