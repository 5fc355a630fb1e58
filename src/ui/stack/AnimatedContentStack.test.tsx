/*
 * Drives the stack the way a caller does, by rendering it again with another path, and sends by
 * hand the layout events that its height measuring depends on. `stack` builds the element,
 * `layOut` reports sizes, and the small readers look up a page's opacity and the viewport's
 * height, which are polled until the animation has got there. The last, table-driven test skips
 * rendering and checks the slide's arithmetic directly.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../../test/renderInApp';
import { AnimatedContentStack } from './AnimatedContentStack';
import { getPageSlide } from './pageSlide';

/**
 * With the limit of 500 in `stack`, 200 and 300 pass unchanged, while 900 is cut to 500.
 */
const heights: Record<string, number> = { root: 200, next: 300, tall: 900 };

const stack = (path: string[]) => (
  <AnimatedContentStack
    contentLimit={500}
    path={path}
    renderPage={(key) => ({ content: <Text>{key}</Text>, testID: `body-${key}`, title: key })}
  />
);

/**
 * Pages that are not on top are `aria-hidden`, so queries would not find them without this option.
 */
const hidden = { includeHiddenElements: true };
const page = (key: string) => screen.queryByTestId(`content-stack-page-${key}`, hidden);
const isMounted = (key: string) => page(key) !== null;
/**
 * Null means not mounted, which differs from 0, a mounted page that is transparent.
 */
const opacity = (key: string) => (page(key) ? getAnimatedStyle(page(key)!).opacity : null);
const viewportHeight = () => getAnimatedStyle(screen.getByTestId('content-stack-viewport')).height;

/** Sends the events that a phone sends after drawing a page. */
function layOut(key: string) {
  const layout = (height: number) => ({ nativeEvent: { layout: { height, width: 390, x: 0, y: 0 } } });
  // Both events are needed: the page's own gives the width, the body's gives the height, and
  // nothing is reported until both are known.
  act(() => {
    fireEvent(page(key)!, 'layout', layout(heights[key]!));
    fireEvent(screen.getByTestId(`body-${key}`, hidden), 'layout', layout(heights[key]!));
  });
}

test('a new page waits out of sight until it is measured, then slides in as the height follows', async () => {
  const { rerender } = await renderInApp(stack(['root']));
  layOut('root');
  await waitFor(() => expect(viewportHeight()).toBe(200));

  rerender(stack(['root', 'tall']));
  await act(async () => {});
  expect([opacity('root'), opacity('tall')]).toEqual([1, 0]);
  layOut('tall');
  await waitFor(() => expect([opacity('root'), opacity('tall')]).toEqual([0, 1]));
  await waitFor(() => expect(viewportHeight()).toBe(500));
  expect(StyleSheet.flatten(page('tall')!.props.style).height).toBe(500);
});

test('a page that is left stays for its way out, and the one below kept its place', async () => {
  const { rerender } = await renderInApp(stack(['root', 'next']));
  layOut('root');
  layOut('next');
  rerender(stack(['root']));
  expect(isMounted('next')).toBe(true);
  await waitFor(() => expect(isMounted('next')).toBe(false));
  expect(opacity('root')).toBe(1);
  await waitFor(() => expect(viewportHeight()).toBe(200));
});

test('push, pop and push in quick succession end on the last page', async () => {
  const { rerender } = await renderInApp(stack(['root']));
  layOut('root');
  rerender(stack(['root', 'next']));
  layOut('next');
  rerender(stack(['root']));
  // No second `layOut` follows. The push forgets the stored height of `next`, but the page is
  // still mounted from its way out and reports the 300 it has kept.
  rerender(stack(['root', 'next']));
  await waitFor(() => expect([opacity('root'), opacity('next')]).toEqual([0, 1]));
  await waitFor(() => expect(viewportHeight()).toBe(300));
  expect(StyleSheet.flatten(page('next')!.props.style).pointerEvents).toBe('auto');
});

/**
 * At one half, a page is equally far covered in a push and a pop, so the rows mirror each other:
 * the upper page stands at 400 * 0.5 = 200, the lower one at -0.22 * 400 * 0.5 = -44.
 */
const half = { isSettled: false, progress: 0.5, width: 400 };
test.each([
  ['the new page of a push', { role: 'top', direction: 1 }, { opacity: 1, translateX: 200 }],
  ['the page below a push', { role: 'outgoing', direction: 1 }, { opacity: 0.5, translateX: -44 }],
  ['the page that comes back', { role: 'top', direction: -1 }, { opacity: 0.5, translateX: -44 }],
  ['the page that goes', { role: 'outgoing', direction: -1 }, { opacity: 1, translateX: 200 }],
] as const)('half way through a change of pages, %s is in its place', (_page, change, place) => {
  expect(getPageSlide({ ...half, ...change })).toEqual(place);
});
