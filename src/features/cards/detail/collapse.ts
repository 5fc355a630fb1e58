/** How far a page scrolls until its header is as small as it gets. */
export const COLLAPSIBLE_HEADER_END = 216;
/** A header this close to its end already answers touches as the compact one. */
const COMPACT_SLACK = 20;

export function isCompactAt(progress: number, end: number): boolean {
  'worklet';
  return progress >= end - COMPACT_SLACK;
}

/**
 * A short list can be scrolled, too, until its header has collapsed: the margin lets its content grow by this distance
 * beyond the window. With the window's height in the style, a list would move while the phone is turned.
 */
export const getCollapsingContentStyle = (distance: number) => ({ flexGrow: 1, marginBottom: -distance });

/**
 * Where a page out of sight has to lie to fit the header that it shares: it moves by as much as the header has since the
 * page last saw it, and never hides less than the header does.
 */
export function getAlignedPageOffset(pageOffset: number, pageProgress: number, headerProgress: number): number {
  return Math.max(headerProgress, pageOffset + headerProgress - pageProgress);
}

/** A value on the way from one to another while the header passes a share of its own way (0 to 1). */
export function along(way: number, from: number, to: number, start = 0, stop = 1): number {
  'worklet';
  const passed = Math.min(1, Math.max(0, (way - start) / (stop - start)));
  return from + (to - from) * passed;
}
