/*
 * Draws the grey outline of a collection card: a banner, three overlapping covers with a small
 * pill beside them, and a bar for the count. It holds no state and loads nothing; the caller gives
 * the banner's height and, unless the card fills its parent, its width.
 */
import { StyleSheet, View } from 'react-native';
import { Block, endsApart, Row } from '@/ui/skeleton/placeholderParts';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/**
 * `width` counts only without `fullWidth`, which sets the width to 100% instead.
 */
type CollectionCardSkeletonProps = {
  bannerHeight: number;
  width?: number;
  /** As wide as its parent, with the larger footer. */
  fullWidth?: boolean;
};

const covers = [0, 1, 2];

export function CollectionCardSkeleton({ bannerHeight, width, fullWidth = false }: CollectionCardSkeletonProps) {
  const { colors } = useAppTheme();
  const coverSize = fullWidth ? 26 : 24;
  // The border has the card's own colour, so it reads as a gap between overlapping covers. It
  // takes 2 from each side, hence the inner block of `coverSize - 4`: 22 for a side of 26. The
  // falling `zIndex` keeps the first cover on top.
  const frame = {
    backgroundColor: colors.card,
    borderColor: colors.card,
    borderRadius: fullWidth ? 8 : 7,
    height: coverSize,
    width: coverSize,
  };
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: colors.card, borderColor: colors.border },
        fullWidth ? styles.fullWidth : { width },
      ]}
    >
      <Block height={bannerHeight} radius={0} />
      <Row style={[endsApart, fullWidth ? styles.largeFooter : styles.footer]}>
        <Row style={styles.covers}>
          {covers.map((cover) => (
            <View key={cover} style={[styles.cover, frame, cover > 0 && styles.overlap, { zIndex: -cover }]}>
              <Block height={coverSize - 4} radius={5} />
            </View>
          ))}
          <Block height={18} radius={radii.pill} style={styles.chip} width={28} />
        </Row>
        <Block height={fullWidth ? 14 : 13} width={fullWidth ? 72 : 60} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, borderWidth: 1, overflow: 'hidden' },
  fullWidth: { borderRadius: 18, width: '100%' },
  footer: { paddingHorizontal: 12, paddingVertical: 9 },
  largeFooter: { paddingHorizontal: 14, paddingVertical: 10 },
  covers: { minHeight: 26 },
  cover: { borderWidth: 2 },
  overlap: { marginLeft: -6 },
  chip: { marginLeft: 6 },
});
