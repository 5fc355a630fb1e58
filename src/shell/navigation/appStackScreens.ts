/** Pages of the app stack in the order of declaration: fixed names before those with an id in their place. */
const PAGES_WITHOUT_HEADER = [
  'auth/callback/notion',
  'connections/obsidian/connect',
  'confirm',
  'app/confirm',
  'oauth-callback',
  'reset-password',
  'app/reset-password',
  'search',
  'upload',
  'exports',
  'import',
  'trending',
  'trending/podcasts',
  'trending/latest',
  'library/hidden',
  'downloads/index',
  'downloads/[id]',
  'episodes/[id]',
  'podcasts/[id]',
  'clips/[id]',
  'collections/[id]',
  'collections/index',
  'lists/[id]',
  'ask/[hash]',
  'ask/history',
  'ask/q',
];
const PAGES_WITH_HEADER = ['library/episodes', 'library/podcasts', 'library/clips', 'library/lists'];

export const APP_STACK_SCREENS = [
  { name: '(tabs)', headerShown: false },
  ...PAGES_WITHOUT_HEADER.map((name) => ({ name, headerShown: false, title: '' })),
  ...PAGES_WITH_HEADER.map((name) => ({ name, headerShown: true, title: '' })),
];

/** Old web addresses that show a page with a top bar of its own; the others only lead on. */
const DASHBOARD_PAGES_WITH_OWN_BAR = [
  'answer/[hash]',
  'ask/history',
  'ask/q',
  'clips/[id]',
  'clips/s/[id]',
  'collections/[seq]',
  'collections/index',
  'episodes/[id]',
  'episodes/hidden',
  'episodes/i/[id]',
  'exports',
  'import',
  'lists/[id]',
  'lists/s/[id]',
  'new',
  'podcasts/[id]',
  'podcasts/i/[id]',
  'search',
  'trending',
  'trending/[section]',
];

export const isDashboardNativeHeaderShown = (focusedPage: string | undefined) =>
  !focusedPage || !DASHBOARD_PAGES_WITH_OWN_BAR.includes(focusedPage);
