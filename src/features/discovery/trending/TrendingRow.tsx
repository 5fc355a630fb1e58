import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardZoomPressable } from '@/features/cards/CardZoomPressable';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export const TRENDING_ARTWORK = 54;
const RANK_WIDTH = 26;
const TOP_RANKS = 3;

type TrendingRowProps = {
  accessibilityLabel: string;
  artwork: ReactNode;
  hasDivider: boolean;
  href: AppHref;
  isCard?: boolean;
  rank?: number;
  /** The colour of ranks 1 to 3. */
  rankColor?: string;
  title: string;
  /** Below the title. */
  children: ReactNode;
};

/** A row of a chart, with its rank if it has one. */
export function TrendingRow(props: TrendingRowProps) {
  const { accessibilityLabel, artwork, hasDivider, href, isCard = false, rank, rankColor, title, children } = props;
  const { colors } = useAppTheme();
  const card = isCard && [styles.card, { backgroundColor: colors.card, borderColor: colors.border }];
  const textStart = TRENDING_ARTWORK + spacing.sm + (rank === undefined ? 0 : RANK_WIDTH + spacing.sm);
  return (
    <CardZoomPressable
      accessibilityLabel={accessibilityLabel}
      containerStyle={isCard && styles.stretched}
      href={href}
      style={({ pressed }) => [styles.row, card, pressed && styles.pressed]}
    >
      {rank !== undefined && <Rank color={rankColor} rank={rank} />}
      {artwork}
      <View style={styles.texts}>
        <AppText numberOfLines={2} variant="label">
          {title}
        </AppText>
        {children}
      </View>
      {hasDivider && <View style={[styles.divider, { backgroundColor: colors.border, left: textStart }]} />}
    </CardZoomPressable>
  );
}

/** Of an episode. */
export const TrendingRowSkeleton = ({ hasRank }: { hasRank: boolean }) => (
  <View style={styles.row}>
    {hasRank && (
      <View style={styles.rank}>
        <SkeletonTextLine style={styles.rankPlaceholder} />
      </View>
    )}
    <Skeleton style={styles.artworkPlaceholder} />
    <View style={styles.texts}>
      <SkeletonTextLine variant="label" width="72%" />
      <SkeletonTextLine variant="caption" width="54%" />
    </View>
  </View>
);

function Rank({ color, rank }: { color?: string; rank: number }) {
  const { colors } = useAppTheme();
  const isTop = rank <= TOP_RANKS;
  return (
    <AppText
      maxFontSizeMultiplier={1.3}
      numberOfLines={1}
      style={[styles.rank, isTop && styles.topRank, { color: (isTop && color) || colors.muted }]}
    >
      {rank}
    </AppText>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, paddingVertical: spacing.sm },
  stretched: { flexGrow: 1 },
  card: { borderRadius: radii.md, borderWidth: 1, flexGrow: 1, paddingHorizontal: spacing.sm },
  pressed: { opacity: 0.68 },
  rank: {
    fontFamily: typography.medium,
    fontSize: 13.5,
    fontVariant: ['tabular-nums'],
    lineHeight: 20,
    textAlign: 'center',
    width: RANK_WIDTH,
  },
  topRank: { fontFamily: typography.bold, fontSize: 15.5 },
  rankPlaceholder: { marginHorizontal: 7 },
  artworkPlaceholder: { borderRadius: 12, height: TRENDING_ARTWORK, width: TRENDING_ARTWORK },
  texts: { flex: 1, gap: spacing.xxs, minWidth: 0 },
  divider: { bottom: 0, height: StyleSheet.hairlineWidth, position: 'absolute', right: 0 },
});
