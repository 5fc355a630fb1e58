import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import Animated, { Easing, getAnimatedStyle, useAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../test/renderInApp';
import { useLoop } from './useLoop';
import { VisibilityContext } from './VisibilityContext';

const TURN = { duration: 1000, easing: Easing.linear };

function Ring() {
  const progress = useLoop(TURN);
  return <Animated.View style={useAnimatedStyle(() => ({ opacity: progress.get() }))} testID="ring" />;
}

afterEach(() => jest.useRealTimers());

test('a ring turns only while it is on view', async () => {
  AppState.currentState = 'active';
  jest.useFakeTimers();
  const waitHalfATurn = () => act(() => jest.advanceTimersByTime(500));
  const getOpacity = () => getAnimatedStyle(screen.getByTestId('ring')).opacity;
  const show = (isShown: boolean) => (
    <VisibilityContext value={isShown}>
      <Ring />
    </VisibilityContext>
  );
  const { rerender } = await renderInApp(show(false));
  waitHalfATurn();
  expect(getOpacity()).toBe(0);
  rerender(show(true));
  waitHalfATurn();
  expect(getOpacity()).toBeCloseTo(0.5, 1);
});
