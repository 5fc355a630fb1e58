import { hasElapsed, type Clock } from '@/core/clock';
import type { ScrollableList } from './scrollableList';

/** How long a scroll by key takes. Presses within this time add up. */
export const KEYBOARD_SCROLL_MS = 400;

/** Scrolls a list by a distance, at most to its ends. */
export function createKeyboardScroll(clock: Clock) {
  let latest: { time: number; offset: number } | null = null;

  return (list: ScrollableList, distance: number, footerHeight: number): void => {
    const content = list.getFirstItemOffset() + list.getChildContainerDimensions().height + footerHeight;
    const end = Math.max(0, content - list.getWindowSize().height);
    const time = clock.now();
    const isQuick = latest !== null && !hasElapsed(KEYBOARD_SCROLL_MS, latest.time, time);
    const from = isQuick ? latest!.offset : list.getAbsoluteLastScrollOffset();
    const offset = Math.min(end, Math.max(0, from + distance));
    latest = { time, offset };
    list.scrollToOffset({ offset, animated: true });
  };
}
