/*
 * Builds an episode page from a pager of three scrolling texts and one header that collapses over
 * them. The active page's scrolling drives the header through the binding from `useContentPages`,
 * and the header hook returns the animated styles for cover, copy, action and tabs. Tabs and
 * swipes both go through `select`, which keeps the pager, the current page and the header in step.
 * The pager sits inside the blur target so that the header's backdrop can blur what passes beneath
 * it.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import PlayIcon from 'lucide-react-native/icons/play';
import Animated, { useAnimatedRef, useSharedValue } from 'react-native-reanimated';
import { api } from '@/core/client/apiClient';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { useContentPages, useContentPageScroll, type ContentPageBinding } from '@/features/cards/detail/contentPages';
import { useCollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { Pager } from '@/platform/Pager';
import type { PagerHandle } from '@/platform/Pager.types';
import { AppText } from '@/ui/AppText';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { getCompactLeadingSlotWidth, NAV_GAP } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { useAppMotion } from '@/ui/MotionProvider';
import { radii, spacing } from '@/ui/theme';

/**
 * The order is the pager's order: `select` turns a name into an index with it, and
 * `onPageSelected` turns the index back into a name.
 */
const pages = ['overview', 'transcript', 'clips'] as const;
type PageName = (typeof pages)[number];

const COVER = 72;
const COMPACT_COVER = 28;
/**
 * The distance over which the header collapses. It is also the backdrop's `progressEnd` and the
 * pages' second snap offset, so all three end at the same scroll position.
 */
const STAGE = 132;
const TABS = 64;

/** An episode's page: three pages that scroll for themselves below one header. */
export function EpisodePage({ episodeId }: { episodeId: string }) {
  const { data } = api.useQuery('get', '/api/no-auth/episodes/{episodeId}/detail', { params: { path: { episodeId } } });
  const episode = data?.result?.episode;
  // Prefers `EpImg`, falls back to `Img`, and passes `null` while the episode is loading or has
  // neither.
  const artworkColor = usePlayerArtworkColor(episode?.EpImg ?? episode?.Img ?? null);
  const [current, setCurrent] = useState<PageName>('overview');
  const blurTarget = useRef<View>(null);
  const pager = useRef<PagerHandle>(null);
  const position = useSharedValue(0);
  const { reduceMotion } = useAppMotion();
  // The offsets have to agree with the collapse distance. The header goes from 132 + 64 = 196 to
  // 64 and the tabs from 132 to 0, both exactly 132, so they move together with the content. The
  // action button travels from 72 - 24 = 48 to -46, which is 94, less than the scroll itself.
  const header = useCollapsibleDetailHeader({
    collapseDistance: STAGE,
    coverSize: COVER,
    compactCoverSize: COMPACT_COVER,
    expandedCoverOffset: 6,
    expandedHeaderOffset: STAGE + TABS,
    compactHeaderOffset: TABS,
    expandedActionOffset: COVER - 24,
    compactActionOffset: -46,
    expandedTabsOffset: STAGE,
    compactTabsOffset: 0,
  });
  // `activatePage` runs when another page is chosen. `syncInactivePages` runs as soon as a drag
  // begins, because a neighbouring page comes into view before any page is reported as selected.
  const { activatePage, binding, syncInactivePages } = useContentPages(header, current);

  // Called by the tabs and by the pager. The early return ends the circle: a tab press moves the
  // pager, the pager reports the same page, and nothing more happens.
  const select = (page: PageName) => {
    if (page === current) return;
    // Runs while `current` still names the page being left; the state changes after it.
    activatePage(page);
    setCurrent(page);
    // With reduced motion the pager jumps instead of sliding. After a swipe the pager is already
    // on this page.
    pager.current?.setPage(pages.indexOf(page), !reduceMotion);
  };

  return (
    <>
      <BlurTargetView ref={blurTarget} style={styles.fill}>
        <Pager
          initialPage={0}
          onDragStart={syncInactivePages}
          onPageSelected={(index) => select(pages[index]!)}
          position={position}
          ref={pager}
          style={styles.fill}
          testID="episode-pager"
        >
          {pages.map((page) => (
            <View key={page} style={styles.fill}>
              <TextPage binding={binding} name={page} paddingTop={header.expandedHeaderHeight} />
            </View>
          ))}
        </Pager>
      </BlurTargetView>
      <CollapsibleHeader style={header.headerStyle} testID="episode-header">
        <CollapsibleHeaderBackdrop
          artworkColor={artworkColor}
          blurTarget={blurTarget}
          compact={header.compact}
          expandedHeight={header.expandedHeaderHeight}
          progress={header.headerProgress}
          progressEnd={STAGE}
          tone="episode"
        />
        <DetailTopNavBar canGoBack={false} leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER)}>
          <Animated.View aria-hidden={!header.compact} style={[styles.identity, header.compactTitleStyle]}>
            <AppText maxFontSizeMultiplier={1.3} numberOfLines={1} variant="label">
              {episode?.Title}
            </AppText>
          </Animated.View>
        </DetailTopNavBar>
        <Animated.View style={[styles.cover, { top: header.expandedCoverTop }, header.coverStyle]}>
          <Artwork imageUrl={episode?.EpImg} style={styles.artwork} />
        </Animated.View>
        <Animated.View style={[styles.copy, { top: header.expandedCoverTop }, header.expandedCopyStyle]}>
          <AppText maxFontSizeMultiplier={1.45} numberOfLines={2} variant="title">
            {episode?.Title}
          </AppText>
          <AppText color="muted" maxFontSizeMultiplier={1.45} numberOfLines={1} variant="caption">
            {episode?.PodName}
          </AppText>
        </Animated.View>
        <Animated.View style={[styles.actions, { top: header.expandedActionTop }, header.actionStyle]}>
          <HeaderCircleButton accessibilityLabel="Play" icon={PlayIcon} />
        </Animated.View>
        <Animated.View style={[styles.tabs, { top: header.expandedTabsTop }, header.tabsStyle]}>
          <SegmentedControl
            onChange={select}
            options={pages.map((value) => ({ label: value, value }))}
            value={current}
          />
        </Animated.View>
      </CollapsibleHeader>
    </>
  );
}

