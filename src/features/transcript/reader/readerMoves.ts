import { findTranscriptSentenceAtTime, type TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import { spacing } from '@/ui/theme';
import type { Jump } from './listScroller';
import type { ReaderCore } from './readerCore';
import type { StoredPlace } from './readingPosition';

type How = Omit<Jump, 'index'>;

/** A sentence stands a little above the middle of the window. */
const SENTENCE_PLACE: How = { viewPosition: 0.38, viewOffset: -spacing.lg };

export type ReaderMoves = ReturnType<typeof createReaderMoves>;

/** Scrolls the list to a sentence, a stored place or what is heard. */
export function createReaderMoves({ store: { getState, setState }, getFacts, window }: ReaderCore) {
  /** Marks a sentence or an ad and scrolls to it. */
  function goTo({ itemIndex, sentence }: TranscriptSentenceLocation, how?: How) {
    setState({ located: { itemIndex, originalIndex: sentence?.originalIndex ?? null }, selection: null });
    window.jump({ index: itemIndex, ...(sentence && SENTENCE_PLACE), ...how });
  }

  function goToPlaying(how?: How) {
    const { playing } = getState();
    if (playing) window.jump({ index: playing.itemIndex, ...how });
  }

  const isFollowing = () => getFacts().isPlaying && getState().isFollowing && getState().playing !== null;

  /** Returns false if no sentence is marked. */
  function returnToMark(how?: How): boolean {
    const { located } = getState();
    const { locations } = getFacts().text;
    const again = locations.find(({ sentence }) => sentence?.originalIndex === located?.originalIndex);
    if (located && again) goTo(again, how);
    return located !== null && again !== undefined;
  }

  return {
    goTo,
    goToPlaying,

    /** Scrolls to what is heard, if the list follows playback. It waits while the reader has chosen a sentence. */
    follow() {
      if (isFollowing() && getState().selection === null) goToPlaying();
    },

    /** Scrolls to the stored reading place. */
    returnTo({ anchorOffset, seconds }: StoredPlace) {
      const sentence = findTranscriptSentenceAtTime(getFacts().text.locations, seconds);
      const place = { animated: false, viewPosition: 0, viewOffset: -anchorOffset };
      if (sentence) window.jump({ index: sentence.itemIndex, ...place });
    },

    returnToMark,

    /** Finds the reading place again after rows or their width have changed: by a translation, an ad, a turned phone. */
    keepPlace() {
      if (returnToMark({ animated: false, showLocating: true })) return;
      setState({ located: null, selection: null });
      if (isFollowing()) goToPlaying({ animated: false });
      else window.returnToTopSentence();
    },

    /** The sentence at this time. Times before the first sentence give the first one. */
    findSentence(seconds: number): TranscriptSentenceLocation | null {
      const { locations } = getFacts().text;
      return findTranscriptSentenceAtTime(locations, seconds) ?? locations[0] ?? null;
    },
  };
}
