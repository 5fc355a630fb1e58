import { createStore } from 'zustand/vanilla';
import type { Clock } from '@/core/clock';
import { findChapterIndexAtTime } from '@/core/content/chapters';
import { playingTimeToTranscribedTime, type DAIAlignment } from '@/core/content/timeMapping';
import { parseEpisodeTimestamp } from '@/core/content/timestamp';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import {
  findTranscriptPlaybackLocation,
  findTranscriptSentenceAtTime,
  type TranscriptSentenceLocation,
} from '@/core/content/transcriptLookup';
import { spacing } from '@/ui/theme';
import type { TranscriptLocateRequest } from '../transcriptLocate';
import { getTranscriptJumpTop } from './jumpPosition';
import { createKeyboardScroll, KEYBOARD_SCROLL_MS } from './keyboardScroll';
import { createListScroller, type Jump, type ScrollableList } from './listScroller';
import { createPlaceSaver } from './placeSaver';
import {
  INITIAL_STATE,
  type ReaderFacts,
  type ReaderPanel,
  type ReaderState,
  type SelectionTarget,
  type TranscriptSelection,
  type TranscriptSentenceChoice,
} from './readerState';
import {
  getTranscriptPositionAnchor,
  type PositionAnchor,
  type ReadingPlaces,
  type StoredPlace,
} from './readingPosition';
import { createTextOffsets } from './textOffsets';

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

/** What the page covers or keeps free, in points. */
type ReaderLayout = { topInset: number; jumpTopLimit: number; footerHeight: number };

