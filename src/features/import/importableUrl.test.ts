import { isImportableUrl } from './importableUrl';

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
