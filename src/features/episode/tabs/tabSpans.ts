/** Where a tab's icon, label and badge lie in the row of tabs. */
export type TabSpan = { x: number; width: number };

/** Where the line under the tabs stands while the pages are at `position`, a page's index and the way to the next. */
export function getIndicatorSpan(spans: readonly TabSpan[], position: number): TabSpan | null {
  'worklet';
  const last = spans.length - 1;
  const within = Math.min(last, Math.max(0, position));
  const index = Math.floor(within);
  const from = spans[index];
  const to = spans[Math.min(last, index + 1)];
  if (!from || !to) return null;
  const way = within - index;
  return { x: from.x + (to.x - from.x) * way, width: from.width + (to.width - from.width) * way };
}

/** How far the row scrolls for a tab to come to its middle, as far as the row's ends allow. */
export function getScrollToMiddle(span: TabSpan, leading: number, viewport: number, content: number): number {
  const centred = leading + span.x - (viewport - span.width) / 2;
  return Math.min(Math.max(0, content - viewport), Math.max(0, centred));
}
