import { useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import { useRouter } from 'expo-router';
import Animated from 'react-native-reanimated';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { CollectionRecord } from '@/core/client/records/lists';
import { toLibraryEpisode, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useAuth } from '@/core/session/AuthProvider';
import { getCollectionColor } from '@/features/cards/collections/collectionPalettes';
import { getCollapsingContentStyle } from '@/features/cards/detail/collapse';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { ExpandedPart } from '@/features/cards/detail/headerParts';
import { useCollapsibleDetailHeader, useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { LibraryEpisodeCard } from '@/features/cards/episodes/LibraryEpisodeCard';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { createDetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { formatEpisodeDuration } from '@/ui/dates';
import { COMPACT_COVER_SIZE } from '@/ui/header/detailTopNav';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CollectionCopy, CollectionCopySkeleton } from './CollectionCopy';
import { getCollectionMosaicCovers, getCollectionTotalSeconds } from './collectionEpisodes';
import { CollectionMosaic } from './CollectionMosaic';
import { CollectionTopBar } from './CollectionTopBar';
import { useAddCollection } from './useAddCollection';

const COVER_SIZE = 132;
const COVER_TOP = 2;
const COPY_TOP = 148;
const BELOW_COPY = spacing.sm;
const COMPACT_HEADER = 6;
const COVER_RADIUS = 26;

type CollectionPageProps = {
  collection: CollectionRecord;
  episodes: readonly EpisodeRecord[];
  onRefresh: () => Promise<unknown>;
};

/** A collection's picture, its words and its episodes, under a header that folds into the top bar. */
export function CollectionPage({ collection, episodes, onRefresh }: CollectionPageProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const router = useRouter();
  const { colors, isDark } = useAppTheme();
  const { Name: name, Seq: seq } = collection;
  const color = getCollectionColor(seq);
  const tint = useMemo(() => createDetailHeaderTint(color, colors, isDark, 'podcast'), [color, colors, isDark]);
  const covers = useMemo(() => getCollectionMosaicCovers(episodes), [episodes]);
  const items = useMemo(() => episodes.map((episode) => toLibraryEpisode(episode)), [episodes]);
  const description = collection.Description?.trim() ?? '';
  const count = t('collection.episodes', { count: episodes.length });
  const duration = formatEpisodeDuration(getCollectionTotalSeconds(episodes)?.toString(), t);
  const facts = duration ? `${count} · ${duration}` : count;

  const blurTarget = useRef<View>(null);
  const [isDescriptionOpen, setDescriptionOpen] = useState(false);
  const [isSaving, setSaving] = useState(false);
  const queue = useAddCollection(episodes);
  const copy = useMeasuredHeight(`${seq}:${description !== ''}`, description ? 186 : 146);
  const { collapseDistance, coverLeft, header, left } = useCollectionHeader(copy.height);
  const { compact } = header;

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID="collection-detail">
      <BlurTargetView ref={blurTarget} style={styles.page}>
        {(header.startOffset === 0 || copy.isMeasured) && (
          <PagedList
            contentContainerStyle={getCollapsingContentStyle(collapseDistance)}
            empty={<QueryFeedback message={t('collection.empty')} />}
            gap={spacing.xs}
            getKey={getEpisodeId}
            onScrollOffset={header.applyScrollOffset}
            pages={{ isError: false, isPending: false, refetch: onRefresh }}
            placeholder={null}
            renderItem={renderEpisode}
            rows={items}
            snapToEnd={false}
            snapToOffsets={[0, collapseDistance]}
            startOffset={header.startOffset}
            testID="collection-episodes"
            topInset={header.expandedHeaderHeight}
          />
        )}
      </BlurTargetView>
      <CollapsibleHeader header={header}>
        <CollapsibleHeaderBackdrop
          artworkColor={color}
          blurTarget={blurTarget}
          compact={compact}
          expandedHeight={header.expandedHeaderHeight}
          progress={header.headerProgress}
          progressEnd={collapseDistance}
          ringCenterX={left + coverLeft + COVER_SIZE / 2}
          ringCenterY={header.expandedCoverTop + COVER_SIZE / 2}
          tone="podcast"
        />
        <View style={[styles.content, header.sideInsets]}>
          <ExpandedPart header={header} style={[styles.copy, { top: header.nativeHeaderBottom + COPY_TOP }]}>
            <View {...copy.box} pointerEvents="box-none">
              <CollectionCopy
                description={description}
                facts={`${t('collection.overline')} · ${facts}`}
                header={header}
                name={name}
                onSave={() => (user ? setSaving(true) : router.push('/sign-in'))}
                onShowDescription={() => setDescriptionOpen(true)}
                queue={queue}
                tint={tint}
              />
            </View>
          </ExpandedPart>
          <Animated.View
            style={[
              styles.cover,
              { boxShadow: `0 12px 24px ${tint.coverShadow}`, left: coverLeft, top: header.expandedCoverTop },
              header.coverStyle,
            ]}
          >
            <CollectionMosaic covers={covers} radius={COVER_RADIUS} seq={seq} size={COVER_SIZE} />
          </Animated.View>
          <CollectionTopBar
            facts={facts}
            header={header}
            mutedText={tint.mutedText}
            name={name}
            queue={queue}
            seq={seq}
          />
        </View>
      </CollapsibleHeader>
      <DetailSheet
        onClose={() => setDescriptionOpen(false)}
        open={isDescriptionOpen}
        overline={t('collection.overline')}
        title={name}
        wideWidth="large"
      >
        <AppText selectable>{description}</AppText>
      </DetailSheet>
      {isSaving && (
        <AddToListModal
          batch={{ description: collection.Description ?? '', name, seqs: episodes.map(({ Seq }) => Seq) }}
          onClose={() => setSaving(false)}
          type="Episodes"
        />
      )}
    </View>
  );
}

function useCollectionHeader(copyHeight: number) {
  const { width } = useWindowDimensions();
  const { left, right } = useInsetsOrNone();
  const coverLeft = Math.max(spacing.md, (width - left - right - COVER_SIZE) / 2);
  const expandedHeaderOffset = COPY_TOP + copyHeight + BELOW_COPY;
  const collapseDistance = expandedHeaderOffset - COMPACT_HEADER;
  const header = useCollapsibleDetailHeader({
    collapseDistance,
    compactActionOffset: 0,
    compactCoverSize: COMPACT_COVER_SIZE,
    compactHeaderOffset: COMPACT_HEADER,
    coverSize: COVER_SIZE,
    expandedActionOffset: COPY_TOP + copyHeight - 48,
    expandedCoverLeft: coverLeft,
    expandedCoverOffset: COVER_TOP,
    expandedHeaderOffset,
    startsCompact: useNeedsCompactHeader(),
  });
  return { collapseDistance, coverLeft, header, left };
}

export function CollectionDetailSkeleton() {
  const isCompact = useNeedsCompactHeader();
  return (
    <DetailPlaceholder testID="collection-detail-skeleton" top={isCompact ? COMPACT_HEADER : COVER_TOP}>
      {!isCompact && (
        <View style={styles.headerPlaceholder}>
          <Skeleton style={styles.coverPlaceholder} />
          <CollectionCopySkeleton />
        </View>
      )}
      <LibraryListSkeleton count={3} />
    </DetailPlaceholder>
  );
}

const getEpisodeId = ({ episode }: LibraryEpisode) => episode.Id;
const renderEpisode = ({ item }: { item: LibraryEpisode }) => <LibraryEpisodeCard item={item} />;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  copy: { left: spacing.md, position: 'absolute', right: spacing.md },
  cover: { borderRadius: COVER_RADIUS, pointerEvents: 'none', position: 'absolute' },
  coverPlaceholder: {
    alignSelf: 'center',
    borderRadius: COVER_RADIUS,
    height: COVER_SIZE,
    marginBottom: COPY_TOP - COVER_TOP - COVER_SIZE,
    width: COVER_SIZE,
  },
  headerPlaceholder: { paddingBottom: BELOW_COPY },
});
