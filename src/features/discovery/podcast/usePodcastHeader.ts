import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { useCollapsibleDetailHeader, useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { COMPACT_COVER_SIZE } from '@/ui/header/detailTopNav';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';

export const COVER_SIZE = 122;
export const COVER_OFFSET = 2;
export const COVER_GAP = spacing.sm;
const STAGE_OFFSET = COVER_OFFSET + COVER_SIZE + COVER_GAP;
export const STAGE_GAP = spacing.sm;
export const COMPACT_HEADER_OFFSET = 6;
const ACTION_HEIGHT = 48;

export type PodcastHeaderState = ReturnType<typeof usePodcastHeader>;

/** Sizes and positions of the header. Its height follows the measured texts. */
export function usePodcastHeader({ Description, Id }: PodcastRecord) {
  const { width } = useWindowDimensions();
  const { left, right } = useInsetsOrNone();
  const coverLeft = Math.max(spacing.md, (width - left - right - COVER_SIZE) / 2);
  const stage = useMeasuredHeight(String(Id), Description ? 184 : 138);

  const headerOffset = STAGE_OFFSET + stage.height + STAGE_GAP;
  /** The scroll offset at which the toolbar stops below the small header. */
  const pinOffset = headerOffset - COMPACT_HEADER_OFFSET;
  const header = useCollapsibleDetailHeader({
    collapseDistance: pinOffset,
    compactActionOffset: 0,
    compactCoverSize: COMPACT_COVER_SIZE,
    compactHeaderOffset: COMPACT_HEADER_OFFSET,
    coverSize: COVER_SIZE,
    expandedActionOffset: STAGE_OFFSET + stage.height - ACTION_HEIGHT,
    expandedCoverLeft: coverLeft,
    expandedCoverOffset: COVER_OFFSET,
    expandedHeaderOffset: headerOffset,
    startsCompact: useNeedsCompactHeader(),
  });
  const snapOffsets = useMemo(() => [0, pinOffset], [pinOffset]);
  return {
    ...header,
    coverLeft,
    pinOffset,
    snapOffsets,
    stageBox: stage.box,
    stageTop: header.nativeHeaderBottom + STAGE_OFFSET,
  };
}
