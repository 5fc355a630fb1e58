import { StyleSheet, View } from 'react-native';
import { DetailPlaceholder } from '@/features/cards/detail/DetailFallbackScreen';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { ClipActionBarSkeleton } from './ClipActionBar';
import { ClipTextSkeleton } from './ClipDetailContent';
import { CLIP_ACTION_GAP, CLIP_HEADER_END_GAP, CLIP_STAGE_OFFSET } from './clipHeaderLayout';
import { ClipStageSkeleton } from './ClipStage';

/** `shared`: the page of a shared clip cannot export it. */
export const ClipDetailSkeleton = ({ shared = false }: { shared?: boolean }) => (
  <DetailPlaceholder top={CLIP_STAGE_OFFSET}>
    <View style={styles.column}>
      <ClipStageSkeleton />
      <View style={styles.actions}>
        <ClipActionBarSkeleton canExport={!shared} />
      </View>
      <ClipTextSkeleton />
    </View>
  </DetailPlaceholder>
);

const styles = StyleSheet.create({
  column: { alignSelf: 'center', maxWidth: READABLE_CONTENT_MAX_WIDTH, width: '100%' },
  actions: { marginBottom: CLIP_HEADER_END_GAP, marginTop: CLIP_ACTION_GAP },
});
