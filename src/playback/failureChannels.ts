// Tells the rest of the app that an episode can't be played. The shell shows a notice for each.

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

/** The podcast's host has deleted the audio. */
export const { notify: notifyEpisodeFeedUnavailable, subscribe: subscribeEpisodeFeedUnavailable } =
  createChannel<string>();

/** An episode should play, but has not started after 15 s. Other ways to its audio are tried next. */
export const { notify: notifyEpisodeAudioLoadTimeout, subscribe: subscribeEpisodeAudioLoadTimeout } =
  createChannel<EpisodeAudioFailure>();

/** Every way to play the episode has been tried. */
export const { notify: notifyEpisodeAudioLoadFailed, subscribe: subscribeEpisodeAudioLoadFailed } =
  createChannel<EpisodeAudioFailure>();
