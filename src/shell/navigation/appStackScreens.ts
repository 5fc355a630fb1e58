import { getFocusedRouteNameFromRoute } from 'expo-router/react-navigation';

const LIBRARY_PAGES = ['library/episodes', 'library/podcasts', 'library/clips', 'library/lists'];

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

/** The pages of the app stack that may show the stack's header. The others draw a top bar of their own. */
export const PAGES_WITH_HEADER = [
  {
    name: 'dashboard',
    options: ({ route }: { route: Route }) => ({
      headerShown: isDashboardNativeHeaderShown(getFocusedRouteNameFromRoute(route)),
    }),
  },
  ...LIBRARY_PAGES.map((name) => ({ name, options: { headerShown: true } })),
];
