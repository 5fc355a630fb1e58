import { useMemo } from 'react';
import { useDerivedValue } from 'react-native-reanimated';
import { along } from '@/features/cards/detail/collapse';
import { useCollapsibleDetailHeader, useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { COMPACT_COVER_SIZE } from '@/ui/header/detailTopNav';
import { FLOATING_CONTENT_TOOLS_SECTION_LIFT } from '@/ui/layout/contentTools';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { useHeaderOrStatusBarBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import {
  EPISODE_ACTION_ROW_HEIGHT,
  EPISODE_COMPACT_HEADER_OFFSET,
  EPISODE_COVER_SIZE,
  EPISODE_ESTIMATED_STAGE_HEIGHT,
  EPISODE_EXPANDED_COVER_OFFSET,
  getEpisodeHeaderLayout,
} from './episodeHeaderLayout';

const COMPACT_ACTION_OFFSET = -44;
const FIRST_HEADING_GAP = spacing.lg - FLOATING_CONTENT_TOOLS_SECTION_LIFT;

/** The header of the episode's page, as high as its title and actions turn out to be. */
export function useEpisodeHeader(episodeId: string) {
  const stage = useMeasuredHeight(episodeId, EPISODE_ESTIMATED_STAGE_HEIGHT);
  const actionRow = useMeasuredHeight(episodeId, EPISODE_ACTION_ROW_HEIGHT);
  const layout = useMemo(
    () => getEpisodeHeaderLayout(stage.height, actionRow.height),
    [actionRow.height, stage.height],
  );
  const needsCompactHeader = useNeedsCompactHeader();
  const header = useCollapsibleDetailHeader({
    collapseDistance: layout.collapseDistance,
    compactActionOffset: COMPACT_ACTION_OFFSET,
    compactCoverSize: COMPACT_COVER_SIZE,
    compactHeaderOffset: EPISODE_COMPACT_HEADER_OFFSET,
    compactTabsOffset: 0,
    coverSize: EPISODE_COVER_SIZE,
    expandedActionOffset: layout.actionOffset,
    expandedCoverOffset: EPISODE_EXPANDED_COVER_OFFSET,
    expandedHeaderOffset: layout.headerOffset,
    expandedTabsOffset: layout.tabsOffset,
    startsCompact: needsCompactHeader,
  });

  const { compactHeaderHeight, expandedHeaderHeight, headerProgress } = header;
  const { collapseDistance } = layout;
  // The open header has them in line with the page's first heading, which is lifted towards it.
  const [openTop, compactTop] = [expandedHeaderHeight + FIRST_HEADING_GAP, compactHeaderHeight + spacing.sm];
  const floatingTopInset = useDerivedValue(() => along(headerProgress.get() / collapseDistance, openTop, compactTop));
  const contentTop = useHeaderOrStatusBarBottom() + spacing.lg;
  return useSameWhileEqual({
    ...header,
    ...layout,
    /** How far the row of actions moves up until the header is compact. */
    actionRise: layout.actionOffset - COMPACT_ACTION_OFFSET,
    /** Below the header as it stands at the moment, for tools that float over the pages. */
    floatingTopInset,
    /** What a page leaves free at its top, beyond the padding that every screen has. */
    pageSpacer: Math.max(0, expandedHeaderHeight - contentTop),
    needsCompactHeader,
    /** A page below a compact header begins as far down as the open one reaches, which must be known. */
    mayShowPages: !needsCompactHeader || stage.isMeasured,
    actionRowBox: actionRow.box,
    stageBox: stage.box,
  });
}

export type EpisodeHeaderState = ReturnType<typeof useEpisodeHeader>;
