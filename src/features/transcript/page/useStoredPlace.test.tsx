import { act, renderHook } from '@testing-library/react-native';
import type { StoredPlace } from '../reader/readingPosition';
import { useStoredPlace } from './useStoredPlace';

const place = { anchorOffset: 12, seconds: 300 };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [100, place],
  [400, null],
  [2000, null],
])('of a place that is read after %i ms the page takes %j, and keeps to it', async (delay, expected) => {
  const read = () => new Promise<StoredPlace>((resolve) => setTimeout(resolve, delay, place));
  const places = { read, write: () => {} };
  const { result } = renderHook(() => useStoredPlace(places, true));
  expect(result.current).toBe('pending');
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(result.current).toEqual(expected);
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(result.current).toEqual(expected);
});
