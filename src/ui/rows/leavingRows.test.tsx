/*
 * Checks with fake timers that a shortened list is held back for as long as a row slides out.
 */
import { act, renderHook } from '@testing-library/react-native';
import { keepRows, useKeptRows } from './leavingRows';

test('a list keeps its rows until the one that slides out has gone', () => {
  jest.useFakeTimers();
  const { rerender, result } = renderHook(({ rows }: { rows: string[] }) => useKeptRows(rows), {
    initialProps: { rows: ['a', 'b'] },
  });
  act(() => keepRows(240));
  // The new rows arrive within the 240 ms, so the old array is still returned.
  rerender({ rows: ['b'] });
  expect(result.current).toEqual(['a', 'b']);
  act(() => jest.advanceTimersByTime(240));
  expect(result.current).toEqual(['b']);
});
