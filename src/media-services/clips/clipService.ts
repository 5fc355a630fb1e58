import { answerWithin } from '@/core/answerWithin';
import type { NewClip } from '@/core/client/paths/clips';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';

const ANSWER_WITHIN_MS = 20_000;
const ASK_AGAIN_MS = 30_000;

export type ClipAbilities = {
  /** The service makes one clip of a request that is repeated. Nothing is sent before it has said so. */
  canSubmit: boolean;
  /** The service keeps clips until their episode has been processed. */
  waitForEpisode: boolean;
};
export type ClipService = ReturnType<typeof createClipService>;

/** The calls that clips need. Each ends after 20 s, so that one without an answer doesn't delay the next. */
export function createClipService(apiClient: ServiceClient, clock: Clock) {
  return {
    /** Safe to repeat: the service recognises the request by its id. */
    async send(body: NewClip) {
      const send = (signal: AbortSignal) => apiClient.POST('/api/user/clips', { body, signal });
      await answerWithin(clock, ANSWER_WITHIN_MS, send);
    },
    async readAbilities(): Promise<ClipAbilities> {
      const read = (signal: AbortSignal) => apiClient.GET('/api/no-auth/config', { signal });
      const { platform } = (await answerWithin(clock, ANSWER_WITHIN_MS, read)).data;
      return {
        canSubmit: platform.clipCreationIdempotency === true,
        waitForEpisode: platform.clipEpisodeWait === true,
      };
    },
  };
}

/** Asks what the service can do. Without an answer it asks again after 30 s. */
export function createAbilityQuestion(
  { clock, service }: { clock: Clock; service: ClipService },
  onAnswer: (abilities: ClipAbilities) => void,
) {
  let isStopped = false;
  let cancelNext = () => {};

  async function ask(): Promise<void> {
    try {
      const abilities = await service.readAbilities();
      if (!isStopped) onAnswer(abilities);
    } catch (error) {
      noteFailure('clips: ask what the service can do', error);
      cancelNext();
      if (!isStopped) cancelNext = clock.after(ASK_AGAIN_MS, () => void ask());
    }
  }

  return {
    ask: () => void ask(),
    stop(): void {
      isStopped = true;
      cancelNext();
    },
  };
}
