import { isTextFieldFocused } from './keyboardHost';

/** Escape stands in for the phone's back key: it puts the keyboard away, or else leaves the page. */
export function subscribeBackKey(goBack: () => void): () => void {
  // Sheets, dialogs and the player take the key on its way down: what arrives here nobody wanted.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
    if (isTextFieldFocused()) (document.activeElement as HTMLElement).blur();
    else goBack();
  };
  window.addEventListener('keydown', onKeyDown);
  return () => window.removeEventListener('keydown', onKeyDown);
}
