import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import { noteFailure } from '@/core/noteFailure';
import {
  createClipReviewSession,
  getAdjacentClipIndex,
  getCurrentClipId,
  markCurrentClipSkipped,
  moveClipReviewSession,
  removeReviewedClip,
  type ClipReviewSession,
} from '../clipReviewSession';
import type { PlaybackItem } from '../playbackItem';
import type { Places } from '../places/createPlaces';
import { noteListenerChoice } from '../player/listenerChoice';
import type { Player } from '../player/Player';
import type { ClipReviewErrorKey, PlayerHost } from '../player/PlayerHost';
import { watchLoads } from '../player/watchLoads';
import { getClipReviewRate, type RatePreferenceControl } from '../rates/ratePreferences';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import { createClipMoves } from './clipMoves';
import {
  ClipReviewOvertakenError,
  ClipReviewStartError,
  ClipUnavailableError,
  loadClipPlaybackMetadata,
  readClipPlaybackContext,
  resolveClipPlaybackItem,
} from './clipPlayback';
import { saveClipReviewSession } from './clipReviewStore';
import { endClipReview } from './endClipReview';
import { getReviewAtItsPlace, isClipOfReview, isReviewPlaying } from './reviewPlace';

export type ClipReviewRequest = ClipPlaybackRequest & { autoplayNext: boolean };

export type ClipReviewControl = {
  startClipReview: (request: ClipReviewRequest) => Promise<{ skippedCount: number }>;
  endClipReview: () => Promise<void>;
  /** The listener has deleted a clip: it falls silent, and the review goes on without it. Never rejects. */
  dropReviewedClip: (clipId: number) => Promise<void>;
  /** Holds, publishes and stores a session. */
  setClipReview: (session: ClipReviewSession) => void;
  /** True once a clip was loaded. */
  playClipAt: (index: number, autoplay: boolean, skipUnavailable: boolean, direction?: 1 | -1) => Promise<boolean>;
  /** Plays a clip. The review is busy meanwhile. On a failure, `failure` is shown and the promise rejects. */
  goToClip: (index: number, move: ClipMove) => Promise<void>;
  resolveClipPlaybackItem: (clipId: number) => Promise<PlaybackItem>;
  /** Shows titles and covers of the held review's clips once they are there. */
  showClipDetails: (session: ClipReviewSession) => void;
  start: () => () => void;
};

type ClipMove = { direction?: 1 | -1; failure: ClipReviewErrorKey; skipUnavailable: boolean };

type Parts = { places: Places; rates: RatePreferenceControl; session: SessionKeeper };

