import { useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';

function subscribe(notify: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', notify),
    Keyboard.addListener('keyboardDidHide', notify),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** The height of the phone's keyboard above the navigation bar, or 0 while it is hidden. */
export const useKeyboardHeight = () =>
  useSyncExternalStore(subscribe, () => (Keyboard.isVisible() ? (Keyboard.metrics()?.height ?? 0) : 0));
