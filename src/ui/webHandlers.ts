/**
 * What builds for a browser do with the keyboard and the mouse: submit with Enter, and leave a click with a modifier to
 * the browser. On the phone neither happens; callers ask all the same and go on by themselves.
 */
export function handleWebEnterSubmit(_event: unknown, _isEnabled: boolean, _submit: () => void): void {}

/** True when the press has been taken over. */
export function handleWebLinkPress(_event: unknown, _navigate: () => void): boolean {
  return false;
}