export function createClipReviewControl(
  player: Player,
  host: PlayerHost,
  { places, rates, session }: Parts,
): ClipReviewControl {
  const moves = createClipMoves(player, host);

  function store(userId: string | null, review: ClipReviewSession | null): void {
    if (userId !== null && review)
      saveClipReviewSession(host.database, userId, review).catch((error) => noteFailure('clip review: store', error));
  }

  function setClipReview(clipReview: ClipReviewSession): void {
    player.change('clip-review', { clipReview });
    store(player.state.account.userId, getReviewAtItsPlace(player.state, host.clock.now()));
  }

  function showClipDetails({ clipIds, source }: ClipReviewSession): void {
    const show = (clipReviewMetadata: ClipPlaybackMetadata[]) => {
      if (player.state.clipReview?.source === source) player.change('clip-review', { clipReviewMetadata });
    };
    loadClipPlaybackMetadata(host, clipIds).then(show, () => show([]));
  }

  async function startClipReview(request: ClipReviewRequest): Promise<{ skippedCount: number }> {
    if (player.state.account.userId === null) throw new Error('Sign in before starting clip review');
    const start = async (isLatest: () => boolean) => {
      noteListenerChoice();
      player.raiseLoadEpoch(); // drops what is being loaded
      const isReplaced = watchLoads(player);
      player.pause();
      // The listener may also go on with the episode.
      const isOvertaken = () => isReplaced() || !isLatest() || player.state.wantsToPlay;
      await session.savePlaybackState().catch((error) => noteFailure('player: store where it was', error));
      const context = await unless(isOvertaken, readClipPlaybackContext(host, request));
      if (isOvertaken()) throw new ClipReviewOvertakenError(); // in the moment of the answer
      const rate = getClipReviewRate(player.state.ratePreferences);
      const review = createClipReviewSession(context, request.autoplayNext, rate);
      setClipReview(review);
      showClipDetails(review);
      if (!(await playClipAt(review.currentIndex, true, false))) {
        throw isOvertaken() ? new ClipReviewOvertakenError() : new ClipReviewStartError('No Clips are ready to play');
      }
      return { skippedCount: context.skippedCount };
    };
    return moves.run(start, (error) => {
      if (error instanceof ClipReviewOvertakenError) return null;
      return error instanceof ClipReviewStartError ? 'clipReview.errors.noneReady' : 'clipReview.errors.startFailed';
    });
  }

  /** Gives the answer, or rejects as soon as it is overtaken: an answer may take minutes. */
  function unless<Answer>(isOvertaken: () => boolean, answer: Promise<Answer>): Promise<Answer> {
    let stopWatching = () => {};
    const overtaking = new Promise<never>((_resolve, reject) => {
      const watch = () => isOvertaken() && reject(new ClipReviewOvertakenError());
      stopWatching = player.subscribe(watch);
      watch();
    });
    return Promise.race([overtaking, answer]).finally(stopWatching);
  }

  /** If the clip waited while something else played, it goes on at its place. Other clips begin at their start. */
  function moveTo(index: number): ClipReviewSession | null {
    const { clipReview } = player.state;
    if (!clipReview || index < 0 || index >= clipReview.clipIds.length) return null;
    const goesOn = !isClipOfReview(player.state) && index === clipReview.currentIndex;
    const moved = goesOn ? clipReview : moveClipReviewSession(clipReview, index);
    setClipReview(moved);
    return moved;
  }

  async function playClipAt(
    index: number,
    autoplay: boolean,
    skipUnavailable: boolean,
    direction: 1 | -1 = 1,
  ): Promise<boolean> {
    const token = player.beginPreparing('clip');
    const isOvertaken = watchLoads(player);
    try {
      let target: number | null = index;
      while (target !== null) {
        const review = moveTo(target);
        const clipId = getCurrentClipId(review);
        if (!review || clipId === null) return false;
        const clip = await unless(isOvertaken, resolveClipPlaybackItem(host, clipId)).catch((error: unknown) => ({
          error,
        }));
        const { clipReview } = player.state;
        if (!clipReview || isOvertaken() || getCurrentClipId(clipReview) !== clipId) return false;
        if (!('error' in clip)) {
          player.change('clip-review', { clipReviewError: null });
          player.loadItem({ ...clip, initialTime: clipReview.position }, autoplay, clipReview.rate);
          return true;
        }
        if (!skipUnavailable || !(clip.error instanceof ClipUnavailableError)) throw clip.error;
        const skipped = markCurrentClipSkipped(clipReview);
        setClipReview(skipped);
        target = getAdjacentClipIndex(skipped, direction, true);
      }
      moves.fail('clipReview.errors.noMorePlayable');
      player.pause();
      return false;
    } finally {
      player.endPreparing(token);
    }
  }

  const end = () =>
    moves.run(
      () => endClipReview(player, host, { places, rates }),
      () => null,
    );

  async function dropReviewedClip(clipId: number): Promise<void> {
    const { clipReview, current, preparing } = player.state;
    if (!clipReview?.clipIds.includes(clipId)) return;
    const rest = removeReviewedClip(clipReview, clipId);
    const isLoaded = current?.owner === 'clip' && current.clipId === clipId;
    const isAwaited = getCurrentClipId(clipReview) === clipId && (current === null || preparing?.owner === 'clip');
    try {
      if (rest.clipIds.length === 0) return await end();
      setClipReview(rest);
      if (isLoaded) {
        // Otherwise a headset could play it again if the next clip can't be loaded.
        player.change('switch', { current: null, itemScope: null });
        player.stopEngines();
      }
      // The next clip stands ready. Whoever deletes a clip doesn't ask to hear another one.
      if (isLoaded || isAwaited) {
        await moves.run(
          () => playClipAt(rest.currentIndex, false, true),
          () => 'clipReview.errors.playFailed',
        );
      }
    } catch (error) {
      noteFailure('clip review: leave out a deleted clip', error);
    }
  }

  return {
    startClipReview,
    endClipReview: end,
    dropReviewedClip,
    setClipReview,
    playClipAt,
    async goToClip(index, { direction, failure, skipUnavailable }) {
      player.raiseLoadEpoch(); // drops an episode that is still being loaded
      await moves.run(
        () => playClipAt(index, true, skipUnavailable, direction),
        () => failure,
      );
    },
    resolveClipPlaybackItem: (clipId) => resolveClipPlaybackItem(host, clipId),
    showClipDetails,
    start: () =>
      player.subscribe(({ reason, state, previous }) => {
        // When an episode replaces a clip, the clip's place is stored. If the review has moved to another clip, there
        // is nothing to store.
        const isLeft = reason === 'switch' && state.current?.id !== previous.current?.id && isReviewPlaying(previous);
        if (!isLeft || previous.clipReview !== player.state.clipReview) return;
        const clipReview = getReviewAtItsPlace(previous, host.clock.now());
        player.change('clip-review', { clipReview });
        store(previous.itemScope, clipReview);
      }),
  };
}
