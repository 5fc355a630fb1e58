import type { BrowserContext } from '@playwright/test';
import { requestSession } from './session';

/** Where the browser's stand-in for the phone's secure store keeps the session. */
const SESSION_KEY = 'secure.sonivex.session';

/** Signs an account of the sample library in before the app starts; signing in by hand has a journey of its own. */
export async function signInBeforeStart(context: BrowserContext, origin: string, email: string): Promise<void> {
  const session = await requestSession(async (path, data) => {
    const answer = await context.request.post(`${origin}${path}`, { data });
    return { status: answer.status(), reply: await answer.json() };
  }, email);
  await context.addInitScript(
    ([key, value]) => {
      // Only once: a journey that signs out stays signed out over a reload.
      if (sessionStorage.getItem(key)) return;
      sessionStorage.setItem(key, 'used');
      localStorage.setItem(key, value);
    },
    [SESSION_KEY, session] as const,
  );
}
