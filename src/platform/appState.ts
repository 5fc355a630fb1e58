import { AppState, type AppStateStatus } from 'react-native';

export const getAppState = (): AppStateStatus => AppState.currentState;

/** Calls `listener` with each new state; "active" is the foreground. Returns the function that ends it. */
export function subscribeAppState(listener: (state: AppStateStatus) => void): () => void {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
