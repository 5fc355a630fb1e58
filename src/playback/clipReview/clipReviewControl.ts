import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import { withSignal } from '@/core/client/withSignal';
import { noteFailure } from '@/core/noteFailure';
import { ignoreScopeEnd } from '@/core/scope';
import {
  createClipReviewSession,
  getAdjacentClipIndex,
  getCurrentClipId,
  markCurrentClipSkipped,
  moveClipReviewSession,
  removeReviewedClip,
  type ClipReviewSession,
} from '../clipReviewSession';
import type { Places } from '../places/createPlaces';
import type { PlayerChoice } from '../player/choices';
import type { Player } from '../player/Player';
import type { ClipReviewErrorKey, PlayerHost } from '../player/PlayerHost';
import { getClipReviewRate, type RatePreferenceControl } from '../rates/ratePreferences';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import {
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
export type ClipReviewControl = ReturnType<typeof createClipReviewControl>;

type Parts = { places: Places; rates: RatePreferenceControl; session: SessionKeeper };
type ClipLoad = {
  autoplay: boolean;
  /** If the clip can't be played, tries the next one in this direction. Without it, the load fails. */
  orNext?: 1 | -1;
};

/** Plays a set of clips one after another. The review itself is `player.state.clipReview`. */
export function createClipReviewControl(player: Player, host: PlayerHost, { places, rates, session }: Parts) {
  /** Only this choice ends `clipReviewBusy`. */
  let busyFor: PlayerChoice | null = null;

  /** For the calls that a choice needs. They end with it. */
  const getService = ({ signal }: PlayerChoice) => ({ ...host, apiClient: withSignal(host.apiClient, signal) });

  const showError = (key: ClipReviewErrorKey) => player.change('clip-review', { clipReviewError: host.translate(key) });

  function store(userId: string | null, review: ClipReviewSession | null): void {
    if (userId !== null && review)
      saveClipReviewSession(host.database, userId, review).catch((error) => noteFailure('clip review: store', error));
  }

  /** Publishes and stores a changed review. */
  function setClipReview(clipReview: ClipReviewSession): void {
    player.change('clip-review', { clipReview });
    store(player.state.account.userId, getReviewAtItsPlace(player.state, host.clock.now()));
  }

  /** Shows titles and covers of the review's clips when they have come. */
  function showClipDetails({ clipIds, source }: ClipReviewSession): void {
    const show = (clipReviewMetadata: ClipPlaybackMetadata[]) => {
      if (player.state.clipReview?.source === source) player.change('clip-review', { clipReviewMetadata });
    };
    loadClipPlaybackMetadata(host, clipIds).then(show, () => show([]));
  }

  /** The review is busy while a task runs. If the task fails, the review shows what `getMessage` says. */
  async function whileBusy<Result>(
    choice: PlayerChoice,
    task: () => Promise<Result>,
    getMessage: (error: unknown) => ClipReviewErrorKey | null,
  ): Promise<Result> {
    busyFor = choice;
    player.change('clip-review', { clipReviewBusy: true, clipReviewError: null });
    try {
      return await choice.wait(task());
    } catch (error) {
      const message = choice.isOver() ? null : getMessage(error);
      if (message) showError(message);
      throw error;
    } finally {
      if (busyFor === choice) player.change('clip-review', { clipReviewBusy: false });
    }
  }

  /** If the clip waited while something else played, it goes on at its place. Other clips begin at their start. */
  function openClip(index: number): number {
    const { clipReview } = player.state;
    const clipId = clipReview?.clipIds[index];
    if (!clipReview || clipId === undefined) throw new ClipReviewStartError('No Clips are ready to play');
    const goesOn = !isClipOfReview(player.state) && index === clipReview.currentIndex;
    setClipReview(goesOn ? clipReview : moveClipReviewSession(clipReview, index));
    return clipId;
  }

  async function loadClip(choice: PlayerChoice, index: number, { autoplay, orNext }: ClipLoad): Promise<void> {
    const clipId = openClip(index);
    const load = async () => {
      const clip = await choice.wait(resolveClipPlaybackItem(getService(choice), clipId));
      const { position, rate } = player.state.clipReview!;
      player.change('clip-review', { clipReviewError: null });
      player.loadItem(choice, { ...clip, initialTime: position }, { autoplay, rate });
    };
    try {
      await player.prepare(choice, { owner: 'clip' }, load);
    } catch (error) {
      if (!orNext || !(error instanceof ClipUnavailableError)) throw error;
      const next = skipCurrentClip(orNext);
      if (next !== null) return await loadClip(choice, next, { autoplay, orNext });
      showError('clipReview.errors.noMorePlayable');
      player.pause();
    }
  }

  /** Marks the current clip as skipped. Gives the next one that isn't, or null. */
  function skipCurrentClip(direction: 1 | -1): number | null {
    const { clipReview } = player.state;
    if (!clipReview) return null;
    const skipped = markCurrentClipSkipped(clipReview);
    setClipReview(skipped);
    return getAdjacentClipIndex(skipped, direction, 'not skipped');
  }

  const playClip = (choice: PlayerChoice, index: number, message: ClipReviewErrorKey, orNext?: 1 | -1): Promise<void> =>
    whileBusy(
      choice,
      () => loadClip(choice, index, { autoplay: true, orNext }),
      () => message,
    ).catch(ignoreScopeEnd);

  /** Whoever closes a review or deletes a clip chooses nothing to hear. An episode that is on its way still plays. */
  const beginLeaving = () => {
    const { clipReviewBusy, preparing } = player.state;
    return clipReviewBusy || preparing?.owner === 'clip' ? player.beginChoice() : player.beginFollowUp();
  };

  /** What plays falls silent at once, though the clip may take a while. */
  function beginReview(): PlayerChoice {
    player.pause();
    return player.beginChoice();
  }

  async function end(): Promise<void> {
    const choice = beginLeaving();
    await whileBusy(
      choice,
      () => endClipReview(player, host, { choice, places, rates }),
      () => null,
    ).catch(ignoreScopeEnd);
  }

  return {
    setClipReview,
    showClipDetails,
    endClipReview: end,

    /** Rejects with `ScopeEndedError` if the listener chooses something else before the first clip is there. */
    async startClipReview(
      { autoplayNext, ...request }: ClipReviewRequest,
      choice = beginReview(),
    ): Promise<{ skippedCount: number }> {
      if (player.state.account.userId === null) throw new Error('Sign in before starting clip review');
      const start = async () => {
        await session.savePlaybackState().catch((error) => noteFailure('player: store where it was', error));
        const context = await choice.wait(readClipPlaybackContext(getService(choice), request));
        const review = createClipReviewSession(context, autoplayNext, getClipReviewRate(player.state.ratePreferences));
        setClipReview(review);
        showClipDetails(review);
        await loadClip(choice, review.currentIndex, { autoplay: true });
        return { skippedCount: context.skippedCount };
      };
      return whileBusy(choice, start, (error) =>
        error instanceof ClipReviewStartError ? 'clipReview.errors.noneReady' : 'clipReview.errors.startFailed',
      );
    },

    /** Plays the clip that the listener has tapped. Rejects if it can't be played. */
    async selectClip(choice: PlayerChoice, index: number): Promise<void> {
      if (player.state.clipReview?.clipIds[index] === undefined) return;
      await playClip(choice, index, 'clipReview.errors.playFailed');
    },

    /** The buttons "next" and "previous". They also reach skipped clips. Never rejects: the review shows the error. */
    async step(choice: PlayerChoice, direction: 1 | -1): Promise<void> {
      const { clipReview } = player.state;
      const index = clipReview && getAdjacentClipIndex(clipReview, direction, 'any clip');
      if (index === null) return;
      // A driver can't choose another clip, or read a message.
      const orNext = host.car.isConnected() ? direction : undefined;
      await playClip(choice, index, 'clipReview.errors.playFailed', orNext).catch(() => {});
    },

    /** Goes on by itself, after a clip has ended or failed. False if no clip is left. Never rejects either. */
    async goOn(): Promise<boolean> {
      const { clipReview } = player.state;
      const index = clipReview?.autoplayNext ? getAdjacentClipIndex(clipReview, 1, 'not skipped') : null;
      if (index === null) return false;
      await playClip(player.beginFollowUp(), index, 'clipReview.errors.continueFailed', 1).catch(() => {});
      return true;
    },

    /** Loads the review's clip, paused. */
    standReady: (choice: PlayerChoice) =>
      loadClip(choice, player.state.clipReview?.currentIndex ?? 0, { autoplay: false }),

    /** The listener has deleted a clip: it falls silent, and the review goes on without it. Never rejects. */
    async dropReviewedClip(clipId: number): Promise<void> {
      const { clipReview, current, preparing } = player.state;
      if (!clipReview?.clipIds.includes(clipId)) return;
      const rest = removeReviewedClip(clipReview, clipId);
      const isLoaded = current?.owner === 'clip' && current.clipId === clipId;
      const isAwaited = getCurrentClipId(clipReview) === clipId && (current === null || preparing?.owner === 'clip');
      try {
        if (rest.clipIds.length === 0) return await end();
        setClipReview(rest);
        if (!isLoaded && !isAwaited) return;
        const choice = beginLeaving();
        const moveOn = () => {
          if (isLoaded) {
            // Otherwise a headset could play it again if the next clip can't be loaded.
            player.change('switch', { current: null, itemScope: null });
            player.stopEngines();
          }
          // The next clip stands ready. Whoever deletes a clip doesn't ask to hear another one.
          return loadClip(choice, rest.currentIndex, { autoplay: false, orNext: 1 });
        };
        await whileBusy(choice, moveOn, () => 'clipReview.errors.playFailed').catch(ignoreScopeEnd);
      } catch (error) {
        noteFailure('clip review: leave out a deleted clip', error);
      }
    },

    /** When something else replaces a clip, the clip's place is stored. */
    start: () =>
      player.subscribe(({ reason, state, previous }) => {
        const isLeft = reason === 'switch' && state.current?.id !== previous.current?.id && isReviewPlaying(previous);
        // If the review has moved to another clip, there is nothing to store.
        if (!isLeft || previous.clipReview !== player.state.clipReview) return;
        const clipReview = getReviewAtItsPlace(previous, host.clock.now());
        player.change('clip-review', { clipReview });
        store(previous.itemScope, clipReview);
      }),
  };
}
