import { StyleSheet, View } from 'react-native';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { Block } from '@/ui/skeleton/placeholderParts';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { spacing } from '@/ui/theme';
import { EpisodeActionBarSkeleton } from '../actions/EpisodeActionBar';
import {
  ACTION_TABS_GAP,
  EPISODE_EXPANDED_COVER_OFFSET,
  EPISODE_TABS_HEIGHT,
  STAGE_ACTION_GAP,
} from './episodeHeaderLayout';
import { EpisodeStageSkeleton } from './EpisodeStage';

export const EpisodeDetailSkeleton = () => {
  const isCompact = useNeedsCompactHeader();
  return (
    <DetailPlaceholder top={isCompact ? 0 : EPISODE_EXPANDED_COVER_OFFSET}>
      {!isCompact && (
        <>
          <EpisodeStageSkeleton />
          <View style={styles.actions}>
            <EpisodeActionBarSkeleton />
          </View>
        </>
      )}
      <View style={styles.tabs}>
        <Block height={16} width={74} />
        <Block height={16} width={78} />
        <Block height={16} width={88} />
      </View>
      <View style={styles.text}>
        <TextContentSkeleton />
      </View>
    </DetailPlaceholder>
  );
};

const styles = StyleSheet.create({
  actions: { marginBottom: ACTION_TABS_GAP, marginTop: STAGE_ACTION_GAP },
  tabs: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, height: EPISODE_TABS_HEIGHT },
  text: { alignSelf: 'center', marginTop: spacing.lg, maxWidth: READABLE_CONTENT_MAX_WIDTH, width: '100%' },
});
