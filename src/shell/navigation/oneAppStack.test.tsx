import { Stack as PlainStack, Tabs, router } from 'expo-router';
import { toAppHref } from '@/navigation/routes';
import { act, renderRouter, waitFor } from 'expo-router/testing-library';
import { useState } from 'react';
import { Linking, Text } from 'react-native';
import type { NavigationState } from '@/navigation/navigationState';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useRoutedBottomSheet, type RoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { Stack } from '@/platform/Stack';
import { withoutDoubleTaps } from './oneAppStack';
import { RootStack } from './RootStack';

let mockMayLeave = false;
const mockAsk = jest.fn(async () => mockMayLeave);
jest.mock('@/ui/dialogs/useConfirmDiscard', () => ({ useConfirmDiscard: () => mockAsk }));
beforeEach(() => {
  mockMayLeave = false;
  mockAsk.mockClear();
});

function Upload() {
  useLeaveGuard(true, mockAsk);
  return null;
}

let finishToken: () => void;
/** Can't be left before the token is there, which must then be copied. */
function AccessToken() {
  const [isMade, setMade] = useState(false);
  useLeaveGuard(!isMade, null);
  useLeaveGuard(isMade, mockAsk);
  return <Text ref={() => void (finishToken = () => setMade(true))}>token</Text>;
}

let editor: RoutedBottomSheet & { setSaved: () => void };
function ListEditor() {
  const [isSaved, setSaved] = useState(false);
  const sheet = useRoutedBottomSheet({ hasUnsavedChanges: !isSaved });
  return <Text ref={() => void (editor = { ...sheet, setSaved: () => setSaved(true) })}>editor</Text>;
}

let openings = 0;
/** Does something for its address once, as a page of a link does. */
function LinkPage() {
  const [opening] = useState(() => ++openings);
  return <Text>{`opening ${opening}`}</Text>;
}

function page(name: string) {
  return function Page() {
    return <Text>{name}</Text>;
  };
}

const routes = {
  _layout: { default: () => <RootStack />, unstable_settings: { anchor: '(root)' } },
  you: page('you'),
  'sign-in': page('sign-in'),
  'lists/new': ListEditor,
  'episodes/[id]/chat': LinkPage,
  'settings/developer': AccessToken,
  '(root)/_layout': {
    default: () => <Stack UNSTABLE_router={withoutDoubleTaps as never} />,
    unstable_settings: { anchor: '(tabs)' },
  },
  '(root)/(tabs)/_layout': () => <Tabs />,
  '(root)/(tabs)/home': page('home'),
  '(root)/(tabs)/library': page('library'),
  '(root)/podcasts/[id]': page('podcast'),
  '(root)/episodes/[id]': LinkPage,
  '(root)/reset-password': LinkPage,
  '(root)/exports': page('exports'),
  '(root)/upload': Upload,
  '(root)/dashboard/_layout': () => <PlainStack />,
  '(root)/dashboard/episodes/[id]': page('old episode address'),
};

let app: ReturnType<typeof renderRouter>;
const start = (initialUrl: string) => (app = renderRouter(routes, { initialUrl }));
const go = (move: () => void) => act(async () => move());
const push = (href: string) => go(() => router.push(toAppHref(href)));
/** As the phone does it. `router.navigate` speaks to the stack in front instead. */
const openLink = (path: string) =>
  go(() => {
    for (const [event, receive] of jest.mocked(Linking.addEventListener).mock.calls)
      if (event === 'url') receive({ url: `sonivex:/${path}` });
  });
const back = () => go(() => router.back());

const getRoot = () => app.getRouterState() as NavigationState;
/** The pages of the root stack, and of the app stack in it. */
function getPages() {
  const rootStack = getRoot().routes[0]!.state!;
  const appStacks = rootStack.routes.filter((route) => route.name === '(root)');
  return {
    root: rootStack.routes.map((route) => route.name),
    app: appStacks.map((route) => route.state?.routes.map(({ name }) => name)),
  };
}

test('content opened from a modal page opens in the existing app stack, above the page that was there', async () => {
  start('/home');
  await push('/podcasts/7');
  await push('/you');
  await push('/exports');
  expect(getPages()).toEqual({ root: ['(root)'], app: [['(tabs)', 'podcasts/[id]', 'exports']] });
  await back();
  expect(app.getPathname()).toBe('/podcasts/7');
});

test('an episode that replaces the sign-in opens in the existing app stack', async () => {
  start('/library');
  await push('/sign-in');
  await go(() => router.replace('/episodes/42?locate=315'));
  expect(getPages()).toEqual({ root: ['(root)'], app: [['(tabs)', 'episodes/[id]']] });
  expect(app.getSearchParams()).toMatchObject({ id: '42', locate: '315' });
  await back();
  expect(app.getPathname()).toBe('/library');
});

test('a page that is replaced by a modal page leaves the rest of the app stack open', async () => {
  start('/home');
  await push('/podcasts/7');
  await push('/exports');
  await go(() => router.replace('/sign-in'));
  expect(getPages()).toEqual({ root: ['(root)', 'sign-in'], app: [['(tabs)', 'podcasts/[id]']] });
});

test('two quick taps open a modal page once', async () => {
  start('/home');
  await go(() => {
    router.push('/sign-in');
    router.push('/sign-in');
  });
  expect(getPages().root).toEqual(['(root)', 'sign-in']);
});

