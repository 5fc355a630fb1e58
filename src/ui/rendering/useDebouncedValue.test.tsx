import { act, renderHook } from '@testing-library/react-native';
import { useDebouncedValue } from './useDebouncedValue';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('follows once the typing pauses', () => {
  const { result, rerender } = renderHook((query: string) => useDebouncedValue(query, 300), { initialProps: '' });
  for (const query of ['p', 'po', 'pod']) {
    rerender(query);
    act(() => jest.advanceTimersByTime(200));
  }
  expect(result.current).toBe('');
  act(() => jest.advanceTimersByTime(100));
  expect(result.current).toBe('pod');
});
