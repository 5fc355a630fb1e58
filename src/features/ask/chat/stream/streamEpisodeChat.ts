import { fetch } from 'expo/fetch';
import { runtimeConfig } from '@/core/runtimeConfig';
import { getSupabaseClient, readAccess } from '@/core/session/authClient';
import { createChatStream } from './createChatStream';

export const streamEpisodeChat = createChatStream({
  apiUrl: runtimeConfig.apiRequestUrl,
  // React Native's own gives a reply only when it is complete.
  fetch: (url, init) => fetch(url, init as Parameters<typeof fetch>[1]),
  isAuthConfigured: () => getSupabaseClient() !== null,
  readAccess,
});
