import { getErrorText } from '../audioAddresses';
import { ClipUnavailableError, resolveClipPlaybackItem } from '../clipReview/clipPlayback';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { getCurrentClipId, markCurrentClipSkipped } from '../clipReviewSession';
import type { PlayerChoice } from '../player/choices';
import type { LoadOptions, Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { Failure } from './failure';
import { loadAgain } from './loadAgain';

const NETWORK_WORDS = /network|offline|internet connection|timed? ?out/i;

/** Addresses of clips expire. So a clip that fails is looked up again once. If it fails again, it is skipped. */
export function createClipRecovery(
  player: Player,
  host: Pick<PlayerHost, 'apiClient' | 'car' | 'clock' | 'network' | 'translate'>,
  clipReview: ClipReviewControl,
) {
  /** Our one retry. If it fails too, skip the clip or stop. */
  let secondChance: { clipId: number; epoch: number } | null = null;

  const isInReview = (clipId: number) => getCurrentClipId(player.state.clipReview) === clipId;

  /** Skips a clip that can't be played. Without network the review stops instead, because no clip can play. */
  const stopOrAdvance = async (clipId: number, mayPassOver: boolean): Promise<void> => {
    const { clipReview: review, wantsToPlay } = player.state;
    if (mayPassOver && review && isInReview(clipId)) {
      clipReview.setClipReview(markCurrentClipSkipped(review));
      if (wantsToPlay && (await clipReview.goOn())) return;
    }
    player.pause();
    player.change('clip-review', { clipReviewError: host.translate('clipReview.errors.playFailed') });
  };

  /** Loads the clip from its new address. */
  const lookUpAgain = async (choice: PlayerChoice, clipId: number, options?: LoadOptions): Promise<void> => {
    const clip = await choice.wait(resolveClipPlaybackItem(host, clipId));
    player.change('clip-review', { clipReviewError: null });
    secondChance = { clipId, epoch: player.state.loadEpoch + 1 };
    loadAgain(player, choice, clip, options);
  };

  return {
    async recover(clipId: number, { choice, epoch, error }: Failure): Promise<void> {
      if (secondChance?.clipId === clipId && secondChance.epoch === epoch) {
        const isConnected = await choice.wait(host.network.getIsConnected().catch(() => true));
        await stopOrAdvance(clipId, isConnected && !NETWORK_WORDS.test(getErrorText(error)));
        return;
      }
      try {
        await player.prepare(choice, { owner: 'clip' }, () => lookUpAgain(choice, clipId));
      } catch (failure) {
        if (!choice.isOver()) await stopOrAdvance(clipId, failure instanceof ClipUnavailableError);
      }
    },

    /** The listener tries again. */
    async retry(choice: PlayerChoice, clipId: number): Promise<void> {
      await lookUpAgain(choice, clipId, { autoplay: true });
      const { clipReview: review } = player.state;
      if (!review || !isInReview(clipId) || !review.skippedIds.includes(clipId)) return;
      const skippedIds = review.skippedIds.filter((id) => id !== clipId);
      clipReview.setClipReview({ ...review, skippedIds, updatedAt: Date.now() });
    },
  };
}
