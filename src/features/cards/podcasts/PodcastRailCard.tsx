import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Artwork } from '../artwork/Artwork';
import { CardZoomPressable } from '../CardZoomPressable';
import { joinFacts } from '../spokenFacts';
import { PodcastPrivateBadge } from './PodcastPrivateBadge';
import { isYouTubePodcastSource } from './podcastSource';
import { YoutubeBrandIcon } from './YoutubeBrandIcon';

export const PODCAST_RAIL_CARD_WIDTH = 126;

type PodcastRailCardProps = {
  podcast: PodcastRecord;
  /** Whether the listener's own row of this podcast is private. */
  isPrivate?: boolean;
};

export const PodcastRailCard = memo(function PodcastRailCard({ podcast, isPrivate = false }: PodcastRailCardProps) {
  const { colors, isDark } = useAppTheme();
  const { t } = useTranslation();
  const isYoutube = isYouTubePodcastSource(podcast.Source);

  return (
    <CardZoomPressable
      accessibilityLabel={joinFacts(
        podcast.Name,
        isYoutube && t('common.youtube'),
        isPrivate && t('library.filters.private'),
      )}
      href={`/podcasts/${podcast.Seq}`}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.artworkBox}>
        <Artwork
          imageUrl={podcast.LargeImg}
          style={[styles.artwork, isDark ? styles.darkShadow : styles.lightShadow]}
        />
        {(isYoutube || isPrivate) && (
          <View aria-hidden style={styles.badges}>
            {isYoutube && (
              <View
                style={[styles.source, { backgroundColor: colors.card, borderColor: colors.border }]}
                testID="podcast-rail-youtube"
              >
                <YoutubeBrandIcon size={13} />
              </View>
            )}
            {isPrivate && <PodcastPrivateBadge testID="podcast-rail-private" />}
          </View>
        )}
      </View>
      <AppText numberOfLines={2} style={styles.name} variant="label">
        {podcast.Name}
      </AppText>
    </CardZoomPressable>
  );
});

/** With a name of two lines, as most rails have one. */
export const PodcastRailCardSkeleton = () => (
  <View style={styles.card}>
    <Skeleton style={styles.artwork} />
    <SkeletonTextLine style={styles.name} variant="label" width="88%" />
    <SkeletonTextLine style={[styles.name, styles.nextLine]} variant="label" width="56%" />
  </View>
);

const styles = StyleSheet.create({
  card: { flexShrink: 0, width: PODCAST_RAIL_CARD_WIDTH },
  pressed: { opacity: 0.72 },
  artworkBox: { height: PODCAST_RAIL_CARD_WIDTH, width: PODCAST_RAIL_CARD_WIDTH },
  artwork: { borderRadius: radii.sm, height: PODCAST_RAIL_CARD_WIDTH, width: PODCAST_RAIL_CARD_WIDTH },
  darkShadow: { boxShadow: '0 2px 5px rgba(251, 250, 247, 0.1)' },
  lightShadow: { boxShadow: '0 2px 5px rgba(23, 20, 29, 0.1)' },
  badges: {
    alignItems: 'center',
    bottom: spacing.xxs,
    flexDirection: 'row',
    gap: spacing.xxs,
    position: 'absolute',
    right: spacing.xxs,
  },
  source: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    height: 20,
    justifyContent: 'center',
    width: 24,
  },
  name: { fontSize: 14, lineHeight: 19, marginTop: spacing.xs },
  nextLine: { marginTop: 0 },
});
