import type { Clock } from '@/core/clock';
import type { PlaybackStatus } from '@/playback/playbackStatus';

/** A shorter wait changes no control. Otherwise all of them would blink at each skip. */
const SHORT_WAIT_MS = 200;
/** If two reports differ by more seconds than this, the player has moved to another time. */
const JUMP = 1;

export type PlaybackLook = { loading: boolean; playing: boolean };

/** What controls show of a player: its state without short waits. */
export function createSteadyLook({ loading, playing }: PlaybackLook, clock: Clock) {
  let look: PlaybackLook = { loading, playing };
  let latest = look;
  let stopWaiting: (() => void) | null = null;
  const listeners = new Set<() => void>();

  const show = () => {
    stopWaiting?.();
    stopWaiting = null;
    if (latest.loading === look.loading && latest.playing === look.playing) return;
    look = latest;
    listeners.forEach((listener) => listener());
  };
  return {
    read: () => look,
    /** A wait that can't be short is shown at once. */
    report({ loading, playing }: PlaybackLook, { mayBeShort }: { mayBeShort: boolean }) {
      latest = { loading, playing };
      const canWait = loading && !look.loading && (mayBeShort || stopWaiting !== null);
      if (canWait) stopWaiting ??= clock.after(SHORT_WAIT_MS, show);
      else show();
    },
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
        if (listeners.size > 0) return;
        stopWaiting?.();
        stopWaiting = null;
      };
    },
  };
}

type Player = { readEpisodeValue: () => { status: PlaybackStatus }; subscribe: (listener: () => void) => () => void };

/** Follows the episode player. Only a seek may be short: a press on play and a stalled audio are shown at once. */
export function createPlaybackLook({ readEpisodeValue, subscribe }: Player, clock: Clock) {
  const first = readEpisodeValue().status;
  let time = first.currentTime;
  const look = createSteadyLook(first, clock);
  const follow = () => {
    const { status } = readEpisodeValue();
    const isMove = status.isLoaded && Math.abs(status.currentTime - time) > JUMP;
    time = status.currentTime;
    look.report(status, { mayBeShort: isMove });
  };
  return {
    read: look.read,
    subscribe(listener: () => void) {
      const stopShowing = look.subscribe(listener);
      const stopFollowing = subscribe(follow);
      follow();
      return () => {
        stopFollowing();
        stopShowing();
      };
    },
  };
}
