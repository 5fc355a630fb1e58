import { maybeCompleteAuthSession } from '@/platform/webBrowser';

let isCompleted = false;

/** Whether this page was only opened by the return of a sign-in, which the in-app browser has taken. */
export function completeWebAuthSessionIfNeeded(): boolean {
  if (isCompleted) return true;
  try {
    isCompleted = maybeCompleteAuthSession().type === 'success';
  } catch {
    // No sign-in was waiting for this page.
  }
  return isCompleted;
}

// In a browser this script also runs in the window that a provider returns to.
completeWebAuthSessionIfNeeded();