type TextPageProps = { binding: ContentPageBinding<PageName>; name: PageName; paddingTop: number };

/**
 * One scrolling page. Its top padding is the expanded header's height plus a gap, so the first
 * line starts below the header. It snaps at 0 and 132, so a slow release at 40 goes back to the
 * open header and one at 100 goes on to the compact one. `snapToEnd={false}` leaves scrolling
 * beyond 132 free.
 */
function TextPage({ binding, name, paddingTop }: TextPageProps) {
  const scroller = useAnimatedRef<Animated.ScrollView>();
  // The callback lets the hook move this page without animation, and does nothing while the ref is
  // empty. `mountOffset` gives the starting position, so a page need not first appear at the top
  // and then jump.
  const { mountOffset, onScroll } = useContentPageScroll(name, binding, (y) =>
    scroller.current?.scrollTo({ animated: false, y }),
  );
  return (
    <Animated.ScrollView
      contentContainerStyle={[styles.page, { paddingTop: paddingTop + spacing.md }]}
      contentOffset={{ x: 0, y: mountOffset }}
      onScroll={onScroll}
      ref={scroller}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      snapToEnd={false}
      snapToOffsets={[0, STAGE]}
      testID={`episode-page-${name}`}
    >
      {Array.from({ length: 40 }, (_, index) => (
        <AppText key={index}>{`${index + 1}. What was said here can be read in the ${name}.`}</AppText>
      ))}
    </Animated.ScrollView>
  );
}

/**
 * The copy starts to the right of the cover: side margin, cover width, then a gap. `minWidth: 0`
 * lets the compact title shrink and be cut off on its one line.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', gap: NAV_GAP, position: 'absolute', right: spacing.md },
  artwork: { borderRadius: radii.sm, height: COVER, width: COVER },
  copy: { gap: spacing.xxs, left: spacing.md + COVER + spacing.sm, position: 'absolute', right: spacing.md },
  cover: { left: spacing.md, position: 'absolute' },
  fill: { flex: 1 },
  identity: { flex: 1, marginRight: 44, minWidth: 0 },
  page: { gap: spacing.sm, paddingBottom: spacing.xl, paddingHorizontal: spacing.md },
  tabs: { left: spacing.md, position: 'absolute', right: spacing.md },
});
