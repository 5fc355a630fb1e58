/*
 * Brings back an account's last episode or clip review, once the account is known and its
 * downloads are ready. Changes of the account, the current item, the queue or the downloads
 * trigger the check, and `startedScope` keeps it to one attempt per account unless that attempt
 * failed. The attempt runs under a `PlayerChoice`, so a later choice of the listener ends it; an
 * episode may then still be parked behind a clip. Whatever the outcome, `restoredScope` tells the
 * rest of the player that the wait is over for this account.
 */
import { noteFailure } from '@/core/noteFailure';
import { getLocalPreference } from '@/core/preferences/localPreferences';
import { ClipUnavailableError } from '../clipReview/clipPlayback';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { getClipReviewSession } from '../clipReview/clipReviewStore';
import { createClipReviewSession, markCurrentClipSkipped, type ClipReviewSession } from '../clipReviewSession';
import type { Places } from '../places/createPlaces';
import type { PlayerChoice } from '../player/choices';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { ParkedEpisode } from '../player/playerState';
import { getEffectiveQueue } from '../queue/queueView';
import { loadPlaybackRates, type RatePreferenceControl } from '../rates/ratePreferences';
import { findEpisodeToResume, type EpisodeToResume } from './episodeToResume';
import { getPlaybackSession, type PlaybackSession } from './playbackSession';
import type { SessionKeeper } from './sessionKeeper';

type Parts = { clipReview: ClipReviewControl; places: Places; rates: RatePreferenceControl; session: SessionKeeper };

/** Restores what an account played last, paused. If the listener starts something meanwhile, nothing is restored. */
export function createSessionRestore(player: Player, host: PlayerHost, { clipReview, places, rates, session }: Parts) {
  const { database, downloads } = host;
  /** The account that has been restored or is being restored. Undefined if it should be tried again. */
  let startedScope: string | null | undefined;
  // Set on stop and read after each long wait, because removing the listeners doesn't end a
  // restore that is already running.
  let isStopped = false;

  // Can be called any number of times. Signing out sets `startedScope` to null, so the same
  // account counts as new when it signs in again.
  function restorePlaybackSession(): void {
    const { account, clipReviewBusy, current, preparing } = player.state;
    const { userId } = account;
    if (!account.initialized || !downloads.isReady(userId)) return;
    const isFirst = startedScope !== userId;
    // Something already on its way counts as the listener's start just on the first call for an
    // account. Later calls may see the `preparing` of the restore itself.
    const isStarting = isFirst && (clipReviewBusy || preparing !== null);
    if (userId === null || current !== null || isStarting) {
      // Set before the change is announced, since listeners may lead back here. An item that is
      // already there is left alone, and at most an episode is parked beside it.
      startedScope = userId;
      player.change('restore', { restoredScope: userId });
      if (userId !== null && isFirst) void parkBehindClip(userId);
      return;
    }
    if (!isFirst) return;
    // Set before the first wait, so that further changes during the restore don't start a second
    // one.
    startedScope = userId;
    void run(userId);
  }

  async function run(userId: string): Promise<void> {
    const choice = player.beginFollowUp();
    // If this fails, it is tried again when the queue or the downloads change.
    const isDone = await player
      .prepare(choice, { owner: 'episode' }, () => restore(userId, choice))
      .catch((error) => {
        if (!choice.isOver()) noteFailure('player: restore what was played last', error);
        // A choice that is over means the listener took another way. That counts as done and isn't
        // reported; a real failure gives false.
        return choice.isOver();
      });
    // After a switch of accounts, `startedScope` may belong to the new one and must not be reset
    // here.
    if (isStopped || player.state.account.userId !== userId) return;
    if (!isDone) startedScope = undefined;
    // Announced after a failed attempt too, so whoever waits for the restore isn't held up by it.
    player.change('restore', { restoredScope: userId });
    if (choice.isOver()) await parkBehindClip(userId);
  }

  /** If the listener has started a clip meanwhile, the episode waits beside it. */
  async function parkBehindClip(userId: string): Promise<void> {
    // An episode that plays, waits or is being loaded takes the place that a parked one would get.
    const hasEpisode = () => {
      const { current, parkedEpisode, preparing } = player.state;
      return [current, parkedEpisode?.item, preparing].some((item) => item?.owner === 'episode');
    };
    if (hasEpisode()) return;
    try {
      const stored = await getPlaybackSession(database, userId);
      const waiting = await findEpisodeToResume(player, host, places, stored);
      // Asked again, because an episode may have been started or the account changed while the
      // database and the queue were read.
      if (isStopped || player.state.account.userId !== userId || hasEpisode() || !waiting) return;
      parkEpisode(waiting, stored?.rate);
    } catch (error) {
      noteFailure('player: find the episode that waits', error);
    }
  }

  function parkEpisode(waiting: EpisodeToResume, rate = 1): void {
    // `findEpisodeToResume` puts its item at the head of the list, hence index 0.
    const playList = { items: waiting.list, index: 0 };
    player.change('restore', { playList, parkedEpisode: park(waiting, rate) });
  }

  /** False if the queue could not be read. */
  async function restore(userId: string, choice: PlayerChoice): Promise<boolean> {
    const reads = Promise.all([
      getPlaybackSession(database, userId),
      getClipReviewSession(database, userId),
      getLocalPreference(database, userId, 'playback-owner'),
      loadPlaybackRates(database),
    ]);
    const [stored, review, owner, storedRates] = await choice.wait(reads);
    rates.mergeRatePreferences(storedRates);
    if (stored) rates.seedRatePreference(stored.item, stored.rate);
    if (review) {
      rates.seedRatePreference({ owner: 'clip', mediaType: 'audio' }, review.rate);
      // The review is put into the state before it is decided what to load. If the episode wins,
      // the review is still there for the listener to go back to.
      player.change('restore', { clipReview: review });
      clipReview.showClipDetails(review);
      if (isReviewLatest(review, stored, owner)) {
        await restoreClip(review, stored, choice);
        return true;
      }
    }
    if (stored?.item.owner === 'clip') {
      // Older apps stored a clip like an episode.
      await choice.wait(session.clearPlaybackSession(userId));
      // The row is deleted by now, so this conversion happens once. A row without a clip id gives
      // no review, and nothing is loaded.
      const ownReview = toClipReview(stored);
      if (ownReview) {
        clipReview.setClipReview(ownReview);
        await restoreClip(ownReview, null, choice);
      }
      return true;
    }
    return restoreEpisode(userId, stored, choice);
  }

  async function restoreClip(
    review: ClipReviewSession,
    stored: PlaybackSession | null,
    choice: PlayerChoice,
  ): Promise<void> {
    const hasEpisode = stored?.item.owner === 'episode';
    // The episode is looked up and parked before the clip is made ready, so it waits there even if
    // the clip then fails.
    const waiting = hasEpisode ? await choice.wait(findEpisodeToResume(player, host, places, stored)) : null;
    if (waiting) parkEpisode(waiting, stored?.rate);
    try {
      await clipReview.standReady(choice);
    } catch (error) {
      const held = player.state.clipReview;
      // The source is compared by identity: if another review has taken over, neither the skip
      // mark nor the message may land on it. Other failures end here as a message, so the restore
      // counts as done and isn't repeated.
      if (choice.isOver() || held?.source !== review.source) return;
      if (error instanceof ClipUnavailableError) clipReview.setClipReview(markCurrentClipSkipped(held));
      player.change('restore', { clipReviewError: host.translate('clipReview.errors.playFailed') });
    }
  }

  async function restoreEpisode(
    userId: string,
    stored: PlaybackSession | null,
    choice: PlayerChoice,
  ): Promise<boolean> {
    const found = await choice.wait(findEpisodeToResume(player, host, places, stored));
    if (!found) {
      // Without a queue and without a stored download nothing is known yet, so false asks for
      // another try. With an empty queue or a missing file the answer is final, and the row is
      // deleted.
      if (!stored?.item.offline && !getEffectiveQueue(player.state)) return false;
      await session.clearPlaybackSession(userId);
      return true;
    }
    // The stored rate also applies when the queue's head is loaded in place of the stored episode.
    await player.loadEpisode(choice, found.item, { autoplay: false, list: found.list, rate: stored?.rate });
    return true;
  }

  return {
    start() {
      // The account and the downloads may be ready before anyone listens, so the first check
      // doesn't wait for a change.
      restorePlaybackSession();
      const stopListening = player.subscribe((change) => {
        if (hasBearing(change)) restorePlaybackSession();
      });
      const stopWatchingDownloads = downloads.subscribe(restorePlaybackSession);
      return () => {
        isStopped = true;
        stopListening();
        stopWatchingDownloads();
      };
    },
  };
}

