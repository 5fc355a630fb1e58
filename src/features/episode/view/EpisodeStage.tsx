import { StyleSheet, View } from 'react-native';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { isUploadedEpisode } from '@/core/content/libraryEpisode';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { HeaderWords } from '@/features/cards/detail/headerParts';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';
import type { DetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { formatEpisodeDateWithYear, formatEpisodeDuration } from '@/ui/dates';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import {
  EPISODE_COVER_RADIUS,
  EPISODE_COVER_SIZE,
  EPISODE_TITLE_GAP,
  EPISODE_TITLE_LINE_HEIGHT,
} from './episodeHeaderLayout';
import { HeaderSlot } from './headerSlots';

type EpisodeStageProps = {
  episode: EpisodeRecord;
  onShowDescription?: () => void;
  podcastDestination?: () => void;
  tint: DetailHeaderTint;
};

/** What an episode is: its podcast, day and length beside the cover, and below them the title. */
export function EpisodeStage({ episode, onShowDescription, podcastDestination, tint }: EpisodeStageProps) {
  const { t } = useTranslation();
  const name = episode.Title ?? t('common.untitledEpisode');
  const title = (
    <PageHeading maxFontSizeMultiplier={1.5} numberOfLines={2} style={styles.title}>
      {name}
    </PageHeading>
  );
  return (
    <>
      <View style={styles.identityRow}>
        <View style={styles.coverSlot} />
        <View style={styles.identity}>
          <PodcastPill episode={episode} onPress={podcastDestination} tint={tint} />
          <PublicationLine episode={episode} tint={tint} />
        </View>
      </View>
      {onShowDescription ? (
        <AppPressable
          accessibilityLabel={`${name}. ${t('episode.showDescription')}`}
          hitSlop={10}
          onPress={onShowDescription}
          style={({ pressed }) => [styles.titleRow, pressed && styles.pressed]}
          testID="episode-title"
        >
          {title}
        </AppPressable>
      ) : (
        <HeaderWords style={styles.titleRow}>{title}</HeaderWords>
      )}
    </>
  );
}

/** With a title of two lines. */
export const EpisodeStageSkeleton = () => (
  <>
    <View style={styles.identityRow}>
      <Skeleton style={[styles.coverSlot, styles.coverPlaceholder]} />
      <View style={styles.identity}>
        <View style={[styles.pill, styles.pillPlaceholder]}>
          <Skeleton style={styles.podcastCover} />
          <SkeletonTextLine maxFontSizeMultiplier={1.4} style={styles.podcastName} variant="body" width={90} />
        </View>
        <View style={styles.publication}>
          <SkeletonTextLine maxFontSizeMultiplier={1.4} variant="caption" width={130} />
        </View>
      </View>
    </View>
    <View style={styles.titleRow}>
      <SkeletonTextLine maxFontSizeMultiplier={1.5} style={styles.title} variant="body" />
      <SkeletonTextLine maxFontSizeMultiplier={1.5} style={styles.title} variant="body" width="80%" />
    </View>
  </>
);

type PillProps = { episode: EpisodeRecord; onPress?: () => void; tint: DetailHeaderTint };

function PodcastPill({ episode, onPress, tint }: PillProps) {
  const { t } = useTranslation();
  const { Img, PodName } = episode;
  // An upload belongs to no podcast. Its link leads to the uploads.
  const name = PodName || (isUploadedEpisode(episode) ? t('library.episodeTabs.Uploaded') : '');
  if (!name) return null;
  return (
    <AppPressable
      accessibilityLabel={name}
      accessibilityRole="link"
      disabled={!onPress}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        { backgroundColor: tint.navPillBackground, borderColor: tint.navPillBorder },
        pressed && styles.pressed,
      ]}
      testID="episode-podcast"
    >
      {Img ? <Artwork imageUrl={Img} style={styles.podcastCover} /> : <PodcastIcon color={tint.mutedText} size={15} />}
      <AppText maxFontSizeMultiplier={1.4} numberOfLines={1} style={styles.podcastName}>
        {name}
      </AppText>
      {onPress && <ChevronRightIcon color={tint.mutedText} size={14} />}
    </AppPressable>
  );
}

type LineProps = { episode: EpisodeRecord; tint: DetailHeaderTint };

function PublicationLine({ episode: { Duration, LinkType, PublishTime }, tint }: LineProps) {
  const { t } = useTranslation();
  const date = formatEpisodeDateWithYear(PublishTime, useFormattingLocale());
  const duration = formatEpisodeDuration(Duration, t);
  const fact = (text: string, hidden = false) => (
    <AppText
      aria-hidden={hidden}
      maxFontSizeMultiplier={1.4}
      numberOfLines={1}
      style={{ color: tint.mutedText }}
      variant="caption"
    >
      {text}
    </AppText>
  );
  return (
    <View style={styles.publication}>
      {LinkType === 'youtube' && <YoutubeBrandIcon size={16} />}
      {date && fact(date)}
      {date && duration && fact('·', true)}
      {duration && fact(duration)}
      <HeaderSlot name="stateBadges" />
    </View>
  );
}

const styles = StyleSheet.create({
  coverSlot: { height: EPISODE_COVER_SIZE, pointerEvents: 'none', width: EPISODE_COVER_SIZE },
  coverPlaceholder: { borderRadius: EPISODE_COVER_RADIUS },
  identity: {
    flex: 1,
    gap: 6,
    justifyContent: 'center',
    minHeight: EPISODE_COVER_SIZE,
    minWidth: 0,
    pointerEvents: 'box-none',
  },
  identityRow: { flexDirection: 'row', gap: spacing.sm, pointerEvents: 'box-none' },
  pill: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 6,
    maxWidth: '100%',
    paddingHorizontal: spacing.xs,
    paddingVertical: 5,
  },
  pillPlaceholder: { borderColor: 'transparent' },
  podcastCover: { borderRadius: 9, height: 18, width: 18 },
  podcastName: { flexShrink: 1, fontFamily: typography.semibold, fontSize: 13, lineHeight: 18 },
  pressed: { opacity: 0.64 },
  // Large text takes a second line rather than losing the year.
  publication: {
    alignItems: 'center',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: 20,
    pointerEvents: 'box-none',
    rowGap: spacing.xxs,
  },
  title: {
    fontFamily: typography.bold,
    fontSize: 20,
    letterSpacing: -0.35,
    lineHeight: EPISODE_TITLE_LINE_HEIGHT,
  },
  titleRow: { marginTop: EPISODE_TITLE_GAP },
});
