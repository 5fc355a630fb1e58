import type { PlaybackItem } from '@/playback/playbackItem';
import {
  getPlayerStackMetrics,
  PLAYER_SPLIT_ARTWORK_MAX_SIZE,
  PLAYER_STACK_HORIZONTAL_PADDING,
} from '@/ui/layout/playerStackLayout';
import { spacing } from '@/ui/theme';
import { FULLSCREEN_HEADER_HEIGHT, PLAYER_CARD_CONTENT_TOP, type ExpandedPlayer } from '../expandedPlayer';
import type { Rect } from '../morph';

/** Where the open player shows its cover or YouTube picture: in its own points, with its content unscrolled. */
export type PlayerMediaSlot = Rect;

/** Where the picture will be, before the full player has measured its place. */
export function estimateMediaSlot(
  { frame, isCard, layout, stackContentSize }: ExpandedPlayer,
  item: Pick<PlaybackItem, 'mediaType' | 'offline' | 'transcribed'> | null,
  topInset: number,
): PlayerMediaSlot {
  const y = isCard ? PLAYER_CARD_CONTENT_TOP : topInset + FULLSCREEN_HEADER_HEIGHT + spacing.lg;
  const column = ((frame.width - 2 * spacing.md - spacing.xl) * 5) / 12;
  if (item?.mediaType !== 'audio') {
    const margin = layout === 'stack' ? PLAYER_STACK_HORIZONTAL_PADDING : spacing.md;
    const width = layout === 'split' ? column : frame.width - 2 * margin;
    return { x: margin, y, width, height: (width * 9) / 16 };
  }
  if (layout === 'split') {
    const side = Math.min(PLAYER_SPLIT_ARTWORK_MAX_SIZE, column);
    return { x: spacing.md + (column - side) / 2, y, width: side, height: side };
  }
  const hasCaption = !item.offline && item.transcribed === true;
  const { artworkSize: side } = getPlayerStackMetrics({ ...stackContentSize, hasCaption });
  return { x: (frame.width - side) / 2, y, width: side, height: side };
}
