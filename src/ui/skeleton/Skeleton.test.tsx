import { act, screen } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { ContextType, ReactNode } from 'react';
import { AccessibilityInfo, AppState, type AppStateStatus } from 'react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../../test/renderInApp';
import { Skeleton, SkeletonGroup } from './Skeleton';
import { VisibilityContext } from '../VisibilityContext';

const RESTING = 0.6;
const BRIGHT = 0.95;

/** React Native's stand-in has no state and tells nobody of a change. */
function moveAppTo(state: AppStateStatus) {
  AppState.currentState = state;
  const { calls } = jest.mocked(AppState.addEventListener).mock;
  act(() => calls.forEach(([type, listener]) => type === 'change' && listener(state)));
}

const getOpacity = (name = 'placeholder') => getAnimatedStyle(screen.getByTestId(name)).opacity;
/** After half a cycle a pulse is at its brightest. */
const waitHalfACycle = () => act(() => jest.advanceTimersByTime(1100));

const placeholder = (
  <SkeletonGroup testID="placeholder">
    <SkeletonGroup testID="inner">
      <Skeleton />
    </SkeletonGroup>
  </SkeletonGroup>
);

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a placeholder fades as one while the app is in front', async () => {
  await renderInApp(placeholder);
  waitHalfACycle();
  expect(getOpacity()).toBeCloseTo(BRIGHT, 1);
  expect(getOpacity('inner')).toBeUndefined();

  moveAppTo('background');
  waitHalfACycle();
  expect(getOpacity()).toBe(RESTING);

  moveAppTo('active');
  waitHalfACycle();
  expect(getOpacity()).toBeCloseTo(BRIGHT, 1);
});

const coveredScreen = { isFocused: () => false, addListener: () => () => {} };
test.each<[string, (content: ReactNode) => ReactNode]>([
  ['in a panel that is not on view', (content) => <VisibilityContext value={false}>{content}</VisibilityContext>],
  [
    'on a screen below another',
    (content) => (
      <NavigationContext value={coveredScreen as unknown as ContextType<typeof NavigationContext>}>
        {content}
      </NavigationContext>
    ),
  ],
])('rests %s', async (_, wrap) => {
  const { rerender } = await renderInApp(<>{wrap(placeholder)}</>);
  waitHalfACycle();
  expect(getOpacity()).toBe(RESTING);
  rerender(placeholder);
  waitHalfACycle();
  expect(getOpacity()).toBeCloseTo(BRIGHT, 1);
});

test('rests under reduced motion', async () => {
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  await renderInApp(placeholder);
  await act(async () => {}); // the phone answers
  waitHalfACycle();
  expect(getOpacity()).toBe(RESTING);
});
