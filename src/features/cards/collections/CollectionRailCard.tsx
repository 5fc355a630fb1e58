/*
 * Draws a collection as a pressable card, for a rail or a grid, and the placeholder that stands in
 * for it. A textured band carries the name and description; below it come the covers and the
 * episode count. Covers and episodes arrive as serialized text: the card counts the episodes once
 * and hands that number to `CoverStack`, which parses the covers and works out how many episodes
 * they leave out. `fullWidth` switches every size from rail to grid, in the card and the
 * placeholder alike.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import type { CollectionRecord } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useWindowClass } from '@/ui/layout/environment';
import { getHomeRailCardSizes } from '@/ui/layout/homeLayout';
import { Block } from '@/ui/skeleton/placeholderParts';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Artwork } from '../artwork/Artwork';
import { CardZoomPressable } from '../CardZoomPressable';
import { countSerializedList, parseSerializedStringList } from '../serializedList';
import { joinFacts } from '../spokenFacts';
import { CollectionTexture } from './CollectionTexture';

const MAX_COVERS = 4;
/**
 * Rail cards take their band height from `getHomeRailCardSizes`; the grid uses this fixed one. The
 * card and its placeholder must both read it, or the content would jump when it loads.
 */
const GRID_BAND_HEIGHT = 118;
/**
 * Used by the placeholder as a negative margin and by `CoverStack` as a narrower wrapper, so a
 * change moves both.
 */
const COVER_OVERLAP = 6;
/**
 * The side includes the 2-wide border, which leaves a picture of 22 in the grid and 20 in a rail.
 */
const getCoverSide = (isLarge: boolean) => (isLarge ? 26 : 24);

type CollectionRailCardProps = {
  collection: CollectionRecord;
  /** In a grid: as wide as its cell. */
  fullWidth?: boolean;
};

export const CollectionRailCard = memo(function CollectionRailCard({
  collection,
  fullWidth = false,
}: CollectionRailCardProps) {
  const { colors, isDark } = useAppTheme();
  const { t } = useTranslation();
  const { collectionWidth, collectionHeight } = getHomeRailCardSizes(useWindowClass());
  const { Seq, Name, Description, Covers, Episodes } = collection;
  // Parsed again only when the text changes, not on each change of theme or language.
  const episodeCount = useMemo(() => countSerializedList(Episodes), [Episodes]);
  const countText = t('collection.episodes', { count: episodeCount });
  // Later entries win, so `gridCard` replaces the radius of `card`, and only a rail card gets a
  // width from the window class.
  const frame = [
    styles.card,
    isDark ? styles.darkShadow : styles.lightShadow,
    { backgroundColor: colors.card, borderColor: colors.border },
    fullWidth ? styles.gridCard : { width: collectionWidth },
  ];

  // The whole card is one button, so its label joins name, description and count. An empty
  // description leaves no gap: "By the Sea, 12 episodes".
  return (
    <CardZoomPressable
      accessibilityLabel={joinFacts(Name, Description, countText)}
      href={`/collections/${Seq}`}
      style={({ pressed }) => [frame, pressed && styles.pressed]}
    >
      <View style={[styles.band, { height: fullWidth ? GRID_BAND_HEIGHT : collectionHeight }]}>
        <CollectionTexture seq={Seq} />
        <View style={[styles.bandText, fullWidth && styles.gridBandText]}>
          <AppText
            maxFontSizeMultiplier={1.35}
            numberOfLines={1}
            style={[styles.title, fullWidth && styles.gridTitle]}
            variant="title"
          >
            {Name}
          </AppText>
          {Description ? (
            <AppText maxFontSizeMultiplier={1.35} numberOfLines={2} style={styles.description} variant="caption">
              {Description}
            </AppText>
          ) : null}
        </View>
      </View>
      <View style={[styles.meta, fullWidth && styles.gridMeta]}>
        <CoverStack covers={Covers} episodeCount={episodeCount} isLarge={fullWidth} />
        <View style={styles.count}>
          <AppText color="muted" maxFontSizeMultiplier={1.35} style={styles.digits} variant="caption">
            {countText}
          </AppText>
          {fullWidth && <ChevronRightIcon color={colors.muted} size={15} />}
        </View>
      </View>
    </CardZoomPressable>
  );
});

/**
 * Takes its frame, band height, cover side and footer padding from the same sources as the real
 * card, so that swapping one for the other keeps the layout steady. Three covers are a fixed
 * guess, as the real number isn't known yet.
 */
export function CollectionCardSkeleton({ fullWidth = false }: Pick<CollectionRailCardProps, 'fullWidth'>) {
  const { colors } = useAppTheme();
  const { collectionWidth, collectionHeight } = getHomeRailCardSizes(useWindowClass());
  const side = getCoverSide(fullWidth);
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: colors.card, borderColor: colors.border },
        fullWidth ? styles.gridCard : { width: collectionWidth },
      ]}
    >
      <Block height={fullWidth ? GRID_BAND_HEIGHT : collectionHeight} radius={0} />
      <View style={[styles.meta, fullWidth && styles.gridMeta]}>
        <View style={styles.covers}>
          {[0, 1, 2].map((cover) => (
            <Skeleton
              key={cover}
              style={[
                styles.cover,
                fullWidth && styles.largeCover,
                { borderColor: colors.card, height: side, width: side },
                cover > 0 && styles.overlap,
              ]}
            />
          ))}
        </View>
        <SkeletonTextLine maxFontSizeMultiplier={1.35} variant="caption" width={fullWidth ? 72 : 60} />
      </View>
    </View>
  );
}

