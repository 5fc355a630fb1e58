import { findTranscriptSentenceAtTime, type TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import { spacing } from '@/ui/theme';
import type { Jump } from './listScroller';
import type { ReaderCore } from './readerCore';
import type { StoredPlace } from './readingPosition';

type How = Omit<Jump, 'index'>;

/** A sentence stands a little above the middle of the window. */
const SENTENCE_PLACE: How = { viewPosition: 0.38, viewOffset: -spacing.lg };

export type ReaderMoves = ReturnType<typeof createReaderMoves>;

/** The ways to a place of the transcript. */
export function createReaderMoves({ store: { getState, setState }, getFacts, window }: ReaderCore) {
  /** Marks the sentence, or the ad, and shows it. */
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

    /** Moves the list along with what is heard. */
    follow() {
      if (getFacts().isPlaying && getState().isFollowing) goToPlaying();
    },

    /** Where the reader left the last time. */
    returnTo({ anchorOffset, seconds }: StoredPlace) {
      const sentence = findTranscriptSentenceAtTime(getFacts().text.locations, seconds);
      const place = { animated: false, viewPosition: 0, viewOffset: -anchorOffset };
      if (sentence) window.jump({ index: sentence.itemIndex, ...place });
    },

    /** For new rows of the same lines: a translation came, or an ad was found. The mark stays on its sentence. */
    keepMark() {
      const { located } = getState();
      const { locations } = getFacts().text;
      const again = locations.find(({ sentence }) => sentence?.originalIndex === located?.originalIndex);
      setState({ located: null, selection: null });
      if (located && again) goTo(again, { animated: false, showLocating: true });
    },

    /** What comes before the first sentence belongs to it. */
    findSentence(seconds: number): TranscriptSentenceLocation | null {
      const { locations } = getFacts().text;
      return findTranscriptSentenceAtTime(locations, seconds) ?? locations[0] ?? null;
    },
  };
}
