/*
 * Checks that `useSelected` compares what a selection holds, not the array itself, since `map`
 * builds a new one at each read.
 */
import { act, render, renderHook } from '@testing-library/react-native';
import { createRuntimeContext } from './runtimeContext';

test('a selected part renders its reader only when it has changed', async () => {
  const { Provider, useSelected } = createRuntimeContext<{ clips: { id: number; state: string }[] }>();
  const provide = (...states: string[]) => (
    <Provider value={{ clips: states.map((state, id) => ({ id, state })) }}>{null}</Provider>
  );
  const provider = render(provide('waiting', 'waiting'));
  let renders = 0;
  // This hook is rendered outside the provider, so it reads the published snapshot.
  const { result } = renderHook(() => {
    renders++;
    return useSelected((value) => value?.clips.map(({ id }) => id));
  });
  expect(result.current).toEqual([0, 1]);

  // A state changes but the ids stay 0 and 1, so the earlier array is kept and the count stays at
  // 1.
  await act(async () => provider.rerender(provide('sending', 'waiting')));
  expect(renders).toBe(1);
  await act(async () => provider.rerender(provide('waiting')));
  expect(result.current).toEqual([0]);
});
