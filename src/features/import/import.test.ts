/*
 * Checks which texts count as links to import, which states of a file import are running or final,
 * and how its data is read.
 */
import { isImportableUrl } from './importableUrl';
import { isOpmlImportPolling, isOpmlImportTerminal, readOpmlImport } from './opml/opmlImport';

// Spaces around the link and capitals in the scheme are accepted; a missing or different scheme
// isn't.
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

test('an entry that is no feed does not end the page', () => {
  // `as never` lets the malformed data past the type check. The null entry is dropped and the
  // valid one stays.
  const job = { id: 'job', items: [null, { id: 1 }] } as never;
  expect(readOpmlImport(job)?.items).toEqual([{ id: 1 }]);
  expect(readOpmlImport({ success: false } as never)).toBeNull();
});