/** A sentence stands a little above the middle of the window. */
const SENTENCE_PLACE = { viewPosition: 0.38, viewOffset: -spacing.lg };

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
  const initialRequest = first.locateRequest;
  const isFollowing = initialRequest?.followPlayback ?? initialRequest === null;
  const store = createStore<ReaderState>(() => ({ ...INITIAL_STATE, isFollowing }));
  const { getState, setState } = store;
  let facts = first;
  let layout: ReaderLayout = { topInset: 0, jumpTopLimit: 0, footerHeight: 0 };

  const textOffsets = createTextOffsets();
  const scrollByKey = createKeyboardScroll(clock);
  const scroller = createListScroller({
    ...screen,
    setLocating: (isLocating) => setState({ isLocating }),
    getTop: ({ index, viewPosition = 'follow', viewOffset = 0 }, row, windowHeight) =>
      getTranscriptJumpTop({
        itemHeight: row.isHeightMeasured ? row.height : 0,
        // The chapter's pill leaves a paragraph room for its header.
        textOffset: facts.chapters.length > 0 ? 0 : textOffsets.get(facts.text.items[index]!),
        topLimit: layout.jumpTopLimit,
        viewOffset,
        viewPosition,
        windowHeight,
      }),
  });
  const saver = createPlaceSaver(clock, places, getAnchor);

  /** The first paragraph in sight. */
  function getAnchor(): PositionAnchor | null {
    const list = scroller.getList();
    if (!list) return null;
    const { startIndex, endIndex } = list.computeVisibleIndices();
    const [first, offset] = [list.getFirstItemOffset(), list.getAbsoluteLastScrollOffset()];
    for (let index = Math.max(0, startIndex); index <= endIndex; index++) {
      const row = list.getLayout(index);
      const anchor = row && getTranscriptPositionAnchor(facts.text.items[index]!, row, first, offset, layout.topInset);
      if (anchor) return anchor;
    }
    return null;
  }

  /** What comes before the first sentence belongs to it. */
  const findSentence = (seconds: number) =>
    findTranscriptSentenceAtTime(facts.text.locations, seconds) ?? facts.text.locations[0] ?? null;

  function goTo({ itemIndex, sentence }: TranscriptSentenceLocation, how?: Omit<Jump, 'index'>) {
    setState({ located: { itemIndex, originalIndex: sentence?.originalIndex ?? null }, selection: null });
    scroller.jump({ index: itemIndex, ...(sentence && SENTENCE_PLACE), ...how });
  }

  function goToPlaying(how?: Omit<Jump, 'index'>) {
    const { playing } = getState();
    if (playing) scroller.jump({ index: playing.itemIndex, ...how });
  }

  // The requests to locate a moment

  let answeredRequest: string | null = null;
  /** Reported by `update`. React may create a reader and drop it, and then the request is still open. */
  let unreported: TranscriptLocateRequest | null = null;
  /** The reader has moved on from it: a better alignment must not repeat it. */
  let endedNonce: number | null = null;

  function answerRequest() {
    const request = facts.locateRequest;
    if (!request || request.nonce === endedNonce) return;
    const { followPlayback = false, nonce, seconds } = request;
    const key = [nonce, seconds, followPlayback].join(':');
    const target = followPlayback ? getState().playing : findSentence(seconds);
    if (key === answeredRequest || !target) return;

    answeredRequest = key;
    saver.arm();
    setState({ isFollowing: followPlayback, located: null, selection: null });
    const how = { animated: nonce >= 0 && request !== initialRequest, showLocating: true };
    if (followPlayback) goToPlaying(how);
    else goTo(target, how);
    unreported = request;
  }

  /** The reader chose another place, which is worth remembering. */
  function moveOn() {
    saver.arm();
    endedNonce = facts.locateRequest?.nonce ?? null;
  }

  function moveByHand() {
    scroller.stop();
    moveOn();
    const { isFollowing, isInPlayer } = getState();
    dismissMenus();
    setState({ located: null, isFollowing: isFollowing && !isInPlayer });
  }

  // What is heard

  /** True when another sentence is heard than before. */
  function updatePlaying(): boolean {
    const { text, alignment, chapters, currentPlayingSeconds: seconds, daiStatus } = facts;
    const { manualOffset, playing: before, ...state } = getState();
    const isInPlayer = seconds !== null;
    const found =
      isInPlayer && daiStatus !== 'detecting'
        ? findTranscriptPlaybackLocation(text.items, text.locations, seconds, alignment, manualOffset)
        : null;
    const hasMoved = found?.itemIndex !== before?.itemIndex || found?.sentence !== before?.sentence;
    const playingChapter = isInPlayer
      ? findChapterIndexAtTime(chapters, playingTimeToTranscribedTime(seconds, alignment) - manualOffset)
      : null;
    if (hasMoved || isInPlayer !== state.isInPlayer || playingChapter !== state.playingChapter) {
      setState({ isInPlayer, playing: found, playingChapter });
    }
    return hasMoved;
  }

  function updateClock(manualOffset: number) {
    const { toPlayingTime = (seconds) => seconds } = facts;
    setState({ manualOffset, toPlayingTime: (seconds) => toPlayingTime(Math.max(0, seconds + manualOffset)) });
  }

  /** New rows for the same lines: a translation came, or an ad was found. The mark stays on its sentence. */
  function moveMarks() {
    const { located } = getState();
    const again = facts.text.locations.find(({ sentence }) => sentence?.originalIndex === located?.originalIndex);
    setState({ located: null, selection: null });
    if (located && again) goTo(again, { animated: false, showLocating: true });
  }

  function dismissMenus() {
    const { panel, selection } = getState();
    if (selection || panel === 'menu') setState({ panel: panel === 'menu' ? null : panel, selection: null });
  }

  /** A sheet led elsewhere. */
  function leave() {
    moveOn();
    setState({ isFollowing: false, located: null, panel: null, selection: null });
  }
  function leaveFor(target: TranscriptSentenceLocation) {
    leave();
    goTo(target);
  }

  function shift(manualOffset: number) {
    updateClock(manualOffset);
    updatePlaying();
  }
  /** The sentence is what is heard now. */
  function synchronize({ sentence }: TranscriptSentenceChoice) {
    const heard = playingTimeToTranscribedTime(facts.currentPlayingSeconds!, facts.alignment);
    setState({ isAdjusting: false, isFollowing: true, located: null, selection: null });
    shift(heard - sentence.seconds);
  }

  updateClock(0);
  updatePlaying();
  scroller.scrollToOffset(offset);
  if (initialRequest) answerRequest();
  else if (first.isPlaying) goToPlaying({ animated: false });
  else if (storedPlace) {
    const sentence = findTranscriptSentenceAtTime(first.text.locations, storedPlace.seconds);
    const place = { animated: false, viewPosition: 0, viewOffset: -storedPlace.anchorOffset };
    if (sentence) scroller.jump({ index: sentence.itemIndex, ...place });
  }

  return {
    store,
    getFacts: () => facts,
    setLayout: (next: ReaderLayout) => void (layout = next),

    /** Takes in whatever has changed. */
    update(next: ReaderFacts) {
      const before = facts;
      facts = next;
      if (before.toPlayingTime !== next.toPlayingTime) updateClock(getState().manualOffset);
      const hasMoved = updatePlaying();
      if (before.text !== next.text) moveMarks();
      answerRequest();
      if (unreported) {
        const request = unreported;
        unreported = null;
        screen.onNextFrame(() => onLocated(request));
      }
      const isNews = hasMoved || before.isPlaying !== next.isPlaying;
      if (isNews && next.isPlaying && getState().isFollowing) goToPlaying();
    },

    stop() {
      scroller.stop();
      saver.stop();
    },
    scrollToOffset: scroller.scrollToOffset,

    // Told by the list
    handleDrawn: (list: ScrollableList) => scroller.handleDrawn(list),
    handleDragStart: moveByHand,
    handleDragEnd: () => saver.schedule(150),
    handleScrollEnd: () => saver.schedule(0),
    handleTextOffset: textOffsets.set,
    handleFirstVisibleRow(index: number) {
      saver.schedule(800);
      const item = facts.text.items[index];
      if (!item) return;
      const chapter =
        item.kind === 'chapter'
          ? item.chapterIndex
          : findChapterIndexAtTime(facts.chapters, getTranscribedStart(item, facts.alignment));
      if (chapter !== null && chapter !== getState().viewedChapter) setState({ viewedChapter: chapter });
    },

    // Done by the listener
    dismissMenus,
    openPanel: (panel: ReaderPanel) => setState({ panel, selection: null }),
    closePanel: () => setState({ panel: null }),

    /** A tap on a sentence or an ad. */
    choose(target: SelectionTarget, anchor: { anchorX: number; anchorY: number }) {
      const { isAdjusting, isInPlayer, panel } = getState();
      if (target.kind === 'sentence' && isAdjusting && isInPlayer) return synchronize(target);
      setState({ located: null, panel: panel === 'menu' ? null : panel, selection: { ...target, ...anchor } });
    },
    /** Ends the selection, unless another one has taken its place. */
    deselect(selection: TranscriptSelection) {
      if (getState().selection === selection) setState({ selection: null });
    },

    setFollowing(isFollowing: boolean) {
      dismissMenus();
      setState({ isFollowing });
      if (!isFollowing || !getState().playing) return;
      saver.arm();
      goToPlaying();
    },

    goToResult: leaveFor,
    goToTime(playingSeconds: number) {
      const { text, alignment } = facts;
      const { manualOffset } = getState();
      const { items, locations } = text;
      const found = findTranscriptPlaybackLocation(items, locations, playingSeconds, alignment, manualOffset);
      const target = found ?? locations[0];
      if (target) leaveFor(target);
    },
    goToChapter(index: number) {
      const row = facts.text.chapterRows.get(index);
      const seconds = parseEpisodeTimestamp(facts.chapters[index]?.time);
      const sentence = seconds === null ? null : findSentence(seconds);
      // What begins after the last sentence has no row of its own.
      if (row === undefined && sentence) leaveFor(sentence);
      else leave();
      setState({ viewedChapter: index });
      if (row !== undefined) scroller.jump({ index: row, showLocating: true });
    },

    startAdjusting: () => setState({ isAdjusting: true, located: null, panel: null, selection: null }),
    stopAdjusting: () => setState({ isAdjusting: false }),
    resetOffset: () => shift(0),

    scrollByKeyboard(distance: number) {
      const list = scroller.getList();
      if (!list) return;
      moveByHand();
      scrollByKey(list, distance, layout.footerHeight);
      saver.schedule(KEYBOARD_SCROLL_MS);
    },
  };
}

/** An ad itself has playing times alone. A new alignment comes a moment before its rows. */
function getTranscribedStart(item: TranscriptItem, alignment: DAIAlignment | null): number {
  const ad = item.kind === 'dynamic' && alignment?.type === 'DAI' ? alignment.result[item.alignmentIndex] : undefined;
  return ad ? ad.transcribed.startTime : item.seconds;
}
