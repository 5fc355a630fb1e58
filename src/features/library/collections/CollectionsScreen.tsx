import { useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePages } from '@/core/client/usePages';
import { CollectionCardSkeleton, CollectionRailCard } from '@/features/cards/collections/CollectionRailCard';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { getCollectionGridColumns } from '@/ui/layout/narrowForms';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { toGridRows, type GridRow } from './gridRows';

const PAGE_SIZE = 18;
const STAYS_FRESH_MS = 600_000;

/** Episodes that the makers of Sonivex have put together by theme. */
export function CollectionsScreen() {
  const { t } = useTranslation();
  const collections = usePages(
    '/api/trending/collections',
    {},
    { getKey: ({ Seq }) => Seq, pageSize: PAGE_SIZE, staleTime: STAYS_FRESH_MS },
  );
  const columns = useGridColumns();
  const gridRows = useMemo(() => toGridRows(collections.rows, columns), [collections.rows, columns]);
  return (
    <GlassPage description={t('collection.browseDescription')} title={t('collection.browseTitle')}>
      {(frame) => (
        <PagedList
          {...frame}
          empty={<QueryFeedback message={t('collection.empty')} />}
          gap={spacing.md}
          getKey={(row) => row.map((collection) => collection?.Seq).join('-')}
          key={columns}
          moreButton="ghost"
          pages={collections}
          placeholder={<CollectionListSkeleton columns={columns} />}
          renderItem={renderGridRow}
          rows={gridRows}
          testID="collections"
        />
      )}
    </GlassPage>
  );
}

function useGridColumns(): number {
  const { width } = useWindowDimensions();
  const { left, right } = useInsetsOrNone();
  return getCollectionGridColumns(Math.max(0, width - left - right - 2 * spacing.md));
}

function renderGridRow({ item }: { item: GridRow }) {
  return (
    <View style={styles.row}>
      {item.map((collection, column) => (
        <View aria-hidden={!collection} key={column} style={styles.cell}>
          {collection && <CollectionRailCard collection={collection} fullWidth />}
        </View>
      ))}
    </View>
  );
}

/** `columns` is the page's own number of cards in a row. */
export const CollectionListSkeleton = ({ columns = 1 }: { columns?: number }) => (
  <PlaceholderGroup style={{ gap: spacing.md }}>
    {Array.from({ length: columns === 1 ? 3 : 2 }, (_, row) => (
      <View key={row} style={styles.row}>
        {Array.from({ length: columns }, (_, column) => (
          <View key={column} style={styles.cell}>
            <CollectionCardSkeleton fullWidth />
          </View>
        ))}
      </View>
    ))}
  </PlaceholderGroup>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md },
  cell: { flex: 1, minWidth: 0 },
});
