import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { ClipReviewSession } from '../clipReviewSession';
import type { PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';

export type ClipReviewRequest = ClipPlaybackRequest & { autoplayNext: boolean };

/** A clip that can't be played now, though the service answered. */
export class ClipUnavailableError extends Error {
  name = 'ClipUnavailableError';
}

export type ClipReviewControl = {
  startClipReview: (request: ClipReviewRequest) => Promise<{ skippedCount: number }>;
  endClipReview: () => Promise<void>;
  /** Holds, publishes and stores a session. */
  setClipReview: (session: ClipReviewSession) => void;
  /** True once a clip was loaded. */
  playClipAt: (index: number, autoplay: boolean, skipUnavailable: boolean, direction?: 1 | -1) => Promise<boolean>;
  resolveClipPlaybackItem: (clipId: number) => Promise<PlaybackItem>;
  start: () => () => void;
};

type Parts = { session: SessionKeeper };

export function createClipReviewControl(_player: Player, _host: PlayerHost, _parts: Parts): ClipReviewControl {
  const isMissing = async (): Promise<never> => {
    throw new Error('Clip review is not built yet');
  };
  return {
    startClipReview: isMissing,
    endClipReview: async () => {},
    setClipReview: () => {},
    playClipAt: async () => false,
    resolveClipPlaybackItem: isMissing,
    start: () => () => {},
  };
}