/**
 * `covers` is the serialized text, not a list; `episodeCount` is the full number, before any cover
 * is taken off.
 */
type CoverStackProps = { covers: string | null; episodeCount: number; isLarge: boolean };

/**
 * The first covers, each partly under the one before it, and how many episodes they leave out. Beside a long count
 * (Japanese, large text) the covers move closer together.
 */
function CoverStack({ covers, episodeCount, isLarge }: CoverStackProps) {
  const { colors } = useAppTheme();
  // Cut after parsing, so entries the parser drops don't use up one of the four places.
  const urls = useMemo(() => parseSerializedStringList(covers).slice(0, MAX_COVERS), [covers]);
  const side = getCoverSide(isLarge);
  // Counted from the covers shown, not those supplied: 12 episodes with six covers show four and
  // give "+8". The lower bound matters when there are more covers than episodes, where the
  // difference would be negative.
  const overflow = Math.max(0, episodeCount - urls.length);
  // Each wrapper but the last is `COVER_OVERLAP` narrower than the cover inside, which sticks out
  // over its neighbour: in a rail 18 against 24, so four covers take 3 × 18 + 24 = 78. Only the
  // wrappers shrink when space is short, so pictures keep their size and just overlap more. The
  // falling `zIndex` keeps the earlier cover on top. Without covers the "+n" is left out too, even
  // if there are episodes.
  return (
    <View style={styles.covers}>
      {urls.map((url, index) => (
        <View
          key={index}
          style={[
            { height: side, zIndex: urls.length - index },
            // Narrower than its cover, which lies over the next one.
            index < urls.length - 1 && { flexShrink: 1, width: side - COVER_OVERLAP },
          ]}
        >
          <View
            style={[
              styles.cover,
              isLarge && styles.largeCover,
              { backgroundColor: colors.card, borderColor: colors.card, height: side, width: side },
            ]}
          >
            <Artwork imageUrl={url} style={styles.coverPicture} />
          </View>
        </View>
      ))}
      {urls.length > 0 && overflow > 0 && (
        <View style={[styles.overflow, { backgroundColor: colors.cardSecondary }]} testID="collection-cover-overflow">
          <AppText color="muted" maxFontSizeMultiplier={1.25} style={styles.overflowText} variant="caption">
            {`+${overflow}`}
          </AppText>
        </View>
      )}
    </View>
  );
}

/**
 * In the footer `covers` may shrink while `count` and `overflow` may not, so a long count squeezes
 * the stack and stays whole itself. The `minHeight` of 26 equals the larger cover side and keeps
 * the row's height when there are no covers. Title and description have fixed light colours
 * because they lie on the texture, not on the themed card.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1, flexShrink: 0, overflow: 'hidden' },
  gridCard: { borderRadius: 18, width: '100%' },
  darkShadow: { boxShadow: '0 4px 10px rgba(0, 0, 0, 0.22)' },
  lightShadow: { boxShadow: '0 2px 8px rgba(23, 20, 29, 0.05)' },
  pressed: { opacity: 0.72 },
  band: { overflow: 'hidden' },
  bandText: { flex: 1, justifyContent: 'center', paddingHorizontal: 14, paddingVertical: spacing.sm },
  gridBandText: { justifyContent: 'flex-end', paddingHorizontal: spacing.md, paddingVertical: 15 },
  title: { color: '#FFFDF8', fontSize: 18, letterSpacing: -0.25, lineHeight: 23 },
  gridTitle: { fontSize: 19, lineHeight: 24 },
  description: { color: 'rgba(255, 255, 255, 0.8)', lineHeight: 18, marginTop: spacing.xxs },
  meta: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'space-between',
    paddingHorizontal: spacing.sm,
    paddingVertical: 9,
  },
  gridMeta: { paddingHorizontal: 14, paddingVertical: 10 },
  covers: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, minHeight: 26 },
  cover: { borderRadius: 7, borderWidth: 2, overflow: 'hidden' },
  largeCover: { borderRadius: 8 },
  overlap: { marginLeft: -COVER_OVERLAP },
  coverPicture: { borderRadius: 5, height: '100%', width: '100%' },
  overflow: { borderRadius: radii.pill, flexShrink: 0, marginLeft: 6, paddingHorizontal: 7, paddingVertical: 2 },
  overflowText: { fontFamily: typography.semibold, fontSize: 11, fontVariant: ['tabular-nums'], lineHeight: 15 },
  count: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: 2 },
  digits: { fontVariant: ['tabular-nums'] },
});
