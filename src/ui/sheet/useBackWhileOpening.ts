import { useEffect, useEffectEvent, useRef } from 'react';
import { BackHandler, type NativeEventSubscription } from 'react-native';

/**
 * The back key closes a sheet that still slides in. The sheet's library listens for the key only once the sheet stands, and
 * until then the key would leave the page below. Call the returned function at that moment.
 */
export function useBackWhileOpening(isShown: boolean, opening: number, close: () => void): () => void {
  const subscription = useRef<NativeEventSubscription | null>(null);
  const onBack = useEffectEvent(close);
  useEffect(() => {
    if (!isShown) return;
    subscription.current = BackHandler.addEventListener('hardwareBackPress', () => {
      onBack();
      return true;
    });
    return () => subscription.current?.remove();
  }, [isShown, opening]);
  return () => subscription.current?.remove();
}
