import { router, Stack } from 'expo-router';
import { toAppHref } from '@/navigation/routes';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import type { NavigationState } from '@/navigation/navigationState';
import { usePageParams } from '@/navigation/usePageParams';
import { SwipeRowAccessibilityContext } from '@/ui/rows/swipeRowAccessibility';
import { CardZoomPressable, type CardZoomPressableProps } from './CardZoomPressable';

let card: CardZoomPressableProps;
function Page() {
  usePageParams(); // new parameters draw the page again, with the card as it is then
  return (
    <CardZoomPressable testID="card" {...card}>
      <Text>card</Text>
    </CardZoomPressable>
  );
}

const routes = {
  _layout: () => <Stack />,
  '(root)/_layout': () => <Stack />,
  '(root)/episodes/[id]': Page,
  '(root)/podcasts/[id]': Page,
  '(root)/clips/[id]': Page,
  '(root)/collections/[seq]': Page,
};

/** Opens the pages one on another, taps the card of `href` on the last one, and says which pages are there then. */
async function tapCardOn(pages: string[], props: CardZoomPressableProps): Promise<string[]> {
  card = {};
  const app = renderRouter(routes, { initialUrl: pages[0]! });
  for (const page of pages.slice(1)) await act(async () => router.push(toAppHref(page)));
  card = props;
  await act(async () => router.setParams({ drawn: 'anew' }));
  await act(async () => void fireEvent.press(screen.getAllByTestId('card').at(-1)!, { nativeEvent: {} }));
  const [root] = (app.getRouterState() as NavigationState).routes[0]!.state!.routes;
  return root!.state!.routes.map(({ name, params }) => {
    const { id, seq } = params as { id?: string; seq?: string };
    return `${name.split('/')[0]} ${id ?? seq}`;
  });
}

test.each<[string, string[], CardZoomPressableProps['href'], string[]]>([
  ['goes back to an open page', ['/episodes/42', '/podcasts/7'], '/episodes/42', ['episodes 42']],
  ['opens a new page', ['/episodes/42'], '/episodes/43', ['episodes 42', 'episodes 43']],
  ['stays on its own page', ['/episodes/42', '/podcasts/7'], '/podcasts/7', ['episodes 42', 'podcasts 7']],
  [
    'takes a path with its id apart',
    ['/clips/9', '/podcasts/7'],
    { pathname: '/clips/[id]', params: { id: 9 } },
    ['clips 9'],
  ],
  ['stacks collections', ['/collections/5'], '/collections/5', ['collections 5', 'collections 5']],
])('%s', async (_, pages, href, expected) => {
  expect(await tapCardOn(pages, { href })).toEqual(expected);
});

test('a caller that takes the press for itself keeps the card from moving', async () => {
  const onPress = jest.fn((event) => {
    event.defaultPrevented = true;
  });
  expect(await tapCardOn(['/episodes/42'], { href: '/episodes/43', onPress })).toEqual(['episodes 42']);
  expect(onPress).toHaveBeenCalled();
});

test('a screen reader finds the actions of the swipe row on the card, after its own', () => {
  const run = jest.fn((name: string) => name === 'archive');
  const onAccessibilityAction = jest.fn();
  card = { accessibilityActions: [{ name: 'more' }], onAccessibilityAction };
  renderRouter({
    index: () => (
      <SwipeRowAccessibilityContext value={{ actions: [{ name: 'archive' }], run }}>
        <Page />
      </SwipeRowAccessibilityContext>
    ),
  });
  const shown = screen.getByTestId('card');
  expect(shown.props.accessibilityActions).toEqual([{ name: 'more' }, { name: 'archive' }]);
  for (const actionName of ['archive', 'more']) {
    fireEvent(shown, 'accessibilityAction', { nativeEvent: { actionName } });
  }
  expect(onAccessibilityAction).toHaveBeenCalledTimes(1);
});
