import { maybeCompleteAuthSession } from '@/platform/webBrowser';

let isCompleted = false;

/** Whether this page is only the return of a sign-in that the in-app browser has now handed over. */
export function completeWebAuthSessionIfNeeded(): boolean {
  if (isCompleted) return true;
  try {
    isCompleted = maybeCompleteAuthSession().type === 'success';
  } catch {
    // Nothing was waiting for this page.
  }
  return isCompleted;
}

// In a browser this script also runs in the window that a sign-in returns to.
completeWebAuthSessionIfNeeded();
