import { act, renderHook } from '@testing-library/react-native';
import { useShareImage } from './useShareImage';

const mockPhone = { isDark: false, captures: 0, clipboard: [] as string[], shared: [] as object[] };
jest.mock('@/ui/ThemeProvider', () => ({ useAppTheme: () => ({ isDark: mockPhone.isDark }) }));
jest.mock('@/platform/viewShot', () => ({ captureView: async () => `file:///capture-${++mockPhone.captures}.png` }));
jest.mock('expo-clipboard', () => ({ setImageAsync: async (image: string) => void mockPhone.clipboard.push(image) }));
jest.mock('expo-file-system', () => ({
  File: jest.fn((uri: string) => ({ base64: async () => `bytes of ${uri}` })),
}));
jest.mock('./fileSharing', () => ({ shareImageFile: async (file: object) => void mockPhone.shared.push(file) }));

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(mockPhone, { isDark: false, captures: 0, clipboard: [], shared: [] });
});
afterEach(() => jest.useRealTimers());

function openSheet() {
  const onExported = jest.fn();
  const { result, rerender } = renderHook(
    ({ cacheKey }: { cacheKey: string }) => useShareImage({ cacheKey, fileTitle: 'Tides-highlight', onExported }),
    { initialProps: { cacheKey: 'quote' } },
  );
  return { image: () => result.current, show: (cacheKey: string) => rerender({ cacheKey }), onExported };
}

test('one picture serves every action, until content or theme changes', async () => {
  const { image, show, onExported } = openSheet();
  await act(() => image().copy());
  await act(() => image().share({ isOver: () => false, signal: new AbortController().signal }));
  expect(mockPhone.clipboard).toEqual(['bytes of file:///capture-1.png']);
  expect(mockPhone.shared).toEqual([{ title: 'Tides-highlight', uri: 'file:///capture-1.png' }]);
  expect(onExported).toHaveBeenCalledTimes(2);

  mockPhone.isDark = true;
  show('quote');
  expect(image().copied).toBe(false);
  await act(() => image().copy());
  show('another quote');
  await act(() => image().copy());
  expect(mockPhone.captures).toBe(3);
});

test('"copied" ends two seconds after the first copy', async () => {
  const { image } = openSheet();
  await act(() => image().copy());
  act(() => jest.advanceTimersByTime(1500));
  await act(() => image().copy());
  expect(image().copied).toBe(true);
  act(() => jest.advanceTimersByTime(500));
  expect(image().copied).toBe(false);
});
