import { useMemo, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import type { TranscriptLine } from '@/core/content/transcript';
import type { TranscriptSentence } from '@/core/content/transcriptItems';
import { WIDE_TRANSCRIPT_MIN_WIDTH } from '@/ui/layout/episodeLayout';
import type { Size } from '@/ui/layout/length';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ScrollHandler } from '../list/TranscriptList';
import { useTranscriptText } from '../list/useTranscriptText';
import type { ReaderFacts } from '../reader/readerState';
import type { ReadingPlaces } from '../reader/readingPosition';
import type { TranscriptLocateRequest } from '../transcriptLocate';
import { OpenTranscript } from './OpenTranscript';
import { useReadyOnce } from './useReadyOnce';
import { useStoredPlace } from './useStoredPlace';

/** Moves the list without animation. */
export type TranscriptScrollController = { scrollToOffset: (offset: number) => void };

export type TranscriptPageProps = Pick<
  ReaderFacts,
  'alignment' | 'currentPlayingSeconds' | 'daiStatus' | 'isPlaying' | 'toPlayingTime'
> & {
  /** Keep it, like all lists here, the same between renders: a new one prepares the rows anew. */
  lines: TranscriptLine[];
  /** Line by line the translation of `lines`. */
  translationLines?: TranscriptLine[] | null;
  chapters?: SummaryChapter[];
  chapterParts?: SummaryChapterPart[];
  translationChapters?: SummaryChapter[] | null;
  translationChapterParts?: SummaryChapterPart[] | null;
  speakerNames?: SpeakerNameMap;
  /** The timing of such audio may drift. */
  isVBR: boolean;

  locateRequest?: TranscriptLocateRequest | null;
  /** The request was answered: a page that opens anew needs it no more. */
  onLocated?: (request: TranscriptLocateRequest) => void;
  /** Called once, when the list stands at its first place, or a second after the page has opened. */
  onInitialPositionReady?: () => void;

  /** Without it there is nothing to play, and no timing to adjust. */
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

  places: ReadingPlaces;
};

const NO_CHAPTERS: SummaryChapter[] = [];
const NO_PARTS: SummaryChapterPart[] = [];
const NO_NAMES: SpeakerNameMap = {};

/** Prepares the rows and looks where the reader left; then the transcript opens at its first place, with no jump. */
export function TranscriptPage({
  lines,
  translationLines = null,
  chapters = NO_CHAPTERS,
  chapterParts = NO_PARTS,
  translationChapters = null,
  speakerNames = NO_NAMES,
  initialSize,
  onInitialPositionReady,
  places,
  ...props
}: TranscriptPageProps) {
  const { colors } = useAppTheme();
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState<Size | null>(null);
  const { width, height } = measured ?? initialSize ?? window;

  const paragraphLimit = width >= WIDE_TRANSCRIPT_MIN_WIDTH ? 240 : 120;
  const { alignment } = props;
  const options = useMemo(
    () => ({ alignment, chapters, paragraphLimit, speakerNames, translationChapters, translationLines }),
    [alignment, chapters, paragraphLimit, speakerNames, translationChapters, translationLines],
  );
  const text = useTranscriptText(lines, options);
  const tellReady = useReadyOnce(onInitialPositionReady);
  const pageView = useRef<View>(null);
  const storedPlace = useStoredPlace(places, !props.locateRequest && !props.isPlaying);

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        const isSame = layout.width === measured?.width && layout.height === measured.height;
        if (!isSame) setMeasured({ width: layout.width, height: layout.height });
      }}
      ref={pageView}
      style={[styles.page, { backgroundColor: colors.background }]}
      testID="episode-transcript-screen"
    >
      {text && storedPlace !== 'pending' && (
        <OpenTranscript
          {...props}
          chapterParts={chapterParts}
          chapters={chapters}
          height={height}
          onReady={tellReady}
          pageView={pageView}
          places={places}
          storedPlace={storedPlace}
          text={text}
          translationChapters={translationChapters}
          width={width}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
