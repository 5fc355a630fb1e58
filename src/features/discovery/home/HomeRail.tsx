/*
 * Lays cards out in a rail that scrolls sideways, and draws a still placeholder for such a rail.
 * The items are first cut into columns, and each column is then drawn from top to bottom. At first
 * just the columns that can fit the window are drawn; the rest follow when `useTurn` allows it.
 * The caller supplies the cards and their keys, so the rail knows nothing about what it shows.
 */
import { Fragment, useMemo, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CollectionCardSkeleton } from '@/features/cards/collections/CollectionRailCard';
import { EpisodeRailCardSkeleton } from '@/features/cards/episodes/EpisodeRailCard';
import { PodcastRailCardSkeleton } from '@/features/cards/podcasts/PodcastRailCard';
import { useTurn } from '@/ui/rendering/useTurn';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';

type HomeRailProps<Item> = {
  /**
   * It doesn't size the cards, but serves to count the columns of the first draw. If it is larger
   * than the real card, that draw may leave a gap at the window's edge.
   */
  cardWidth: number;
  items: readonly Item[];
  /**
   * Must be unique among the items. The key of a column's first item also names the column.
   */
  getKey: (item: Item) => string | number;
  renderCard: (item: Item) => ReactNode;
  /** Cards below each other in a column. The first column fills first. */
  rows?: number;
};

/** Cards in a row that scrolls sideways, as wide as the window. */
export function HomeRail<Item>({ cardWidth, items, getKey, renderCard, rows = 1 }: HomeRailProps<Item>) {
  // The negative margins stretch the rail over the insets, and the padding adds them back, so the
  // first card still starts clear of them.
  const { left, right } = useInsetsOrNone();
  const { width } = useWindowDimensions();
  const columns = useMemo(() => toColumns(items, rows), [items, rows]);
  // Draw the cards beyond the window's edge after the visible cards of all sections.
  const isWhole = useTurn(columns.length > 0);
  // Must stay below the hooks, which have to run in every render.
  if (columns.length === 0) return null;
  // A window of 390 with cards of 300 gives 1.3, so 2 columns. Padding and gaps push cards further
  // out, so this is enough.
  const shownColumns = isWhole ? columns : columns.slice(0, Math.ceil(width / cardWidth));
  return (
    <ScrollView
      contentContainerStyle={[styles.cards, { paddingLeft: spacing.md + left, paddingRight: spacing.md + right }]}
      decelerationRate="fast"
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={{ marginLeft: -left, marginRight: -right }}
    >
      {shownColumns.map((column) => (
        <View key={getKey(column[0]!)} style={styles.column}>
          {column.map((item) => (
            <Fragment key={getKey(item)}>{renderCard(item)}</Fragment>
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Seven items in 3 rows give columns of 3, 3 and 1. No column is empty, which `column[0]!` relies
 * on. `rows` must be at least 1: with 0 the loop would never end.
 */
function toColumns<Item>(items: readonly Item[], rows: number): Item[][] {
  const columns: Item[][] = [];
  for (let first = 0; first < items.length; first += rows) columns.push(items.slice(first, first + rows));
  return columns;
}

type HomeRailSkeletonProps = {
  variant?: 'episode' | 'podcast' | 'collection';
  /** Episode cards in each column. */
  rows?: number;
};

/** It doesn't scroll. Cards beyond its parent's edge are cut off. */
export function HomeRailSkeleton({ variant = 'episode', rows = 1 }: HomeRailSkeletonProps) {
  const Card = cardSkeletons[variant];
  // Two rows thus give 4 cards, and a single row gives 3.
  const columns = rows > 1 ? 2 : 3;
  return (
    <PlaceholderGroup style={[styles.cards, styles.cutOff]}>
      {Array.from({ length: columns }, (_, column) => (
        <View key={column} style={styles.column}>
          {Array.from({ length: rows }, (_, row) => (
            <Card key={row} />
          ))}
        </View>
      ))}
    </PlaceholderGroup>
  );
}

const cardSkeletons = {
  episode: EpisodeRailCardSkeleton,
  podcast: PodcastRailCardSkeleton,
  collection: CollectionCardSkeleton,
};

const styles = StyleSheet.create({
  cards: { gap: spacing.sm },
  cutOff: { flexDirection: 'row', overflow: 'hidden' },
  column: { gap: spacing.xs },
});
