import { resolvePostAuthRedirect, type PostAuthRedirectOptions } from './postAuthRedirect';

jest.mock('@/core/links/siteLinks', () => ({ SITE_URL: 'https://www.site.example' }));

const read = (value: unknown, options?: PostAuthRedirectOptions) => {
  const target = resolvePostAuthRedirect(value, options);
  return target && (target.kind === 'internal' ? target.href : target.url);
};

test.each([
  [' /episodes/42?locate=315#top ', '/episodes/42?locate=315#top'],
  [['/podcasts/7', '/you'], '/podcasts/7'],
  ['/sign-in-help', '/sign-in-help'],
  ['/a/../episodes/1', '/episodes/1'],
  // Leads out of the app, or back to the sign-in.
  ['//evil.example', null],
  ['/.//evil.example', null],
  ['/\t/evil.example', null],
  ['/episodes/1\n', null],
  ['/\\evil.example', null],
  ['/a/../signin', null],
  ['/SIGN-IN', null],
  ['/Auth/Callback/notion', null],
  ['/(root)/confirm?token_hash=a', null],
  ['javascript:alert(1)', null],
  ['https://api.example/episodes/1', null],
  ['  ', null],
  [42, null],
  [undefined, null],
])('%j leads to %j', (value, href) => {
  expect(read(value, { apiOrigin: 'https://api.example' })).toBe(href);
});

const web = { allowExternalOrigins: true, apiOrigin: 'https://api.example/v1', currentOrigin: 'http://localhost:8081' };
test.each([
  ['http://localhost:8081/episodes/1?x#y', '/episodes/1?x#y'],
  ['https://site.example/docs?a=1#part', 'https://site.example/docs?a=1'],
  ['https://www.site.example/', 'https://www.site.example/'],
  ['https://api.example/dashboard', 'https://api.example/dashboard'],
  ['https://mira@site.example/docs', null],
  ['http://site.example/docs', null],
  ['https://site.example.evil.example/', null],
  ['https://site.example/confirm', null],
  ['http://localhost:8081//evil.example', null],
])('where the app runs in a browser, %s leads to %j', (value, href) => {
  expect(read(value, web)).toBe(href);
});
