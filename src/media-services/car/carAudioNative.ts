import { sonivexAudio } from '@/platform/sonivexAudio';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { useCarConnection } from './carConnection';

export type CarAudioNative = ReturnType<typeof createCarAudioNative>;

/** The car's side of the native audio module, which may be missing or older than the car. */
export function createCarAudioNative(module: SonivexAudio | null) {
  return {
    /** Hears each request of a car as it comes, until the returned function ends it. */
    subscribe(listener: (request: unknown) => void): () => void {
      if (!module?.connectCarAudio) return () => {};
      /** Events are newer than the answer to `connectCarAudio`. */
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
