import { StyleSheet, View } from 'react-native';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { PINNED_TOOLBAR_GAP } from '@/features/cards/detail/PinnedToolbar';
import { useNeedsCompactHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { LibraryToolbarSkeleton } from '@/ui/toolbar/LibraryToolbar';
import { PodcastHeaderSkeleton } from './PodcastHeader';
import { COMPACT_HEADER_OFFSET, COVER_OFFSET } from './usePodcastHeader';

export const PodcastDetailSkeleton = () => {
  const isCompact = useNeedsCompactHeader();
  return (
    <DetailPlaceholder top={isCompact ? COMPACT_HEADER_OFFSET : COVER_OFFSET}>
      {!isCompact && <PodcastHeaderSkeleton />}
      <View style={styles.toolbar}>
        <LibraryToolbarSkeleton buttons={3} />
      </View>
      <LibraryListSkeleton count={3} showPodcastFooter={false} />
    </DetailPlaceholder>
  );
};

const styles = StyleSheet.create({ toolbar: { paddingTop: PINNED_TOOLBAR_GAP } });
