/*
 * Draws grey blocks in the shape of a rail of episodes, podcasts or collections. The window class
 * decides the size of episode and collection cards, while podcast cards have a fixed width and a
 * height that follows the system's font scale. One render function picks the card for the variant
 * and is called once for each column.
 */
import { StyleSheet } from 'react-native';
import { CollectionCardSkeleton } from '@/features/cards/collections/CollectionCardSkeleton';
import { useSystemFontScale } from '@/ui/AppText';
import { useWindowClass } from '@/ui/layout/environment';
import { getHomeRailCardSizes } from '@/ui/layout/homeLayout';
import { Block, Column, fill, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';

type HomeRailSkeletonProps = {
  variant?: 'episode' | 'podcast' | 'collection';
  /** Episode cards in each column. */
  rows?: number;
};

/** A rail of cards, cut off at its parent's edge: it does not scroll. */
export function HomeRailSkeleton({ variant = 'episode', rows = 1 }: HomeRailSkeletonProps) {
  const sizes = getHomeRailCardSizes(useWindowClass());
  // Most rails have a name of two lines.
  const podcastHeight = 134 + 38 * useSystemFontScale('label');
  const renderCard = (key: number) => {
    switch (variant) {
      case 'episode':
        return (
          <Column gap={8} key={key}>
            {Array.from({ length: rows }, (_, row) => (
              <EpisodeCard key={row} width={sizes.episodeWidth} />
            ))}
          </Column>
        );
      case 'collection':
        return <CollectionCardSkeleton bannerHeight={sizes.collectionHeight} key={key} width={sizes.collectionWidth} />;
      // Podcasts. `rows` has no effect here or on collections.
      default:
        return (
          <Column gap={12} key={key} style={{ height: podcastHeight, width: 126 }}>
            <Block height={126} width={126} />
            <Block height={14} width={112} />
          </Column>
        );
    }
  };
  // Episodes in 3 rows give 2 columns, so 6 cards.
  const columns = variant === 'episode' && rows > 1 ? 2 : 3;
  return (
    <PlaceholderGroup style={styles.rail}>
      {Array.from({ length: columns }, (_, index) => renderCard(index))}
    </PlaceholderGroup>
  );
}

/**
 * The bars with their gaps and margin add up to 63, so the block of 76 sets the card's height: 92
 * with the padding.
 */
function EpisodeCard({ width }: { width: number }) {
  return (
    <Row gap={12} style={{ padding: 8, width }}>
      <Block height={76} width={76} />
      <Column gap={8} style={fill}>
        <Block height={14} width="94%" />
        <Block height={14} width="68%" />
        <Block height={11} style={styles.facts} width="54%" />
      </Column>
    </Row>
  );
}

const styles = StyleSheet.create({
  rail: { flexDirection: 'row', gap: 12, overflow: 'hidden' },
  facts: { marginTop: 8 },
});
