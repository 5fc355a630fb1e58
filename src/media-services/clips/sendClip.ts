import type { NewClip } from '@/core/client/paths/clips';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';

const ANSWER_WITHIN_MS = 20_000;

/** Sends one clip. It is safe to give up early: the same request will be sent again. */
export const createClipSender = (apiClient: ServiceClient, clock: Clock) => async (body: NewClip) => {
  const deadline = new AbortController();
  const cancel = clock.after(ANSWER_WITHIN_MS, () => deadline.abort());
  try {
    const { data } = await apiClient.POST('/api/user/clips', { body, signal: deadline.signal });
    if (!data) throw new Error('Clip request failed');
    return data;
  } finally {
    cancel();
  }
};
