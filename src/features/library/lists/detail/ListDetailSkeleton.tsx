import { StyleSheet, View } from 'react-native';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { Block, centred, Column, fill, PlaceholderGroup, PrimaryBlock, Row } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii } from '@/ui/theme';

export function ListDetailSkeleton({ shared }: { shared: boolean }) {
  return (
    <PlaceholderGroup accessible style={styles.page} testID="list-detail-skeleton">
      <Row gap={12}>
        <Block height={68} radius={18} width={68} />
        <Column gap={5} style={[fill, styles.texts]}>
          <Row gap={6}>
            <Block height={12} radius={4} width={shared ? '58%' : '34%'} />
            <Block height={18} radius={5} width={44} />
          </Row>
          <SkeletonTextLine height={25} width="72%" />
        </Column>
      </Row>
      {!shared && (
        <>
          <Row gap={8} style={styles.actions}>
            <PrimaryBlock />
            <Block height={48} radius={14} width={120} />
          </Row>
          <View style={[centred, styles.bar]}>
            <Block height={36} radius={radii.pill} />
          </View>
        </>
      )}
      <View style={shared ? styles.sharedItems : styles.items}>
        <LibraryListSkeleton count={3} more={!shared} />
      </View>
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: -10 },
  texts: { justifyContent: 'center', minHeight: 68 },
  actions: { marginTop: 14 },
  bar: { justifyContent: 'center', marginTop: 20, minHeight: 46 },
  items: { marginTop: 8 },
  sharedItems: { marginTop: 12 },
});
