import type { HostShortcut, KeyboardHost } from './keyboardHost';

export type { HostShortcut, KeyboardHost };

const keyNames: Record<string, string> = {
  escape: 'Escape',
  up: 'ArrowUp',
  down: 'ArrowDown',
  left: 'ArrowLeft',
  right: 'ArrowRight',
  pageUp: 'PageUp',
  pageDown: 'PageDown',
};
// With Shift held, the browser reports the upper character of the key.
const shifted: Record<string, string> = { '/': '?', ',': '<', '.': '>' };

function isPressed({ input, modifiers }: HostShortcut, event: KeyboardEvent) {
  const isKey = event.key === keyNames[input] || event.key.toLowerCase() === input || event.key === shifted[input];
  return (
    isKey &&
    event.shiftKey === modifiers.includes('shift') &&
    event.ctrlKey === modifiers.includes('control') &&
    event.altKey === modifiers.includes('alt') &&
    event.metaKey === modifiers.includes('command')
  );
}

export function createKeyboardHost(onPress: (id: string) => boolean): KeyboardHost {
  let shortcuts: HostShortcut[] = [];
  let takenKey: string | null = null;

  // In the capture phase, so that nobody else (a library's sheet, for example) handles a key that was used here.
  const onKeyDown = (event: KeyboardEvent) => {
    const pressed = shortcuts.find((shortcut) => isPressed(shortcut, event));
    if (!pressed || event.isComposing || !onPress(pressed.id)) return;
    takenKey = event.key;
    event.preventDefault();
    event.stopPropagation();
  };
  // The release must be stopped too: react-native-web's Modal closes on it.
  const onKeyUp = (event: KeyboardEvent) => {
    if (event.key !== takenKey) return;
    takenKey = null;
    event.stopPropagation();
  };
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp, true);

  return {
    setShortcuts(list) {
      shortcuts = list;
    },
    remove() {
      window.removeEventListener('keydown', onKeyDown, true);
      window.removeEventListener('keyup', onKeyUp, true);
    },
  };
}

export function isTextFieldFocused(): boolean {
  const focused = document.activeElement;
  if (focused instanceof HTMLInputElement) return !['button', 'checkbox', 'radio', 'range'].includes(focused.type);
  return focused instanceof HTMLTextAreaElement || (focused instanceof HTMLElement && focused.isContentEditable);
}
