import { hasElapsed } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import { ignoreScopeEnd } from '@/core/scope';
import { getErrorText, isAudioUnavailableError } from '../audioAddresses';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { notifyEpisodeFeedUnavailable } from '../failureChannels';
import { isOnlineEpisode } from '../playbackItem';
import type { PlayerChoice } from '../player/choices';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { hasLostFeed } from '../player/playerStore';
import type { QueueCommands } from '../queue/queueControl';
import { createClipRecovery } from './clipRecovery';
import { createEpisodeLinks } from './episodeLinks';
import { createEpisodeRecovery } from './episodeRecovery';
import { loadAgain } from './loadAgain';

export type Recovery = ReturnType<typeof createRecovery>;

/** These are no failures: the browser waits for a tap. */
const REFUSED_START = /notallowederror|not allowed by the user agent|play\(\) failed because the user didn't interact/i;

/** If the network returns within this time, the episode plays again by itself. Later it is only loaded. */
const GO_ON_WITHIN_MS = 300_000;

/** When an item fails, tries all other ways to play it. Only then a notice says that it failed. */
export function createRecovery(
  player: Player,
  host: PlayerHost,
  { clipReview, queue }: { clipReview: ClipReviewControl; queue: QueueCommands },
) {
  const links = createEpisodeLinks(player, host, queue);
  const episodes = createEpisodeRecovery(player, host, links);
  const clips = createClipRecovery(player, host, clipReview);
  /** The load whose failure was handled last. */
  let handledEpoch: number | null = null;
  let failedAt = 0;

  /** While another item is on its way, the failed one is left alone. */
  const isSomethingComing = () => player.state.preparing !== null || player.state.clipReviewBusy;

  const recoverFromPlaybackError = async (): Promise<void> => {
    const { current: item, feedUnavailableEpisodeIds, loadEpoch: epoch, status } = player.state;
    const { error } = status;
    if (isSomethingComing() || !item || hasLostFeed(item, feedUnavailableEpisodeIds)) return;
    if (status.isLoaded) episodes.noticeHealth(status.currentTime);
    if (error === null) handledEpoch = null;
    if (error === null || epoch === handledEpoch || REFUSED_START.test(getErrorText(error))) return;
    if (host.car.isConnected() && isAudioUnavailableError(error)) return; // the car's screen says so
    handledEpoch = epoch;
    const failure = { choice: player.beginFollowUp(), epoch, error, item };
    await (item.clipId === null ? episodes.recover(failure) : clips.recover(item.clipId, failure));
  };

  /** Loads the current item again and plays it at its place. An episode's link is repaired first. */
  const retry = async (choice: PlayerChoice): Promise<void> => {
    const { current, feedUnavailableEpisodeIds } = player.state;
    if (!current) return;
    const load = async (): Promise<void> => {
      if (current.clipId !== null) return clips.retry(choice, current.clipId);
      episodes.startOver(current.id);
      if (!isOnlineEpisode(current) || current.mediaType === 'youtube') {
        loadAgain(player, choice, current, { autoplay: true });
        return;
      }
      if (hasLostFeed(current, feedUnavailableEpisodeIds)) {
        notifyEpisodeFeedUnavailable(current.episodeId!);
        return;
      }
      const repaired = await choice.wait(links.repair(current));
      if (repaired === 'gone') return;
      const resolved = await player.resolveEpisodePlaybackItem(choice, repaired);
      loadAgain(player, choice, resolved, { autoplay: true });
    };
    await player.prepare(choice, current, load).catch(ignoreScopeEnd);
  };

  /**
   * When the network returns, an episode that has failed is loaded again. It plays only if it failed a short time ago.
   */
  const goOnWithNetwork = async (): Promise<void> => {
    const { current, feedUnavailableEpisodeIds, status, wantsToPlay } = player.state;
    const hasFailed = isOnlineEpisode(current) && status.error !== null;
    if (!hasFailed || isSomethingComing() || hasLostFeed(current, feedUnavailableEpisodeIds)) return;
    const choice = player.beginFollowUp();
    const isRecent = !hasElapsed(GO_ON_WITHIN_MS, failedAt, host.clock.now());
    if (wantsToPlay && isRecent) await retry(choice);
    else loadAgain(player, choice, current, { autoplay: false });
  };

  const noteTrouble = (error: unknown) => noteFailure('player: recover from a failure', error);

  return {
    /** The listener tries again. */
    retryCurrent: () => retry(player.beginChoice()),
    start() {
      const stops = [
        episodes.start(),
        host.network.subscribe((isConnected) => {
          if (isConnected) goOnWithNetwork().catch(noteTrouble);
        }),
        player.subscribe(({ reason, state, previous }) => {
          if (state.status.error !== null && previous.status.error === null) failedAt = host.clock.now();
          if (reason === 'stop' || state.current?.id !== previous.current?.id) episodes.forget();
          recoverFromPlaybackError().catch(ignoreScopeEnd).catch(noteTrouble);
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
