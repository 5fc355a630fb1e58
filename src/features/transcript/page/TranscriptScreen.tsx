import { memo, useLayoutEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import {
  FLOATING_CONTENT_TOOLS_SECTION_LIFT,
  getContentToolsReserve,
  getFloatingContentToolsWidth,
} from '@/ui/layout/contentTools';
import { getReadableContentPadding } from '@/ui/layout/readableColumn';
import { useInsetsOrNone, useScreenBottomInset, useScreenTopInset } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { ChapterNavigation } from '../chapters/ChapterNavigation';
import { TranscriptList } from '../list/TranscriptList';
import { SentenceMenu } from '../menus/SentenceMenu';
import { TranscriptTools } from '../menus/TranscriptTools';
import { getTranscriptJumpTopLimit } from '../reader/jumpPosition';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import type { ReaderFacts } from '../reader/readerState';
import { JumpToTimeSheet } from '../sheets/JumpToTimeSheet';
import { TranscriptSearchSheet } from '../sheets/TranscriptSearchSheet';
import { AdjustingNotice } from '../sync/AdjustingNotice';
import { SyncNotice } from '../sync/SyncNotice';
import { LocatingOverlay } from './LocatingOverlay';
import { TextCover } from './TextCover';
import type { TranscriptPageProps } from './transcriptPageProps';
import { useFloatingRail } from './useFloatingRail';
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
  chapterParts,
  chapters,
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
  translationChapterParts,
  translationChapters,
  verticalBarEdge = null,
  verticalBarToolsHost = null,
  width,
  ...scrolling
}: TranscriptScreenProps) {
  const { reader } = useReaderPage();
  const isAdjusting = useReaderState((state) => state.isAdjusting);
  const insets = useInsetsOrNone();
  const listTop = useScreenTopInset();
  const footerHeight = useScreenBottomInset();
  const { left, right } = getReadableContentPadding(width, insets);
  const topInset = compactHeaderInset === undefined ? listTop : compactHeaderInset + spacing.sm;

  const hasChapters = chapters.length > 0;
  const isBesideRail = verticalBarEdge !== null;
  const first = text.items[0];
  const hasFirstSpeaker = first?.kind === 'transcript' && first.newSpeaker && Boolean(first.speaker?.trim());
  // The tools then stand beside the first speaker.
  const standsOnFirstRow = !isBesideRail && !hasChapters && hasFirstSpeaker;
  const lift = isBesideRail ? 0 : FLOATING_CONTENT_TOOLS_SECTION_LIFT;
  const reserve = Math.max(0, getContentToolsReserve(isBesideRail && !hasChapters, standsOnFirstRow) - lift);
  const rail = useFloatingRail(listTop, topInset, reserve + lift, floatingTopInset);

  const jumpTopLimit = getTranscriptJumpTopLimit({
    floatingTopInset: topInset,
    hasChapterNavigation: hasChapters,
    toolsInVerticalBar: isBesideRail,
  });
  useLayoutEffect(
    () => reader.setLayout({ footerHeight, jumpTopLimit, topInset }),
    [footerHeight, jumpTopLimit, reader, topInset],
  );
  useTranscriptKeys(keyboardActive, height);

  const alignmentType = alignment?.type;
  const notice = useMemo(() => ({ alignmentType, daiStatus, isVBR }), [alignmentType, daiStatus, isVBR]);
  const listHeader = useMemo(
    () => (
      <>
        <View style={styles.header}>
          {header}
          {canPlay && <SyncNotice {...notice} />}
        </View>
        <View style={{ height: reserve }} />
      </>
    ),
    [canPlay, header, notice, reserve],
  );

  return (
    <>
      <TranscriptList
        {...scrolling}
        firstHeaderInset={standsOnFirstRow ? getFloatingContentToolsWidth(3) + spacing.xs : 0}
        footer={footer}
        footerHeight={footerHeight}
        header={listHeader}
        items={text.items}
        onHeaderLayout={rail.onHeaderLayout}
        paddingLeft={left}
        paddingRight={right}
        paddingTop={listTop}
        scrollOffset={rail.scrollOffset}
      />
      {(!isBesideRail || hasChapters) && (
        <TextCover above={topInset - (compactHeaderInset ?? 0)} style={rail.coverStyle} />
      )}
      {!isAdjusting && hasChapters && (
        <ChapterNavigation
          chapterParts={chapterParts}
          chapters={chapters}
          left={left}
          right={right}
          style={rail.ridingStyle}
          toolsInVerticalBar={isBesideRail}
          translationChapterParts={translationChapterParts}
          translationChapters={translationChapters}
        />
      )}
      {!isAdjusting && (
        <TranscriptTools
          contentRight={right}
          hostName={verticalBarToolsHost}
          insets={insets}
          style={isBesideRail ? rail.standingStyle : rail.ridingStyle}
          verticalBarEdge={verticalBarEdge}
        />
      )}
      {isAdjusting && (
        <AdjustingNotice
          {...notice}
          gap={spacing.lg - lift}
          highest={rail.highest}
          left={left}
          line={rail.line}
          right={right}
        />
      )}
      <LocatingOverlay />
      <SentenceMenu
        bottomLimit={height - footerHeight + spacing.xxl}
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

const styles = StyleSheet.create({ header: { gap: spacing.md, paddingBottom: spacing.lg } });
