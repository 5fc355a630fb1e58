import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Wi-Fi without internet counts as no network. What the phone doesn't know counts as there: the request will tell. */
const hasInternet = ({ isConnected, isInternetReachable }: NetworkState): boolean =>
  isConnected !== false && isInternetReachable !== false;

export const getIsConnected = async (): Promise<boolean> => hasInternet(await getNetworkStateAsync());

/** Calls `listener` with every change of the network; gives the function that ends it. */
export const subscribeNetworkState = (listener: (isConnected: boolean) => void) =>
  subscribe((state) => listener(hasInternet(state)));

/**
 * The same, but Wi-Fi without internet counts as a network. For work that stops completely while there is none: some
 * networks block only the phone's test of the internet, and everything else gets through.
 */
export const subscribeAnyNetwork = (listener: (isConnected: boolean) => void) =>
  subscribe(({ isConnected }) => listener(isConnected !== false));

function subscribe(listener: (state: NetworkState) => void): () => void {
  const subscription = addNetworkStateListener(listener);
  return () => subscription.remove();
}
