import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { renderInApp } from '../../test/renderInApp';
import { useRefreshControl } from './lists/useRefreshControl';
import { QueryFeedback } from './QueryFeedback';

test('while loading, neither error nor empty text is shown', async () => {
  await renderInApp(<QueryFeedback error loading title="Episodes" />);
  expect(screen.getByRole('progressbar', { name: 'Loading…' })).toBeBusy();
  expect(screen.queryByText('Episodes')).toBeNull();
});

test('a failed read offers another try, an empty one does not', async () => {
  const onRetry = jest.fn();
  const { rerender } = await renderInApp(<QueryFeedback error message="No connection" onRetry={onRetry} />);
  expect(screen.getByText('Sonivex could not load this right now.')).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
  rerender(<QueryFeedback onRetry={onRetry} />);
  expect(screen.getByText('No results found.')).toBeVisible();
  expect(screen.queryByRole('button')).toBeNull();
});

test('the refresh control spins until the read has succeeded or failed', async () => {
  let fail = (_: Error) => {};
  const refetch = () => new Promise<void>((_, reject) => (fail = reject));
  let control: ReturnType<typeof useRefreshControl> | undefined;
  const List = (): ReactNode => {
    control = useRefreshControl(refetch);
    return null;
  };
  await renderInApp(<List />);
  act(() => control?.onRefresh());
  expect(control?.refreshing).toBe(true);
  await act(async () => fail(new Error('offline')));
  expect(control?.refreshing).toBe(false);
});
