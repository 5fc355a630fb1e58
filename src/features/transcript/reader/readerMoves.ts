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
  function mark({ itemIndex, sentence }: TranscriptSentenceLocation) {
    setState({ located: { itemIndex, originalIndex: sentence?.originalIndex ?? null }, selection: null });
  }

  /** Marks a sentence or an ad and scrolls to it. */
  function goTo(location: TranscriptSentenceLocation, how?: How) {
    mark(location);
    window.jump({ index: location.itemIndex, ...(location.sentence && SENTENCE_PLACE), ...how });
  }

  function goToPlaying(how?: How) {
    const { playing } = getState();
    if (playing) window.jump({ index: playing.itemIndex, ...how });
  }

  const isFollowing = () => getFacts().isPlaying && getState().isFollowing && getState().playing !== null;

  /** Where the marked sentence stands now: rows may have been built anew. */
  function findMarked(): TranscriptSentenceLocation | undefined {
    const index = getState().located?.originalIndex;
    return getFacts().text.locations.find(({ sentence }) => sentence?.originalIndex === index);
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

    /** Brings the marked sentence into sight, unless the list has left it for what is heard. */
    returnToMark() {
      const marked = findMarked();
      if (marked && !getState().isFollowing) goTo(marked);
    },

    /** Finds the reading place again after rows or their width have changed: by a translation, an ad, a turned phone. */
    keepPlace() {
      const marked = findMarked();
      if (marked && !getState().isFollowing) return goTo(marked, { animated: false, showLocating: true });
      setState({ located: null, selection: null });
      if (marked) mark(marked);
      if (isFollowing()) goToPlaying({ animated: false });
      else window.returnToTopSentence();
    },

    /**
     * The sentence at this time, or the first one. Chapters and links name whole seconds: they mean the first sentence
     * below that chapter's heading, or else the one that begins within that second.
     */
    findSentence(seconds: number): TranscriptSentenceLocation | null {
      const { items, locations } = getFacts().text;
      const heading = items.findIndex((item) => item.kind === 'chapter' && item.seconds === seconds);
      const meant = locations.find(({ itemIndex, sentence }) =>
        heading < 0 ? Math.floor(sentence!.seconds) === seconds : itemIndex > heading,
      );
      return meant ?? findTranscriptSentenceAtTime(locations, seconds) ?? locations[0] ?? null;
    },
  };
}
