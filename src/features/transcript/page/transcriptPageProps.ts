import type { ReactNode, Ref } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import type { TranscriptLine } from '@/core/client/records/episodes';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import type { TranscriptSentence } from '@/core/content/transcriptItems';
import type { Size } from '@/ui/layout/length';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import type { ScrollHandler } from '../list/TranscriptList';
import type { TranscriptLocateRequest } from '../transcriptLocate';

/** Moves the list without animation. */
export type TranscriptScrollController = { scrollToOffset: (offset: number) => void };

export type EpisodeTranscriptSectionProps = {
  /** Pass the same array at each render, here and for all lists below: a new one prepares all rows again. */
  lines: TranscriptLine[];
  /** Line by line the translation of `lines`. */
  translationLines?: TranscriptLine[] | null;
  chapters?: SummaryChapter[];
  chapterParts?: SummaryChapterPart[];
  translationChapters?: SummaryChapter[] | null;
  translationChapterParts?: SummaryChapterPart[] | null;
  speakerNames?: SpeakerNameMap;

  locateRequest?: TranscriptLocateRequest | null;
  /** The request was answered. Don't pass it to a page that is mounted later. */
  onLocated?: (request: TranscriptLocateRequest) => void;
  /** Called once, when the list stands at its first place, or a second after the page has opened. */
  onInitialPositionReady?: () => void;

  /** Without it, the page has no play buttons and no sync notice. */
  onPlay?: (playingSeconds: number) => void;
  onCreateClip?: (sentence: TranscriptSentence) => void;
  /** Gets the sentence's own time in the transcript. */
  onShare?: (sentence: TranscriptSentence, seconds: number) => void;

  header?: ReactNode;
  footer?: ReactNode;
  /** The size of the page until it has been measured. */
  initialSize?: Size;
  initialContentOffset?: number;
  /** How high the floating tools may stand now; they follow the header above the page. */
  floatingTopInset?: SharedValue<number>;
  /** The height of that header when it is small. Located rows stand below it. */
  compactHeaderInset?: number;
  /** The list is about to scroll there by itself. */
  onJump?: (offset: number) => void;
  onScroll?: ScrollHandler;
  scrollControllerRef?: Ref<TranscriptScrollController>;
  scrollsToTop?: boolean;
  snapToEnd?: boolean;
  snapToOffsets?: number[];
  keyboardActive?: boolean;
  verticalBarEdge?: VerticalBarEdge;
  verticalBarToolsHost?: string | null;
};
