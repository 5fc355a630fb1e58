import { createStore } from 'zustand/vanilla';
import type { Clock } from '@/core/clock';
import type { TranscriptLocateRequest } from '../transcriptLocate';
import { createLocateRequests } from './locateRequests';
import { createPlaceSaver } from './placeSaver';
import type { ReaderCore } from './readerCore';
import { createReaderChoices } from './readerChoices';
import { createReaderMenus } from './readerMenus';
import { createReaderMoves } from './readerMoves';
import {
  INITIAL_STATE,
  type ReaderFacts,
  type ReaderState,
  type SelectionAnchor,
  type SelectionTarget,
} from './readerState';
import { createReaderTiming } from './readerTiming';
import type { ReadingPlaces, StoredPlace } from './readingPosition';
import { createReadingWindow } from './readingWindow';

type ReaderServices = {
  clock: Clock;
  places: ReadingPlaces;
  onNextFrame: (task: () => void) => void;
  /** The list stands at its first place. */
  onReady: () => void;
  /** The list is about to scroll there by itself. */
  onJump: (offset: number) => void;
  /** A request was answered: it needs no second answer when the page opens again. */
  onLocated: (request: TranscriptLocateRequest) => void;
};

export type TranscriptReader = ReturnType<typeof createTranscriptReader>;

/**
 * Knows where the reader is in a transcript, and takes them elsewhere. It begins where a link leads, else at what is
 * heard, else where the reader left.
 */
export function createTranscriptReader(
  { clock, places, onLocated, ...screen }: ReaderServices,
  first: ReaderFacts,
  /** Where to begin if neither a link nor playback says it. */
  { storedPlace, offset }: { storedPlace: StoredPlace | null; offset: number },
) {
  let facts = first;
  const getFacts = () => facts;
  const store = createStore<ReaderState>(() => ({
    ...INITIAL_STATE,
    isFollowing: first.locateRequest === null || first.locateRequest.followPlayback === true,
  }));
  const { getState, setState } = store;
  const setLocating = (isLocating: boolean) => setState({ isLocating });
  const window = createReadingWindow({ ...screen, clock, getFacts, setLocating });
  const saver = createPlaceSaver(clock, places, window.getAnchor);

  const core: ReaderCore = { store, getFacts, window, saver };
  const timing = createReaderTiming(core);
  const moves = createReaderMoves(core);
  const requests = createLocateRequests(core, moves);
  const choices = createReaderChoices(core, moves, requests.end);
  const menus = createReaderMenus(store);

  /** A sentence was chosen at the last update, so that the list may have stayed behind what is heard. */
  let hasWaited = false;

  timing.shift(0);
  window.scrollToOffset(offset);
  if (first.locateRequest) requests.answer();
  else if (getState().playing && first.isPlaying) moves.goToPlaying({ animated: false });
  else if (storedPlace) moves.returnTo(storedPlace);

  function noteRows(delay: number) {
    timing.updateViewedChapter();
    window.noteTopSentence();
    saver.schedule(delay);
  }

  return {
    ...menus,
    ...choices,
    store,
    getFacts,
    setLayout(layout: Parameters<typeof window.setLayout>[0]) {
      const before = window.setLayout(layout);
      if (before.width > 0 && before.width !== layout.width) moves.keepPlace();
      // The player's bar came, and may cover the sentence that a link has led to.
      else if (before.footerHeight < layout.footerHeight) moves.returnToMark();
    },
    scrollToOffset: window.scrollToOffset,

    /** Call it after each render with the new props. */
    update(next: ReaderFacts) {
      const before = facts;
      facts = next;
      const hasNewClock = before.toPlayingTime !== next.toPlayingTime;
      const hasMoved = hasNewClock ? timing.shift(getState().manualOffset) : timing.update();
      if (before.text !== next.text) moves.keepPlace();
      requests.answer();
      const answered = requests.takeAnswered();
      if (answered) screen.onNextFrame(() => onLocated(answered));
      if (hasMoved || hasWaited || before.isPlaying !== next.isPlaying) moves.follow();
      hasWaited = getState().selection !== null;
    },
    stop() {
      window.stop();
      saver.stop();
    },

    // Events of the list
    handleDrawn: window.handleDrawn,
    handleTextOffset: window.handleTextOffset,
    handleDragEnd: () => noteRows(150),
    handleScrollEnd: () => noteRows(0),
    handleRowsChange: () => noteRows(800),

    /** A tap on a sentence or an ad. It opens the menu; while adjusting, it sets the timing instead. */
    choose(target: SelectionTarget, anchor: SelectionAnchor | null) {
      const { isAdjusting, isInPlayer } = getState();
      if (target.kind === 'dynamic' || !isAdjusting || !isInPlayer) return menus.select(target, anchor);
      setState({ isAdjusting: false, isFollowing: true, located: null, selection: null });
      timing.synchronize(target.sentence);
      moves.follow();
    },
    resetOffset() {
      timing.shift(0);
      moves.follow();
    },
  };
}
