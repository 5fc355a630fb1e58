import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

/** A phone that doesn't say counts as connected: the request itself will tell. */
export const getIsConnected = async (): Promise<boolean> => (await getNetworkStateAsync()).isConnected !== false;

/** Calls `listener` with every change of the network; gives the function that ends it. */
export function subscribeNetworkState(listener: (isConnected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(state.isConnected !== false));
  return () => subscription.remove();
}
