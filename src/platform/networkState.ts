import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Wi-Fi without internet counts as no network. What the phone doesn't know counts as there: the request will tell. */
const hasInternet = ({ isConnected, isInternetReachable }: NetworkState): boolean =>
  isConnected !== false && isInternetReachable !== false;

export const getIsConnected = async (): Promise<boolean> => hasInternet(await getNetworkStateAsync());

/** Calls `listener` with every change of the network; gives the function that ends it. */
export function subscribeNetworkState(listener: (isConnected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(hasInternet(state)));
  return () => subscription.remove();
}
