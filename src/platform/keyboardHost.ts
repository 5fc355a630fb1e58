import { requireOptionalNativeModule } from 'expo';
import { TextInput } from 'react-native';

export type HostShortcut = { id: string; input: string; modifiers: string[]; title: string };

export type KeyboardHost = {
  /** Replaces the list, which the system shows under the group's title. */
  setShortcuts(shortcuts: HostShortcut[], groupTitle: string): void;
  /** Nothing is reported afterwards. */
  remove(): void;
};

/** Told the id of a pressed shortcut; answers whether the key was wanted. */
type OnPress = (id: string) => boolean;

const nativeModule = requireOptionalNativeModule<{ createHost(onPress: OnPress): KeyboardHost }>(
  'SonivexKeyboardShortcuts',
);

/** React Native reports no letter keys on Android: without the native module the shortcuts rest. */
export function createKeyboardHost(onPress: OnPress): KeyboardHost {
  return nativeModule?.createHost(onPress) ?? { setShortcuts() {}, remove() {} };
}

export function isTextFieldFocused(): boolean {
  return TextInput.State.currentlyFocusedInput() != null;
}
