import { View } from 'react-native';
import { CollectionCardSkeleton } from '@/features/cards/collections/CollectionCardSkeleton';
import { fill, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';

/** `columns` is the page's own number of cards in a row. */
export function CollectionListSkeleton({ columns = 1 }: { columns?: number }) {
  return (
    <PlaceholderGroup style={{ gap: 16 }}>
      {Array.from({ length: columns === 1 ? 3 : 2 }, (_, row) => (
        <Row gap={16} key={row}>
          {Array.from({ length: columns }, (_, column) => (
            <View key={column} style={fill}>
              <CollectionCardSkeleton bannerHeight={118} fullWidth />
            </View>
          ))}
        </Row>
      ))}
    </PlaceholderGroup>
  );
}
