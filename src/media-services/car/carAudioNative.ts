import { sonivexAudio } from '@/platform/sonivexAudio';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { useCarConnection } from './carConnection';

export type CarAudioNative = ReturnType<typeof createCarAudioNative>;

/** The car functions of the native audio module. The module may be missing, or too old to have them. */
export function createCarAudioNative(module: SonivexAudio | null) {
  return {
    /** Calls `listener` with each request of a car. The returned function ends it. */
    subscribe(listener: (request: unknown) => void): () => void {
      if (!module?.connectCarAudio) return () => {};
      /** An event has come, so the answer to `connectCarAudio` is out of date. */
      let isAnswerOld = false;
      const subscriptions = [
        module.addListener('carRequest', listener),
        module.addListener('carConnection', ({ connected }) => {
          isAnswerOld = true;
          useCarConnection.setState({ connected });
        }),
      ];
      module.connectCarAudio().then(
        (connected) => {
          if (!isAnswerOld) useCarConnection.setState({ connected });
        },
        () => {},
      );
      return () => {
        isAnswerOld = true;
        for (const subscription of subscriptions) subscription.remove();
        module.disconnectCarAudio?.();
      };
    },
    reply: (requestId: string, value: object): void => module?.replyCarAudio?.(requestId, JSON.stringify(value)),
    publish: (state: object): void => module?.publishCarAudio?.(JSON.stringify(state)),
  };
}

export const carAudioNative = createCarAudioNative(sonivexAudio);
