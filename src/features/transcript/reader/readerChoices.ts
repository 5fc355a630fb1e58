import { parseEpisodeTimestamp } from '@/core/content/timestamp';
import { findTranscriptPlaybackLocation, type TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import { KEYBOARD_SCROLL_MS } from './keyboardScroll';
import type { ReaderCore } from './readerCore';
import type { ReaderMoves } from './readerMoves';
import { withoutMenus } from './readerState';

/** What the reader does to get to another place. From then on, the reading place is stored. */
export function createReaderChoices(
  { store: { getState, setState }, getFacts, window, saver }: ReaderCore,
  { findSentence, goTo, goToPlaying }: ReaderMoves,
  onMoveOn: () => void,
) {
  function moveOn() {
    saver.arm();
    onMoveOn();
  }

  function moveByHand() {
    window.stop();
    moveOn();
    setState((state) => ({
      ...withoutMenus(state),
      chosenChapter: null,
      isFollowing: state.isFollowing && !state.isInPlayer,
      located: null,
    }));
  }

  /** Closes the open sheet and goes to the target, if there is one. */
  function leaveFor(target: TranscriptSentenceLocation | null) {
    moveOn();
    setState({ chosenChapter: null, isFollowing: false, located: null, panel: null, selection: null });
    if (target) goTo(target);
  }

  return {
    handleDragStart: moveByHand,
    scrollByKeyboard(distance: number) {
      if (!window.hasList()) return;
      moveByHand();
      window.scrollByKeyboard(distance);
      saver.schedule(KEYBOARD_SCROLL_MS);
    },

    setFollowing(isFollowing: boolean) {
      setState((state) => ({ ...(isFollowing && withoutMenus(state)), chosenChapter: null, isFollowing }));
      if (!isFollowing || !getState().playing) return;
      moveOn();
      goToPlaying();
    },

    goToResult: leaveFor,
    goToTime(playingSeconds: number) {
      const { text, alignment } = getFacts();
      const { items, locations } = text;
      const { manualOffset } = getState();
      const found = findTranscriptPlaybackLocation(items, locations, playingSeconds, alignment, manualOffset);
      const target = found ?? locations[0];
      if (target) leaveFor(target);
    },
    goToChapter(index: number) {
      const { chapters, text } = getFacts();
      const row = text.chapterRows.get(index);
      const seconds = parseEpisodeTimestamp(chapters[index]?.time);
      // A chapter that begins after the last sentence has no row.
      leaveFor(row === undefined && seconds !== null ? findSentence(seconds) : null);
      setState({ chosenChapter: index });
      if (row !== undefined) window.jump({ index: row, showLocating: true });
    },
  };
}
