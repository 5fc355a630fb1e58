/**
 * Keyboard and mouse behaviour of browser builds: submit with Enter, and leave a click with a modifier key to the
 * browser. On a phone both functions do nothing, and callers continue as usual.
 */
export function handleWebEnterSubmit(_event: unknown, _isEnabled: boolean, _submit: () => void): void {}

/** True if the press has been handled. */
export function handleWebLinkPress(_event: unknown, _navigate: () => void): boolean {
  return false;
}
