import { getErrorText, isAudioUnavailableError } from '../audioAddresses';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { notifyEpisodeFeedUnavailable } from '../failureChannels';
import { clampPlaybackTime, isOnlineEpisode } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { hasLostFeed } from '../player/playerStore';
import type { QueueControl } from '../queue/queueControl';
import { createClipRecovery } from './clipRecovery';
import { createEpisodeLinks } from './episodeLinks';
import { createEpisodeRecovery } from './episodeRecovery';
import { readFailure } from './failure';

export type Recovery = {
  /** Loads the current item again at its place, with a repaired link where there is one, and plays it. */
  retryCurrent: () => Promise<void>;
  start: () => () => void;
};

/** Not failures: the browser waits for the listener's tap. */
const REFUSED_START = /notallowederror|not allowed by the user agent|play\(\) failed because the user didn't interact/i;

/** Tries every other way to play an item that gave up, before anybody hears of it. */
export function createRecovery(
  player: Player,
  host: PlayerHost,
  { clipReview, queue }: { clipReview: ClipReviewControl; queue: QueueControl },
): Recovery {
  const links = createEpisodeLinks(player, host, queue);
  const episodes = createEpisodeRecovery(player, host, links);
  const clips = createClipRecovery(player, host, clipReview);

  const recoverFromPlaybackError = async () => {
    const { current, feedUnavailableEpisodeIds, queuePlaybackRequest, status } = player.state;
    if (queuePlaybackRequest || hasLostFeed(current, feedUnavailableEpisodeIds)) return;
    if (status.isLoaded) episodes.noticeHealth(status.currentTime);
    const failure = readFailure(player);
    if (!failure || REFUSED_START.test(getErrorText(failure.error))) return;
    if (host.car.isConnected() && isAudioUnavailableError(failure.error)) return; // the car's screen says so
    const { clipId } = failure.item;
    await (clipId === null ? episodes.recover(failure) : clips.recover(clipId, failure));
  };

  const retryCurrent = async (): Promise<void> => {
    const { current, feedUnavailableEpisodeIds, queuePlaybackRequest, status } = player.state;
    if (queuePlaybackRequest) {
      await queue.playEpisodeQueueItem(queuePlaybackRequest.seq);
      return;
    }
    if (!current) return;
    const token = player.beginPreparing(current.owner, current);
    const isStillCurrent = () => player.state.current?.id === current.id;
    const initialTime = clampPlaybackTime(status.currentTime, status.duration);
    try {
      if (current.clipId !== null) {
        await clips.retry(current.clipId, initialTime);
        return;
      }
      episodes.startOver(current.id);
      if (!isOnlineEpisode(current) || current.mediaType === 'youtube') {
        player.loadItem({ ...current, initialTime }, true, player.state.rate);
        return;
      }
      if (hasLostFeed(current, feedUnavailableEpisodeIds)) {
        notifyEpisodeFeedUnavailable(current.episodeId!);
        return;
      }
      const repaired = await links.repair(current);
      if (repaired === 'gone' || !isStillCurrent()) return;
      const resolved = await player.resolveEpisodePlaybackItem(repaired);
      if (isStillCurrent()) player.loadItem({ ...resolved, initialTime }, true, player.state.rate);
    } finally {
      player.endPreparing(token);
    }
  };

  return {
    retryCurrent,
    start() {
      const stops = [
        episodes.start(),
        player.subscribe(({ reason, state, previous }) => {
          if (reason === 'stop' || state.current?.id !== previous.current?.id) episodes.forget();
          void recoverFromPlaybackError();
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
