import { StyleSheet, View } from 'react-native';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { PINNED_TOOLBAR_GAP } from '@/features/cards/detail/PinnedToolbar';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { LibraryToolbarSkeleton } from '@/ui/toolbar/LibraryToolbar';
import { PodcastHeaderSkeleton } from './PodcastHeader';
import { COVER_OFFSET } from './usePodcastHeader';

export const PodcastDetailSkeleton = () => (
  <DetailPlaceholder top={COVER_OFFSET}>
    <PodcastHeaderSkeleton />
    <View style={styles.toolbar}>
      <LibraryToolbarSkeleton buttons={3} />
    </View>
    <LibraryListSkeleton count={3} showPodcastFooter={false} />
  </DetailPlaceholder>
);

const styles = StyleSheet.create({ toolbar: { paddingTop: PINNED_TOOLBAR_GAP } });
