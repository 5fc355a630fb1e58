import { getFocusedRouteNameFromRoute } from 'expo-router/react-navigation';

/** Pages of the app stack. Most draw a top bar of their own. */
const PAGES = [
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
  'library/episodes',
  'library/hidden',
  'library/podcasts',
  'library/clips',
  'library/lists',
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
const PAGES_WITH_STACK_HEADER = ['library/episodes', 'library/podcasts', 'library/clips', 'library/lists'];

/** Web addresses whose page draws its own top bar. The others only redirect. */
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

const isDashboardNativeHeaderShown = (focusedPage: string | undefined) =>
  !focusedPage || !DASHBOARD_PAGES_WITH_OWN_BAR.includes(focusedPage);

type Route = Parameters<typeof getFocusedRouteNameFromRoute>[0];

export const APP_STACK_SCREENS = [
  { name: '(tabs)', options: { headerShown: false } },
  {
    name: 'dashboard',
    options: ({ route }: { route: Route }) => ({
      headerShown: isDashboardNativeHeaderShown(getFocusedRouteNameFromRoute(route)),
      title: '',
    }),
  },
  ...PAGES.map((name) => ({ name, options: { headerShown: PAGES_WITH_STACK_HEADER.includes(name), title: '' } })),
];
