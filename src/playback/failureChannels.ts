// How the rest of the app learns that an episode can't be played. The shell shows a notice for each.

/** `audioHost` tells the listener whose server fails; undefined for addresses of this device. */
export type EpisodeAudioFailure = { episodeId: string; audioHost: string | undefined };

function createChannel<Payload>() {
  const listeners = new Set<(payload: Payload) => void>();
  return {
    notify: (payload: Payload) => {
      for (const listener of [...listeners]) listener(payload);
    },
    subscribe: (listener: (payload: Payload) => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

/** The podcast's host took the audio away for good. */
export const { notify: notifyEpisodeFeedUnavailable, subscribe: subscribeEpisodeFeedUnavailable } =
  createChannel<string>();

/** An episode was asked to play and is still silent after 15 s. It may start yet. */
export const { notify: notifyEpisodeAudioLoadTimeout, subscribe: subscribeEpisodeAudioLoadTimeout } =
  createChannel<EpisodeAudioFailure>();

/** Every way to play the episode has been tried. */
export const { notify: notifyEpisodeAudioLoadFailed, subscribe: subscribeEpisodeAudioLoadFailed } =
  createChannel<EpisodeAudioFailure>();
