import { StyleSheet } from 'react-native';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { Block, centred, Column, endsApart, PlaceholderGroup, PrimaryBlock, Row } from '@/ui/skeleton/placeholderParts';

/** Each part stands where the page will have it. */
export function PodcastDetailSkeleton() {
  return (
    <PlaceholderGroup accessible style={styles.page}>
      <Column gap={15} style={centred}>
        <Block height={122} radius={20} width={122} />
        <Column gap={10} style={[centred, styles.texts]}>
          <Block height={12} radius={4} width="38%" />
          <Block height={22} radius={6} width="58%" />
          <Block height={14} radius={4} width="42%" />
        </Column>
        <Column gap={5} style={[centred, styles.description]}>
          <Block height={13} radius={4} width="96%" />
          <Block height={13} radius={4} width="74%" />
        </Column>
        <Row gap={8} style={[styles.fullWidth, styles.actions]}>
          <PrimaryBlock />
          <PrimaryBlock growth={1.15} />
          <Block height={48} radius={14} width={48} />
          <Block height={48} radius={14} width={48} />
        </Row>
      </Column>
      <Row style={[endsApart, styles.toolbar]}>
        <Block height={32} width={148} />
        <Row gap={8}>
          <Block height={32} width={32} />
          <Block height={32} width={32} />
          <Block height={32} width={32} />
        </Row>
      </Row>
      <LibraryListSkeleton count={3} showPodcastFooter={false} />
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: -14 },
  fullWidth: { width: '100%' },
  /** On a tablet, too, the page's texts are as narrow as on a phone. */
  texts: { maxWidth: 360, width: '100%' },
  description: { maxWidth: 300, width: '82%' },
  actions: { justifyContent: 'center', marginTop: 4 },
  toolbar: { height: 44, marginTop: 22 },
});
