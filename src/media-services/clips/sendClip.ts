import { answerWithin } from '@/core/answerWithin';
import type { NewClip } from '@/core/client/paths/clips';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';

const ANSWER_WITHIN_MS = 20_000;

/** Sends one clip. It is safe to give up early: the same request will be sent again. */
export const createClipSender = (apiClient: ServiceClient, clock: Clock) => async (body: NewClip) => {
  const send = (signal: AbortSignal) => apiClient.POST('/api/user/clips', { body, signal });
  const { data } = await answerWithin(clock, ANSWER_WITHIN_MS, send);
  if (!data) throw new Error('Clip request failed');
  return data;
};

/** What the service can do. Clips wait for the answer, so a request that gets none must not last for minutes. */
export async function readServiceConfig(apiClient: ServiceClient, clock: Clock) {
  const read = (signal: AbortSignal) => apiClient.GET('/api/no-auth/config', { signal });
  return (await answerWithin(clock, ANSWER_WITHIN_MS, read)).data;
}
