import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { spacing } from '@/ui/theme';
import { ChapterNavigation } from '../chapters/ChapterNavigation';
import type { ChapterSheetProps } from '../chapters/ChapterSheet';
import { TranscriptList } from '../list/TranscriptList';
import { SentenceMenu } from '../menus/SentenceMenu';
import { TranscriptTools } from '../menus/TranscriptTools';
import { useReaderState } from '../reader/ReaderContext';
import type { ReaderFacts } from '../reader/readerState';
import { JumpToTimeSheet } from '../sheets/JumpToTimeSheet';
import { TranscriptSearchSheet } from '../sheets/TranscriptSearchSheet';
import { AdjustingNotice } from '../sync/AdjustingNotice';
import { SyncNotice, type SyncNoticeProps } from '../sync/SyncNotice';
import { LocatingOverlay } from './LocatingOverlay';
import { TextCover } from './TextCover';
import type { TranscriptPageProps } from './transcriptPageProps';
import { useReadingFrame, type ReadingFrame } from './useReadingFrame';
import { useTranscriptKeys } from './useTranscriptKeys';

export type TranscriptScreenProps = Pick<ReaderFacts, 'alignment' | 'daiStatus' | 'text'> &
  Pick<
    TranscriptPageProps,
    | 'compactHeaderInset'
    | 'floatingTopInset'
    | 'footer'
    | 'header'
    | 'isVBR'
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
    width: number;
  };

/** The list, and what floats over it. */
export const TranscriptScreen = memo(function TranscriptScreen({
  alignment,
  canPlay,
  compactHeaderInset,
  daiStatus,
  floatingTopInset,
  footer,
  header,
  height,
  isVBR,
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
  const alignmentType = alignment?.type;
  const notice = useMemo(() => ({ alignmentType, daiStatus, isVBR }), [alignmentType, daiStatus, isVBR]);
  const { toolsReserve, topInset } = frame;
  const listHeader = useMemo(
    () => (
      <>
        <View style={styles.header}>
          {header}
          {canPlay && <SyncNotice {...notice} />}
        </View>
        <View style={{ height: toolsReserve }} />
      </>
    ),
    [canPlay, header, notice, toolsReserve],
  );

  return (
    <>
      <TranscriptList
        {...scrolling}
        firstHeaderInset={frame.firstHeaderInset}
        footer={footer}
        footerHeight={frame.footerHeight}
        header={listHeader}
        items={text.items}
        onHeaderLayout={frame.rail.onHeaderLayout}
        paddingLeft={frame.column.left}
        paddingRight={frame.column.right}
        paddingTop={frame.listTop}
        scrollOffset={frame.rail.scrollOffset}
      />
      <FloatingParts
        chapterSheet={{ chapterParts, chapters, translationChapterParts, translationChapters }}
        frame={frame}
        notice={notice}
        roomAbove={topInset - (compactHeaderInset ?? 0)}
        toolsHost={verticalBarToolsHost}
        verticalBarEdge={verticalBarEdge}
      />
      <LocatingOverlay />
      <SentenceMenu
        bottomLimit={height - frame.footerHeight + spacing.xxl}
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
  chapterSheet: Omit<ChapterSheetProps, 'currentIndex'>;
  frame: ReadingFrame;
  notice: SyncNoticeProps;
  roomAbove: number;
  toolsHost: string | null;
  verticalBarEdge: VerticalBarEdge;
};

/** The chapter's pill and the tools; while the listener adjusts the timing, a notice takes their place. */
function FloatingParts({ chapterSheet, frame, notice, roomAbove, toolsHost, verticalBarEdge }: FloatingPartsProps) {
  const isAdjusting = useReaderState((state) => state.isAdjusting);
  const { column, gapAboveTools, insets, rail } = frame;
  const hasChapters = chapterSheet.chapters.length > 0;
  const isBesideRail = verticalBarEdge !== null;
  const cover = (!isBesideRail || hasChapters) && <TextCover above={roomAbove} style={rail.coverStyle} />;
  if (isAdjusting) {
    return (
      <>
        {cover}
        <AdjustingNotice {...column} {...notice} gap={gapAboveTools} highest={rail.highest} line={rail.line} />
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
        hostName={toolsHost}
        insets={insets}
        style={isBesideRail ? rail.standingStyle : rail.ridingStyle}
        verticalBarEdge={verticalBarEdge}
      />
    </>
  );
}

const styles = StyleSheet.create({ header: { gap: spacing.md, paddingBottom: spacing.lg } });
