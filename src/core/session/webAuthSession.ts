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
