/*
 * Runs the clip hook with fake timers through a wait of 150 ms, which must stay hidden, and one of
 * 300 ms, which must show. The limit between them is 200 ms.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useClipLook } from './usePlaybackLook';

test('a short wait for the next clip is not shown, a long one is', () => {
  jest.useFakeTimers();
  const playing = { loading: false, playing: true };
  const busy = { loading: true, playing: false };
  const { result, rerender } = renderHook(useClipLook, { initialProps: playing });
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

  rerender(busy);
  wait(150);
  expect(result.current).toEqual(playing);
  rerender(playing);
  // Long enough to reveal a timer that the end of the wait failed to stop.
  wait(1000);
  expect(result.current).toEqual(playing);

  rerender(busy);
  wait(300);
  expect(result.current).toEqual(busy);
  rerender(playing);
  expect(result.current).toEqual(playing);
});
