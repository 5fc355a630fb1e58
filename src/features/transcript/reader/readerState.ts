import type { SummaryChapter } from '@/core/content/episodeSummary';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { TranscriptItem, TranscriptSentence } from '@/core/content/transcriptItems';
import type { TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { TranscriptLocateRequest } from '../transcriptLocate';

/** The rows, with indexes to find sentences and chapters. */
export type TranscriptText = {
  items: TranscriptItem[];
  /** By row: its type for the list, which asks for thousands of them when it opens. */
  types: string[];
  locations: TranscriptSentenceLocation[];
  /** From the chapter's index to the index of its row. Some chapters have no row. */
  chapterRows: ReadonlyMap<number, number>;
};

/** The props of the page that the reader needs. */
export type ReaderFacts = {
  text: TranscriptText;
  chapters: SummaryChapter[];
  alignment: DAIAlignment | null;
  daiStatus: DAIStatus;
  toPlayingTime?: (seconds: number) => number;
  /** Null while another episode, or nothing, is in the player. */
  currentPlayingSeconds: number | null;
  isPlaying: boolean;
  locateRequest: TranscriptLocateRequest | null;
};

export type TranscriptSentenceChoice = { itemIndex: number; sentence: TranscriptSentence };

/** What the listener tapped. An ad has only its start, on the player's clock. */
export type SelectionTarget =
  ({ kind: 'sentence' } & TranscriptSentenceChoice) | { kind: 'dynamic'; itemIndex: number; seconds: number };

/** The place of a tap, in points of the page. */
export type SelectionAnchor = { anchorX: number; anchorY: number };

/** The menu opens at the anchor. A screen reader or a key presses without one. */
export type TranscriptSelection = SelectionTarget & { anchor: SelectionAnchor | null };

export type ReaderPanel = 'menu' | 'search' | 'jump' | 'chapters';

export type ReaderState = {
  /** The sentence or ad that is heard. */
  playing: TranscriptSentenceLocation | null;
  playingChapter: number | null;
  /** This episode is loaded in the player. */
  isInPlayer: boolean;
  /** The list follows playback. */
  isFollowing: boolean;
  /** The result of the last search, jump or link. `originalIndex` is null for an ad. */
  located: { itemIndex: number; originalIndex: number | null } | null;
  selection: TranscriptSelection | null;
  panel: ReaderPanel | null;
  /** Seconds that the listener has added to all transcript times, to match the audio. */
  manualOffset: number;
  /** The next tap says which sentence is heard. */
  isAdjusting: boolean;
  /** The chapter of the first row in sight. */
  viewedChapter: number | null;
  /** The chapter that the reader went to, until they move on. The last one may be too short to fill the window. */
  chosenChapter: number | null;
  /** A jump to a far row is under way. */
  isLocating: boolean;
  /** From transcript time to playing time, with `manualOffset`. */
  toPlayingTime: (seconds: number) => number;
};

export const INITIAL_STATE: ReaderState = {
  playing: null,
  playingChapter: null,
  isInPlayer: false,
  isFollowing: true,
  located: null,
  selection: null,
  panel: null,
  manualOffset: 0,
  isAdjusting: false,
  viewedChapter: null,
  chosenChapter: null,
  isLocating: false,
  toPlayingTime: (seconds) => seconds,
};

/** Closes the more menu and the sentence menu. Sheets stay open. */
export const withoutMenus = ({ panel }: ReaderState): Pick<ReaderState, 'panel' | 'selection'> => ({
  panel: panel === 'menu' ? null : panel,
  selection: null,
});

/** The chapter that is heard, or else the one that is read. */
export function getCurrentChapter({ isFollowing, playingChapter, chosenChapter, viewedChapter }: ReaderState): number {
  const read = chosenChapter ?? viewedChapter;
  return (isFollowing ? playingChapter : read) ?? playingChapter ?? read ?? 0;
}