test('two quick taps on a modal page open content once', async () => {
  start('/home');
  await push('/you');
  await go(() => {
    router.push('/podcasts/7');
    router.push('/podcasts/7');
  });
  expect(getPages()).toEqual({ root: ['(root)'], app: [['(tabs)', 'podcasts/[id]']] });
});

test('two quick taps open a page once; later it may open on itself', async () => {
  start('/home'); // the clock stands still from here on
  await push('/podcasts/7');
  await go(() => jest.advanceTimersByTime(120));
  await push('/podcasts/7');
  expect(getPages().app).toEqual([['(tabs)', 'podcasts/[id]']]);
  await push('/podcasts/8');
  await go(() => jest.advanceTimersByTime(2000));
  await push('/podcasts/8');
  expect(getPages().app).toEqual([['(tabs)', 'podcasts/[id]', 'podcasts/[id]', 'podcasts/[id]']]);
});

test.each([
  ['above a page', ['/home', '/podcasts/7']],
  ['above the page of a link that has started the app', ['/podcasts/7']],
])('a tab opened from a modal page %s shows that tab', async (_, [first, ...rest]) => {
  start(first!);
  for (const href of rest) await push(href);
  await push('/you');
  await go(() => router.navigate('/library'));
  expect(getPages()).toEqual({ root: ['(root)'], app: [['(tabs)']] });
  expect(app.getPathname()).toBe('/library');
});

test('a page inside a nested layout opens too', async () => {
  start('/home');
  await push('/you');
  await push('/dashboard/episodes/9');
  expect(app.getPathname()).toBe('/dashboard/episodes/9');
  expect(getPages().root).toEqual(['(root)']);
});

test('a link that starts the app on a modal page opens the app stack below it', async () => {
  start('/you');
  await push('/episodes/42');
  expect(app.getPathname()).toBe('/episodes/42');
  expect(getPages().root).toEqual(['(root)']);
});

test('a tab opened from a modal page removes unsaved work only if the listener agrees', async () => {
  start('/home');
  await push('/upload');
  await push('/you');
  await go(() => router.navigate('/library'));
  expect(getPages()).toEqual({ root: ['(root)', 'you'], app: [['(tabs)', 'upload']] });
  mockMayLeave = true;
  await go(() => router.navigate('/library'));
  await waitFor(() => expect(getPages()).toEqual({ root: ['(root)'], app: [['(tabs)']] }));
  expect(app.getPathname()).toBe('/library');
});

test('a page whose link has parameters of the router’s own names does not stop the next link', async () => {
  start('/episodes/42?screen=a&screen=b');
  await push('/podcasts/7');
  await push('/you');
  await go(() => router.navigate('/podcasts/8'));
  expect(app.getPathname()).toBe('/podcasts/8');
});

test.each([
  ['a link', () => openLink('/podcasts/7')],
  ['a notification', () => router.push('/podcasts/7')],
  ['the back key', () => router.back()],
])('unsaved work in a modal page is asked for before %s', async (_, leave) => {
  start('/home');
  await push('/lists/new');
  await go(() => void leave());
  await waitFor(() => expect(mockAsk).toHaveBeenCalledTimes(1));
  expect(app.getPathname()).toBe('/lists/new');
  mockMayLeave = true;
  await go(() => void leave());
  await waitFor(() => expect(app.getPathname()).not.toBe('/lists/new'));
  expect(mockAsk).toHaveBeenCalledTimes(2);
});

test('a link that comes while the page can’t be left is followed afterwards, if the listener agrees', async () => {
  start('/home');
  await push('/settings/developer');
  await openLink('/podcasts/7');
  await go(() => jest.runOnlyPendingTimers()); // the link arrives
  expect([app.getPathname(), mockAsk.mock.calls.length]).toEqual(['/settings/developer', 0]);
  mockMayLeave = true;
  await go(() => finishToken());
  await waitFor(() => expect(app.getPathname()).toBe('/podcasts/7'));
  expect(mockAsk).toHaveBeenCalledTimes(1);
});

test('a link that comes during a save is followed once that has ended, without an answer', async () => {
  start('/home');
  await push('/lists/new');
  mockAsk.mockImplementationOnce(() => new Promise(() => {}));
  await openLink('/podcasts/7');
  await waitFor(() => expect(mockAsk).toHaveBeenCalledTimes(1));
  expect(app.getPathname()).toBe('/lists/new');
  await go(() => editor.setSaved());
  await waitFor(() => expect(app.getPathname()).toBe('/podcasts/7'));
  expect(mockAsk).toHaveBeenCalledTimes(1);
});

test('a sheet that was closed with its unsaved work is not asked for once more', async () => {
  start('/home');
  await push('/lists/new');
  expect(await act(() => editor.requestClose())).toBe(false);
  mockMayLeave = true;
  expect(await act(() => editor.requestClose())).toBe(true);
  await go(() => editor.handleClosed());
  expect([app.getPathname(), mockAsk.mock.calls.length]).toEqual(['/home', 2]);
});

test.each([
  ['another link to an open page starts it anew', '/reset-password?token=a', '/reset-password?token=b', true],
  ['so does one to an open modal page', '/episodes/42/chat', '/episodes/43/chat', true],
  ['the same link returns to the page as it is', '/reset-password?token=a', '/reset-password?token=a', false],
  ['and so does a link to a moment of an open episode', '/episodes/42', '/episodes/42?locate=315', false],
])('%s', async (_, first, second, startsAnew) => {
  start('/home');
  await push(first);
  const before = openings;
  await openLink(second);
  expect(openings > before).toBe(startsAnew);
  await back();
  expect(app.getPathname()).toBe('/home');
});
