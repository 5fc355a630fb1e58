import { memo, startTransition, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { Pager } from '@/platform/Pager';
import type { PagerHandle } from '@/platform/Pager.types';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

type EpisodeContentPagerProps<Name extends string> = {
  pages: readonly Name[];
  selected: Name;
  /** A swipe came to rest on another page. */
  onSelect: (page: Name) => void;
  onDragStart: () => void;
  /** Kept at the page's index and the way to the next one. */
  position: SharedValue<number>;
  renderPage: (page: Name, isSelected: boolean) => ReactNode;
  scrollEnabled?: boolean;
};

function ContentPager<Name extends string>({
  pages,
  selected,
  onSelect,
  onDragStart,
  position,
  renderPage,
  scrollEnabled = true,
}: EpisodeContentPagerProps<Name>) {
  const { reduceMotion } = useAppMotion();
  const pager = useRef<PagerHandle>(null);
  const [initialPage] = useState(() => Math.max(0, pages.indexOf(selected)));
  const shownIndex = useRef(initialPage);
  const built = useBuiltPages(pages, selected);

  // Android reports only movements of the pager, not the page at which it begins.
  useLayoutEffect(() => position.set(initialPage), [initialPage, position]);

  useLayoutEffect(() => {
    const index = pages.indexOf(selected);
    if (index < 0 || index === shownIndex.current) return;
    shownIndex.current = index;
    pager.current?.setPage(index, !reduceMotion);
  }, [pages, reduceMotion, selected]);

  const selectSwiped = (index: number) => {
    shownIndex.current = index;
    const page = pages[index];
    if (page !== undefined && page !== selected) onSelect(page);
  };

  return (
    <Pager
      initialPage={initialPage}
      onDragStart={onDragStart}
      onPageSelected={selectSwiped}
      position={position}
      ref={pager}
      scrollEnabled={scrollEnabled}
      style={styles.fill}
      testID="episode-content-pager"
    >
      {pages.map((page) => (
        <View
          aria-hidden={page !== selected}
          collapsable={false}
          importantForAccessibility={page === selected ? 'auto' : 'no-hide-descendants'}
          key={page}
          style={styles.fill}
          testID={`episode-content-page-${page}`}
        >
          {built.has(page) && renderPage(page, page === selected)}
        </View>
      ))}
    </Pager>
  );
}

/**
 * Pages side by side. One is built when it is selected, its neighbours a moment later; then they stay. They don't render
 * while the header moves.
 */
export const EpisodeContentPager = memo(ContentPager) as typeof ContentPager;

function useBuiltPages<Name extends string>(pages: readonly Name[], selected: Name): ReadonlySet<Name> {
  const [built, setBuilt] = useState<ReadonlySet<Name>>(() => new Set([selected]));
  if (!built.has(selected)) setBuilt(new Set(built).add(selected));

  useEffect(() => {
    const index = pages.indexOf(selected);
    const neighbours = pages.filter((_, other) => Math.abs(other - index) === 1);
    const timer = setTimeout(() => {
      // Built in slices, so that the page in sight keeps answering the finger.
      startTransition(() =>
        setBuilt((known) => (neighbours.every((page) => known.has(page)) ? known : new Set([...known, ...neighbours]))),
      );
    }, motion.standard);
    return () => clearTimeout(timer);
  }, [pages, selected]);
  return built;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
