import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { along } from '@/features/cards/detail/collapse';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppMotion } from '@/ui/MotionProvider';
import { spacing } from '@/ui/theme';
import { EpisodeActionBar } from '../actions/EpisodeActionBar';
import type { EpisodeHeaderActions } from './episodeViewProps';
import { EPISODE_COVER_RADIUS, EPISODE_COVER_SIZE, STAGE_ACTION_GAP } from './episodeHeaderLayout';
import { EpisodeStage } from './EpisodeStage';
import { EpisodeTopBar } from './EpisodeTopBar';
import { HeaderSlot } from './headerSlots';
import { ExpandedPart } from '@/features/cards/detail/headerParts';
import type { EpisodeHeaderState } from './useEpisodeHeader';
import { useDetailHeaderTint } from '@/features/cards/tint/useDetailHeaderTint';

type EpisodeHeaderProps = {
  actions: EpisodeHeaderActions;
  blurTarget: BlurTarget;
  episode: EpisodeRecord;
  header: EpisodeHeaderState;
  onShowDescription?: () => void;
};

/** Cover, title, actions and tabs above the pages; scrolled up, only a slim bar with the tabs stays of them. */
export const EpisodeHeader = memo(function EpisodeHeader({
  actions,
  blurTarget,
  episode,
  header,
  onShowDescription,
}: EpisodeHeaderProps) {
  const tint = useDetailHeaderTint(episode.EpImg || episode.Img, 'episode');
  const { collapseDistance, compact, expandedCoverTop, headerProgress, sideInsets } = header;
  const stageStyle = useStageStyle(header);
  return (
    <CollapsibleHeader header={header} testID="episode-header">
      <CollapsibleHeaderBackdrop
        artworkColor={tint.artworkColor}
        blurTarget={blurTarget}
        compact={compact}
        expandedHeight={header.expandedHeaderHeight}
        progress={headerProgress}
        progressEnd={collapseDistance}
        tone="episode"
      />
      <View style={[styles.layer, sideInsets]}>
        <EpisodeTopBar actions={actions} episode={episode} header={header} />
        <Animated.View
          style={[
            styles.cover,
            { boxShadow: [{ blurRadius: 18, color: tint.coverShadow, offsetX: 0, offsetY: 8 }], top: expandedCoverTop },
            header.coverStyle,
          ]}
        >
          <EpisodeArtwork episodeImageUrl={episode.EpImg} podcastImageUrl={episode.Img} style={styles.artwork} />
        </Animated.View>
        <ExpandedPart header={header} style={[styles.row, { top: expandedCoverTop }]}>
          <Animated.View {...header.stageBox} pointerEvents="box-none" style={stageStyle} testID="episode-stage">
            <EpisodeStage
              episode={episode}
              onShowDescription={onShowDescription}
              podcastDestination={actions.podcastDestination}
              tint={tint}
            />
          </Animated.View>
        </ExpandedPart>
        <Animated.View
          style={[styles.row, { top: header.expandedActionTop }, header.actionStyle]}
          pointerEvents="box-none"
        >
          <ExpandedPart header={header}>
            <View {...header.actionRowBox} pointerEvents="box-none">
              <EpisodeActionBar
                {...actions}
                controlStyle={header.actionControlStyle}
                headerTint={tint}
                playButton={<HeaderSlot name="playButton" />}
              />
            </View>
          </ExpandedPart>
        </Animated.View>
      </View>
      <Animated.View style={[styles.tabs, { top: header.expandedTabsTop }, header.tabsStyle]}>
        <HeaderSlot name="tabs" />
      </Animated.View>
    </CollapsibleHeader>
  );
});

const STAGE_GONE_AT = 0.3;

/** The actions rise faster than the cover. The title keeps between them, and is gone when they meet. */
function useStageStyle({ actionRise, collapseDistance, headerProgress }: EpisodeHeaderState) {
  const { reduceMotion } = useAppMotion();
  return useAnimatedStyle(() => {
    const way = reduceMotion ? 0 : headerProgress.get() / collapseDistance;
    const rise = STAGE_ACTION_GAP - actionRise * STAGE_GONE_AT;
    return {
      opacity: along(way, 1, 0, 0, STAGE_GONE_AT),
      transform: [{ translateY: along(way, 0, rise, 0, STAGE_GONE_AT) }],
    };
  });
}

/** The shade at the end of the tabs belongs to the open header's plain ground; over the glass it would show. */
export function useTabsFadeStyle({ collapseDistance, compact, headerProgress }: EpisodeHeaderState) {
  const { reduceMotion } = useAppMotion();
  const restingAt = reduceMotion ? (compact ? 1 : 0) : null;
  return useAnimatedStyle(() => ({
    opacity: along(restingAt ?? headerProgress.get() / collapseDistance, 1, 0, 0.36, 1),
  }));
}

const styles = StyleSheet.create({
  artwork: { borderRadius: EPISODE_COVER_RADIUS, height: EPISODE_COVER_SIZE, width: EPISODE_COVER_SIZE },
  cover: { borderRadius: EPISODE_COVER_RADIUS, left: spacing.md, pointerEvents: 'none', position: 'absolute' },
  layer: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  row: { left: spacing.md, position: 'absolute', right: spacing.md },
  tabs: { left: 0, position: 'absolute', right: 0 },
});
