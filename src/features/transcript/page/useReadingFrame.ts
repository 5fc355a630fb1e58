import { useLayoutEffect } from 'react';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import {
  FLOATING_CONTENT_TOOLS_SECTION_LIFT,
  getContentToolsReserve,
  getFloatingContentToolsWidth,
} from '@/ui/layout/contentTools';
import { getReadableContentPadding } from '@/ui/layout/readableColumn';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { useInsetsOrNone, useScreenBottomInset, useScreenTopInset } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { getTranscriptJumpTopLimit } from '../reader/jumpPosition';
import { useReaderPage } from '../reader/ReaderContext';
import type { EpisodeTranscriptSectionProps } from './transcriptPageProps';
import { useFloatingRail } from './useFloatingRail';

type ReadingFrameOptions = Pick<EpisodeTranscriptSectionProps, 'compactHeaderInset' | 'floatingTopInset'> & {
  firstItem: TranscriptItem | undefined;
  hasChapters: boolean;
  verticalBarEdge: VerticalBarEdge;
  width: number;
};

export type ReadingFrame = ReturnType<typeof useReadingFrame>;

/** The layout of the page: its text column, the line of the floating tools, and where a jump places a row. */
export function useReadingFrame({
  compactHeaderInset,
  firstItem,
  floatingTopInset,
  hasChapters,
  verticalBarEdge,
  width,
}: ReadingFrameOptions) {
  const { reader } = useReaderPage();
  const insets = useInsetsOrNone();
  const listTop = useScreenTopInset();
  const footerHeight = useScreenBottomInset();
  const topInset = compactHeaderInset === undefined ? listTop : compactHeaderInset + spacing.sm;
  const isBesideRail = verticalBarEdge !== null;

  const hasFirstSpeaker =
    firstItem?.kind === 'transcript' && firstItem.newSpeaker && Boolean(firstItem.speaker?.trim());
  // The tools then share the line of the first speaker's name.
  const standsOnFirstRow = !isBesideRail && !hasChapters && hasFirstSpeaker;
  const lift = isBesideRail ? 0 : FLOATING_CONTENT_TOOLS_SECTION_LIFT;
  const toolsReserve = Math.max(0, getContentToolsReserve(isBesideRail && !hasChapters, standsOnFirstRow) - lift);
  const rail = useFloatingRail(listTop, topInset, toolsReserve + lift, floatingTopInset);

  const jumpTopLimit = getTranscriptJumpTopLimit({
    floatingTopInset: topInset,
    hasChapterNavigation: hasChapters,
    toolsInVerticalBar: isBesideRail,
  });
  useLayoutEffect(
    () => reader.setLayout({ footerHeight, jumpTopLimit, topInset, width }),
    [footerHeight, jumpTopLimit, reader, topInset, width],
  );

  return {
    column: getReadableContentPadding(width, insets),
    firstHeaderInset: standsOnFirstRow ? getFloatingContentToolsWidth(3) + spacing.xs : 0,
    footerHeight,
    insets,
    /** Between the list's header and the floating tools. */
    gapAboveTools: spacing.lg - lift,
    listTop,
    rail,
    /** How far below `topInset` the text of a located paragraph begins. */
    textTop: jumpTopLimit - topInset,
    toolsReserve,
    topInset,
  };
}
