import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

function subscribe(notify: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', notify),
    Keyboard.addListener('keyboardDidHide', notify),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** Whether the on-screen keyboard is open. */
export const useIsKeyboardShown = () => useSyncExternalStore(subscribe, () => Keyboard.isVisible());
