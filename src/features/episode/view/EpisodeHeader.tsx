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
import { EPISODE_COVER_SIZE } from './episodeHeaderLayout';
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
  return (
    <CollapsibleHeader style={header.headerStyle} testID="episode-header">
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
          <View onLayout={header.measureStage} testID="episode-stage">
            <EpisodeStage
              episode={episode}
              onShowDescription={onShowDescription}
              podcastDestination={actions.podcastDestination}
              tint={tint}
            />
          </View>
        </ExpandedPart>
        <Animated.View
          style={[styles.row, { top: header.expandedActionTop }, header.actionStyle]}
          pointerEvents="box-none"
        >
          <ExpandedPart header={header}>
            <View onLayout={header.measureActionRow}>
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

/** The shade at the end of the tabs belongs to the open header's plain ground; over the glass it would show. */
export function useTabsFadeStyle({ collapseDistance, compact, headerProgress }: EpisodeHeaderState) {
  const { reduceMotion } = useAppMotion();
  const restingAt = reduceMotion ? (compact ? 1 : 0) : null;
  return useAnimatedStyle(() => ({
    opacity: along(restingAt ?? headerProgress.get() / collapseDistance, 1, 0, 0.36, 1),
  }));
}

const styles = StyleSheet.create({
  artwork: { borderRadius: 14, height: EPISODE_COVER_SIZE, width: EPISODE_COVER_SIZE },
  cover: { borderRadius: 14, left: spacing.md, pointerEvents: 'none', position: 'absolute' },
  layer: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  row: { left: spacing.md, position: 'absolute', right: spacing.md },
  tabs: { left: 0, position: 'absolute', right: 0 },
});
