import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import type { Clip } from '@/core/client/records/clips';
import { along } from '@/features/cards/detail/collapse';
import { useCollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { COMPACT_COVER_SIZE } from '@/ui/header/detailTopNav';
import { getReadableContentInset } from '@/ui/layout/readableColumn';
import { useAppMotion } from '@/ui/MotionProvider';
import { useInsetsOrNone } from '@/ui/screenInsets';
import {
  CLIP_ACTION_ROW_HEIGHT,
  CLIP_CARD_PADDING_X,
  CLIP_COMPACT_HEADER_OFFSET,
  CLIP_COVER_SIZE,
  CLIP_ESTIMATED_STAGE_HEIGHT,
  CLIP_EXPANDED_COVER_OFFSET,
  CLIP_STAGE_OFFSET,
  getClipHeaderLayout,
} from './clipHeaderLayout';

/** The header of the clip's page. Its height follows the measured texts and actions. */
export function useClipHeader({ id }: Pick<Clip, 'id'>) {
  const stage = useMeasuredHeight(String(id), CLIP_ESTIMATED_STAGE_HEIGHT);
  const actionRow = useMeasuredHeight(String(id), CLIP_ACTION_ROW_HEIGHT);
  const layout = useMemo(() => getClipHeaderLayout(stage.height, actionRow.height), [actionRow.height, stage.height]);
  const { left, right } = useInsetsOrNone();
  const columnInset = getReadableContentInset(useWindowDimensions().width - left - right);
  const expandedCoverLeft = columnInset + CLIP_CARD_PADDING_X;
  const header = useCollapsibleDetailHeader({
    collapseDistance: layout.collapseDistance,
    compactActionOffset: 0,
    compactCoverSize: COMPACT_COVER_SIZE,
    compactHeaderOffset: CLIP_COMPACT_HEADER_OFFSET,
    coverSize: CLIP_COVER_SIZE,
    expandedActionOffset: layout.actionOffset,
    expandedCoverLeft,
    expandedCoverOffset: CLIP_EXPANDED_COVER_OFFSET,
    expandedHeaderOffset: layout.headerOffset,
  });
  const { reduceMotion } = useAppMotion();
  const { collapseDistance } = layout;
  const { headerProgress } = header;
  // The title fades out before the rising buttons reach it.
  const titleStyle = useAnimatedStyle(() => ({
    opacity: reduceMotion ? 1 : along(headerProgress.get() / collapseDistance, 1, 0, 0, 0.18),
  }));
  return {
    ...header,
    ...layout,
    /** On both sides of the page's content. In wide windows it keeps the lines readable. */
    columnInset,
    expandedCoverLeft,
    actionRowBox: actionRow.box,
    stageBox: stage.box,
    stageTop: header.nativeHeaderBottom + CLIP_STAGE_OFFSET,
    titleStyle,
  };
}

export type ClipHeaderState = ReturnType<typeof useClipHeader>;
