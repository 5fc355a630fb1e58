import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useAnimatedScrollHandler, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { getAlignedPageOffset } from './collapse';
import type { CollapsibleDetailHeader } from './useCollapsibleDetailHeader';

/** The functions of a mounted page that the screen may call. */
type ContentPageHandle = {
  getOffset: () => number;
  /** The header's progress that the page last fitted. */
  getProgress: () => number;
  /** Without animation. */
  scrollTo: (offset: number) => void;
  setProgress: (progress: number) => void;
};

/** Connects several scrolling pages with the header they share. */
export type ContentPageBinding<Name extends string = string> = {
  activeSection: SharedValue<Name>;
  applyScrollOffset: (offset: number) => void;
  followJump: () => void;
  getMountOffset: () => number;
  registerPage: (name: Name, handle: ContentPageHandle) => () => void;
};

type Header = Pick<
  CollapsibleDetailHeader,
  'applyScrollOffset' | 'attachScrollOffset' | 'followJump' | 'getHeaderProgress'
>;

/** For the screen. Adjusts its pages to the header, so that nothing jumps when another page appears. */
export function useContentPages<Name extends string>(header: Header, current: Name) {
  const { applyScrollOffset, attachScrollOffset, followJump, getHeaderProgress } = header;
  const activeSection = useSharedValue(current);
  const [pages] = useState(() => new Map<Name, ContentPageHandle>());
  useEffect(() => activeSection.set(current), [activeSection, current]);

  const binding = useMemo<ContentPageBinding<Name>>(
    () => ({
      activeSection,
      applyScrollOffset,
      followJump,
      getMountOffset: getHeaderProgress,
      registerPage: (name, handle) => {
        pages.set(name, handle);
        return () => {
          if (pages.get(name) === handle) pages.delete(name);
        };
      },
    }),
    [activeSection, applyScrollOffset, followJump, getHeaderProgress, pages],
  );

  /** Call it before another page becomes visible, for example when a swipe begins. */
  const syncInactivePages = useCallback(() => {
    const headerProgress = getHeaderProgress();
    const offsets = new Map<Name, number>();
    for (const [name, page] of pages) {
      const offset = page.getOffset();
      const aligned = name === current ? offset : getAlignedPageOffset(offset, page.getProgress(), headerProgress);
      if (aligned !== offset) page.scrollTo(aligned);
      page.setProgress(headerProgress);
      offsets.set(name, aligned);
    }
    return offsets;
  }, [current, getHeaderProgress, pages]);

  /** Lets another page move the header. The caller then shows that page. */
  const activatePage = useCallback(
    (name: Name) => {
      // A shared value reads as before until the UI thread has taken what was just written: the offsets are handed on.
      const offset = syncInactivePages().get(name) ?? getHeaderProgress();
      attachScrollOffset(offset);
      activeSection.set(name);
    },
    [activeSection, attachScrollOffset, getHeaderProgress, syncInactivePages],
  );

  /** How far the visible page is scrolled. */
  const getOffset = () => pages.get(current)?.getOffset() ?? 0;

  /** Scrolls the visible page, without animation. The header follows. */
  const scrollTo = (offset: number) => pages.get(current)?.scrollTo(offset);

  return { binding, getOffset, scrollTo, syncInactivePages, activatePage };
}

/** For each page: its offset, and the scroll handler with which the visible page moves the header. */
export function useContentPageScroll<Name extends string>(
  name: Name,
  { activeSection, applyScrollOffset, followJump, getMountOffset, registerPage }: ContentPageBinding<Name>,
  scrollTo: (offset: number) => void,
) {
  const [mountOffset] = useState(getMountOffset);
  const offset = useSharedValue(mountOffset);
  const progress = useRef(mountOffset);
  const latestScrollTo = useRef(scrollTo);
  useLayoutEffect(() => {
    latestScrollTo.current = scrollTo;
  });

  useEffect(
    () =>
      registerPage(name, {
        getOffset: () => offset.get(),
        getProgress: () => progress.current,
        scrollTo: (to) => {
          offset.set(to);
          latestScrollTo.current(to);
        },
        setProgress: (next) => {
          progress.current = next;
        },
      }),
    [name, offset, registerPage],
  );

  const onScroll = useAnimatedScrollHandler(
    (event) => {
      const y = Math.max(0, event.contentOffset.y);
      offset.set(y);
      if (activeSection.get() === name) applyScrollOffset(y);
    },
    [activeSection, applyScrollOffset, name, offset],
  );

  /** For a page that scrolls by itself, before it does. */
  const onJump = useCallback(() => {
    if (activeSection.get() === name) followJump();
  }, [activeSection, followJump, name]);

  return { mountOffset, offset, onJump, onScroll };
}
