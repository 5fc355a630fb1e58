import { getRandomBytes } from 'expo-crypto';
import { createURL } from 'expo-linking';
import { registerAccountReset } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { noteFailure } from '@/core/noteFailure';
import { runtimeConfig } from '@/core/runtimeConfig';
import { deleteItemAsync, getItemAsync, setItemAsync } from '@/platform/secureStore';
import { showConnection } from './shownConnections';

/** Ties a return from Notion to the attempt that began it. Only the latest attempt has a stored state. */
const STATE_KEY = 'sonivex.notion.oauth-state';

type NotionAuthorizationRequest = {
  /** Notion's page for this attempt. */
  url: string;
  /** Where it returns to, with a code and the state. */
  redirectUrl: string;
  state: string;
};

function createOAuthState(): string {
  const digits = Array.from(getRandomBytes(24), (byte) => byte.toString(16).padStart(2, '0'));
  return `rn-${runtimeConfig.appVariant}:${digits.join('')}`;
}

/** The message names the reason for the log. The error code keeps it from being shown to listeners. */
const createFailure = (reason: string, cause?: unknown) =>
  Object.assign(new Error(reason, { cause }), { code: 'ERR_NOTION_AUTHORIZATION' });

/** Begins an attempt to connect a Notion workspace. */
export async function createNotionAuthorization(): Promise<NotionAuthorizationRequest> {
  const state = createOAuthState();
  await setItemAsync(STATE_KEY, state);
  try {
    const { data } = await apiClient.GET('/api/user/connections/notion/authorize', { params: { query: { state } } });
    return { redirectUrl: createURL('/auth/callback/notion'), state, url: data.url };
  } catch (error) {
    await deleteItemAsync(STATE_KEY);
    throw createFailure('notion-authorization-failed', error);
  }
}

/** The address with which Notion returns: what `completeNotionAuthorization` takes. */
export const buildNotionReturnUrl = (code: string, state: string): string =>
  `${createURL('/auth/callback/notion')}?${new URLSearchParams({ code, state })}`;

/** Gives the service the code that came back. After a failure the same link can be completed again. */
export async function completeNotionAuthorization(returnUrl: string): Promise<void> {
  const { searchParams } = new URL(returnUrl);
  const readOnly = (name: string) => (searchParams.getAll(name).length === 1 ? searchParams.get(name) : null);
  const [code, state] = [readOnly('code'), readOnly('state')];
  const expectedState = await getItemAsync(STATE_KEY);
  if (!code || !expectedState || state !== expectedState) throw createFailure('invalid-notion-callback');

  await sendChange(
    () => apiClient.POST('/api/no-auth/connect/notion', { body: { code } }),
    // Only who has no connection is led to Notion.
    async () => (await apiClient.GET('/api/user/connections')).data.notion?.hasAK === true,
  );
  await deleteItemAsync(STATE_KEY);
  await showConnection('notion', { hasAK: true });
}

// Without this, a late return could connect the workspace to another account. When the app restores a session at its
// start, there was no account before, and the attempt goes on.
registerAccountReset(({ previousUserId }) => {
  if (previousUserId !== null)
    deleteItemAsync(STATE_KEY).catch((error) => noteFailure('notion: forget the state', error));
});
