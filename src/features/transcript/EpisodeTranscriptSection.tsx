/*
 * Prepares an episode's transcript and decides when it can be shown. The outer component ties the
 * reading places to account, source and episode. The inner one measures its view, builds the text
 * from lines and options, and reads the stored place, then hands them to `OpenTranscript`. Until
 * text and place are both there, the page is an empty view in the background colour.
 */
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { isEpisodeHeard } from '@/playback/presentation/playerPresentation';
import { WIDE_TRANSCRIPT_MIN_WIDTH } from '@/ui/layout/episodeLayout';
import type { Size } from '@/ui/layout/length';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useTranscriptText } from './list/useTranscriptText';
import { OpenTranscript } from './page/OpenTranscript';
import type { EpisodeTranscriptSectionProps } from './page/transcriptPageProps';
import { useReadyOnce } from './page/useReadyOnce';
import { useStoredPlace } from './page/useStoredPlace';
import { createReadingPlaces, type ReadingPlaces } from './reader/readingPosition';
import { useReadEpisode } from './readEpisode';

/**
 * Shared constants keep the defaults identical between renders. A literal `[]` or `{}` as default
 * would be new each time and defeat the `options` memo below.
 */
const NO_CHAPTERS: SummaryChapter[] = [];
const NO_PARTS: SummaryChapterPart[] = [];
const NO_NAMES: SpeakerNameMap = {};

/** An episode's transcript: a list that follows what is heard, with search, chapters and a menu for each sentence. */
export function EpisodeTranscriptSection(props: EpisodeTranscriptSectionProps) {
  const { id, source } = useReadEpisode();
  const database = useDatabase();
  const userId = useAuth().user?.id;
  // Depends on the parts of the page's key and the database, so a mounted page keeps the same
  // places across ordinary renders.
  const places = useMemo(() => createReadingPlaces(database, userId, source, id), [database, userId, source, id]);
  // Each account, episode and copy has its own reading place, so a change mounts a new page.
  return <TranscriptPage {...props} key={[userId, source, id].join()} places={places} />;
}

/** Prepares the rows and reads the stored place. The list is rendered after both, so that it opens there at once. */
function TranscriptPage({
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
}: EpisodeTranscriptSectionProps & { places: ReadingPlaces }) {
  const { colors } = useAppTheme();
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState<Size | null>(null);
  // Until the first layout is reported, the size comes from `initialSize` or else the window, so
  // the text can be prepared without waiting for a measurement.
  const { width, height } = measured ?? initialSize ?? window;

  // A page exactly at the minimum width already counts as wide and gets 240. The limit is part of
  // `options`, so crossing that width hands the text hook new options.
  const paragraphLimit = width >= WIDE_TRANSCRIPT_MIN_WIDTH ? 240 : 120;
  const { alignment, daiStatus, seq, source } = useReadEpisode();
  const options = useMemo(
    () => ({ alignment, chapters, paragraphLimit, speakerNames, translationChapters, translationLines }),
    [alignment, chapters, paragraphLimit, speakerNames, translationChapters, translationLines],
  );
  const text = useTranscriptText(lines, options);
  const tellReady = useReadyOnce(onInitialPositionReady);
  const pageView = useRef<View>(null);
  // Decided once, when the page mounts, and kept: playback that starts later does not change where
  // the page opened. While `daiStatus` is "detecting" the answer is false, whatever is being
  // heard.
  const [opensAtHeard] = useState(() => daiStatus !== 'detecting' && isEpisodeHeard(seq, source));
  // The flag is true when neither a locate request nor the heard position decides where to open. A
  // result of "pending" holds the list back.
  const storedPlace = useStoredPlace(places, !props.locateRequest && !opensAtHeard);

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        // Before the first measurement the comparison is with undefined, so that layout is stored.
        // Later events with the same size are ignored, as a new object would render the page again
        // for nothing.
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
