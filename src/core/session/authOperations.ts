import type { GoTrueClient } from '@supabase/auth-js';
import { prepareSignOut } from '@/core/accountChanges';
import { answerWithin } from '@/core/answerWithin';
import type { AuthTokens } from '@/core/client/records/account';
import type { ServiceClient } from '@/core/client/typedClient';
import { systemClock, type Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import { createAuthError, tellRefusal } from './authReplies';
import { getAuthEmailSource } from './emailSource';
import { withPendingOAuthRedirect } from './pendingOAuthRedirect';

type OAuthProvider = 'google' | 'apple' | 'github';

export type AuthServices = {
  getHostedClient: () => GoTrueClient | null;
  apiClient: Pick<ServiceClient, 'POST'>;
  /** Shows `url` in a browser over the app until it reaches `returnAddress` or is closed. */
  openAuthSession: (url: string, returnAddress: string) => Promise<{ type: string; url?: string }>;
  getReturnAddress: () => string;
  revokePushRegistration: () => Promise<void>;
  /** Removes the session from the phone's storage. */
  forgetStoredSession: () => Promise<void>;
  clock?: Clock;
};

/** A sign-out waits no longer for the service. The button would seem dead. */
const SIGN_OUT_LIMIT_MS = 3000;

/**
 * All ways to sign in and out. The service checks passwords and codes and replies with tokens. The hosted client takes
 * the tokens and reports the new session.
 */
export function createAuthOperations(services: AuthServices) {
  const { apiClient, clock = systemClock } = services;

  function requireHostedClient(): GoTrueClient {
    const client = services.getHostedClient();
    if (!client) throw createAuthError('auth.actionFailed');
    return client;
  }

  async function applySessionTokens({ accessToken, refreshToken }: AuthTokens): Promise<void> {
    const { error } = await requireHostedClient().setSession({
      access_token: accessToken,
      refresh_token: refreshToken,
    });
    if (error) throw error;
  }

  async function exchangeCallback(url: string): Promise<void> {
    const client = requireHostedClient();
    const { searchParams } = new URL(url);
    const refusal = searchParams.get('error_description');
    if (refusal !== null) throw new Error(refusal);
    const code = searchParams.get('code');
    if (!code) throw new Error('The sign-in callback did not include a code');
    const { error } = await client.exchangeCodeForSession(code);
    if (error) throw error;
  }

  // If this fails, the registration is stored and revoked by a later run.
  const revokePush = () =>
    services.revokePushRegistration().catch((error) => noteFailure('sign-out: revoke push', error));

  /** The client's own `signOut` would keep the session if the service doesn't answer. */
  async function tellService(client: GoTrueClient): Promise<void> {
    // Read first: the rest may take so long that another account has signed in.
    const { session } = (await client.getSession()).data;
    await revokePush();
    const { error } = session ? await client.admin.signOut(session.access_token, 'local') : {};
    if (error) throw error;
  }

  /** Ends the session on this phone. It needs no network. */
  async function forget(client: GoTrueClient): Promise<void> {
    await services.forgetStoredSession();
    // Without a stored session, the client sends nothing and only reports the end.
    await client.signOut({ scope: 'local' });
  }

  return {
    async signInWithPassword(email: string, password: string): Promise<void> {
      requireHostedClient();
      const { data } = await apiClient
        .POST('/api/no-auth/signin', { body: { email, password } })
        .catch(tellRefusal('auth.errors.signIn'));
      await applySessionTokens(data);
    },

    async sendMagicLink(email: string): Promise<void> {
      requireHostedClient();
      const body = { email, source: getAuthEmailSource() };
      await apiClient.POST('/api/no-auth/magic-link', { body }).catch(tellRefusal('auth.errors.magicLink'));
    },

    async verifyEmailOtp(email: string, otp: string): Promise<void> {
      requireHostedClient();
      const { data } = await apiClient
        .POST('/api/no-auth/email-otp', { body: { email, otp } })
        .catch(tellRefusal('auth.errors.emailCode'));
      if (!data) throw createAuthError('auth.errors.signIn');
      await applySessionTokens(data);
    },

    async sendPasswordReset(email: string): Promise<void> {
      requireHostedClient();
      const body = { email, source: getAuthEmailSource() };
      await apiClient.POST('/api/no-auth/forgot-password', { body }).catch(tellRefusal('auth.errors.passwordReset'));
    },

    async signInWithOAuth(provider: OAuthProvider): Promise<'success' | 'cancelled'> {
      const returnAddress = services.getReturnAddress();
      const { data, error } = await requireHostedClient().signInWithOAuth({
        provider,
        options: {
          redirectTo: returnAddress,
          skipBrowserRedirect: true,
          // Without this, Google signs in the account that the browser already knows.
          queryParams: provider === 'google' ? { prompt: 'select_account' } : undefined,
        },
      });
      if (error) throw error;
      if (!data.url) throw new Error('The authentication provider did not return a URL');
      return withPendingOAuthRedirect(returnAddress, async () => {
        const result = await services.openAuthSession(data.url, returnAddress);
        if (result.type !== 'success' || !result.url) return 'cancelled';
        await exchangeCallback(result.url);
        return 'success';
      });
    },

    /** Completes a sign-in link from an e-mail, or of a provider if no in-app browser waits for it. */
    async completeAuthCallback(url: string): Promise<'signed-in' | 'confirmed'> {
      const { searchParams } = new URL(url);
      const tokenHash = searchParams.get('token_hash');
      if (!tokenHash) {
        await exchangeCallback(url);
        return 'signed-in';
      }
      const body = { tokenHash, type: searchParams.get('type') || 'signup' };
      const { data: tokens } = await apiClient
        .POST('/api/no-auth/verify-otp', { body })
        .catch(tellRefusal('auth.callbackFailed'));
      if (!tokens) return 'confirmed';
      await applySessionTokens(tokens);
      return 'signed-in';
    },

    /** Ends the session on this device only, also if the service can't be reached. */
    async signOut(): Promise<void> {
      const client = services.getHostedClient();
      if (!client) return;
      await prepareSignOut(clock);
      await answerWithin(clock, SIGN_OUT_LIMIT_MS, () => tellService(client)).catch((error) =>
        noteFailure('sign-out: tell the service', error),
      );
      await forget(client);
    },

    /** Ends the session of an account that was deleted. The authentication service can't refuse, since it isn't asked. */
    async forgetSession(): Promise<void> {
      await revokePush();
      await forget(requireHostedClient());
    },
  };
}

export type AuthOperations = ReturnType<typeof createAuthOperations>;
