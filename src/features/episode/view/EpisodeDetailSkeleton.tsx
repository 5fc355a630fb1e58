import { StyleSheet, View } from 'react-native';
import { Block, Column, fill, PlaceholderGroup, PrimaryBlock, Row } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';

export function EpisodeDetailSkeleton() {
  return (
    <PlaceholderGroup accessible style={styles.page}>
      <View style={styles.header}>
        <Row gap={12} style={[styles.part, { top: 0 }]}>
          <Block height={72} radius={14} width={72} />
          <Column gap={4} style={[fill, styles.texts]}>
            <Row gap={4}>
              <Block height={18} radius={5} width={18} />
              <View style={fill}>
                <SkeletonTextLine height={14} width="60%" />
              </View>
            </Row>
            <SkeletonTextLine height={14} width="78%" />
          </Column>
        </Row>
        <Column gap={4} style={[styles.part, { top: 82 }]}>
          <SkeletonTextLine height={22} />
          <SkeletonTextLine height={22} width="80%" />
        </Column>
        <Row gap={8} style={[styles.part, { top: 148 }]}>
          <PrimaryBlock />
          <Block height={48} radius={14} width={84} />
          <Block height={48} radius={14} style={styles.toTheEnd} width={48} />
          <Block height={48} radius={14} width={48} />
        </Row>
        <Row gap={12} style={[styles.part, styles.tabs]}>
          <Block height={16} width={74} />
          <Block height={16} width={78} />
          <Block height={16} width={88} />
        </Row>
      </View>
      <TextContentSkeleton heading={false} />
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: -8 },
  header: { height: 254 },
  part: { left: 0, position: 'absolute', right: 0 },
  texts: { justifyContent: 'center', minHeight: 72 },
  toTheEnd: { marginLeft: 'auto' },
  tabs: { height: 44, top: 210 },
});
