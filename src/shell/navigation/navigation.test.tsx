import { router, Stack, Tabs, useNavigationContainerRef } from 'expo-router';
import { act, renderRouter } from 'expo-router/testing-library';
import { useEffect } from 'react';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { toAppHref, type AppHref } from '@/navigation/routes';
import { IndexRoute } from './IndexRoute';
import { MainTabRedirect, useOpenMainTab } from '@/navigation/mainTabs';
import { getPopToAppStackAction, getPopToMainTabsAction, type NavigationState } from '@/navigation/navigationState';
import { RootStack } from './RootStack';

const mockAccount = { user: null as object | null, knowsFirstPage: true, homePage: 'Trending' };
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => mockAccount }));
jest.mock('@/core/settings/SettingsProvider', () => ({ useSettings: () => mockAccount }));
jest.mock('@/ui/Screen', () => ({ Screen: () => null }));

const useNavigation = () => ({
  ...useContentNavigation(),
  container: useNavigationContainerRef(),
  openMainTab: useOpenMainTab(),
});
let shell: ReturnType<typeof useNavigation>;
function Layout() {
  const current = useNavigation();
  useEffect(() => {
    shell = current;
  });
  return <RootStack />;
}

const page = () => null;
const routes = {
  _layout: { default: Layout, unstable_settings: { anchor: '(root)' } },
  you: page,
  '(root)/_layout': { default: () => <Stack />, unstable_settings: { anchor: '(tabs)' } },
  '(root)/(tabs)/_layout': () => <Tabs backBehavior="history" />,
  '(root)/(tabs)/index': IndexRoute,
  '(root)/(tabs)/home': page,
  '(root)/(tabs)/library': page,
  '(root)/podcasts/[id]': page,
  '(root)/episodes/[id]': page,
  '(root)/old-clips': () => <MainTabRedirect name="library" params={{ kind: 'clips' }} />,
};

let app: ReturnType<typeof renderRouter>;
const go = (move: () => void) => act(async () => move());

async function start(...path: string[]) {
  app = renderRouter(routes, { initialUrl: path[0] });
  await go(() => {});
  for (const href of path.slice(1)) await go(() => router.push(toAppHref(href)));
}

const getRoot = () => shell.container.getRootState() as NavigationState;
/** The path in front, then the pages of the app stack. */
function getPlace() {
  const rootStack = getRoot().routes[0]!.state!;
  const appStack = rootStack.routes.find((route) => route.name === '(root)')?.state;
  return [app.getPathname(), ...(appStack?.routes ?? []).map((route) => route.name)].join(' ');
}

beforeEach(() => Object.assign(mockAccount, { user: null, loading: false, homePage: 'Trending' }));

describe('opening content', () => {
  const pile = ['/home', '/episodes/42', '/podcasts/7', '/episodes/43'];
  test.each<[string, string[], AppHref, string]>([
    ['goes back to the open page', pile, '/episodes/42', '/episodes/42 (tabs) episodes/[id]'],
    [
      'finds it by id and template',
      pile,
      { pathname: '/podcasts/[id]', params: { id: 7 } },
      '/podcasts/7 (tabs) episodes/[id] podcasts/[id]',
    ],
    [
      'opens what isn’t open',
      ['/home', '/episodes/42'],
      '/episodes/1',
      '/episodes/1 (tabs) episodes/[id] episodes/[id]',
    ],
    ['closes the modal page it was opened from', ['/home', '/you'], '/episodes/1', '/episodes/1 (tabs) episodes/[id]'],
  ])('%s', async (_, path, href, place) => {
    await start(...path);
    await go(() => shell.openContent(href));
    expect(getPlace()).toBe(place);
  });

  test('hands each requested time to the open page, even the same time again', async () => {
    await start('/home', '/episodes/42', '/podcasts/7');
    const href = { pathname: '/episodes/[id]', params: { id: 42, locate: 315 } } as const;
    await go(() => shell.openContent(href));
    const first = app.getSearchParams();
    await go(() => shell.openContent(href));
    expect(first).toMatchObject({ id: '42', locate: 315 });
    expect(Number(app.getSearchParams().locateRequest)).toBe(Number(first.locateRequest) + 1);
  });
});

describe('opening a main tab', () => {
  test.each([
    ['from a pile of pages', ['/home', '/episodes/42', '/podcasts/7']],
    ['when a link started the app, and the tabs were never shown', ['/episodes/42']],
    ['from a modal page', ['/home', '/episodes/42', '/you']],
    ['from another tab', ['/home']],
  ])('%s, leaves nothing above it', async (_, path) => {
    await start(...path);
    await go(() => shell.openMainTab('library', { kind: 'clips' }));
    expect(getPlace()).toBe('/library (tabs)');
    expect(app.getSearchParams()).toMatchObject({ kind: 'clips' });
  });

  test('a web address that starts the app leads to its tab', async () => {
    await start('/old-clips');
    expect(getPlace()).toBe('/library (tabs)');
    expect(app.getSearchParams()).toMatchObject({ kind: 'clips' });
  });
});

test('the back key returns to earlier tabs, and leaves the app from the first', async () => {
  await start('/');
  expect(router.canGoBack()).toBe(false);
  await go(() => router.navigate('/library'));
  await go(() => router.back());
  expect(app.getPathname()).toBe('/home');
  expect(router.canGoBack()).toBe(false);
});

test('a page that opens while the tabs come to the front stays open', async () => {
  await start('/episodes/42');
  await go(() => {
    shell.container.dispatch(getPopToMainTabsAction(getRoot())!);
    router.push('/you');
  });
  expect(getPlace()).toBe('/you (tabs)');
  await go(() => router.back());
  expect(app.getPathname()).toBe('/home');
});

test.each([
  ['signed out', { user: null, knowsFirstPage: false, homePage: 'Library' }, '/home'],
  ['with Library as home page', { user: {}, knowsFirstPage: true, homePage: 'Library' }, '/library'],
  ['with another home page', { user: {}, knowsFirstPage: true, homePage: 'Trending' }, '/home'],
  ['at its first start', { user: {}, knowsFirstPage: false, homePage: 'Trending' }, '/'],
])('the app begins, %s, at %s', async (_, account, path) => {
  Object.assign(mockAccount, account);
  await start('/');
  expect(app.getPathname()).toBe(path);
});

test('the pop actions are null when there is nothing to close', async () => {
  await start('/home');
  expect(getPopToMainTabsAction(getRoot())).toBeNull();
  expect(getPopToAppStackAction(getRoot())).toBeNull();
  await go(() => router.push('/episodes/1'));
  await go(() => router.push('/episodes/2'));
  expect(getPopToMainTabsAction(getRoot())).toMatchObject({ type: 'POP', payload: { count: 2 } });
  await go(() => router.push('/you'));
  expect(getPopToMainTabsAction(getRoot())).toBeNull();
  expect(getPopToAppStackAction(getRoot())).toMatchObject({ type: 'POP', payload: { count: 1 } });
});
