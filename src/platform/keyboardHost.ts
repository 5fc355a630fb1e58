import { requireOptionalNativeModule } from 'expo';
import { TextInput } from 'react-native';

export type HostShortcut = { id: string; input: string; modifiers: string[]; title: string };

export type KeyboardHost = {
  /** Replaces the shortcuts. The system lists them under the group's title. */
  setShortcuts(shortcuts: HostShortcut[], groupTitle: string): void;
  /** Ends all reports. */
  remove(): void;
};

/** Called with the id of the pressed shortcut. Returns whether the app used it. */
type OnPress = (id: string) => boolean;

const nativeModule = requireOptionalNativeModule<{ createHost(onPress: OnPress): KeyboardHost }>(
  'SonivexKeyboardShortcuts',
);

/** React Native reports no letter keys on Android, so shortcuts need the native module. */
export function createKeyboardHost(onPress: OnPress): KeyboardHost {
  return nativeModule?.createHost(onPress) ?? { setShortcuts() {}, remove() {} };
}

export function isTextFieldFocused(): boolean {
  return TextInput.State.currentlyFocusedInput() != null;
}
