import { focusManager, onlineManager } from '@tanstack/react-query';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { subscribeNetworkState } from '@/platform/networkState';
import { createQueryClient } from './createQueryClient';

/** The cache of all replies, shared by both app roots. */
export const queryClient = createQueryClient();

// Phones have no "online" event. Without this, reads would not run again when the network is back.
onlineManager.setEventListener(subscribeNetworkState);

/** Pauses polls while the app is in the background. The returned function ends this. */
export function bindQueryFocusManager(): () => void {
  focusManager.setFocused(getAppState() === 'active');
  return subscribeAppState((state) => focusManager.setFocused(state === 'active'));
}