/**
 * The restore's own announcement of `restoredScope` changes none of these three, so it doesn't set
 * off another check.
 */
const hasBearing = ({ state, previous }: PlayerChange): boolean =>
  state.account !== previous.account ||
  state.current !== previous.current ||
  getEffectiveQueue(state) !== getEffectiveQueue(previous);

/** Whether the clip review was used after the episode. The preference "playback-owner" says which was loaded last. */
function isReviewLatest(review: ClipReviewSession, stored: PlaybackSession | null, owner: unknown): boolean {
  // Without a stored session there is nothing to compare, and the review wins even if the
  // preference names the episode.
  if (!stored || owner === 'clip') return true;
  return owner !== 'episode' && review.updatedAt > stored.updatedAt;
}

function toClipReview({ item, position, rate, updatedAt }: PlaybackSession): ClipReviewSession | null {
  if (item.clipId === null) return null;
  const source = { type: 'clip', id: item.clipId, name: item.title } as const;
  const review = createClipReviewSession({ clipIds: [item.clipId], currentIndex: 0, source }, false, rate);
  // The stored time replaces the one of the new review, so the conversion doesn't make it look
  // freshly used.
  return { ...review, position, updatedAt };
}

/** The episode as it waits beside a clip. */
function park({ item }: EpisodeToResume, rate: number): ParkedEpisode {
  // Nothing is loaded for a parked episode, so its place comes from the item: one stored at 40
  // seconds waits with `currentTime` 40 and `isLoaded` false.
  const status = {
    currentTime: item.initialTime,
    duration: item.duration ?? 0,
    playing: false,
    loading: false,
    isLoaded: false,
    didJustFinish: false,
    error: null,
  };
  return { item, rate, status };
}
