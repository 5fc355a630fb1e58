/*
 * Checks how a link without a page in the app is reduced to a relative path, and on which host
 * that path is then opened. The first table covers the path alone, the second the complete
 * address, including a path that has fallen back to "/".
 */
import { getUnmatchedLinkUrl, sanitizeUnmatchedRelativePath } from './unmatchedLink';

jest.mock('@/core/links/siteLinks', () => ({ SITE_URL: 'https://site.example', STAY_IN_BROWSER: '#stay' }));
jest.mock('@/platform/share', () => ({}));

test.each([
  ['blog/news', '/blog/news'],
  ['  /blog  ', '/blog'],
  ['/blog?a=1&token=s&a=two%20words&code=s#part', '/blog?a=1&a=two+words'],
  ['/confirmation', '/confirmation'],
  // Leads elsewhere or holds secrets: never forwarded.
  ['', '/'],
  ['//evil.example', '/'],
  ['/.//evil.example', '/'],
  ['/\t/evil.example', '/'],
  ['/blog\n', '/'],
  ['\\\\evil.example', '/'],
  ['https://evil.example', '/https://evil.example'],
  ['/a/../Confirm', '/'],
  ['/AUTH/callback/github', '/'],
])('%j becomes %j', (path, safePath) => {
  expect(sanitizeUnmatchedRelativePath(path)).toBe(safePath);
});

// The host depends on the variant and on the first path segment. In production "/app?x=1" still
// goes to apiUrl, because "app" ends at the "?", whereas "/apple" is a different segment and goes
// to the site.
test.each([
  ['production', '/blog', 'https://site.example/blog#stay'],
  ['production', '//evil.example', 'https://site.example/#stay'],
  ['production', '/dashboard/ent/portal', 'https://api.example/dashboard/ent/portal#stay'],
  ['production', '/app?x=1', 'https://api.example/app?x=1#stay'],
  ['production', '/apple', 'https://site.example/apple#stay'],
  ['beta', '/blog', 'https://api.example/blog#stay'],
])('the %s build opens %s at %s', (variant, path, url) => {
  expect(getUnmatchedLinkUrl(path, { apiUrl: 'https://api.example', variant })).toBe(url);
});
