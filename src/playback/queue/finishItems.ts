import { noteFailure } from '@/core/noteFailure';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { isReviewPlaying } from '../clipReview/reviewPlace';
import type { Places } from '../places/createPlaces';
import { evaluatePlaybackCompletion, type PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import type { PlayedEpisodes } from './playedEpisodes';
import { getEffectiveQueue } from './queueView';

type Parts = {
  clipReview: ClipReviewControl;
  places: Places;
  session: SessionKeeper;
  played: PlayedEpisodes;
  goOnAfterEpisode: () => Promise<void>;
  goOnAfterDownload: (item: PlaybackItem) => Promise<void>;
};

/**
 * When an item has ended, marks it as heard and starts the next one. This follows the engine's report and uses no
 * timer, because timers stop in the background.
 */
export function finishItems(player: Player, { downloads }: Pick<PlayerHost, 'downloads'>, parts: Parts): () => void {
  let armedItemId: string | null = null;

  async function finishClip(duration: number): Promise<void> {
    parts.session.savePlaybackState(duration).catch((error) => noteFailure('player: store where it was', error));
    // No next clip if this one isn't part of the review, or if something else is on its way.
    if (isReviewPlaying(player.state) && !player.state.preparing) await parts.clipReview.goOn();
  }

  const markDownload = (episodeId: string): Promise<void> =>
    downloads
      .setCompleted(episodeId, true)
      .catch((error) => noteFailure('download: store that it was heard to its end', error));

  /** Doesn't wait for the service: on a bad network, the next episode would start late. */
  async function finishEpisode(item: PlaybackItem, duration: number): Promise<void> {
    const { list } = getEffectiveQueue(player.state) ?? { list: [] };
    if (!item.offline || list.some(({ seq }) => seq === item.episodeSeq)) parts.played.leave(item.episodeSeq);
    parts.places.finish(duration);
    if (!item.offline) return parts.goOnAfterEpisode();
    if (item.episodeId !== null) await markDownload(item.episodeId);
    await parts.goOnAfterDownload(item);
  }

  const finish = (item: PlaybackItem, duration: number): Promise<void> =>
    item.owner === 'clip' ? finishClip(duration) : finishEpisode(item, duration);

  return player.subscribe(({ reason, state: { current, status, wantsToPlay }, previous }) => {
    if (current?.id !== previous.current?.id) armedItemId = null;
    // A listener who paused and then seeks to the end doesn't want the next episode.
    if (reason === 'command' && !wantsToPlay) armedItemId = null;
    if (!current || !(status.playing || status.didJustFinish)) return;
    const { armedItemId: armed, shouldComplete } = evaluatePlaybackCompletion(
      armedItemId,
      current.id,
      status.didJustFinish,
    );
    armedItemId = shouldComplete ? null : armed;
    if (shouldComplete)
      finish(current, status.duration).catch((error) => noteFailure('player: go on after the end', error));
  });
}
