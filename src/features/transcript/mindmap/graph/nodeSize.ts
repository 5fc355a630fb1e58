import { getParagraphTextLength } from '@/core/content/textLength';
import type { Size } from '@/ui/layout/length';
import type { MindmapTreeNode } from './mindmapTree';

export const MINDMAP_ROOT_NODE_SIZE = 48;
/** At text size 1. */
const MINDMAP_BRANCH_MAX_WIDTH = 360;
/** How far the time of a card sticks out of its top. */
const MINDMAP_PROTRUDING_TIMESTAMP_OFFSET = 11;

const CHARACTER_WIDTH = 14;
const SIDE_PADDING = 26;

const clamp = (value: number, lowest: number, highest: number) => Math.min(highest, Math.max(lowest, value));
const toScale = (fontScale: number) => (Number.isFinite(fontScale) && fontScale > 0 ? fontScale : 1);

export function getMindmapNodeMaxWidth(depth: number, fontScale = 1): number {
  if (depth === 0) return MINDMAP_ROOT_NODE_SIZE;
  return Math.round(MINDMAP_BRANCH_MAX_WIDTH * clamp(toScale(fontScale), 0.92, 1.18));
}

export function getMindmapNodeTopInset({ depth, time }: Pick<MindmapTreeNode, 'depth' | 'time'>): number {
  return depth > 0 && time !== null ? MINDMAP_PROTRUDING_TIMESTAMP_OFFSET : 0;
}

/** About the size that the card will have. It places the graph until the cards are drawn and measured. */
export function estimateMindmapNodeSize(node: MindmapTreeNode, fontScale = 1): Size {
  if (node.depth === 0) return { width: MINDMAP_ROOT_NODE_SIZE, height: MINDMAP_ROOT_NODE_SIZE };
  const scale = toScale(fontScale);
  const isTimed = node.time !== null;
  const character = CHARACTER_WIDTH * scale;
  const textWidth = Math.max(1, getParagraphTextLength(node.text)) * character;
  const translation = node.translation?.trim() ? node.translation : '';
  const translationWidth = getParagraphTextLength(translation) * character * 0.94;

  const narrowest = Math.round((isTimed ? 124 : 104) * clamp(scale, 0.92, 1.15));
  const wanted = Math.ceil(Math.max(textWidth, translationWidth) + SIDE_PADDING);
  const width = Math.min(getMindmapNodeMaxWidth(node.depth, scale), Math.max(narrowest, wanted));

  const inner = Math.max(72, width - SIDE_PADDING);
  const textLines = Math.max(1, Math.ceil(textWidth / inner));
  const translationLines = translation ? Math.max(1, Math.ceil(translationWidth / Math.max(64, inner - 10))) : 0;
  const textHeight = textLines * Math.round(20 * scale);
  const translationHeight = translationLines * Math.round(18 * scale) + (translationLines > 0 ? 4 : 0);
  const height = Math.max(isTimed ? 44 : 40, (isTimed ? 25 : 20) + textHeight + translationHeight);
  return { width, height: height + getMindmapNodeTopInset(node) };
}
