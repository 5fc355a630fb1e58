import { StyleSheet, View } from 'react-native';
import LayersIcon from 'lucide-react-native/icons/layers';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { CollectionTexture } from '@/features/cards/collections/CollectionTexture';

const PAPER = '#FFFDF8';

type CollectionMosaicProps = { covers: readonly string[]; size: number; radius: number; seq: number };

/** A collection's picture: the covers of up to four podcasts, or its own texture. */
export function CollectionMosaic({ covers, size, radius, seq }: CollectionMosaicProps) {
  return (
    <View style={[styles.square, { borderRadius: radius, height: size, width: size }]} testID="collection-mosaic">
      {covers.length === 0 ? (
        <>
          <CollectionTexture seq={seq} />
          <LayersIcon color={PAPER} size={Math.round(size * 0.32)} />
        </>
      ) : (
        <>
          <View style={styles.columns}>
            {getColumns(covers).map((column, index) => (
              <View key={index} style={styles.column}>
                {column.map((cover) => (
                  <View key={cover} style={styles.cell}>
                    <Artwork imageUrl={cover} style={styles.cover} />
                  </View>
                ))}
              </View>
            ))}
          </View>
          <Badge seq={seq} size={size} />
        </>
      )}
    </View>
  );
}

/** Read along the rows, four covers are in their order; of three the first is the tall one. */
function getColumns(covers: readonly string[]): (readonly string[])[] {
  const [first, second, third, fourth] = covers as [string, string, string, string];
  switch (covers.length) {
    case 1:
      return [[first]];
    case 2:
      return [[first], [second]];
    case 3:
      return [[first], [second, third]];
    default:
      return [
        [first, third],
        [second, fourth],
      ];
  }
}

function Badge({ seq, size }: { seq: number; size: number }) {
  const side = size * 0.22;
  const inset = Math.round(Math.max(2, size * 0.045));
  const place = {
    borderRadius: Math.round(side * 0.32),
    bottom: inset,
    height: Math.round(side),
    right: inset,
    width: Math.round(side),
  };
  return (
    <View style={[styles.badge, place]}>
      <CollectionTexture seq={seq} />
      <LayersIcon color={PAPER} size={Math.round(side * 0.58)} />
    </View>
  );
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  columns: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  column: { flex: 1 },
  // Covers are square: a tall cell shows the middle of one.
  cell: { alignItems: 'center', flex: 1, overflow: 'hidden' },
  cover: { aspectRatio: 1, flexShrink: 0, height: '100%' },
  badge: {
    alignItems: 'center',
    borderColor: `${PAPER}B3`,
    borderWidth: 1,
    justifyContent: 'center',
    overflow: 'hidden',
    position: 'absolute',
  },
});
