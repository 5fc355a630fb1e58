import { addNetworkStateListener, getNetworkStateAsync, useNetworkState, type NetworkState } from 'expo-network';

/** Wi-Fi without internet counts as no network. While the phone doesn't know, the app assumes that there is one. */
const hasInternet = ({ isConnected, isInternetReachable }: NetworkState): boolean =>
  isConnected !== false && isInternetReachable !== false;

export const useIsConnected = (): boolean => hasInternet(useNetworkState());

export const getIsConnected = async (): Promise<boolean> => hasInternet(await getNetworkStateAsync());

/** Calls `listener` after every change of the network. Returns the function that ends it. */
export function subscribeNetworkState(listener: (isConnected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(hasInternet(state)));
  return () => subscription.remove();
}
