import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { Clip } from '@/core/client/records/clips';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { HeaderWords } from '@/features/cards/detail/headerParts';
import type { CoverTint } from '@/features/cards/tint/useDetailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  CLIP_CARD_PADDING_X,
  CLIP_CARD_PADDING_Y,
  CLIP_COVER_RADIUS,
  CLIP_COVER_SIZE,
  CLIP_TITLE_GAP,
  CLIP_TITLE_LINE_HEIGHT,
} from './clipHeaderLayout';
import type { ClipHeaderState } from './useClipHeader';

type ClipStageProps = {
  clip: Clip;
  /** When the clip was made; null if that is not shown. */
  date: string | null;
  onOpenEpisode: () => void;
  time: string;
  tint: CoverTint;
  title: string;
  titleStyle: ClipHeaderState['titleStyle'];
};

/** The clip's source and title. The header draws the cover over the empty place beside the episode's title. */
export function ClipStage({ clip, date, onOpenEpisode, time, tint, title, titleStyle }: ClipStageProps) {
  return (
    <>
      <View style={[styles.card, { backgroundColor: tint.cardSurface, borderColor: tint.cardBorder }]}>
        <AppPressable
          accessibilityLabel={clip.episodeTitle}
          accessibilityRole="link"
          onPress={onOpenEpisode}
          style={({ pressed }) => [styles.episode, pressed && styles.pressed]}
          testID="clip-episode"
        >
          <View style={styles.coverSlot} />
          <AppText maxFontSizeMultiplier={growth.half} numberOfLines={3} style={styles.episodeTitle}>
            {clip.episodeTitle}
          </AppText>
          <ChevronRightIcon color={tint.mutedText} size={18} />
        </AppPressable>
        <HeaderWords style={[styles.footer, { backgroundColor: tint.cardFooter, borderColor: tint.cardDivider }]}>
          <View style={styles.podcast}>
            {clip.podcastCover ? (
              <Artwork imageUrl={clip.podcastCover} style={styles.podcastCover} />
            ) : (
              <PodcastIcon color={tint.mutedText} size={15} />
            )}
            <AppText
              maxFontSizeMultiplier={growth.little}
              numberOfLines={1}
              style={[styles.fact, { color: tint.mutedText }]}
            >
              {clip.podcastName}
            </AppText>
          </View>
          <TimePill date={date} time={time} tint={tint} />
        </HeaderWords>
      </View>
      <HeaderWords>
        <Animated.View style={titleStyle}>
          <PageHeading
            maxFontSizeMultiplier={growth.half}
            numberOfLines={3}
            style={styles.title}
            textBreakStrategy="balanced"
          >
            {title}
          </PageHeading>
        </Animated.View>
      </HeaderWords>
    </>
  );
}

/** With a title of two lines. */
export function ClipStageSkeleton() {
  const { colors } = useAppTheme();
  return (
    <>
      <View style={[styles.card, { borderColor: colors.border }]}>
        <View style={styles.episode}>
          <Skeleton style={[styles.coverSlot, styles.coverPlaceholder]} />
          <View style={styles.filling}>
            <SkeletonTextLine maxFontSizeMultiplier={growth.half} width="92%" />
            <SkeletonTextLine maxFontSizeMultiplier={growth.half} width="56%" />
          </View>
        </View>
        <View style={[styles.footer, { borderColor: colors.border }]}>
          <View style={styles.podcast}>
            <Skeleton style={styles.podcastCover} />
            <SkeletonTextLine maxFontSizeMultiplier={growth.little} style={styles.fact} width={72} />
          </View>
          <View style={styles.pill}>
            <SkeletonTextLine maxFontSizeMultiplier={growth.little} style={styles.fact} width={120} />
          </View>
        </View>
      </View>
      <SkeletonTextLine maxFontSizeMultiplier={growth.half} style={styles.title} />
      <SkeletonTextLine maxFontSizeMultiplier={growth.half} style={[styles.title, styles.nextLine]} width="64%" />
    </>
  );
}

function TimePill({ date, time, tint }: Pick<ClipStageProps, 'date' | 'time' | 'tint'>) {
  const { t } = useTranslation();
  const look = [styles.fact, styles.figures, { color: tint.mutedText }];
  return (
    <View style={[styles.pill, { backgroundColor: tint.tintPill }]}>
      <ScissorsIcon color={tint.mutedText} size={12} />
      <AppText maxFontSizeMultiplier={growth.little} numberOfLines={1} style={look}>
        {time}
      </AppText>
      {date && (
        <>
          <AppText aria-hidden maxFontSizeMultiplier={growth.little} style={look}>
            ·
          </AppText>
          <AppText
            accessibilityLabel={t('clips.detail.created', { date })}
            maxFontSizeMultiplier={growth.little}
            numberOfLines={1}
            style={look}
          >
            {date}
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  coverSlot: { height: CLIP_COVER_SIZE, width: CLIP_COVER_SIZE },
  coverPlaceholder: { borderRadius: CLIP_COVER_RADIUS },
  episode: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    paddingHorizontal: CLIP_CARD_PADDING_X,
    paddingVertical: CLIP_CARD_PADDING_Y,
  },
  filling: { flex: 1 },
  episodeTitle: { flex: 1, fontFamily: typography.semibold, fontSize: 15, lineHeight: 20 },
  fact: { flexShrink: 1, fontFamily: typography.medium, fontSize: 12, lineHeight: 17 },
  figures: { fontVariant: ['tabular-nums'] },
  footer: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingHorizontal: CLIP_CARD_PADDING_X,
    paddingVertical: spacing.xs,
    rowGap: 6,
  },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 5,
    maxWidth: '100%',
    paddingHorizontal: spacing.xs,
    paddingVertical: 3,
  },
  podcast: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 6 },
  podcastCover: { borderRadius: 5, height: 18, width: 18 },
  pressed: { opacity: 0.64 },
  title: {
    fontFamily: typography.bold,
    fontSize: 20,
    letterSpacing: -0.35,
    lineHeight: CLIP_TITLE_LINE_HEIGHT,
    marginTop: CLIP_TITLE_GAP,
  },
  nextLine: { marginTop: 0 },
});
