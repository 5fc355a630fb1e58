import { MINI_PLAYER_HEIGHT } from '@/ui/layout/shellBars';

export type Rect = { x: number; y: number; width: number; height: number };

/** Between `from`, at 0, and `to`, at 1. */
export function mix(progress: number, from: number, to: number): number {
  'worklet';
  return from + progress * (to - from);
}

/** `progress` within `from` to `to`, as 0 to 1. */
export function partOf(progress: number, from: number, to: number): number {
  'worklet';
  return Math.min(1, Math.max(0, (progress - from) / (to - from)));
}

type Row = {
  width: number;
  /** It keeps its right edge, because the clip review's player appears at its left. */
  right: number;
  /** Above the window's bottom edge. */
  bottom: number;
  windowHeight: number;
  /** How much of the video above the row shows, 0 to 1. */
  videoReveal: number;
};

/** The closed player: the row, and the video that grows out of its top. */
export function getCollapsedRect({ width, right, bottom, windowHeight, videoReveal }: Row): Rect {
  'worklet';
  const height = MINI_PLAYER_HEIGHT + ((width * 9) / 16) * videoReveal;
  return { x: right - width, y: windowHeight - bottom - height, width, height };
}

export function mixRects(progress: number, from: Rect, to: Rect): Rect {
  'worklet';
  return {
    x: mix(progress, from.x, to.x),
    y: mix(progress, from.y, to.y),
    width: mix(progress, from.width, to.width),
    height: mix(progress, from.height, to.height),
  };
}
