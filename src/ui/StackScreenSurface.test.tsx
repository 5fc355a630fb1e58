import { act, renderHook } from '@testing-library/react-native';
import { useLift } from './StackScreenSurface';

type Transition = { data: { closing: boolean } };

function showScreen() {
  const listeners: Record<string, (event: Transition) => void> = {};
  const navigation = {
    addListener: (type: string, listener: (event: Transition) => void) => {
      listeners[type] = listener;
      return () => {};
    },
    getState: () => ({ routes: [{ key: 'list' }, { key: 'episode' }] }),
  };
  const { result } = renderHook(() => useLift(navigation, 'list'));
  return {
    isLifted: () => result.current.isLifted,
    lift: () => act(() => result.current.lift()),
    tell: (type: string, closing: boolean) => act(() => listeners[type]!({ data: { closing } })),
  };
}
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a lift lasts a second, counted from the last one', () => {
  const { lift, isLifted } = showScreen();
  lift();
  wait(600);
  lift();
  wait(999);
  expect(isLifted()).toBe(true);
  wait(1);
  expect(isLifted()).toBe(false);
});

test('a screen stays lifted while the one above it leaves, until it has arrived itself', () => {
  const { lift, tell, isLifted } = showScreen();
  lift();
  tell('transitionStart', true);
  wait(5000);
  expect(isLifted()).toBe(true);
  tell('transitionEnd', true);
  expect(isLifted()).toBe(true);
  tell('transitionEnd', false);
  expect(isLifted()).toBe(false);
});
