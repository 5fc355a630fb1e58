import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { isYouTubePodcastSource } from '@/features/cards/podcasts/podcastSource';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';
import { joinFacts } from '@/features/cards/spokenFacts';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { TRENDING_ARTWORK, TrendingRow } from './TrendingRow';

type TrendingPodcastRowProps = { podcast: PodcastRecord; isLast: boolean; rank: number; variant: 'row' | 'card' };

export const TrendingPodcastRow = memo(function TrendingPodcastRow({
  podcast,
  isLast,
  rank,
  variant,
}: TrendingPodcastRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { Genre: genre, LargeImg, Name, Seq } = podcast;
  const isYoutube = isYouTubePodcastSource(podcast.Source);
  const isCard = variant === 'card';
  return (
    <TrendingRow
      accessibilityLabel={joinFacts(`#${rank}`, Name, isYoutube && t('common.youtube'), genre)}
      artwork={
        <View style={[styles.frame, { borderColor: colors.border }]}>
          <Artwork generatedFallbackName={Name} imageUrl={LargeImg} style={styles.artwork} />
        </View>
      }
      hasDivider={!isCard && !isLast}
      href={`/podcasts/${Seq}`}
      isCard={isCard}
      rank={rank}
      rankColor={colors.accent}
      title={Name}
    >
      {(isYoutube || genre) && (
        <View style={[styles.genre, { backgroundColor: colors.cardSecondary }]}>
          {isYoutube && <YoutubeBrandIcon size={13} />}
          {genre ? (
            <AppText color="muted" numberOfLines={1} style={styles.genreText} variant="caption">
              {genre}
            </AppText>
          ) : null}
        </View>
      )}
    </TrendingRow>
  );
});

const styles = StyleSheet.create({
  frame: { borderRadius: 12, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  artwork: { height: TRENDING_ARTWORK, width: TRENDING_ARTWORK },
  genre: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 5,
    maxWidth: '88%',
    paddingHorizontal: spacing.xs,
    paddingVertical: 2,
  },
  genreText: { flexShrink: 1 },
});
