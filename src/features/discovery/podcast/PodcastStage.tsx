import { useMemo, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import Animated from 'react-native-reanimated';
import type { PodcastDetail, PodcastRecord } from '@/core/client/records/podcasts';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { HeaderWords } from '@/features/cards/detail/headerParts';
import { TextWithMoreHint } from '@/features/cards/detail/TextWithMoreHint';
import { PodcastPrivateBadge } from '@/features/cards/podcasts/PodcastPrivateBadge';
import { isYouTubePodcastSource } from '@/features/cards/podcasts/podcastSource';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { FontScaleLimitContext } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PodcastHeaderState } from './usePodcastHeader';
import type { CoverTint } from '@/features/cards/tint/useDetailHeaderTint';

type PodcastStageProps = {
  detail: PodcastDetail;
  header: PodcastHeaderState;
  isPrivate: boolean;
  tint: CoverTint;
};

const MAX_FONT_SCALE = 1.45;

/** The podcast's owner, name, counts and description. */
export function PodcastStage({ detail, header, isPrivate, tint }: PodcastStageProps) {
  const { podcast, episodeCounts } = detail;
  return (
    <View style={styles.stage}>
      <View style={styles.identity}>
        <OwnerLine isPrivate={isPrivate} podcast={podcast} tint={tint} />
        <HeaderWords style={styles.identity}>
          <PageHeading maxFontSizeMultiplier={MAX_FONT_SCALE} numberOfLines={2} style={styles.name} variant="title">
            {podcast.Name}
          </PageHeading>
          {episodeCounts && <Counts {...episodeCounts} tint={tint} />}
        </HeaderWords>
      </View>
      <Animated.View style={[styles.description, header.descriptionStyle]}>
        <Description podcast={podcast} tint={tint} />
      </Animated.View>
    </View>
  );
}

export const PodcastStageSkeleton = () => (
  <FontScaleLimitContext value={MAX_FONT_SCALE}>
    <View style={styles.stage}>
      <View style={styles.identity}>
        <SkeletonTextLine style={styles.centred} variant="caption" width="38%" />
        <SkeletonTextLine style={styles.name} variant="title" width="58%" />
        <SkeletonTextLine style={styles.centred} variant="caption" width="42%" />
      </View>
      <View style={styles.description}>
        <SkeletonTextLine style={styles.descriptionText} variant="caption" width="96%" />
        <SkeletonTextLine style={styles.descriptionText} variant="caption" width="74%" />
      </View>
    </View>
  </FontScaleLimitContext>
);

type OwnerLineProps = { isPrivate: boolean; podcast: PodcastRecord; tint: CoverTint };

function OwnerLine({ isPrivate, podcast, tint }: OwnerLineProps) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const isYoutube = isYouTubePodcastSource(podcast.Source);
  const owner = podcast.Owner || (isYoutube ? t('common.youtube') : podcast.Source);
  const isNameAgain = owner?.trim().toLocaleLowerCase() === podcast.Name.trim().toLocaleLowerCase();
  const shownOwner = isNameAgain ? null : owner;
  if (!shownOwner && !isYoutube && !isPrivate) return null;
  const explain = () => alert({ description: t('podcast.privateDescription'), title: t('library.filters.private') });
  return (
    <View pointerEvents="box-none" style={styles.line}>
      {(isYoutube || shownOwner) && (
        <HeaderWords style={[styles.line, styles.fact]}>
          {isYoutube && <YoutubeBrandIcon size={14} />}
          {shownOwner && <Fact tint={tint}>{shownOwner}</Fact>}
        </HeaderWords>
      )}
      {isPrivate && <PodcastPrivateBadge onPress={explain} translucent />}
    </View>
  );
}

function Counts({ total, ready, tint }: { total: number; ready: number; tint: CoverTint }) {
  const { t } = useTranslation();
  return (
    <View style={styles.line}>
      <Fact isWhole tint={tint}>
        {t('podcast.episodeCount', { count: total })}
      </Fact>
      {ready > 0 && (
        <>
          <Fact tint={tint}>·</Fact>
          <View style={[styles.ready, { backgroundColor: tint.tintPill }]}>
            <SparklesIcon color={tint.mutedText} size={12} />
            <Fact isWhole tint={tint}>
              {t('podcast.readyCount', { count: ready })}
            </Fact>
          </View>
        </>
      )}
    </View>
  );
}

type FactProps = { tint: CoverTint; /** Gets smaller where it would be cut. */ isWhole?: boolean; children: ReactNode };

function Fact({ tint, isWhole = false, children }: FactProps) {
  return (
    <AppText
      fits={isWhole ? 1 : undefined}
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      numberOfLines={1}
      style={[styles.fact, { color: tint.mutedText }]}
      variant="caption"
    >
      {children}
    </AppText>
  );
}

/** Two lines of the description. A tap opens the whole text in a sheet. */
function Description({ podcast, tint }: { podcast: PodcastRecord; tint: CoverTint }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [isOpen, setOpen] = useState(false);
  const text = useMemo(() => episodeDescriptionToText(podcast.Description), [podcast.Description]);
  if (text === '') return null;
  return (
    <>
      <AppPressable
        accessibilityLabel={t('podcast.showDescription')}
        hitSlop={6}
        onPress={() => setOpen(true)}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <TextWithMoreHint
          maxFontSizeMultiplier={MAX_FONT_SCALE}
          moreLabel={t('podcast.descriptionMore')}
          moreStyle={{ color: colors.foreground }}
          numberOfLines={2}
          style={[styles.descriptionText, { color: tint.mutedText }]}
          text={text}
        />
      </AppPressable>
      <DetailSheet
        onClose={() => setOpen(false)}
        open={isOpen}
        overline={podcast.Owner || podcast.Source || undefined}
        title={podcast.Name}
        wideWidth="large"
      >
        <AppText selectable>{text}</AppText>
      </DetailSheet>
    </>
  );
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center', gap: 10, pointerEvents: 'box-none' },
  identity: { alignItems: 'center', alignSelf: 'stretch', gap: spacing.xxs, pointerEvents: 'box-none' },
  line: { alignItems: 'center', flexDirection: 'row', gap: 6, maxWidth: '100%' },
  fact: { flexShrink: 1 },
  name: { fontSize: 22, lineHeight: 28, textAlign: 'center' },
  ready: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    flexShrink: 1,
    gap: spacing.xxs,
    paddingHorizontal: spacing.xs,
    paddingVertical: 1,
  },
  description: { maxWidth: 288, width: '100%' },
  descriptionText: { fontFamily: typography.body, textAlign: 'center' },
  centred: { textAlign: 'center' },
  pressed: { opacity: 0.64 },
});
