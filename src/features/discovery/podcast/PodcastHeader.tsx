import { StyleSheet, View } from 'react-native';
import Animated, { useDerivedValue } from 'react-native-reanimated';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { ExpandedPart } from '@/features/cards/detail/headerParts';
import { getHeaderGlassVisibility } from '@/features/cards/detail/PinnedToolbar';
import type { CoverTint } from '@/features/cards/tint/useDetailHeaderTint';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { spacing } from '@/ui/theme';
import { PodcastActionBar, PodcastActionBarSkeleton } from './PodcastActionBar';
import { PodcastStage, PodcastStageSkeleton } from './PodcastStage';
import { PodcastTopBar } from './PodcastTopBar';
import { COVER_GAP, COVER_SIZE, STAGE_GAP, type PodcastHeaderState } from './usePodcastHeader';
import { usePodcastRelation } from './usePodcastRelation';

type PodcastHeaderProps = {
  blurTarget: BlurTarget;
  detail: PodcastDetail;
  header: PodcastHeaderState;
  playLatest: (() => Promise<void>) | null;
  tint: CoverTint;
};

/** Cover, name, description and actions. When the list is scrolled, only a small bar remains. */
export function PodcastHeader({ blurTarget, detail, header, playLatest, tint }: PodcastHeaderProps) {
  const relation = usePodcastRelation(detail);
  const { coverLeft, expandedCoverTop, pinOffset, scrollY, sideInsets } = header;
  const glassVisibility = useDerivedValue(() => getHeaderGlassVisibility(scrollY.get(), pinOffset));
  return (
    <CollapsibleHeader header={header} testID="podcast-header">
      <CollapsibleHeaderBackdrop
        artworkColor={tint.artworkColor}
        blurTarget={blurTarget}
        compact={header.compact}
        expandedHeight={header.expandedHeaderHeight}
        glassVisibility={glassVisibility}
        progress={header.headerProgress}
        progressEnd={pinOffset}
        ringCenterX={sideInsets.left + coverLeft + COVER_SIZE / 2}
        ringCenterY={expandedCoverTop + COVER_SIZE / 2}
        tone="podcast"
      />
      <View style={[styles.layer, sideInsets]}>
        <PodcastTopBar detail={detail} header={header} relation={relation} />
        <Animated.View
          style={[
            styles.cover,
            {
              boxShadow: [{ blurRadius: 24, color: tint.coverShadow, offsetX: 0, offsetY: 12 }],
              left: coverLeft,
              top: expandedCoverTop,
            },
            header.coverStyle,
          ]}
        >
          <Artwork imageUrl={detail.podcast.LargeImg} style={styles.artwork} />
        </Animated.View>
        <ExpandedPart header={header} style={[styles.stage, { top: header.stageTop }]}>
          <View {...header.stageBox} style={styles.stageContent}>
            <PodcastStage detail={detail} header={header} isPrivate={relation.isPrivate} tint={tint} />
            <PodcastActionBar
              controlStyle={header.actionControlStyle}
              playLatest={playLatest}
              relation={relation}
              tint={tint}
            />
          </View>
        </ExpandedPart>
      </View>
    </CollapsibleHeader>
  );
}

/** Ends where the toolbar begins. */
export const PodcastHeaderSkeleton = () => (
  <View style={styles.placeholder}>
    <Skeleton style={[styles.artwork, styles.coverPlaceholder]} />
    <View style={styles.stageContent}>
      <PodcastStageSkeleton />
      <PodcastActionBarSkeleton />
    </View>
  </View>
);

const styles = StyleSheet.create({
  layer: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  cover: { borderRadius: 20, pointerEvents: 'none', position: 'absolute' },
  artwork: { borderRadius: 20, height: COVER_SIZE, width: COVER_SIZE },
  stage: { left: spacing.md, position: 'absolute', right: spacing.md },
  stageContent: { gap: spacing.md, pointerEvents: 'box-none' },
  placeholder: { paddingBottom: STAGE_GAP },
  coverPlaceholder: { alignSelf: 'center', marginBottom: COVER_GAP },
});
