import { NavigationContext } from 'expo-router/react-navigation';
import { useCallback, useContext } from 'react';

/**
 * For a page that closes or replaces itself. If another page lies above it now, that one must not be touched: the move
 * waits until the listener is back.
 */
export function useWhenHere(): (move: () => void) => void {
  const navigation = useContext(NavigationContext);
  return useCallback(
    (move) => {
      if (!navigation || navigation.isFocused()) return move();
      const stop = navigation.addListener('focus', () => {
        stop();
        move();
      });
    },
    [navigation],
  );
}
