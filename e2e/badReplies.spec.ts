import { expect, type Route } from '@playwright/test';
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
  'a web page': (route) => route.fulfill({ body: '<h1>Welcome to our hotel</h1>', contentType: 'text/html' }),
  'a broken connection': (route) => route.abort('connectionreset'),
};

const drawTwice = () => new Promise<void>((done) => requestAnimationFrame(() => requestAnimationFrame(() => done())));

for (const address of pages) {
  journey(`no reply ends the page ${address}`, async ({ app, page }) => {
    await app.signIn();
    for (const [kind, reply] of Object.entries(replies)) {
      const calls = { asked: 0, answered: 0 };
      await page.unrouteAll({ behavior: 'ignoreErrors' });
      await page.route(/\/api\/(?!no-auth\/(signin|version))/, async (route) => {
        calls.asked++;
        const good = await route
          .fetch()
          .then((answer) => answer.json())
          .catch(() => null);
        await reply(route, good as Json).catch(() => {}); // the app may have given up the request
        calls.answered++;
      });
      await app.open(address);
      // The settings, and what the page asks for.
      await expect.poll(() => calls.asked > 1 && calls.asked === calls.answered).toBe(true);
      await page.evaluate(drawTwice);
      await expect(
        page.getByText('Sonivex hit an unexpected problem.').first(),
        `${address} with ${kind}`,
      ).toBeHidden();
    }
  });
}
