import {
  addNetworkStateListener,
  getNetworkStateAsync,
  NetworkStateType,
  useNetworkState,
  type NetworkState,
} from 'expo-network';

/**
 * Wi-Fi without internet counts as no network. If the phone doesn't know, the app assumes that there is one: for a
 * network of a kind that the library doesn't name, it reports "unknown" and "not connected".
 */
const hasInternet = ({ isConnected, isInternetReachable, type }: NetworkState): boolean =>
  type === NetworkStateType.UNKNOWN || (isConnected !== false && isInternetReachable !== false);

export const useIsConnected = (): boolean => hasInternet(useNetworkState());

export const getIsConnected = async (): Promise<boolean> => hasInternet(await getNetworkStateAsync());

/** Calls `listener` after every change of the network. Returns the function that ends it. */
export function subscribeNetworkState(listener: (isConnected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(hasInternet(state)));
  return () => subscription.remove();
}
