import { useMemo, type ReactNode } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import Animated, { useAnimatedRef, type SharedValue } from 'react-native-reanimated';
import { useContentPageScroll, type ContentPageBinding } from '@/features/cards/detail/contentPages';
import { Screen } from '@/ui/Screen';
import type { EpisodeSection } from '../view/episodeSections';

const AnimatedScreen = Animated.createAnimatedComponent(Screen);

/** What all pages below the episode's header share. */
export type EpisodePageFrame = {
  binding: ContentPageBinding<EpisodeSection>;
  /** So high that every page can be scrolled until the header has collapsed. */
  minContentHeight: number;
  /** Open or collapsed, the header never rests in between. */
  snapOffsets: number[];
};

type EpisodeScrollPageProps = EpisodePageFrame & {
  name: EpisodeSection;
  active: boolean;
  contentInset: number;
  /** Drawn over the page; gets how far it is scrolled. */
  renderOverlay?: (offset: SharedValue<number>) => ReactNode;
  children: ReactNode;
};

/** One page of an episode, which scrolls for itself and moves the shared header while it is in sight. */
export function EpisodeScrollPage({
  name,
  active,
  binding,
  contentInset,
  minContentHeight,
  snapOffsets,
  renderOverlay,
  children,
}: EpisodeScrollPageProps) {
  const scroller = useAnimatedRef<ScrollView>();
  const { mountOffset, offset, onScroll } = useContentPageScroll(name, binding, (y) =>
    scroller.current?.scrollTo({ animated: false, y }),
  );
  const contentStyle = useMemo(
    () => ({ minHeight: minContentHeight, paddingHorizontal: contentInset }),
    [contentInset, minContentHeight],
  );
  const page = (
    <AnimatedScreen
      contentContainerStyle={contentStyle}
      contentOffset={mountOffset > 0 ? { x: 0, y: mountOffset } : undefined}
      maintainVisibleContentPosition={HOLDS_TEXT}
      onScroll={onScroll}
      ref={scroller}
      scrollEventThrottle={16}
      scrollsToTop={active}
      snapToEnd={false}
      snapToOffsets={snapOffsets}
      testID={active ? 'screen-episode' : `screen-episode-${name}`}
    >
      {children}
    </AnimatedScreen>
  );
  if (!renderOverlay) return page;
  return (
    <View style={styles.fill}>
      {page}
      {renderOverlay(offset)}
    </View>
  );
}

/** If a notice or an error appears above the text that is read, that text stays where it is. */
const HOLDS_TEXT = { minIndexForVisible: 0 };

const styles = StyleSheet.create({ fill: { flex: 1 } });
