/*
 * Checks that the prompt hook consults the page's focus before it offers notifications, with
 * navigation and push context replaced by minimal fakes.
 */
import { renderHook } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { PropsWithChildren } from 'react';
import '@/locales/i18n';
import { useProcessingPushPrompt } from './useProcessingPushPrompt';
import { PushContext } from './usePushNotifications';

// The hook needs a confirm function to build its question, but the faked `offerPermission` never
// calls `explain`, so no dialog is shown.
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useConfirmDialog: () => jest.fn() }));

test('nobody is asked on a page that they have left', async () => {
  const isFocused = jest.fn(() => false);
  const offerPermission = jest.fn(async () => {});
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={{ isFocused } as never}>
      <PushContext value={{ offerPermission } as never}>{children}</PushContext>
    </NavigationContext>
  );
  const { result } = renderHook(useProcessingPushPrompt, { wrapper });
  await result.current();
  expect(offerPermission).not.toHaveBeenCalled();
  // The callback is not rendered anew in between: focus is read at the time of the call.
  isFocused.mockReturnValue(true);
  await result.current();
  expect(offerPermission).toHaveBeenCalledTimes(1);
});
