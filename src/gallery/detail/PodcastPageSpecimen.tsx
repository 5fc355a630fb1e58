/*
 * Shows a podcast's detail page: a list of episodes under a header that collapses as the list
 * scrolls. Two requests feed it, one for the podcast and one for its pages of episodes, and the
 * page renders before either has answered. The list reports its scroll offset to the header hook,
 * whose styles, positions and `compact` flag then drive the backdrop, cover, title and
 * description. A press on the description opens the sheet with the full text. The measured width
 * centres the cover and the ring behind it.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import ShareIcon from 'lucide-react-native/icons/share';
import Animated from 'react-native-reanimated';
import { api } from '@/core/client/apiClient';
import type { PodcastEpisodeItem } from '@/core/client/records/podcasts';
import { usePages } from '@/core/client/usePages';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { TextWithMoreHint } from '@/features/cards/detail/TextWithMoreHint';
import { useCollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { EpisodeCard } from '@/features/cards/episodes/EpisodeCard';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { getCompactLeadingSlotWidth } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { PagedList } from '@/ui/lists/PagedList';
import { LibraryListSkeleton } from '@/ui/placeholders/LibraryListSkeleton';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/**
 * Size of the expanded cover. It also enters `HEADER`, the centring, the ring's centre and the
 * artwork style, so a change here moves them together.
 */
const COVER = 112;
/**
 * Given to the hook and to the bar's leading inset, so that the compact title starts beside the
 * shrunken cover.
 */
const COMPACT_COVER = 28;
/**
 * Reserved, not measured: longer text does not enlarge `HEADER`. The name is held to one line and
 * the description to two for this reason.
 */
const COPY = 100;
/**
 * Comes to 212 plus the two spacings. If those added up to 20, `HEADER` would be 232 and the
 * header would be fully collapsed after 226 of scrolling, because 6 remains as the compact offset.
 * That same `HEADER - 6` is the collapse distance, the second snap offset and the end of the
 * backdrop's progress; the three must stay equal, or the list would come to rest with the header
 * partly collapsed.
 */
const HEADER = spacing.xxs + COVER + spacing.md + COPY;

