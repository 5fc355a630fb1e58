import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReviewedClip } from '../reviewedClip';

type ClipReviewHeroProps = { clip: ReviewedClip; isLow: boolean; onOpenEpisode: (() => void) | null };

/** Cover, title and source of the clip. */
export const ClipReviewHero = memo(function ClipReviewHero({ clip, isLow, onOpenEpisode }: ClipReviewHeroProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.hero, isLow && styles.lowHero]}>
      <View style={styles.coverShadow}>
        <Artwork imageUrl={clip.cover} style={[styles.cover, isLow && styles.lowCover]} testID="clip-review-cover" />
      </View>
      <View style={styles.texts}>
        <AppText
          accessibilityRole="header"
          numberOfLines={isLow ? 1 : 2}
          style={styles.title}
          testID="clip-review-title"
        >
          {clip.title ?? t('clipReview.unavailable')}
        </AppText>
        <SourceLine clip={clip} onPress={onOpenEpisode} />
      </View>
    </View>
  );
});

function SourceLine({ clip, onPress }: { clip: ReviewedClip; onPress: (() => void) | null }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { episodeTitle, podcastName } = clip;
  const source =
    podcastName !== null && episodeTitle !== null
      ? t('clipReview.sourceEpisode', { episode: episodeTitle, podcast: podcastName })
      : t('clipReview.tapToRetry');
  return (
    <AppPressable
      accessibilityHint={onPress ? t('episode.openEpisode') : undefined}
      accessibilityLabel={source}
      accessibilityRole={onPress ? 'link' : 'text'}
      disabled={!onPress}
      hitSlop={{ bottom: 12, top: 8 }}
      onPress={onPress ?? undefined}
      style={({ pressed }) => [styles.source, pressed && styles.pressed]}
      testID="clip-review-source-link"
    >
      <AppText color="muted" numberOfLines={1} style={styles.sourceText} variant="caption">
        {source}
      </AppText>
      {onPress && <ArrowUpRightIcon color={colors.muted} size={13} />}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  cover: { borderRadius: 14, height: 60, width: 60 },
  coverShadow: { borderRadius: 14, boxShadow: '0 6px 16px rgba(0, 0, 0, 0.18)' },
  hero: { alignItems: 'center', flexDirection: 'row', gap: 14, paddingVertical: spacing.xxs },
  lowCover: { height: 44, width: 44 },
  lowHero: { paddingVertical: 0 },
  pressed: { opacity: 0.64 },
  source: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: spacing.xxs, maxWidth: '100%' },
  sourceText: { flexShrink: 1 },
  texts: { flex: 1, gap: 3 },
  title: { fontFamily: typography.bold, fontSize: 18, letterSpacing: -0.3, lineHeight: 23 },
});
