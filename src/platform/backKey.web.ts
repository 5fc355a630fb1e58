import { isTextFieldFocused } from './keyboardHost';

/** Escape is the browser's back key: it leaves a text field, or else the page. */
export function subscribeBackKey(goBack: () => void): () => void {
  // Sheets, dialogs and the player listen in the capture phase and stop the event. What arrives here is for the page.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
    if (isTextFieldFocused()) (document.activeElement as HTMLElement).blur();
    else goBack();
  };
  window.addEventListener('keydown', onKeyDown);
  return () => window.removeEventListener('keydown', onKeyDown);
}
