/*
 * Draws the placeholder of a collection's page while it loads. A centred header holds a square,
 * two title lines, two lines of description and two buttons, and three list rows follow below. The
 * bars have widths in percent, so they follow the width of the column around them.
 */
import { StyleSheet, View } from 'react-native';
import { LibraryListSkeleton } from './LibraryListSkeleton';
import { Block, centred, Column, PlaceholderGroup, PrimaryBlock, Row } from './placeholderParts';

export function CollectionDetailSkeleton() {
  return (
    <PlaceholderGroup accessible style={styles.page} testID="collection-detail-skeleton">
      <Column gap={8} style={[centred, styles.header]}>
        <Block height={132} radius={26} width={132} />
        <Column gap={6} style={[centred, styles.fullWidth, styles.apart]}>
          <Block height={22} radius={6} width="62%" />
          <Block height={12} radius={4} width="48%" />
        </Column>
        <Column gap={4} style={[centred, styles.description]}>
          <Block height={13} radius={4} width="96%" />
          <Block height={13} radius={4} width="70%" />
        </Column>
        <Row gap={8} style={[styles.fullWidth, styles.actions, styles.apart]}>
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

/**
 * Margins add to the gap of the column: 8 and the 6 of `apart` leave 14 above the title lines,
 * while the description gets 8 and 4, so 12.
 */
const styles = StyleSheet.create({
  page: { marginTop: -8 },
  header: { paddingTop: 2 },
  fullWidth: { width: '100%' },
  apart: { marginTop: 6 },
  description: { marginTop: 4, width: '80%' },
  actions: { justifyContent: 'center' },
  items: { marginTop: 24 },
});
