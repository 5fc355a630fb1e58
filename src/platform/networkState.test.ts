import type { NetworkState } from 'expo-network';
import { getIsConnected } from './networkState';

let mockState: NetworkState = {};
jest.mock('expo-network', () => ({ getNetworkStateAsync: async () => mockState }));

test.each<[NetworkState, boolean]>([
  [{ isConnected: true, isInternetReachable: true }, true],
  [{ isConnected: true, isInternetReachable: false }, false], // Wi-Fi without internet
  [{ isConnected: false }, false],
  [{}, true],
])('%j counts as connected: %s', async (state, isConnected) => {
  mockState = state;
  expect(await getIsConnected()).toBe(isConnected);
});
