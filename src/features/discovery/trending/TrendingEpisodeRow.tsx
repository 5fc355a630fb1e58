import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';
import { joinFacts } from '@/features/cards/spokenFacts';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { formatEpisodeDuration } from '@/ui/dates';
import { useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { TRENDING_ARTWORK, TrendingRow } from './TrendingRow';

const AMBER = { dark: '#F59E0B', light: '#C97617' };

/** In narrower windows, measured in letters of the usual size, the times go below the podcast. */
const ONE_LINE_MIN_WIDTH = { duration: 300, bothTimes: 340 };

type TrendingEpisodeRowProps = {
  episode: EpisodeRecord;
  isLast: boolean;
  rank?: number;
  /** How long ago it was processed. */
  freshTime?: string | null;
};

export const TrendingEpisodeRow = memo(function TrendingEpisodeRow({
  episode,
  freshTime,
  isLast,
  rank,
}: TrendingEpisodeRowProps) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const title = episode.Title ?? t('common.untitledEpisode');
  const podcast = episode.PodName?.trim();
  const duration = formatEpisodeDuration(episode.Duration, t);
  const isYoutube = episode.LinkType === 'youtube';
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const isStacked = width / fontScale < ONE_LINE_MIN_WIDTH[freshTime ? 'bothTimes' : 'duration'];
  return (
    <TrendingRow
      accessibilityLabel={joinFacts(
        rank !== undefined && `#${rank}`,
        title,
        isYoutube && t('common.youtube'),
        podcast,
        duration,
        freshTime,
      )}
      artwork={
        <View>
          <EpisodeArtwork
            episodeImageUrl={episode.EpImg}
            podcastBadgeStyle={[styles.badge, { borderColor: colors.background }]}
            podcastImageUrl={episode.Img}
            style={styles.artwork}
          />
        </View>
      }
      hasDivider={!isLast}
      href={`/episodes/${episode.Seq}`}
      rank={rank}
      rankColor={AMBER[isDark ? 'dark' : 'light']}
      title={title}
    >
      <View style={!isStacked && styles.facts}>
        <View style={styles.facts}>
          {isYoutube ? <YoutubeBrandIcon size={13} /> : <PodcastIcon color={colors.muted} size={12} />}
          <AppText color="muted" numberOfLines={1} style={styles.podcast} variant="caption">
            {podcast}
          </AppText>
        </View>
        {(duration || freshTime) && (
          <View style={[styles.facts, styles.times]}>
            {duration && (
              <AppText color="muted" numberOfLines={1} variant="caption">
                {isStacked ? duration : `· ${duration}`}
              </AppText>
            )}
            {freshTime && (
              <>
                <View style={[styles.dot, { backgroundColor: colors.accent }]} />
                <AppText color="muted" numberOfLines={1} variant="caption">
                  {freshTime}
                </AppText>
              </>
            )}
          </View>
        )}
      </View>
    </TrendingRow>
  );
});

const styles = StyleSheet.create({
  artwork: { borderRadius: 12, height: TRENDING_ARTWORK, width: TRENDING_ARTWORK },
  badge: { borderRadius: 6, borderWidth: 2, bottom: -3, height: 25, position: 'absolute', right: -3, width: 25 },
  facts: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 5 },
  times: { flexShrink: 0 },
  podcast: { flexShrink: 1 },
  dot: { borderRadius: radii.pill, height: 5, marginLeft: spacing.xxs, width: 5 },
});
