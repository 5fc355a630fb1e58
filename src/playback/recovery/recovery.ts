import { getErrorText, isAudioUnavailableError } from '../audioAddresses';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { notifyEpisodeFeedUnavailable } from '../failureChannels';
import { isOnlineEpisode } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { hasLostFeed } from '../player/playerStore';
import { watchLoads } from '../player/watchLoads';
import type { QueueControl } from '../queue/queueControl';
import { createClipRecovery } from './clipRecovery';
import { createEpisodeLinks } from './episodeLinks';
import { createEpisodeRecovery } from './episodeRecovery';
import { readFailure } from './failure';
import { loadAgain } from './loadAgain';

export type Recovery = {
  /** Loads the current item again and plays it at its place. An episode's link is repaired first. */
  retryCurrent: () => Promise<void>;
  start: () => () => void;
};

/** These are no failures: the browser waits for a tap. */
const REFUSED_START = /notallowederror|not allowed by the user agent|play\(\) failed because the user didn't interact/i;

/** If the network returns within this time, the episode plays again by itself. Later it is only loaded. */
const GO_ON_WITHIN_MS = 300_000;

/** When an item fails, tries all other ways to play it. Only then a notice says that it failed. */
export function createRecovery(
  player: Player,
  host: PlayerHost,
  { clipReview, queue }: { clipReview: ClipReviewControl; queue: QueueControl },
): Recovery {
  const links = createEpisodeLinks(player, host, queue);
  const episodes = createEpisodeRecovery(player, host, links);
  const clips = createClipRecovery(player, host, clipReview);
  /** `loadEpoch` of the latest load. The player's own rises earlier: when the listener chooses something else. */
  let loadEpoch = 0;
  let failedAt = 0;

  const recoverFromPlaybackError = async () => {
    const { clipReviewBusy, current, feedUnavailableEpisodeIds, preparing, status } = player.state;
    // While another item is being loaded, the failed one is left alone.
    if (preparing || clipReviewBusy) return;
    if (hasLostFeed(current, feedUnavailableEpisodeIds)) return;
    if (status.isLoaded) episodes.noticeHealth(status.currentTime);
    const failure = readFailure(player, loadEpoch);
    if (!failure || REFUSED_START.test(getErrorText(failure.error))) return;
    if (host.car.isConnected() && isAudioUnavailableError(failure.error)) return; // the car's screen says so
    const { clipId } = failure.item;
    await (clipId === null ? episodes.recover(failure) : clips.recover(clipId, failure));
  };

  const retryCurrent = async (): Promise<void> => {
    const { current, feedUnavailableEpisodeIds } = player.state;
    if (!current) return;
    const token = player.beginPreparing(current.owner, current);
    const isOvertaken = watchLoads(player);
    try {
      if (current.clipId !== null) {
        await clips.retry(current.clipId);
        return;
      }
      episodes.startOver(current.id);
      if (!isOnlineEpisode(current) || current.mediaType === 'youtube') {
        loadAgain(player, current, { autoplay: true });
        return;
      }
      if (hasLostFeed(current, feedUnavailableEpisodeIds)) {
        notifyEpisodeFeedUnavailable(current.episodeId!);
        return;
      }
      const repaired = await links.repair(current);
      if (repaired === 'gone' || isOvertaken()) return;
      const resolved = await player.resolveEpisodePlaybackItem(repaired);
      if (!isOvertaken()) loadAgain(player, resolved, { autoplay: true });
    } finally {
      player.endPreparing(token);
    }
  };

  /**
   * When the network returns, an episode that has failed is loaded again. It plays only if it failed a short time ago.
   */
  const goOnWithNetwork = () => {
    const { current, status, wantsToPlay } = player.state;
    if (
      !isOnlineEpisode(current) ||
      status.error === null ||
      hasLostFeed(current, player.state.feedUnavailableEpisodeIds)
    )
      return;
    const isRecent = host.clock.now() - failedAt < GO_ON_WITHIN_MS;
    if (wantsToPlay && isRecent) retryCurrent().catch(() => {});
    else loadAgain(player, current, { autoplay: false });
  };

  return {
    retryCurrent,
    start() {
      const stops = [
        episodes.start(),
        host.network.subscribe((isConnected) => isConnected && goOnWithNetwork()),
        player.subscribe(({ reason, state, previous }) => {
          if (state.status.error !== null && previous.status.error === null) failedAt = host.clock.now();
          if (reason === 'switch') loadEpoch = state.loadEpoch;
          if (reason === 'stop' || state.current?.id !== previous.current?.id) episodes.forget();
          void recoverFromPlaybackError();
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