/** A podcast's page: one page below its header, and a description that opens as a whole. */
export function PodcastPageSpecimen({ podId }: { podId: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { data } = api.useQuery('get', '/api/no-auth/podcasts/{podId}/detail', { params: { path: { podId } } });
  const episodes = usePages(
    '/api/no-auth/podcasts/{podId}/episodes/inf',
    { path: { podId: 'pod-11' }, query: { name: null, sort: 'Newest', type: 'All' } },
    { getKey: ({ id }) => id },
  );
  // Undefined until the detail request has answered, or when the answer has no result; hence the
  // optional reads and fallbacks below.
  const podcast = data?.result?.podcast;
  // One plain text serves both the two-line preview and the sheet.
  const description = episodeDescriptionToText(podcast?.Description);
  const artworkColor = usePlayerArtworkColor(podcast?.LargeImg ?? null);
  const [isOpen, setOpen] = useState(false);
  // Zero until the first layout. `coverLeft` is then -56; at a width of 390 it becomes 139, and
  // the ring's centre 195, which is the middle of the cover.
  const [width, setWidth] = useState(0);
  // Ties the backdrop to the view that it blurs. The list is inside that target and the header is
  // its sibling, so the header blurs the episodes and not itself.
  const blurTarget = useRef<View>(null);
  const coverLeft = (width - COVER) / 2;
  // The expanded and compact header offsets differ by exactly the collapse distance, so the header
  // loses as much height as the list has scrolled.
  const header = useCollapsibleDetailHeader({
    collapseDistance: HEADER - 6,
    coverSize: COVER,
    compactCoverSize: COMPACT_COVER,
    expandedCoverLeft: coverLeft,
    expandedCoverOffset: spacing.xxs,
    expandedHeaderOffset: HEADER,
    compactHeaderOffset: 6,
    expandedActionOffset: 0,
    compactActionOffset: 0,
  });

  // The header follows the list so that it is drawn on top of it, and `topInset` starts the rows
  // below the expanded header. While compact, the description can't be pressed; while expanded,
  // the small title is hidden from screen readers, so the name is not read twice.
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.fill}>
      <BlurTargetView ref={blurTarget} style={styles.fill}>
        <PagedList
          empty={<QueryFeedback message={t('podcast.empty')} />}
          gap={spacing.xs}
          getKey={({ id }) => id}
          onScrollOffset={header.applyScrollOffset}
          pages={episodes}
          placeholder={<LibraryListSkeleton showPodcastFooter={false} />}
          renderItem={renderEpisode}
          rows={episodes.rows}
          snapToEnd={false}
          snapToOffsets={[0, HEADER - 6]}
          testID="podcast-page"
          topInset={header.expandedHeaderHeight}
        />
      </BlurTargetView>
      <CollapsibleHeader style={header.headerStyle} testID="podcast-header">
        <CollapsibleHeaderBackdrop
          artworkColor={artworkColor}
          blurTarget={blurTarget}
          compact={header.compact}
          expandedHeight={header.expandedHeaderHeight}
          progress={header.headerProgress}
          progressEnd={HEADER - 6}
          ringCenterX={width / 2}
          ringCenterY={header.expandedCoverTop + COVER / 2}
          tone="podcast"
        />
        <DetailTopNavBar canGoBack={false} leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER)}>
          <Animated.View aria-hidden={!header.compact} style={[styles.identity, header.compactTitleStyle]}>
            <AppText maxFontSizeMultiplier={1.3} numberOfLines={1} variant="label">
              {podcast?.Name}
            </AppText>
          </Animated.View>
          <HeaderCircleButton accessibilityLabel="Share" icon={ShareIcon} />
        </DetailTopNavBar>
        <Animated.View style={[styles.cover, { left: coverLeft, top: header.expandedCoverTop }, header.coverStyle]}>
          <Artwork imageUrl={podcast?.LargeImg} style={styles.artwork} />
        </Animated.View>
        <Animated.View
          style={[styles.copy, { top: header.expandedCoverTop + COVER + spacing.sm }, header.descriptionStyle]}
        >
          <AppText maxFontSizeMultiplier={1.45} numberOfLines={1} style={styles.name} variant="title">
            {podcast?.Name}
          </AppText>
          <Pressable
            accessibilityRole="button"
            disabled={header.compact}
            onPress={() => setOpen(true)}
            style={styles.description}
          >
            <TextWithMoreHint
              maxFontSizeMultiplier={1.45}
              moreLabel={t('podcast.descriptionMore')}
              moreStyle={{ color: colors.foreground }}
              numberOfLines={2}
              style={{ color: colors.muted, textAlign: 'center' }}
              testID="podcast-description"
              text={description}
            />
          </Pressable>
        </Animated.View>
      </CollapsibleHeader>
      <DetailSheet
        onClose={() => setOpen(false)}
        open={isOpen}
        overline={podcast?.Owner ?? undefined}
        title={podcast?.Name ?? ''}
        wideWidth="large"
      >
        <AppText selectable>{description}</AppText>
      </DetailSheet>
    </View>
  );
}

/**
 * Stands outside the component because it needs nothing from it, so the list gets the same
 * function on each render. An episode without a cover of its own falls back to `cover`, and a
 * missing title becomes an empty string.
 */
function renderEpisode({ item }: { item: PodcastEpisodeItem }) {
  return (
    <EpisodeCard
      description={item.description}
      imageUrl={item.epCover ?? item.cover}
      seq={item.seq}
      showDescription
      title={item.title ?? ''}
    />
  );
}

/**
 * `cover` and `copy` are absolute and get their `top` inline from the hook's values. `minWidth: 0`
 * lets the compact title shrink and be cut off before it pushes the share button out.
 */
const styles = StyleSheet.create({
  artwork: { borderRadius: radii.md, height: COVER, width: COVER },
  copy: { gap: spacing.xxs, left: spacing.md, position: 'absolute', right: spacing.md },
  cover: { position: 'absolute' },
  description: { alignSelf: 'center', maxWidth: 288, width: '100%' },
  fill: { flex: 1 },
  identity: { flex: 1, marginRight: spacing.sm, minWidth: 0 },
  name: { textAlign: 'center' },
});
