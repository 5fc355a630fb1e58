import type { Player } from '../player/Player';
import type { ClipReviewErrorKey, PlayerHost } from '../player/PlayerHost';

/**
 * Starting a review, leaving it and changing the clip take time, and the listener may do the next meanwhile. Only the
 * latest of them sets `clipReviewBusy` and the error.
 */
export function createClipMoves(player: Player, { translate }: Pick<PlayerHost, 'translate'>) {
  let latest = 0;

  const fail = (key: ClipReviewErrorKey) => player.change('clip-review', { clipReviewError: translate(key) });

  return {
    fail,
    /** `move` may ask whether it is still the latest. */
    async run<Result>(
      move: (isLatest: () => boolean) => Promise<Result>,
      getFailure: (error: unknown) => ClipReviewErrorKey | null,
    ): Promise<Result> {
      const own = ++latest;
      const isLatest = () => own === latest;
      player.change('clip-review', { clipReviewBusy: true, clipReviewError: null });
      try {
        return await move(isLatest);
      } catch (error) {
        const key = getFailure(error);
        if (key && isLatest()) fail(key);
        throw error;
      } finally {
        if (isLatest()) player.change('clip-review', { clipReviewBusy: false });
      }
    },
  };
}
