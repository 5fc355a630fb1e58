import type { BrowserContext } from '@playwright/test';
import { requestSession } from './session';

/** The key under which the browser keeps the session, in place of the phone's secure store. */
const SESSION_KEY = 'secure.sonivex.session';

/** Signs in to a sample account before the app starts. Signing in by hand has a journey of its own. */
export async function signInBeforeStart(context: BrowserContext, origin: string, email: string): Promise<void> {
  const session = await requestSession(async (path, data) => {
    const answer = await context.request.post(`${origin}${path}`, { data });
    return { status: answer.status(), reply: await answer.json() };
  }, email);
  await context.addInitScript(
    ([key, value]) => {
      // Only once, so that a sign-out lasts over a reload.
      if (sessionStorage.getItem(key)) return;
      sessionStorage.setItem(key, 'used');
      localStorage.setItem(key, value);
    },
    [SESSION_KEY, session] as const,
  );
}
