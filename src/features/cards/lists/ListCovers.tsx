import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Artwork } from '../artwork/Artwork';
import { parseSerializedStringList } from '../serializedList';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { useAppTheme } from '@/ui/ThemeProvider';

const MAX_COVERS = 3;

type ListCoversProps = {
  /** JSON text, as a list holds it. */
  covers: string | null;
  size: 'card' | 'header';
  /** Of what the covers lie on, so that each stands out from the next. */
  borderColor: string;
};

/** The first covers of a list's items, each partly over its neighbour. On a card the first lies on top, at the right. */
export function ListCovers({ covers, size, borderColor }: ListCoversProps) {
  const urls = useMemo(() => {
    const first = parseSerializedStringList(covers).slice(0, MAX_COVERS);
    return size === 'card' ? first.reverse() : first;
  }, [covers, size]);
  return (
    <View aria-hidden style={styles.covers}>
      {urls.map((url, index) => (
        <Artwork
          imageUrl={url}
          key={index}
          style={[
            styles[size],
            { borderColor },
            index > 0 && (size === 'card' ? styles.overlap : styles.headerOverlap),
          ]}
        />
      ))}
    </View>
  );
}

/** The covers of a card. */
export function ListCoversSkeleton() {
  const { colors } = useAppTheme();
  return (
    <View style={styles.covers}>
      {Array.from({ length: MAX_COVERS }, (_, index) => (
        <Skeleton key={index} style={[styles.card, { borderColor: colors.background }, index > 0 && styles.overlap]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  covers: { flexDirection: 'row' },
  card: { borderRadius: 6, borderWidth: 1, height: 24, width: 24 },
  overlap: { marginLeft: -6 },
  header: { borderRadius: 5, borderWidth: 1, height: 18, width: 18 },
  headerOverlap: { marginLeft: -5 },
});
