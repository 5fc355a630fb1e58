import { useIsFocused } from 'expo-router';
import { useMemo, useRef } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { useContentPageScroll } from '@/features/cards/detail/contentPages';
import { EpisodeTranscriptSection } from '@/features/transcript/EpisodeTranscriptSection';
import type {
  EpisodeTranscriptSectionProps,
  TranscriptScrollController,
} from '@/features/transcript/page/transcriptPageProps';
import { useVerticalBarEdge } from '@/ui/layout/environment';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import { ContentError } from './ContentError';
import type { EpisodePageFrame } from './EpisodeScrollPage';
import { PageNotice, RestrictedEnd } from './pageSlots';

/** What the transcript does, the same in its page and beside the pages. */
export type TranscriptContent = Pick<
  EpisodeTranscriptSectionProps,
  'locateRequest' | 'onCreateClip' | 'onLocated' | 'onPlay' | 'onShare'
>;

export const getTranscriptTexts = (reading: EpisodeReading) => ({
  chapterParts: reading.summary?.chapterParts,
  chapters: reading.summary?.chapters,
  lines: reading.transcriptLines,
  speakerNames: reading.speakerNames,
  translationChapterParts: reading.translationSummary?.chapterParts,
  translationChapters: reading.translationSummary?.chapters,
  translationLines: reading.translationLines,
});

type EpisodeTranscriptPageProps = {
  content: TranscriptContent;
  frame: EpisodePageFrame & { compactHeaderHeight: number; floatingTopInset: SharedValue<number>; pageSpacer: number };
  isSelected: boolean;
  reading: EpisodeReading;
  toolsHost: string | null;
};

/** The transcript as a page: a list of its own under the shared header. */
export function EpisodeTranscriptPage({ content, frame, isSelected, reading, toolsHost }: EpisodeTranscriptPageProps) {
  const isFocused = useIsFocused();
  const { binding, compactHeaderHeight, floatingTopInset, pageSpacer, snapOffsets } = frame;
  const controller = useRef<TranscriptScrollController>(null);
  const { mountOffset, onJump, onScroll } = useContentPageScroll('transcript', binding, (offset) =>
    controller.current?.scrollToOffset(offset),
  );
  const { contentError, onRetryContent } = reading;
  const header = useMemo(
    () => (
      <>
        <PageNotice pageSpacer={pageSpacer} />
        <ContentError contentError={contentError} onRetryContent={onRetryContent} />
      </>
    ),
    [contentError, onRetryContent, pageSpacer],
  );
  return (
    <EpisodeTranscriptSection
      {...content}
      {...getTranscriptTexts(reading)}
      compactHeaderInset={compactHeaderHeight}
      floatingTopInset={floatingTopInset}
      footer={END}
      header={header}
      initialContentOffset={mountOffset}
      keyboardActive={isFocused && isSelected}
      onJump={onJump}
      onScroll={onScroll}
      scrollControllerRef={controller}
      scrollsToTop={isSelected}
      snapToEnd={false}
      snapToOffsets={snapOffsets}
      verticalBarEdge={useVerticalBarEdge()}
      verticalBarToolsHost={toolsHost}
    />
  );
}

const END = <RestrictedEnd fade parentGap={0} />;
