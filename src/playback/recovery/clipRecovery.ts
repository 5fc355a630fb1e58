import { getErrorText } from '../audioAddresses';
import { ClipUnavailableError } from '../clipReview/clipPlayback';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { getAdjacentClipIndex, getCurrentClipId, markCurrentClipSkipped } from '../clipReviewSession';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { watchLoads } from '../player/watchLoads';
import type { Failure } from './failure';
import { loadAgain } from './loadAgain';

const NETWORK_WORDS = /network|offline|internet connection|timed? ?out/i;

/** Addresses of clips expire. So a clip that fails is looked up again once. If it fails again, it is skipped. */
export function createClipRecovery(
  player: Player,
  { network, translate }: Pick<PlayerHost, 'network' | 'translate'>,
  clipReview: ClipReviewControl,
) {
  /** Our one retry. If it fails too, skip the clip or stop. */
  let secondChance: { clipId: number; epoch: number } | null = null;
  let handledEpoch: number | null = null;

  const isInReview = (clipId: number) => getCurrentClipId(player.state.clipReview) === clipId;

  /** Skips a clip that can't be played. Without network the review stops instead, because no clip can play. */
  const stopOrAdvance = async (clipId: number, mayPassOver: boolean): Promise<void> => {
    const { clipReview: review, wantsToPlay } = player.state;
    if (mayPassOver && review && isInReview(clipId)) {
      const skipped = markCurrentClipSkipped(review);
      clipReview.setClipReview(skipped);
      const next = getAdjacentClipIndex(skipped, 1, true);
      if (skipped.autoplayNext && wantsToPlay && next !== null) {
        await clipReview
          .goToClip(next, { failure: 'clipReview.errors.continueFailed', skipUnavailable: true })
          .catch(() => {}); // shown
        return;
      }
    }
    player.pause();
    player.change('clip-review', { clipReviewError: translate('clipReview.errors.playFailed') });
  };

  const lookUpAgain = async (clipId: number, { isOvertaken }: Failure): Promise<void> => {
    const token = player.beginPreparing('clip');
    try {
      const clip = await clipReview.resolveClipPlaybackItem(clipId);
      if (isOvertaken()) return;
      secondChance = { clipId, epoch: player.state.loadEpoch + 1 };
      loadAgain(player, clip);
    } catch (error) {
      if (!isOvertaken()) await stopOrAdvance(clipId, error instanceof ClipUnavailableError);
    } finally {
      player.endPreparing(token);
    }
  };

  return {
    async recover(clipId: number, failure: Failure): Promise<void> {
      const { epoch, error, isOvertaken } = failure;
      if (handledEpoch === epoch) return;
      handledEpoch = epoch;
      if (secondChance?.clipId !== clipId || secondChance.epoch !== epoch) {
        await lookUpAgain(clipId, failure);
        return;
      }
      const isConnected = await network.getIsConnected().catch(() => true);
      if (!isOvertaken()) await stopOrAdvance(clipId, isConnected && !NETWORK_WORDS.test(getErrorText(error)));
    },

    /** The listener tries again. */
    async retry(clipId: number): Promise<void> {
      const isOvertaken = watchLoads(player);
      const clip = await clipReview.resolveClipPlaybackItem(clipId);
      if (isOvertaken()) return;
      const { clipReview: review } = player.state;
      if (review && isInReview(clipId) && review.skippedIds.includes(clipId)) {
        const skippedIds = review.skippedIds.filter((id) => id !== clipId);
        clipReview.setClipReview({ ...review, skippedIds, updatedAt: Date.now() });
      }
      player.change('clip-review', { clipReviewError: null });
      secondChance = { clipId, epoch: player.state.loadEpoch + 1 };
      loadAgain(player, clip, { autoplay: true });
    },
  };
}
