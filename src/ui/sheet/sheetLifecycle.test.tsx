import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { ConfirmDialogProvider } from '../dialogs/ConfirmDialogProvider';
import { useBottomSheetLifecycle } from './useBottomSheetLifecycle';
import { useRoutedBottomSheet, type RoutedBottomSheet } from './useRoutedBottomSheet';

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

test('unsaved changes are asked about before a routed sheet closes', async () => {
  let sheet!: RoutedBottomSheet;
  function Editor() {
    sheet = useRoutedBottomSheet(true, jest.fn());
    return <Text>{String(sheet.visible)}</Text>;
  }
  await renderInApp(
    <ConfirmDialogProvider>
      <Editor />
    </ConfirmDialogProvider>,
  );
  expect(sheet.dismissible).toBe(false);

  const answer = async (button: string) => {
    let closes!: Promise<boolean>;
    act(() => {
      closes = sheet.requestClose();
    });
    fireEvent.press(screen.getByRole('button', { name: button }));
    return act(() => closes);
  };
  expect(await answer('Cancel')).toBe(false);
  expect(sheet.visible).toBe(true);
  expect(await answer('Discard')).toBe(true);
  expect(sheet.visible).toBe(false);
});
