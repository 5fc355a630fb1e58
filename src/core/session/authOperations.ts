import type { GoTrueClient, SupportedStorage } from '@supabase/auth-js';
import { decodeJWT } from '@supabase/auth-js/dist/main/lib/helpers';
import { prepareSignOut } from '@/core/accountChanges';
import { answerWithin } from '@/core/answerWithin';
import type { AuthTokens } from '@/core/client/records/account';
import type { ServiceClient } from '@/core/client/typedClient';
import { systemClock, type Clock } from '@/core/clock';
import { createPromiseChain } from '@/core/database/promiseChain';
import { noteFailure } from '@/core/noteFailure';
import { createAuthError, tellRefusal } from './authReplies';
import { getAuthEmailSource } from './emailSource';
import { forgetSession, readStoredSession } from './hostedClient';
import { withPendingOAuthRedirect } from './pendingOAuthRedirect';

type OAuthProvider = 'google' | 'apple' | 'github';

export type AuthServices = {
  getHostedClient: () => GoTrueClient | null;
  apiClient: Pick<ServiceClient, 'POST'>;
  /** Shows `url` in a browser over the app until it reaches `returnAddress` or is closed. */
  openAuthSession: (url: string, returnAddress: string) => Promise<{ type: string; url?: string }>;
  getReturnAddress: () => string;
  revokePushRegistration: () => Promise<void>;
  /** Where the phone keeps the session. */
  storage: SupportedStorage;
  clock?: Clock;
};

/** Whether the signed-in account gives way to the one with this address. */
type MayReplaceAccount = (email: string) => Promise<boolean>;

/** A sign-out waits no longer for the service. The button would seem dead. */
const SIGN_OUT_LIMIT_MS = 3000;

/**
 * All ways to sign in and out. The service checks passwords and codes and replies with tokens. The hosted client takes
 * the tokens and reports the new session.
 */
export function createAuthOperations(services: AuthServices) {
  const { apiClient, clock = systemClock, storage } = services;
  /** Sign-ins and sign-outs change the session one after the other. A slow sign-out never ends the next session. */
  const inTurn = createPromiseChain();
  /** The last link whose tokens have not signed in yet. A link works only once, so "Try again" uses these tokens. */
  let openedLink: { tokenHash: string; tokens: AuthTokens } | undefined;

  function requireHostedClient(): GoTrueClient {
    const client = services.getHostedClient();
    if (!client) throw createAuthError('auth.actionFailed');
    return client;
  }

  /**
   * Signs in with the tokens of the service. Resolves to false if another account is signed in and stays. Without
   * `mayReplace` it always stays: it has signed in while a password or a code was checked. While somebody is signed in,
   * no request is sent: "Sign out" would wait for it.
   */
  const applySessionTokens = (
    { accessToken, refreshToken }: AuthTokens,
    mayReplace: MayReplaceAccount = async () => false,
  ): Promise<boolean> =>
    inTurn(async () => {
      const client = requireHostedClient();
      const current = await readStoredSession(storage).catch(() => null); // What can't be read signs nobody in.
      if (current) {
        const { email = '', sub } = decodeJWT(accessToken).payload;
        if (sub === current.user.id) return true;
        if (!(await mayReplace(email))) return false;
        await endSession(client);
      }
      const { error } = await client.setSession({ access_token: accessToken, refresh_token: refreshToken });
      if (error) throw error;
      return true;
    });

  async function exchangeCallback(url: string): Promise<void> {
    const client = requireHostedClient();
    const { searchParams } = new URL(url);
    const refusal = searchParams.get('error_description');
    if (refusal !== null) throw new Error(refusal);
    const code = searchParams.get('code');
    if (!code) throw new Error('The sign-in callback did not include a code');
    const { error } = await inTurn(() => client.exchangeCodeForSession(code));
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

  async function endSession(client: GoTrueClient): Promise<void> {
    await prepareSignOut(clock);
    await answerWithin(clock, SIGN_OUT_LIMIT_MS, () => tellService(client)).catch((error) =>
      noteFailure('sign-out: tell the service', error),
    );
    await forgetSession(client, storage);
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

    /**
     * Completes a sign-in link from an e-mail, or of a provider if no in-app browser waits for it. Anybody can send a
     * link to an account of their own, so `mayReplace` is asked if somebody else is signed in.
     */
    async completeAuthCallback(
      url: string,
      mayReplace: MayReplaceAccount,
    ): Promise<'signed-in' | 'confirmed' | 'declined'> {
      const { searchParams } = new URL(url);
      const tokenHash = searchParams.get('token_hash');
      if (!tokenHash) {
        await exchangeCallback(url);
        return 'signed-in';
      }
      if (openedLink?.tokenHash !== tokenHash) {
        const body = { tokenHash, type: searchParams.get('type') || 'signup' };
        // The link works only once. During a sign-out, its request would end with the account.
        await inTurn(async () => {});
        const { data: tokens } = await apiClient
          .POST('/api/no-auth/verify-otp', { body })
          .catch(tellRefusal('auth.callbackFailed'));
        if (!tokens) return 'confirmed';
        openedLink = { tokenHash, tokens };
      }
      const isSignedIn = await applySessionTokens(openedLink.tokens, mayReplace);
      openedLink = undefined;
      return isSignedIn ? 'signed-in' : 'declined';
    },

    /** Ends the session on this device only, also if the service can't be reached. */
    async signOut(): Promise<void> {
      const client = services.getHostedClient();
      if (client) await inTurn(() => endSession(client));
    },

    /** Ends the session of an account that was deleted. The authentication service can't refuse, since it isn't asked. */
    async forgetSession(): Promise<void> {
      await inTurn(async () => {
        await revokePush();
        await forgetSession(requireHostedClient(), storage);
      });
    },
  };
}

export type AuthOperations = ReturnType<typeof createAuthOperations>;
