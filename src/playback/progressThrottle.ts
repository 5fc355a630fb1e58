import { systemClock, type Clock } from '@/core/clock';
import type { PlaybackItem } from './playbackItem';

/** Least time between two reports while playing. */
export const PROGRESS_SYNC_MAX_INTERVAL_MS = 60_000;
/** A listener who pauses or looks for a place often goes on within this time. */
export const PROGRESS_SYNC_DEBOUNCE_MS = 2000;

export type ProgressSnapshot = {
  /** The item's id. */
  key: string;
  /** Seconds, with their fraction. */
  time: number;
  item: PlaybackItem;
  duration: number | null;
};

type Place = { key: string; second: number };

const placeOf = ({ key, time }: ProgressSnapshot): Place => ({ key, second: Math.trunc(time) });
const isSamePlace = (one: Place | null, other: Place | null) =>
  one?.key === other?.key && one?.second === other?.second;

/**
 * Decides which of the positions it hears are worth a report: one a minute while playing, one when the position has
 * settled, never the same second twice, and one at a time.
 */
export function createProgressSync({
  clock = systemClock,
  send,
}: {
  clock?: Clock;
  /** A rejection means that the report has not arrived. */
  send: (snapshot: ProgressSnapshot) => Promise<void>;
}) {
  let latest: ProgressSnapshot | null = null;
  let isPlaying = false;
  let lastSent: Place | null = null;
  let lastSentAt = 0;
  let cancelTimer = () => {};
  let isSending = false;
  let mustSendAgain = false;

  async function attempt(): Promise<void> {
    cancelTimer();
    if (!latest || isSamePlace(lastSent, placeOf(latest))) return;
    if (isSending) {
      mustSendAgain = true;
      return;
    }
    const sent = (lastSent = placeOf(latest));
    lastSentAt = clock.now();
    isSending = true;
    try {
      await send(latest);
    } catch {
      if (lastSent === sent) lastSent = null; // the next attempt repeats it
    }
    isSending = false;
    if (!mustSendAgain) return;
    mustSendAgain = false;
    await attempt();
  }

  /** Where an item begins is known already: its first minute of play sends nothing. */
  function beginWith(snapshot: ProgressSnapshot): void {
    if (snapshot.key === latest?.key) return;
    cancelTimer();
    lastSent = placeOf(snapshot);
    lastSentAt = clock.now();
  }

  return {
    /** To be told every change of position and play state. */
    update(snapshot: ProgressSnapshot, playing: boolean): void {
      const isUnchanged = latest !== null && isSamePlace(placeOf(latest), placeOf(snapshot)) && isPlaying === playing;
      beginWith(snapshot);
      latest = snapshot;
      isPlaying = playing;
      if (isUnchanged) return;
      cancelTimer();
      if (!playing) cancelTimer = clock.after(PROGRESS_SYNC_DEBOUNCE_MS, () => void attempt());
      else if (clock.now() - lastSentAt >= PROGRESS_SYNC_MAX_INTERVAL_MS) void attempt();
    },
    /** Sends now what has not been sent. */
    flush(snapshot?: ProgressSnapshot): Promise<void> {
      if (snapshot) {
        beginWith(snapshot);
        latest = snapshot;
      }
      return attempt();
    },
    /** False where an item began, and where it was last reported. */
    isNews: (snapshot: ProgressSnapshot): boolean =>
      snapshot.key === latest?.key && !isSamePlace(lastSent, placeOf(snapshot)),
    /** Forgets the latest position and every report that waits. */
    cancel(): void {
      cancelTimer();
      latest = null;
      isPlaying = false;
      mustSendAgain = false;
    },
  };
}
