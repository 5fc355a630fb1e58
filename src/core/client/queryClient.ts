import { focusManager, onlineManager } from '@tanstack/react-query';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { subscribeNetworkState } from '@/platform/networkState';
import { createQueryClient } from './createQueryClient';

/** The one cache of what the service told; both app roots mount it. */
export const queryClient = createQueryClient();

// A phone has no "online" event of its own to read again on.
onlineManager.setEventListener(subscribeNetworkState);

/** Lets polls pause while the app is in the background; gives the function that ends it. */
export function bindQueryFocusManager(): () => void {
  focusManager.setFocused(getAppState() === 'active');
  return subscribeAppState((state) => focusManager.setFocused(state === 'active'));
}
