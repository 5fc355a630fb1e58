import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { useEscapeHandler } from './KeyboardShortcutsProvider';

/** The back key and Escape call `onClose` while `enabled`. Of several open things the newest gets the key. */
export function useDismissKeys(onClose: () => void, enabled: boolean): void {
  useEscapeHandler(onClose, enabled);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!enabled) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      close();
      return true;
    });
    return () => subscription.remove();
  }, [enabled]);
}
