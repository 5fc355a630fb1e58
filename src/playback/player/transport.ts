import { noteFailure } from '@/core/noteFailure';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { isClipOfReview } from '../clipReview/reviewPlace';
import type { YoutubeController, YoutubeStatus } from '../engine/youtubeEngine';
import type { Places } from '../places/createPlaces';
import { notifyEpisodeAudioLoadFailed } from '../failureChannels';
import { clampPlaybackTime, isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import { normalizePlaybackRate } from '../playbackRates';
import { getPlayListView } from '../queue/queueView';
import { getPlaybackRateKind, type RatePreferenceControl } from '../rates/ratePreferences';
import type { Recovery } from '../recovery/recovery';
import type { Player } from './Player';
import { describeFailure } from './startWatch';
import type { PlayerHost } from './PlayerHost';

type Parts = { clipReview: ClipReviewControl; places: Places; rates: RatePreferenceControl; recovery: Recovery };

/** The buttons of the player. Each reads the newest state. */
export function createTransport(
  player: Player,
  { downloads, engines }: Pick<PlayerHost, 'downloads' | 'engines'>,
  { clipReview, places, rates, recovery }: Parts,
) {
  const tryAgain = () => {
    const { current } = player.state;
    recovery.retryCurrent().catch(() => {
      // A clip's failure is shown as the review's error.
      if (isOnlineEpisode(current)) notifyEpisodeAudioLoadFailed(describeFailure(current));
    });
  };

  /** After the end, play begins at the start. */
  const playAgain = async () => {
    const { current, loadEpoch } = player.state;
    if (!current) return;
    const choice = player.beginChoice();
    player.markClipActivityStart();
    if (current.offline && current.episodeId)
      downloads
        .setCompleted(current.episodeId, false)
        .catch((error) => noteFailure('download: store that it is heard again', error));
    player.change('command', {
      wantsToPlay: true,
      awaitingPlaybackStart: current.mediaType === 'audio' ? { epoch: loadEpoch, itemId: current.id } : null,
    });
    try {
      await player.seekEngine(0);
    } catch {
      player.pause();
    }
    if (!choice.isOver() && player.state.wantsToPlay) player.resumeEngine();
  };

  const play = () => {
    const { didJustFinish, error } = player.state.status;
    if (error !== null) return tryAgain();
    if (didJustFinish) return void playAgain();
    player.beginChoice();
    player.markClipActivityStart();
    player.resumeEngine();
  };

  const seekTo = (time: number) => player.seekEngine(clampPlaybackTime(time, player.state.status.duration));

  return {
    play,
    pause: player.pause,
    toggle() {
      const { clipReviewError, status } = player.state;
      if (status.loading) return;
      if (status.playing) player.pause();
      else if (clipReviewError !== null && isClipOfReview(player.state)) tryAgain();
      else play();
    },
    seekTo,
    /** Two quick presses add up, because during a seek the status holds the target. */
    seekBy: (step: number) => seekTo(player.state.status.currentTime + step),
    setRate(wanted: number) {
      const { clipReview: review, current } = player.state;
      const rate = normalizePlaybackRate(wanted);
      rates.saveRatePreference(current ? getPlaybackRateKind(current) : 'audio', rate);
      player.change('rate', { rate });
      if (review && isClipOfReview(player.state)) clipReview.setClipReview({ ...review, rate });
      player.applyEngineRate(rate);
    },
    /** Pass the `choice` that was begun before the item was looked up. */
    playItem(item: PlaybackItem, list: PlaybackItem[] = [], choice = player.beginChoice()) {
      if (choice.isOver()) return;
      const items = list.length > 0 ? list : [item];
      const index = Math.max(
        0,
        items.findIndex(({ id }) => id === item.id),
      );
      player.loadItem(choice, items[index]!);
      // After the load: while an episode of the queue is current, the list is the queue.
      player.change('command', { playList: { items, index } });
      player.markClipActivityStart();
    },
    previous() {
      const choice = player.beginChoice();
      if (isClipOfReview(player.state)) return void clipReview.step(choice, -1);
      const { index, items } = getPlayListView(player.state);
      const before = items[index - 1];
      if (!before) return;
      player.loadEpisode(choice, places.goOn(before)).then(
        (isLoaded) => {
          const { playList } = player.state;
          if (isLoaded) player.change('command', { playList: { ...playList, index: index - 1 } });
        },
        () => {},
      );
    },

    async selectClipReviewItem(index: number): Promise<void> {
      try {
        await clipReview.selectClip(player.beginChoice(), index);
      } catch (error) {
        player.pause();
        throw error;
      }
    },
    setClipAutoplayNext(autoplayNext: boolean) {
      const { clipReview: review } = player.state;
      if (!review || review.autoplayNext === autoplayNext) return;
      clipReview.setClipReview({ ...review, autoplayNext, updatedAt: Date.now() });
    },

    /** The view of the YouTube page passes its commands, and null when it is removed. */
    setYoutubeController(controller: YoutubeController | null) {
      const { current, status } = player.state;
      if (!controller && current?.mediaType === 'youtube') {
        // The next view loads the item again, and must start at this place.
        const { currentTime: initialTime } = status;
        const pendingSeek = { id: current.id, time: initialTime };
        player.change('command', { wantsToPlay: false, current: { ...current, initialTime }, pendingSeek });
      }
      engines.youtube.setController(controller);
    },
    updateYoutubeStatus: (itemId: string, patch: Partial<YoutubeStatus>) => engines.youtube.updateStatus(itemId, patch),
  };
}
