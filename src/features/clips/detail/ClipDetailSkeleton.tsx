import { StyleSheet } from 'react-native';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { Block, Column, fill, PlaceholderGroup, PrimaryBlock, Row } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';

/** `shared`: the page of a shared clip cannot export it. */
export function ClipDetailSkeleton({ shared = false }: { shared?: boolean }) {
  return (
    <PlaceholderGroup accessible style={styles.page}>
      <Column gap={14}>
        <Column gap={10} style={styles.card}>
          <Row gap={12}>
            <Block height={52} radius={10} width={52} />
            <Column gap={4} style={fill}>
              <SkeletonTextLine height={16} width="92%" />
              <SkeletonTextLine height={16} width="56%" />
            </Column>
          </Row>
          <Row gap={12}>
            <Block height={18} radius={5} style={fill} width="auto" />
            <Block height={22} radius={11} width={148} />
          </Row>
        </Column>
        <Column gap={4}>
          <SkeletonTextLine height={22} />
          <SkeletonTextLine height={22} width="64%" />
        </Column>
        <Row gap={8}>
          <PrimaryBlock />
          <Block height={48} radius={14} width={108} />
          {!shared && <Block height={48} radius={14} style={styles.last} width={48} />}
        </Row>
      </Column>
      <Column gap={12}>
        <Block height={14} radius={4} width={84} />
        <Block height={148} radius={16} />
      </Column>
      <Column gap={12}>
        <Block height={14} radius={4} width={72} />
        <Column gap={6} style={styles.quotation}>
          {LINES.map((width, index) => (
            <SkeletonTextLine height={18} key={index} width={width} />
          ))}
        </Column>
      </Column>
    </PlaceholderGroup>
  );
}

const LINES = ['100%', '96%', '99%', '92%', '48%'] as const;

const styles = StyleSheet.create({
  card: { paddingHorizontal: 12, paddingVertical: 10 },
  last: { marginLeft: 'auto' },
  page: { alignSelf: 'center', gap: 24, marginTop: -10, maxWidth: READABLE_CONTENT_MAX_WIDTH, width: '100%' },
  quotation: { paddingLeft: 16 },
});
