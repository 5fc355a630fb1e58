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

  return {
    goTo,
    goToPlaying,

    /** Scrolls to what is heard, if the list follows playback. */
    follow() {
      if (getFacts().isPlaying && getState().isFollowing) goToPlaying();
    },

    /** Scrolls to the stored reading place. */
    returnTo({ anchorOffset, seconds }: StoredPlace) {
      const sentence = findTranscriptSentenceAtTime(getFacts().text.locations, seconds);
      const place = { animated: false, viewPosition: 0, viewOffset: -anchorOffset };
      if (sentence) window.jump({ index: sentence.itemIndex, ...place });
    },

    /** Finds the marked sentence again after the rows have changed, for example by a translation or an ad. */
    keepMark() {
      const { located } = getState();
      const { locations } = getFacts().text;
      const again = locations.find(({ sentence }) => sentence?.originalIndex === located?.originalIndex);
      setState({ located: null, selection: null });
      if (located && again) goTo(again, { animated: false, showLocating: true });
    },

    /** The sentence at this time. Times before the first sentence give the first one. */
    findSentence(seconds: number): TranscriptSentenceLocation | null {
      const { locations } = getFacts().text;
      return findTranscriptSentenceAtTime(locations, seconds) ?? locations[0] ?? null;
    },
  };
}
