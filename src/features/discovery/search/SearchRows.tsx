import { memo, useMemo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { EpisodeSearchHit, PodcastSearchHit } from '@/core/client/records/search';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { CardZoomPressable } from '@/features/cards/CardZoomPressable';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { AppText, type AppTextProps } from '@/ui/AppText';
import { keepDateWhole } from '@/ui/dates';
import { useWindowClass } from '@/ui/layout/environment';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { extractHighlightedSnippet, formatSearchDate, parseHighlightedText, type HighlightSegment } from './hitText';

type EpisodeHitRowProps = { hit: EpisodeSearchHit; isLast: boolean; onOpen: () => void };

export const EpisodeHitRow = memo(function EpisodeHitRow({ hit, isLast, onOpen }: EpisodeHitRowProps) {
  const locale = useFormattingLocale();
  const title = useMemo(() => parseHighlightedText(hit._formatted?.title, hit.title), [hit]);
  const snippet = useMemo(() => extractHighlightedSnippet(hit._formatted?.content, hit.content), [hit]);
  const date = useMemo(() => formatSearchDate(hit.publish_time, locale), [hit, locale]);
  return (
    <HitRow
      artwork={<EpisodeArtwork episodeImageUrl={hit.img} podcastImageUrl={null} style={styles.artwork} />}
      hasDivider={!isLast}
      href={`/episodes/${hit.seq}`}
      onOpen={onOpen}
    >
      <HighlightedText numberOfLines={2} segments={title} variant="label" />
      <PodcastAndDate date={date} podcast={hit.pod_name?.trim()} />
      {snippet.length > 0 && <HighlightedText color="muted" numberOfLines={2} segments={snippet} variant="caption" />}
    </HitRow>
  );
});

/** Wide windows show cards in two columns. */
type PodcastHitRowProps = { hit: PodcastSearchHit; isLast: boolean; onOpen: () => void; variant: 'list' | 'card' };

export const PodcastHitRow = memo(function PodcastHitRow({ hit, isLast, onOpen, variant }: PodcastHitRowProps) {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  const name = useMemo(() => parseHighlightedText(hit._formatted?.name, hit.name), [hit]);
  const snippet = useMemo(() => extractHighlightedSnippet(hit._formatted?.description, hit.description), [hit]);
  const date = useMemo(() => formatSearchDate(hit.last_publish_time, locale), [hit, locale]);
  const isCard = variant === 'card';
  return (
    <HitRow
      artwork={<Artwork generatedFallbackName={hit.name} imageUrl={hit.img} style={styles.artwork} />}
      hasDivider={!isCard && !isLast}
      href={`/podcasts/${hit.seq}`}
      isCard={isCard}
      onOpen={onOpen}
    >
      <HighlightedText numberOfLines={1} segments={name} variant="label" />
      {snippet.length > 0 && <HighlightedText color="muted" numberOfLines={2} segments={snippet} variant="caption" />}
      {date && <Fact>{t('search.updatedAt', { date: keepDateWhole(date) })}</Fact>}
    </HitRow>
  );
});

type HitRowProps = {
  artwork: ReactNode;
  hasDivider: boolean;
  href: AppHref;
  isCard?: boolean;
  onOpen: () => void;
  children: ReactNode;
};

function HitRow({ artwork, hasDivider, href, isCard = false, onOpen, children }: HitRowProps) {
  const { colors } = useAppTheme();
  const card = isCard && [styles.card, { backgroundColor: colors.card, borderColor: colors.border }];
  return (
    <CardZoomPressable
      containerStyle={isCard && styles.stretched}
      href={href}
      onPress={onOpen}
      style={({ pressed }) => [styles.row, card, pressed && styles.pressed]}
    >
      <View style={[styles.frame, { borderColor: colors.border }]}>{artwork}</View>
      <View style={styles.texts}>{children}</View>
      {hasDivider && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
    </CardZoomPressable>
  );
}

export function HitRowSkeleton() {
  const isStacked = useDateBelow();
  return (
    <View style={styles.row}>
      <Skeleton style={[styles.frame, styles.artwork]} />
      <View style={styles.texts}>
        <SkeletonTextLine variant="label" width="72%" />
        <View>
          <SkeletonTextLine variant="caption" width="54%" />
          {isStacked && <SkeletonTextLine variant="caption" width="40%" />}
        </View>
        <View>
          <SkeletonTextLine variant="caption" width="96%" />
          <SkeletonTextLine variant="caption" width="84%" />
        </View>
      </View>
    </View>
  );
}

/** On a phone with larger text, the date has a line of its own. */
function useDateBelow(): boolean {
  const scale = useTextScale();
  return useWindowClass() === 'compact' && scale > growth.little;
}

/** A long name ends with "…", and leaves the date its room. */
function PodcastAndDate({ podcast, date }: { podcast: string | undefined; date: string | null }) {
  const isStacked = useDateBelow();
  if (!podcast) return date && <Fact>{date}</Fact>;
  return (
    <View style={!isStacked && styles.facts}>
      <AppText color="muted" numberOfLines={1} style={styles.podcast} variant="caption">
        {podcast}
      </AppText>
      {date && <Fact>{isStacked ? date : ` · ${date}`}</Fact>}
    </View>
  );
}

/** Large text may take two lines. */
function Fact({ children }: { children: string }) {
  return (
    <AppText color="muted" numberOfLines={2} style={styles.fact} variant="caption">
      {children}
    </AppText>
  );
}

const ARTWORK = 56;

type HighlightedTextProps = Omit<AppTextProps, 'children'> & { segments: HighlightSegment[] };

/** A text with its matches in the accent colour. */
function HighlightedText({ segments, ...text }: HighlightedTextProps) {
  const { colors } = useAppTheme();
  const match = { backgroundColor: colors.accentSoft, color: colors.accent };
  return (
    <AppText {...text}>
      {segments.map((segment, index) => (
        <Text key={index} style={segment.highlighted && [styles.match, match]}>
          {segment.text}
        </Text>
      ))}
    </AppText>
  );
}

const styles = StyleSheet.create({
  match: { fontFamily: typography.semibold },
  row: { alignItems: 'flex-start', flexDirection: 'row', gap: spacing.sm, paddingVertical: 14 },
  stretched: { flexGrow: 1 },
  card: { borderRadius: radii.md, borderWidth: 1, flexGrow: 1, padding: spacing.sm },
  pressed: { opacity: 0.68 },
  frame: { borderRadius: 11, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  artwork: { height: ARTWORK, width: ARTWORK },
  texts: { flex: 1, gap: 3, minWidth: 0 },
  facts: { flexDirection: 'row' },
  podcast: { flexShrink: 1 },
  fact: { fontVariant: ['tabular-nums'] },
  divider: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: ARTWORK + spacing.sm,
    position: 'absolute',
    right: 0,
  },
});
