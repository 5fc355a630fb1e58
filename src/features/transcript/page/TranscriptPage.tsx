import { useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { WIDE_TRANSCRIPT_MIN_WIDTH } from '@/ui/layout/episodeLayout';
import type { Size } from '@/ui/layout/length';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useTranscriptText } from '../list/useTranscriptText';
import { OpenTranscript } from './OpenTranscript';
import type { TranscriptPageProps } from './transcriptPageProps';
import { useReadyOnce } from './useReadyOnce';
import { useStoredPlace } from './useStoredPlace';

const NO_CHAPTERS: SummaryChapter[] = [];
const NO_PARTS: SummaryChapterPart[] = [];
const NO_NAMES: SpeakerNameMap = {};

/** Prepares the rows and reads the stored place. The list is rendered after both, so that it opens there at once. */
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
  const isFollowing = props.isPlaying && props.daiStatus !== 'detecting';
  const storedPlace = useStoredPlace(places, !props.locateRequest && !isFollowing);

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
