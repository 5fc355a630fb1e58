import { StyleSheet, View } from 'react-native';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { PINNED_TOOLBAR_GAP } from '@/features/cards/detail/PinnedToolbar';
import { useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { PodcastDetailSkeleton } from '@/features/discovery/podcast/PodcastDetailSkeleton';
import { spacing } from '@/ui/theme';
import { LibraryToolbarSkeleton } from '@/ui/toolbar/LibraryToolbar';
import { LIST_COMPACT_HEADER_OFFSET, LIST_EXPANDED_TILE_OFFSET, LIST_STAGE_GAP } from './listHeaderLayout';
import { ListStageSkeleton } from './ListStage';

/** Stands below the navigation bar of a detail screen. The episode's is `EpisodeDetailSkeleton`. */
export function DetailSkeleton({ variant }: { variant: 'podcast' | 'list' | 'shared-list' }) {
  return variant === 'podcast' ? <PodcastDetailSkeleton /> : <ListDetailSkeleton shared={variant === 'shared-list'} />;
}

function ListDetailSkeleton({ shared }: { shared: boolean }) {
  const isCompact = useNeedsCompactHeader();
  return (
    <DetailPlaceholder
      testID="list-detail-skeleton"
      top={isCompact ? LIST_COMPACT_HEADER_OFFSET : LIST_EXPANDED_TILE_OFFSET}
    >
      {!isCompact && (
        <View style={styles.stage}>
          <ListStageSkeleton isPublicPage={shared} />
        </View>
      )}
      {!shared && (
        <View style={styles.toolbar}>
          <LibraryToolbarSkeleton buttons={0} />
        </View>
      )}
      <View style={styles.items}>
        <LibraryListSkeleton count={3} more={!shared} />
      </View>
    </DetailPlaceholder>
  );
}

const styles = StyleSheet.create({
  stage: { paddingBottom: LIST_STAGE_GAP },
  toolbar: { paddingTop: PINNED_TOOLBAR_GAP },
  items: { marginTop: spacing.xs },
});
