import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useWindowClass } from '@/ui/layout/environment';
import { getHomeRailCardSizes } from '@/ui/layout/homeLayout';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeArtwork } from '../artwork/EpisodeArtwork';
import { CardZoomPressable } from '../CardZoomPressable';
import { YoutubeBrandIcon } from '../podcasts/YoutubeBrandIcon';
import { joinFacts } from '../spokenFacts';

export const EpisodeRailCard = memo(function EpisodeRailCard({ episode }: { episode: EpisodeRecord }) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  const { episodeWidth } = getHomeRailCardSizes(useWindowClass());
  const title = episode.Title ?? t('common.untitledEpisode');
  const isYoutube = episode.LinkType === 'youtube';
  const frame = [styles.card, { backgroundColor: colors.card, width: episodeWidth }];

  return (
    <CardZoomPressable
      accessibilityLabel={joinFacts(title, isYoutube && t('common.youtube'), episode.PodName)}
      href={`/episodes/${episode.Seq}`}
      style={({ pressed }) => [frame, pressed && styles.pressed]}
    >
      <View style={styles.artwork}>
        <EpisodeArtwork
          episodeImageUrl={episode.EpImg}
          podcastBadgeStyle={[styles.badge, { borderColor: colors.card }]}
          podcastBadgeTestID="episode-rail-podcast-cover"
          podcastImageUrl={episode.Img}
          style={styles.artwork}
        />
      </View>
      <View style={styles.copy}>
        <AppText numberOfLines={2} variant="label">
          {title}
        </AppText>
        <View style={styles.podcast}>
          {isYoutube ? <YoutubeBrandIcon size={14} /> : <PodcastIcon color={colors.muted} size={14} />}
          <AppText color="muted" numberOfLines={1} style={styles.podcastName} variant="caption">
            {episode.PodName}
          </AppText>
        </View>
      </View>
    </CardZoomPressable>
  );
});

export function EpisodeRailCardSkeleton() {
  const { episodeWidth } = getHomeRailCardSizes(useWindowClass());
  return (
    <View style={[styles.card, { width: episodeWidth }]}>
      <Skeleton style={styles.artwork} />
      <View style={styles.copy}>
        <View>
          <SkeletonTextLine variant="label" width="94%" />
          <SkeletonTextLine variant="label" width="68%" />
        </View>
        <SkeletonTextLine variant="caption" width="54%" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    flexShrink: 0,
    gap: spacing.sm,
    padding: spacing.xs,
  },
  pressed: { opacity: 0.72 },
  artwork: { borderRadius: radii.sm, height: 76, width: 76 },
  badge: { borderRadius: 6, borderWidth: 2, bottom: 0, height: 28, position: 'absolute', right: 0, width: 28 },
  copy: { flex: 1, gap: spacing.xs },
  podcast: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  podcastName: { flex: 1 },
});
