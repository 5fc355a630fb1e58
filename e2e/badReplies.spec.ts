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

type Incomplete = { page: string; call: string; change: (reply: any) => unknown; shows: string };

/** Replies that lack a field, and what their page shows all the same. */
const incomplete: Record<string, Incomplete> = {
  'an episode without states': {
    page: '/episodes/1104',
    call: '/detail',
    change: ({ result }) => delete result.states,
    shows: 'Reading the Wind',
  },
  'states without details': {
    page: '/episodes/1104',
    call: '/detail',
    change: ({ result }) => delete result.states.extra,
    shows: 'Process with AI',
  },
  'tasks without a kind': {
    page: '/episodes/1104',
    call: '/episode-export-tasks/summary',
    change: (reply) => (reply.tasks = [{ id: 1, target: 'notion', status: 'Waiting' }]),
    shows: 'Automatic export',
  },
  'a task with a language of its own': {
    page: '/exports?filter=active',
    call: '/episode-export-tasks?',
    change: (tasks) => (tasks[0].options = { target: 'notion', translation: 'Italian' }),
    shows: 'Italian · Without transcript',
  },
  'hits without marks': {
    page: '/search?q=tide',
    call: '/search/episodes',
    change: ({ result }) => result.forEach((hit: any) => delete hit._formatted),
    shows: 'How Tides Keep Time',
  },
  'an answer that can’t be shared': {
    page: '/ask/q?q=How do tides keep time?',
    call: '/ai/answer',
    change: ({ result }) => delete result.hash,
    shows: 'View all',
  },
  'listed podcasts without an id': {
    page: '/lists/23',
    call: '/podcasts/inf',
    change: (entries) => entries.forEach(({ Podcast }: any) => delete Podcast.Id),
    shows: 'The Slow Kitchen',
  },
  'an unknown content language': {
    page: '/settings/general',
    call: '/user/profile',
    change: (reply) => Object.assign(reply, { language: 'Korean', userProfile: { Language: 'Welsh' } }),
    shows: 'All languages',
  },
};

for (const [what, { page: address, call, change, shows }] of Object.entries(incomplete)) {
  journey(`${what}: the page shows the rest`, async ({ app, page }) => {
    await app.signIn();
    await page.route(`**/api/**${call.replace('?', '\\?')}*`, async (route) => {
      const reply = await route.fetch();
      const body = await reply.json();
      change(body);
      await route.fulfill({ response: reply, json: body });
    });
    await app.open(address);
    await expect(app.find(shows)).toBeVisible();
  });
}
