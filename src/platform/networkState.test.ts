/*
 * Runs `getIsConnected` against a table of network states, each handed over through a mocked
 * expo-network.
 */
import { NetworkStateType, type NetworkState } from 'expo-network';
import { getIsConnected } from './networkState';

/**
 * Jest lifts `jest.mock` above the imports, and lets its factory use this variable because the
 * name begins with "mock".
 */
let mockState: NetworkState = {};
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => mockState,
  NetworkStateType: { UNKNOWN: 'UNKNOWN' },
}));

test.each<[NetworkState, boolean]>([
  [{ isConnected: true, isInternetReachable: true }, true],
  [{ isConnected: true, isInternetReachable: false }, false], // Wi-Fi without internet
  [{ isConnected: false }, false],
  [{}, true],
  // By USB or satellite.
  [{ type: NetworkStateType.UNKNOWN, isConnected: false, isInternetReachable: true }, true],
])('%j counts as connected: %s', async (state, isConnected) => {
  mockState = state;
  expect(await getIsConnected()).toBe(isConnected);
});
