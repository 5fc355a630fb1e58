import { act, renderHook } from '@testing-library/react-native';
import { useBottomSheetLifecycle } from './useBottomSheetLifecycle';

test('the next step runs after the sheet has closed, instead of onClose', () => {
  const onClose = jest.fn();
  const next = jest.fn();
  const { result } = renderHook(() => useBottomSheetLifecycle(onClose));
  expect(result.current.visible).toBe(true);
  act(() => result.current.dismiss(next));
  expect(result.current.visible).toBe(false);
  expect(next).not.toHaveBeenCalled();
  act(() => result.current.handleClosed());
  expect([next, onClose].map((call) => call.mock.calls.length)).toEqual([1, 0]);
  act(() => result.current.handleClosed());
  expect([next, onClose].map((call) => call.mock.calls.length)).toEqual([1, 1]);
});
