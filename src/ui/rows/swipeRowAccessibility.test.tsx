/*
 * Checks how a pressable's own accessibility actions are merged with those of its row, and which
 * handler gets an event.
 */
import { renderHook } from '@testing-library/react-native';
import type { AccessibilityActionEvent } from 'react-native';
import { SwipeRowAccessibilityContext, useSwipeRowAccessibility } from './swipeRowAccessibility';

const share = { name: 'share', label: 'Share' };
const remove = { name: 'swipeTrailing', label: 'Remove' };
/**
 * The cast is needed because the event carries just the action name, the one field the hook reads.
 */
const event = (actionName: string) => ({ nativeEvent: { actionName } }) as AccessibilityActionEvent;

test('a pressable offers its own actions first, then those of its row', () => {
  const onShare = jest.fn();
  // Answers true for the row's own action alone, as a row does; false passes the event on to the
  // pressable's handler.
  const run = jest.fn((name: string) => name === remove.name);
  const { result } = renderHook(() => useSwipeRowAccessibility([share], onShare), {
    wrapper: ({ children }) => (
      <SwipeRowAccessibilityContext value={{ actions: [remove], run }}>{children}</SwipeRowAccessibilityContext>
    ),
  });
  expect(result.current.accessibilityActions).toEqual([share, remove]);

  result.current.onAccessibilityAction!(event('swipeTrailing'));
  expect(run).toHaveBeenCalledWith('swipeTrailing');
  expect(onShare).not.toHaveBeenCalled();

  // `run` is asked first here too, and its false lets `onShare` have the event.
  result.current.onAccessibilityAction!(event('share'));
  expect(onShare).toHaveBeenCalledTimes(1);
});
