import { expect, type Page, type Route } from '@playwright/test';
import { journey } from './journey';

/** Every page with replies of the service. A new page joins with one line. */
const pages = [
  '/home',
  '/trending',
  '/trending/latest',
  '/trending/podcasts',
  '/collections',
  '/collections/51',
  '/search?q=harbour',
  '/episodes/1101',
  '/episodes/1101/chat',
  '/podcasts/11',
  '/clips/301',
  '/dashboard/clips/s/clip-open',
  '/lists/21',
  '/lists/24',
  '/lists/21/edit',
  '/dashboard/lists/s/list-open',
  '/library/episodes',
  '/library/podcasts',
  '/library/clips',
  '/library/lists',
  '/library/hidden',
  '/ask',
  '/ask/history',
  '/ask/q?q=How do tides keep time?',
  '/dashboard/answer/ans-tides',
  '/import',
  '/upload',
  '/exports',
  '/downloads',
  '/connections',
  '/you',
  '/account',
  '/settings/general',
  '/settings/notifications',
  '/settings/developer',
  '/home-customize',
  '/clip-review',
];

type Json = null | boolean | number | string | Json[] | { [field: string]: Json };

/** Replaces values anywhere in a reply. */
const replace = (value: Json, change: (value: Json, field: string) => Json, field = ''): Json => {
  if (Array.isArray(value))
    return change(
      value.map((row) => replace(row, change)),
      field,
    );
  if (typeof value !== 'object' || value === null) return change(value, field);
  return change(
    Object.fromEntries(Object.entries(value).map(([name, part]) => [name, replace(part, change, name)])),
    field,
  );
};

const json = (route: Route, body: unknown) => route.fulfill({ json: body });
/** What a service may answer although all is well with it, or what comes in its place. */
const replies: Record<string, (route: Route, good: Json) => Promise<void>> = {
  refused: (route) => json(route, { success: false, errorCode: 'closed', errorMessage: 'Closed today.' }),
  null: (route) => json(route, null),
  'an envelope without its result': (route) => json(route, { success: true }),
  'null rows': (route, good) =>
    json(
      route,
      replace(good, (value) => (Array.isArray(value) ? [null, ...value, {}] : value)),
    ),
  'unknown kinds and states': (route, good) =>
    json(
      route,
      replace(good, (value, field) =>
        /^(type|kind|status|state|target|tone|mediaType)$/i.test(field) && typeof value === 'string'
          ? 'brand-new'
          : value,
      ),
    ),
  'no texts': (route, good) =>
    json(
      route,
      replace(good, (value, field) => (typeof value === 'string' && !/id|seq|token|url/i.test(field) ? null : value)),
    ),
  'a web page': (route) => route.fulfill({ body: '<h1>Welcome to our hotel</h1>', contentType: 'text/html' }),
  'a broken connection': (route) => route.abort('connectionreset'),
};

/** Bends the replies of the service, those to the session excepted. `path` limits it to one call. */
async function bend(page: Page, kind: keyof typeof replies, path?: string): Promise<void> {
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.route(/\/api\/(?!no-auth\/(signin|version))/, async (route) => {
    if (path !== undefined && new URL(route.request().url()).pathname !== path) return route.fallback();
    const isReshaped = replies[kind]!.length > 1;
    const good = isReshaped
      ? await route
          .fetch()
          .then((reply) => reply.json())
          .catch(() => null)
      : null;
    await replies[kind]!(route, good as Json);
  });
}

/** The app asks these on every page. They are bent with the others, but not once more for each page. */
const isOfShell = (path: string) => /signin|version|config|\/user\/(playlist|profile|connections)/.test(path);

for (const address of pages) {
  journey(`no reply ends the page ${address}`, async ({ app, page }) => {
    journey.slow();
    const calls = new Set<string>();
    page.on('request', (request) => {
      const { pathname } = new URL(request.url());
      if (pathname.startsWith('/api/') && !isOfShell(pathname)) calls.add(pathname);
    });
    const openWith = async (what: string) => {
      await app.open(address);
      await page.waitForLoadState('networkidle');
      await expect(page.getByTestId('root-error-retry'), `${address} with ${what}`).toBeHidden();
    };
    await app.signIn();
    await openWith('good replies');
    const ownCalls = [...calls];
    for (const kind of Object.keys(replies)) {
      await bend(page, kind);
      await openWith(kind);
    }
    for (const path of ownCalls) {
      await bend(page, 'refused', path);
      await openWith(`a refused ${path}`);
    }
  });
}
