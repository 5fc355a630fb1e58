import type { Route } from '@playwright/test';
import type { App, Target } from './app';
import { journey } from './journey';

type Act = {
  as?: string;
  path: string;
  prepare?: (app: App) => Promise<unknown>;
  press: (app: App) => Promise<unknown>;
  /** The only requests that are answered from the press on. */
  own: RegExp;
  /** What the listener sees when it is done. */
  done: (app: App) => Target;
};

const theo = 'theo@example.com';
const answer = (name: string) => (app: App) => app.tap(app.find('dialog').getByRole('button', { name }).last());
const openMenu = (app: App) => app.tap(app.find('episode-1101').getByLabel('More actions'));
const openExport = (service: string) => async (app: App) => {
  await app.tap('episode-export-button');
  await app.tap(app.find('episode-export').getByText(service, { exact: true }));
  await app.see('episode-export-send');
};
const follow = (app: App) =>
  app.page.getByRole('button', { exact: true, name: 'Follow' }).filter({ visible: true }).last();
const told = (title: string) => (app: App) => app.find('dialog').getByText(title);

/** What people do most. A new act joins with one entry. */
const acts: Record<string, Act> = {
  play: {
    path: '/episodes/1103',
    prepare: (app) => app.see('episode-play'),
    press: (app) => app.tap('episode-play'),
    own: /POST .*\/playlist\/items|stream-url/,
    done: () => 'Pause',
  },
  'add to the queue': {
    path: '/library',
    prepare: openMenu,
    press: (app) => app.tap('Add to end'),
    own: /POST .*\/playlist\/items/,
    done: () => 'The episode was added to the end of your queue.',
  },
  star: {
    as: theo,
    path: '/episodes/1101',
    prepare: (app) => app.see('episode-star'),
    press: (app) => app.tap('episode-star'),
    own: /PUT .*\/star/,
    done: () => 'Starred',
  },
  follow: {
    as: theo,
    path: '/podcasts/11',
    prepare: (app) => app.see(follow(app)),
    press: (app) => app.tap(follow(app)),
    own: /POST .*\/follow/,
    done: () => 'Following',
  },
  'create a clip': {
    path: '/episodes/1101',
    prepare: async (app) => {
      await app.tap('scrollable-tab-transcript');
      await app.tap('transcript-sentence-1');
    },
    press: (app) => app.tap('Create clip from sentence'),
    own: /POST .*\/clips$|GET .*\/clips\/\d+$/,
    done: () => 'screen-clip',
  },
  'save a list': {
    path: '/library/lists',
    prepare: async (app) => {
      await app.tap('Create list');
      await app.type('Night watch', 'List name');
    },
    press: (app) => app.tap('Save'),
    own: /POST .*\/lists$|GET .*\/lists\/\d+$/,
    done: () => 'list-detail',
  },
  'send to Notion': {
    path: '/episodes/1103',
    prepare: openExport('Notion'),
    press: (app) => app.tap('episode-export-send'),
    own: /POST .*export-tasks/,
    done: told('Exporting to Notion'),
  },
  'send to Reader': {
    path: '/episodes/1103',
    prepare: openExport('Readwise'),
    press: (app) => app.tap('episode-export-send'),
    own: /POST .*send\/readwise/,
    done: told('Export complete'),
  },
  'send to Obsidian': {
    path: '/episodes/1103',
    prepare: openExport('Obsidian'),
    press: (app) => app.tap('episode-export-send'),
    own: /POST .*send\/obsidian/,
    done: told('Queued for Obsidian'),
  },
  ask: {
    path: '/ask',
    prepare: (app) => app.type('How do tides keep time?', 'What kind of episodes are you looking for?'),
    press: (app) => app.page.keyboard.press('Enter'),
    own: /POST .*ai\/answer/,
    done: () => '[1]',
  },
  process: {
    as: theo,
    path: '/episodes/1104',
    prepare: (app) => app.tap('Process with AI'),
    press: answer('Process with AI'),
    own: /POST .*\/process/,
    done: () => 'Waiting to process',
  },
  'sign out': {
    path: '/home',
    prepare: (app) => app.tap('You'),
    press: (app) => app.tap('Sign out'),
    own: /\/logout/,
    done: () => 'Sign in',
  },
};

/** What becomes of every other request. */
const neighbours = {
  hang: async () => {},
  'are refused': (route: Route) => route.fulfill({ status: 500, body: 'closed' }),
};

for (const [name, { as, path, prepare, press, own, done }] of Object.entries(acts))
  for (const [fate, meet] of Object.entries(neighbours))
    journey(`${name}, while all other requests ${fate}`, async ({ app, page }) => {
      await app.signIn(as);
      await app.open(path);
      await prepare?.(app);
      await page.route(/\/(api|auth)\//, (route) => {
        const request = route.request();
        const isOwn = own.test(`${request.method()} ${new URL(request.url()).pathname}`);
        return isOwn ? route.fallback() : meet(route);
      });
      await press(app);
      await app.see(done(app));
    });
