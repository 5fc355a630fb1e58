import type { BrowserContext } from '@playwright/test';

/** Where the browser's stand-in for the phone's secure store keeps the session. */
const SESSION_KEY = 'secure.sonivex.session';
const PASSWORD = 'Listen123';

/** Signs an account of the sample library in before the app starts; signing in by hand has a journey of its own. */
export async function signInBeforeStart(context: BrowserContext, origin: string, email: string): Promise<void> {
  const post = async (path: string, data: object) => {
    const reply = await context.request.post(`${origin}${path}`, { data });
    if (!reply.ok()) throw new Error(`${path} answered ${reply.status()}: ${await reply.text()}`);
    return reply.json();
  };
  const { result, errorMessage } = await post('/api/no-auth/signin', { email, password: PASSWORD });
  if (!result) throw new Error(`${email} cannot sign in: ${errorMessage}`);
  const session = await post('/auth/v1/token?grant_type=refresh_token', { refresh_token: result.refreshToken });
  await context.addInitScript(
    ([key, value]) => {
      // Only once: a journey that signs out stays signed out over a reload.
      if (sessionStorage.getItem(key)) return;
      sessionStorage.setItem(key, 'used');
      localStorage.setItem(key, value);
    },
    [SESSION_KEY, JSON.stringify(session)] as const,
  );
}
