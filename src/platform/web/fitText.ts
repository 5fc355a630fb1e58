/*
 * Shrinks the font size of an element in steps of 5 % until its text is no longer cut. It measures
 * after each render and again when fonts have loaded, as these change the width of the letters.
 */
import { useLayoutEffect, type RefObject } from 'react';

const STEP = 0.95;
const SMALLEST = 6;

/** What this file has set, and what stood there before. */
const changed = new WeakMap<HTMLElement, { before: string; own: string }>();

/** Android's `adjustsFontSizeToFit`: makes the letters smaller until the text fits into its lines. */
export function useFittingText(element: RefObject<HTMLElement | null>, isWanted: boolean): void {
  // Without a list of dependencies, it runs after every render and before the browser paints.
  useLayoutEffect(() => {
    if (isWanted && element.current) fit(element.current);
  });
  useLayoutEffect(() => {
    if (!isWanted) return;
    const fitAgain = () => element.current && fit(element.current);
    document.fonts.addEventListener('loadingdone', fitAgain);
    return () => document.fonts.removeEventListener('loadingdone', fitAgain);
  }, [element, isWanted]);
}

function fit(element: HTMLElement): void {
  const { style } = element;
  const last = changed.get(element);
  // Starts again from the original size, so that shorter text can grow back. A size set by others
  // in the meantime is kept.
  if (last && style.fontSize === last.own) style.fontSize = last.before;
  if (!isCut(element)) return;
  const before = style.fontSize;
  let size = parseFloat(getComputedStyle(element).fontSize);
  // 20 px becomes 19, then 18.05.
  while (size > SMALLEST && isCut(element)) style.fontSize = `${(size *= STEP)}px`;
  changed.set(element, { before, own: style.fontSize });
}

function isCut(element: HTMLElement): boolean {
  const text = document.createRange();
  text.selectNodeContents(element);
  const { paddingLeft, paddingRight } = getComputedStyle(element);
  const room = element.getBoundingClientRect().width - parseFloat(paddingLeft) - parseFloat(paddingRight);
  const isTooWide = text.getBoundingClientRect().width > room + 0.02;
  return isTooWide || element.scrollHeight > element.clientHeight + 1;
}
