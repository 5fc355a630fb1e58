import type { SummaryChapter } from '@/core/content/episodeSummary';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { TranscriptItem, TranscriptSentence } from '@/core/content/transcriptItems';
import type { TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { TranscriptLocateRequest } from '../transcriptLocate';

/** The rows, and the ways to find something in them. */
export type TranscriptText = {
  items: TranscriptItem[];
  locations: TranscriptSentenceLocation[];
  /** The row of each chapter that has one. */
  chapterRows: ReadonlyMap<number, number>;
};

/** What the page is told from outside. */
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

/** The menu opens at the place of the tap, in points of the page. */
export type TranscriptSelection = SelectionTarget & { anchorX: number; anchorY: number };

export type ReaderPanel = 'menu' | 'search' | 'jump' | 'chapters';

export type ReaderState = {
  /** The sentence or ad that is heard. */
  playing: TranscriptSentenceLocation | null;
  playingChapter: number | null;
  /** This episode is the player's. */
  isInPlayer: boolean;
  /** The list moves along with what is heard. */
  isFollowing: boolean;
  /** Where the last search, jump or link led. An ad has no sentence. */
  located: { itemIndex: number; originalIndex: number | null } | null;
  selection: TranscriptSelection | null;
  panel: ReaderPanel | null;
  /** By how much the listener has shifted the transcript against the audio, in seconds. */
  manualOffset: number;
  /** The next tap says which sentence is heard. */
  isAdjusting: boolean;
  /** The chapter of the first row in sight. */
  viewedChapter: number | null;
  /** The chapter that the reader went to, until they move on. The last one may be too short to fill the window. */
  chosenChapter: number | null;
  /** A far row is being looked for. */
  isLocating: boolean;
  /** From the transcript's clock to the player's, the listener's shift included. */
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

/** Closes the menus that a tap beside them closes. Sheets stay. */
export const withoutMenus = ({ panel }: ReaderState): Pick<ReaderState, 'panel' | 'selection'> => ({
  panel: panel === 'menu' ? null : panel,
  selection: null,
});

/** The chapter that is heard, or else the one that is read. */
export function getCurrentChapter({ isFollowing, playingChapter, chosenChapter, viewedChapter }: ReaderState): number {
  const read = chosenChapter ?? viewedChapter;
  return (isFollowing ? playingChapter : read) ?? playingChapter ?? read ?? 0;
}
