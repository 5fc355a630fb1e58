import type { EdgeInsets } from 'react-native-safe-area-context';
import type { Size } from '@/ui/layout/length';
import type { MindmapBounds } from './mindmapLayout';

export const MINDMAP_MIN_SCALE = 0.35;
export const MINDMAP_MAX_SCALE = 2;
export const MINDMAP_ZOOM_STEP = 1.25;

/** A point (x, y) of the graph shows at (translateX + x × scale, translateY + y × scale). */
export type MindmapTransform = { scale: number; translateX: number; translateY: number };

const DEFAULT_INSETS: EdgeInsets = { top: 64, right: 20, bottom: 56, left: 20 };
const LEAST_ROOM = 80;

export function clampMindmapScale(value: number): number {
  'worklet';
  if (!Number.isFinite(value)) return 1;
  return Math.min(MINDMAP_MAX_SCALE, Math.max(MINDMAP_MIN_SCALE, value));
}

const hasArea = ({ width, height }: Size) => width > 0 && height > 0;

function getRoom(bounds: MindmapBounds, viewport: Size, insets: EdgeInsets) {
  return {
    contentWidth: Math.max(1, bounds.maxX - bounds.minX),
    contentHeight: Math.max(1, bounds.maxY - bounds.minY),
    width: Math.max(LEAST_ROOM, viewport.width - insets.left - insets.right),
    height: Math.max(LEAST_ROOM, viewport.height - insets.top - insets.bottom),
  };
}

/** Shows the whole graph, in its own size at most. */
export function computeMindmapFitTransform(
  bounds: MindmapBounds,
  viewport: Size,
  insets: EdgeInsets = DEFAULT_INSETS,
): MindmapTransform {
  if (!hasArea(viewport)) return { scale: 1, translateX: 0, translateY: 0 };
  const { contentWidth, contentHeight, width, height } = getRoom(bounds, viewport, insets);
  const scale = clampMindmapScale(Math.min(1, width / contentWidth, height / contentHeight));
  return {
    scale,
    translateX: insets.left + (width - contentWidth * scale) / 2 - bounds.minX * scale,
    translateY: insets.top + (height - contentHeight * scale) / 2 - bounds.minY * scale,
  };
}

/** Centres the graph. If it is larger than the view, it starts at the view's edge. */
export function computeMindmapCenterAtScale(
  bounds: MindmapBounds,
  viewport: Size,
  wantedScale: number,
  insets: EdgeInsets = DEFAULT_INSETS,
): MindmapTransform {
  const scale = clampMindmapScale(wantedScale);
  if (!hasArea(viewport)) return { scale, translateX: 0, translateY: 0 };
  const { contentWidth, contentHeight, width, height } = getRoom(bounds, viewport, insets);
  return {
    scale,
    translateX: insets.left + Math.max(0, (width - contentWidth * scale) / 2) - bounds.minX * scale,
    translateY: insets.top + Math.max(0, (height - contentHeight * scale) / 2) - bounds.minY * scale,
  };
}

/** What stands at the point (x, y) of the view stays there. */
export function computeMindmapZoomAtPoint(
  { scale: before, translateX, translateY }: MindmapTransform,
  wantedScale: number,
  x: number,
  y: number,
): MindmapTransform {
  const scale = clampMindmapScale(wantedScale);
  if (before <= 0 || before === scale) return { scale, translateX, translateY };
  const ratio = scale / before;
  return { scale, translateX: x - (x - translateX) * ratio, translateY: y - (y - translateY) * ratio };
}

type Point = { x: number; y: number };

/** How far the camera has to move for a node to stay where it was on the screen. */
export function computeMindmapAnchorCompensation(anchor: Point, placed: Point, scale: number) {
  return { deltaX: (anchor.x - placed.x) * scale, deltaY: (anchor.y - placed.y) * scale };
}

/** A stage turned a quarter clockwise has the phone's top at its left. */
export function rotatePortraitInsetsForLandscape({ top, right, bottom, left }: EdgeInsets): EdgeInsets {
  return { left: top, top: right, right: bottom, bottom: left };
}
