import { isTextFieldFocused } from './keyboardHost';

const isBackKey = (event: KeyboardEvent) => event.key === 'Escape' && !event.isComposing && !event.defaultPrevented;

/**
 * Escape is the browser's back key: it leaves a text field, or else the page. Sheets, dialogs and the player get it
 * first: they listen in the capture phase of the window, and stop the event.
 */
export function subscribeBackKey(goBack: () => void): () => void {
  // In the capture phase, since react-native-web's text fields hand no key on.
  const leaveField = (event: KeyboardEvent) => {
    if (!isBackKey(event) || !isTextFieldFocused()) return;
    (document.activeElement as HTMLElement).blur();
    event.stopPropagation();
  };
  const leavePage = (event: KeyboardEvent) => {
    if (isBackKey(event)) goBack();
  };
  document.addEventListener('keydown', leaveField, true);
  window.addEventListener('keydown', leavePage);
  return () => {
    document.removeEventListener('keydown', leaveField, true);
    window.removeEventListener('keydown', leavePage);
  };
}
