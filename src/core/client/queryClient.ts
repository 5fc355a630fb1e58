import { focusManager, onlineManager } from '@tanstack/react-query';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { getIsConnected, subscribeNetworkState } from '@/platform/networkState';
import { createQueryClient } from './createQueryClient';

/** The cache of all replies, shared by both app roots. */
export const queryClient = createQueryClient();

// Phones have no "online" event. Without this, reads would not run again when the network is back.
onlineManager.setEventListener((setOnline) => {
  // Only changes are reported. If the app starts offline and nobody says so, the first network is no change.
  getIsConnected().then(setOnline, () => {});
  return subscribeNetworkState(setOnline);
});

/** Pauses polls while the app is in the background. The returned function ends this. */
export function bindQueryFocusManager(): () => void {
  focusManager.setFocused(getAppState() === 'active');
  return subscribeAppState((state) => {
    focusManager.setFocused(state === 'active');
    if (state === 'active') void doubtRepliesFromFuture();
  });
}

/** If the phone's clock was set back, earlier replies would count as fresh until it has caught up. */
const doubtRepliesFromFuture = () =>
  queryClient.invalidateQueries({ predicate: ({ state }) => state.dataUpdatedAt > Date.now() });
