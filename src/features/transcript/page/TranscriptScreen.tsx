import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { spacing } from '@/ui/theme';
import { ChapterNavigation } from '../chapters/ChapterNavigation';
import type { ChapterSheetProps } from '../chapters/ChapterSheet';
import { TranscriptList } from '../list/TranscriptList';
import { SentenceMenu } from '../menus/SentenceMenu';
import { TranscriptTools } from '../menus/TranscriptTools';
import { useReaderState } from '../reader/ReaderContext';
import type { TranscriptText } from '../reader/readerState';
import { JumpToTimeSheet } from '../sheets/JumpToTimeSheet';
import { TranscriptSearchSheet } from '../sheets/TranscriptSearchSheet';
import { AdjustingNotice } from '../sync/AdjustingNotice';
import { SyncNotice, useSyncText } from '../sync/SyncNotice';
import { LocatingOverlay } from './LocatingOverlay';
import { TextCover } from './TextCover';
import type { EpisodeTranscriptSectionProps } from './transcriptPageProps';
import { useReadingFrame, type ReadingFrame } from './useReadingFrame';
import { useTranscriptKeys } from './useTranscriptKeys';

export type TranscriptScreenProps = Pick<
  EpisodeTranscriptSectionProps,
  | 'compactHeaderInset'
  | 'floatingTopInset'
  | 'footer'
  | 'header'
  | 'keyboardActive'
  | 'onCreateClip'
  | 'onScroll'
  | 'onShare'
  | 'scrollsToTop'
  | 'snapToEnd'
  | 'snapToOffsets'
  | 'translationChapterParts'
  | 'translationChapters'
  | 'verticalBarEdge'
  | 'verticalBarToolsHost'
> & {
  canPlay: boolean;
  chapterParts: SummaryChapterPart[];
  chapters: SummaryChapter[];
  height: number;
  text: TranscriptText;
  width: number;
};

/** The list, and what floats over it. */
export const TranscriptScreen = memo(function TranscriptScreen({
  canPlay,
  compactHeaderInset,
  floatingTopInset,
  footer,
  header,
  height,
  keyboardActive = false,
  onCreateClip,
  onShare,
  text,
  verticalBarEdge = null,
  verticalBarToolsHost = null,
  width,
  chapters,
  chapterParts,
  translationChapters,
  translationChapterParts,
  ...scrolling
}: TranscriptScreenProps) {
  const frame = useReadingFrame({
    compactHeaderInset,
    firstItem: text.items[0],
    floatingTopInset,
    hasChapters: chapters.length > 0,
    verticalBarEdge,
    width,
  });
  useTranscriptKeys(keyboardActive, height);
  const { toolsReserve, topInset } = frame;
  const bottomLimit = height - frame.footerHeight + spacing.xxl;
  const syncText = useSyncText();
  const listHeader = useMemo(
    () => (
      <>
        <View style={styles.header}>
          {header}
          {canPlay && syncText !== null && <SyncNotice text={syncText} />}
        </View>
        <View style={{ height: toolsReserve }} />
      </>
    ),
    [canPlay, header, syncText, toolsReserve],
  );

  return (
    <>
      <TranscriptList
        {...scrolling}
        firstHeaderInset={frame.firstHeaderInset}
        footer={footer}
        footerHeight={frame.footerHeight}
        header={listHeader}
        onHeaderLayout={frame.rail.onHeaderLayout}
        paddingLeft={frame.column.left}
        paddingRight={frame.column.right}
        paddingTop={frame.listTop}
        scrollOffset={frame.rail.scrollOffset}
        text={text}
        topInset={topInset}
      />
      <FloatingParts
        chapterSheet={{ chapterParts, chapters, translationChapterParts, translationChapters }}
        bottomLimit={bottomLimit}
        frame={frame}
        roomAbove={topInset - (compactHeaderInset ?? 0)}
        toolsHost={verticalBarToolsHost}
        verticalBarEdge={verticalBarEdge}
      />
      <LocatingOverlay />
      <SentenceMenu
        bottomLimit={bottomLimit}
        onCreateClip={onCreateClip}
        onShare={onShare}
        topLimit={topInset}
        width={width}
      />
      <TranscriptSearchSheet items={text.items} />
      <JumpToTimeSheet />
    </>
  );
});

type FloatingPartsProps = {
  /** Menus end above it. */
  bottomLimit: number;
  chapterSheet: Omit<ChapterSheetProps, 'currentIndex'>;
  frame: ReadingFrame;
  roomAbove: number;
  toolsHost: string | null;
  verticalBarEdge: VerticalBarEdge;
};

/** The chapter's pill and the tools; while the listener adjusts the timing, a notice takes their place. */
function FloatingParts({
  bottomLimit,
  chapterSheet,
  frame,
  roomAbove,
  toolsHost,
  verticalBarEdge,
}: FloatingPartsProps) {
  const isAdjusting = useReaderState((state) => state.isAdjusting);
  const { column, gapAboveTools, insets, rail } = frame;
  const hasChapters = chapterSheet.chapters.length > 0;
  const isBesideRail = verticalBarEdge !== null;
  const cover = (!isBesideRail || hasChapters) && (
    <TextCover above={roomAbove} style={rail.coverStyle} textTop={frame.textTop} />
  );
  if (isAdjusting) {
    return (
      <>
        {cover}
        <AdjustingNotice {...column} gap={gapAboveTools} highest={rail.highest} line={rail.line} />
      </>
    );
  }
  return (
    <>
      {cover}
      {hasChapters && (
        <ChapterNavigation {...column} {...chapterSheet} style={rail.ridingStyle} toolsInVerticalBar={isBesideRail} />
      )}
      <TranscriptTools
        contentRight={column.right}
        getRoomBelow={() => bottomLimit - rail.getTop() - FLOATING_CONTENT_TOOLS_HEIGHT}
        hostName={toolsHost}
        insets={insets}
        style={isBesideRail ? rail.standingStyle : rail.ridingStyle}
        verticalBarEdge={verticalBarEdge}
      />
    </>
  );
}

const styles = StyleSheet.create({ header: { gap: spacing.md, paddingBottom: spacing.lg } });
