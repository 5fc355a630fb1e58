import type { Clock } from '@/core/clock';
import type { PlaybackStatus } from '@/playback/playbackStatus';

/** A seek that takes less time than this is not shown. Otherwise every control would blink. */
const SHORT_MOVE_MS = 200;
/** If two reports differ by more seconds than this, the player has moved to another time. */
const JUMP = 1;

export type PlaybackLook = { loading: boolean; playing: boolean };

type Player = { readEpisodeValue: () => { status: PlaybackStatus }; subscribe: (listener: () => void) => () => void };

/** What the player's controls show of its state. */
export function createPlaybackLook({ readEpisodeValue, subscribe }: Player, clock: Clock) {
  const first = readEpisodeValue().status;
  let time = first.currentTime;
  let look: PlaybackLook = { loading: first.loading, playing: first.playing };

  return {
    read: () => look,
    subscribe(listener: () => void) {
      let stopWaiting: (() => void) | null = null;
      const show = ({ loading, playing }: PlaybackLook) => {
        stopWaiting?.();
        stopWaiting = null;
        if (loading === look.loading && playing === look.playing) return;
        look = { loading, playing };
        listener();
      };
      const follow = () => {
        const { status } = readEpisodeValue();
        const isMove = status.isLoaded && Math.abs(status.currentTime - time) > JUMP;
        time = status.currentTime;
        if (!status.loading || look.loading) show(status);
        else if (isMove && !stopWaiting)
          stopWaiting = clock.after(SHORT_MOVE_MS, () => show(readEpisodeValue().status));
        else if (!stopWaiting) show(status);
      };
      const stop = subscribe(follow);
      follow();
      return () => {
        stop();
        stopWaiting?.();
      };
    },
  };
}
