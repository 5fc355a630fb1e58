import { StyleSheet, View } from 'react-native';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { Block, centred, Column, PlaceholderGroup, PrimaryBlock, Row } from '@/ui/skeleton/placeholderParts';

/** Each part stands where the page will have it. */
export function CollectionDetailSkeleton() {
  return (
    <PlaceholderGroup accessible style={styles.page} testID="collection-detail-skeleton">
      <Column gap={16} style={centred}>
        <Block height={132} radius={26} width={132} />
        <Column gap={12} style={[centred, styles.texts]}>
          <Column gap={8} style={[centred, styles.fullWidth]}>
            <Block height={22} radius={6} width="62%" />
            <Block height={12} radius={4} width="48%" />
          </Column>
          <Column gap={5} style={[centred, styles.description]}>
            <Block height={13} radius={4} width="96%" />
            <Block height={13} radius={4} width="70%" />
          </Column>
        </Column>
        <Row gap={8} style={[styles.fullWidth, styles.actions]}>
          <PrimaryBlock />
          <PrimaryBlock />
        </Row>
      </Column>
      <View style={styles.items}>
        <LibraryListSkeleton count={3} />
      </View>
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: -14 },
  fullWidth: { width: '100%' },
  /** On a tablet, too, the page's texts are as narrow as on a phone. */
  texts: { maxWidth: 360, width: '100%' },
  description: { width: '80%' },
  actions: { justifyContent: 'center' },
  items: { marginTop: 12 },
});
